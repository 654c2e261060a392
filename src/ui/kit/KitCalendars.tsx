// Calendars and pickers of dates and times in their states, for the development page.
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { add, format, now, startOf, withTime, type Time } from '@/api/helpers/time'
import { CalendarHeader } from '../calendars/CalendarHeader'
import { CalendarView } from '../calendars/CalendarView'
import { DateMenu } from '../calendars/DateMenu'
import { DatePicker, type DatePickerProps } from '../calendars/DatePicker'
import { DateRange } from '../calendars/DateRange'
import { MultiDatePicker } from '../calendars/MultiDatePicker'
import type { DayRange } from '../calendars/range'
import { SheetDatePicker } from '../calendars/SheetDatePicker'
import { BookingTimeslotInfo } from '../calendars/timeslots/BookingTimeslotInfo'
import { BottomButtons } from '../controls/BottomButtons'
import { Item } from '../controls/Item'
import { ListView } from '../lists/ListView'
import { WeekViewCalendar, type WeekViewHandle } from '../calendars/WeekViewCalendar'
import { Button } from '../controls/Button'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { Input } from '../inputs/Input'
import { useSheet } from '../sheets/useSheet'
import { theme } from '../theme/theme'
import { Group } from './Group'

const { border, palettes } = theme.colors

/**
 * Each section keeps its own state, so nothing chosen in one reaches another. The month and the
 * first week calendar do draw the same shifts, from the constants below.
 */
export function KitCalendars() {
  return (
    <View style={{ padding: 16, gap: 28 }}>
      <Pickers />
      <Sheets />
      <Months />
      <Weeks />
      <Timeslots />
    </View>
  )
}

/**
 * A picker that remembers its own choice. `picker.date` only sets the starting value; a later
 * change of that prop isn't followed. The spread comes before `date` and `onChange`, so the state
 * kept here wins over whatever the caller passed. Without a date the field shows '-'.
 */
function Field({ label, pattern, ...picker }: DatePickerProps & { label: string; pattern: string }) {
  const [date, setDate] = useState(picker.date)
  return (
    <DatePicker {...picker} date={date} onChange={setDate} style={{ padding: 12, backgroundColor: palettes.white }}>
      <Text text={label} size="size6" weight="semibold" color="light2" />
      <Text text={date ? format(date, pattern) : '-'} size="size5" weight="semibold" color="default" />
    </DatePicker>
  )
}

/**
 * The first three fields differ in mode, starting value, limits and error; the fourth picker wraps
 * an `Input` instead of plain texts. `now()` runs on each drawing, so the limits move along with
 * the clock.
 */
function Pickers() {
  const [end, setEnd] = useState<Time>()
  const [from, setFrom] = useState<Date>()
  const [to, setTo] = useState<Date>()
  return (
    <Group title="Dates and times">
      <Field label="Date of birth" pattern="YYYY-MM-DD" mode="date" date="1986-02-28" maximumDate={now()} />
      <Field label="Check-in" pattern="HH:mm" mode="time" date="08:00" />
      <Field label="Start" pattern="DD-MM-YYYY [at] H:mm" minimumDate={now()} error="Please choose a start" />
      <DatePicker date={end} onChange={setEnd}>
        <Input label="End" showTextInput={false} text1={format(end, 'YYYY-MM-DD HH:mm')} />
      </DatePicker>
      <DateMenu
        startDate={from}
        setStartDate={setFrom}
        endDate={to}
        setEndDate={setTo}
        errors={{ from: 'Choose a day', to: 'Choose a day' }}
      />
    </Group>
  )
}

function Sheets() {
  const sheet = useSheet()
  // Names the one sheet that is open, 'range' or 'times', and is empty when neither is. A single
  // value keeps the two from being open together. The sheet for a day stands apart and is opened
  // through its reference.
  const [open, setOpen] = useState('')
  const [range, setRange] = useState<DayRange>()
  const [day, setDay] = useState<Time>()
  const close = () => setOpen('')
  return (
    <Group title="Ranges and sheets">
      <Text text={range ? `From ${range.startDate} to ${range.endDate}` : 'No range yet'} size="size6" />
      <Text text={day ? `Until ${format(day, 'YYYY-MM-DD')}` : 'No day yet'} size="size6" />
      <Button newDesignStytem type="outline" title="Date range" onPress={() => setOpen('range')} />
      <Button newDesignStytem type="outline" title="Two times" onPress={() => setOpen('times')} />
      <Button newDesignStytem type="outline" title="A day" onPress={() => sheet.open()} />
      <DateRange open={open === 'range'} onClose={close} setDateRange={setRange} minDate={now()} />
      <MultiDatePicker open={open === 'times'} onClose={close} />
      <SheetDatePicker reference={sheet.reference} onDateChange={setDay} />
    </Group>
  )
}

/**
 * Worked out once, when the module loads. Every shift below counts its days from here, so they all
 * stay in the week in which the page was loaded.
 */
const monday = startOf(now(), 'week')
/**
 * Builds a shift from a day offset and two clock times. An end that isn't later than the start
 * belongs to the next day: offset 2 from 21:00 to 07:00 starts on day 2 and ends at 07:00 on day
 * 3. Equal times therefore give a shift that ends one day later, not an empty one.
 */
const shiftOn = (id: number, day: number, from: string, to: string) => {
  const [startDate, endDate] = [withTime(add(monday, day, 'days'), from), withTime(add(monday, day, 'days'), to)]
  return { id, title: `${from} - ${to}`, startDate, endDate: endDate > startDate ? endDate : add(endDate, 1, 'days') }
}

/**
 * Chosen to strain the layout. On day 0 the second shift overlaps the first from 12:00 to 16:30,
 * and the third starts at the very minute the first ends. The fourth crosses midnight, and the
 * fifth lasts only ten minutes.
 */
const SHIFTS = [
  { ...shiftOn(1, 0, '08:00', '16:30'), color: palettes.blue1 },
  { ...shiftOn(2, 0, '12:00', '20:00'), color: palettes.yellow2 },
  { ...shiftOn(3, 0, '16:30', '21:00'), color: palettes.green2 },
  { ...shiftOn(4, 2, '21:00', '07:00'), color: palettes.red2 },
  { ...shiftOn(5, 4, '09:00', '09:10'), color: palettes.green2 },
]

/**
 * The same shifts in the shape handed to the month view, with each moment under two names. Title
 * and colour are left out; the id is what the press handler below reads.
 */
const EVENTS = SHIFTS.map(({ id, startDate, endDate }) => ({
  id,
  start: startDate,
  end: endDate,
  startTime: startDate,
  endTime: endDate,
}))

function Months() {
  // `now` is passed uncalled, so React runs it once for the starting value and not on every
  // drawing.
  const [date, setDate] = useState<Time>(now)
  const [pressed, setPressed] = useState('Nothing pressed')
  return (
    <Group title="Months">
      <CalendarHeader mode="month" showStartYear />
      <CalendarView
        date={date}
        onChangeDate={setDate}
        events={EVENTS}
        onPressEvent={({ id }) => setPressed(`Event ${id}`)}
        onPressCell={(day) => setPressed(format(day, 'D MMMM'))}
      />
      <Text text={pressed} size="size6" />
    </Group>
  )
}

const hour = (count: number) => `${String(count).padStart(2, '0')}:00`
/**
 * Fills the week row by row: the remainder by 7 gives the day, and each full row starts an hour
 * later, from 05:00 to 18:00, before the hours begin again. Index 100 is in row 14, which wraps to
 * 05:00 on day 2, the same slot as index 2. Lasting two hours but starting an hour apart,
 * neighbouring rows overlap, and the latest end is 20:00, so none crosses midnight.
 */
const BUSY = Array.from({ length: 200 }, (_, index) => {
  const from = 5 + (Math.floor(index / 7) % 14)
  return { ...shiftOn(index, index % 7, hour(from), hour(from + 2)), color: palettes.blue1 }
})

function Weeks() {
  const calendar = useRef<WeekViewHandle>(null)
  const [pressed, setPressed] = useState('Nothing pressed')
  // Goes to the week of the shifts first, then to the hour: 21 * 60 is 1260 minutes, the 21:00 at
  // which the fourth shift starts. Both calls do nothing while the calendar isn't mounted.
  const goToNightShift = () => {
    calendar.current?.goToDate(monday)
    calendar.current?.scrollToTime(21 * 60)
  }
  return (
    <Group title="Weeks">
      <View style={{ height: 560, borderWidth: 1, borderColor: border.default }}>
        <WeekViewCalendar
          reference={calendar}
          events={SHIFTS}
          onEventPress={({ title }) => setPressed(title)}
          weekStartYear
        />
      </View>
      <Text text={pressed} size="size6" />
      <Button newDesignStytem type="outline" title="Go to the night shift" onPress={goToNightShift} />
      <View style={{ height: 360, borderWidth: 1, borderColor: border.default }}>
        <WeekViewCalendar events={BUSY} isLoading />
      </View>
    </Group>
  )
}

const SLOT = { startTime: '08:00', endTime: '16:30', is_assigned: true, filled_by: { talent: 'Anna Ek' } }
const TALENTS = ['Anna Ek', 'Bo Lund', 'Cecilia Nord', 'David Holm', 'Eva Strand']

function Timeslots() {
  const [search, setSearch] = useState('')
  // Filtered anew on each drawing, without regard to case. An empty search keeps all five names,
  // since every text contains the empty one, and 'an' keeps two. Pressing a row puts its full name
  // into the search, which narrows the list to that row.
  const shown = TALENTS.filter((name) => name.toLowerCase().includes(search.toLowerCase()))
  return (
    <Group title="Timeslots">
      <View style={{ padding: 16, backgroundColor: palettes.white }}>
        <BookingTimeslotInfo timeslot={SLOT} />
        <Item label="Note" isPressable value="please bring your own shoes, and ring twice at the back door" />
      </View>
      <View style={{ height: 200 }}>
        <ListView
          data={shown}
          searchText={search}
          handleSearchText={setSearch}
          renderItem={({ item }) => (
            <Touchable hitSlop={0} onPress={() => setSearch(item)} style={{ padding: 8 }}>
              <Text text={item} size="size5" color="default" />
            </Touchable>
          )}
        />
      </View>
      <BottomButtons
        primaryButtonProps={{ title: 'Accept and swap', display: true }}
        secondaryButtonProps={{ title: 'Reject', display: true }}
        infoText="Your manager has to approve it"
      />
      <BottomButtons primaryButtonProps={{ title: 'Apply', display: true }} disabled />
    </Group>
  )
}

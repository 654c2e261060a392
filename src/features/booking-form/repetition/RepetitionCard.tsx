/*
 * Lets the user set how a booking repeats: the interval and unit, then the controls that belong to
 * that unit, and a last day where the booking is a single timeslot. The current options are read
 * from the booking form context, and a control hands a complete new options object to onChange,
 * built by the functions in rules or by spreading the old one. The unit isn't kept on its own but
 * derived from the options, so a new frequency swaps the controls beneath it.
 */
import { View, type TextStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { sentenceCase, useT } from '@/i18n'
import {
  Card,
  globalStyles,
  GROWTH,
  IntervalSelect,
  MenuTabs,
  SheetDatePicker,
  Text,
  theme,
  Touchable,
  useSheet,
} from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { NO_REPETITION, WEEKDAYS, type RepeatOptions } from '../form'
import {
  chooseMonthly,
  chooseUnit,
  isOnWeekday,
  toggleDay,
  unitOfOptions,
  UNITS,
  weekOfTheMonth,
  type Unit,
} from './rules'

type RepetitionProps = { options: RepeatOptions; onChange: (options: RepeatOptions) => void }

/**
 * The index starts at 0, so 1 is added: the choices run from 1 to 30, and an interval of 0 can't
 * be picked.
 */
const INTERVALS = Array.from({ length: 30 }, (_, index) => ({ value: index + 1, label: String(index + 1) }))

/** How the booking repeats. */
export function RepetitionCard({ onChange }: Pick<RepetitionProps, 'onChange'>) {
  const t = useT()
  const { start_date, is_single_timeslot, repeat_options } = useBookingFormContext().bookingForm
  // A form without repeat options is shown as NO_REPETITION, and the first change spreads from it,
  // so onChange gets a full object even then.
  const options = repeat_options ?? NO_REPETITION
  // Read from repeat_frequency: "weekly" gives "week", and a missing or unknown frequency counts
  // as "day", which shows neither weekdays nor the monthly choice.
  const unit = unitOfOptions(options)
  const label = sentenceCase(t('brv_label_repeat_every'))
  const units = (Object.keys(UNITS) as Unit[]).map((id) => ({ value: id, label: t(`brv_label_${id}`) }))
  return (
    <Card.CardWrapper style={styles.card}>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <Text text={label} size="size6" color="default" style={globalStyles.flex1} />
        <IntervalSelect
          options={INTERVALS}
          value={options.repeat_interval}
          accessibilityLabel={label}
          onValueChange={(repeat_interval) => repeat_interval && onChange({ ...options, repeat_interval })}
        />
        <IntervalSelect
          options={units}
          value={unit}
          onValueChange={(chosen) => chosen && onChange(chooseUnit(options, chosen, start_date))}
        />
      </View>
      {unit === 'week' ? <Weekdays options={options} onChange={onChange} /> : null}
      {unit === 'month' ? <MonthlyChoice options={options} onChange={onChange} /> : null}
      {is_single_timeslot ? <RepeatUntil options={options} onChange={onChange} /> : null}
    </Card.CardWrapper>
  )
}

/**
 * Every press goes through toggleDay, which also rebuilds days_pattern in the order of WEEKDAYS.
 * The last chosen day can be switched off too, which leaves the pattern empty.
 */
const Weekdays = ({ options, onChange }: RepetitionProps) => (
  <View style={[globalStyles.row, globalStyles.gap4]}>
    {WEEKDAYS.map((day) => {
      // Taken from selected_days and not from days_pattern, as the pattern holds a date or a
      // weekday's name while the unit is a month. Boolean makes a day without an entry unchecked.
      const isSelected = Boolean(options.selected_days[day])
      return (
        <Touchable
          key={day}
          accessibilityRole="checkbox"
          aria-checked={isSelected}
          hitSlop={0}
          onPress={() => onChange(toggleDay(options, day))}
          style={[styles.day, isSelected && styles.selectedDay]}
        >
          <Text maxFontSizeMultiplier={GROWTH.narrow} text={day} size="size7" color="default" />
        </Touchable>
      )
    })}
  </View>
)

function MonthlyChoice({ options, onChange }: RepetitionProps) {
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  const { start_date } = bookingForm
  // The labels double as the tabs' identities: the pressed one is compared with tabs[1] below, so
  // both must come from this array. A start on 2026-05-05 gives "Monthly on day 05" and "Monthly
  // on 1st Tue".
  const tabs = [
    `Monthly on day ${format(start_date, 'DD')}`,
    `Monthly on ${weekOfTheMonth(start_date)} ${format(start_date, 'ddd')}`,
  ]
  // The active tab follows from days_pattern: "tuesday" isn't a number and picks index 1, while
  // "05" or an empty pattern picks index 0.
  return (
    <MenuTabs
      tabs={tabs}
      activeTab={tabs[isOnWeekday(options) ? 1 : 0]}
      setActiveTab={(active_tab) => {
        onUpdateBookingFormState({ active_tab })
        // Replaces only days_pattern, so weekdays chosen earlier are still in selected_days if the
        // unit goes back to a week.
        onChange(chooseMonthly(options, start_date, active_tab === tabs[1]))
      }}
    />
  )
}

function RepeatUntil({ options, onChange }: RepetitionProps) {
  const t = useT()
  const { end_date } = useBookingFormContext().bookingForm
  const sheet = useSheet()
  // Until a day is picked, the booking's end is shown without being written to the options. The
  // same end is the picker's minimum.
  const until = options.repeat_until ?? end_date
  const text = format(until, 'MMM DD, YYYY')
  return (
    <>
      <Touchable
        accessibilityLabel={`${t('brv_label_repeat_until')}, ${text}`}
        onPress={() => sheet.open()}
        style={globalStyles.rowSpaceBetween}
      >
        <Text text={t('brv_label_repeat_until')} size="size6" color="default" />
        <Text text={text} size="size6" weight="semibold" color="blue3" />
      </Touchable>
      <SheetDatePicker
        reference={sheet.reference}
        currentDate={until}
        minimumDate={end_date}
        onDateChange={(day) => onChange({ ...options, repeat_until: format(day, 'YYYY-MM-DD') })}
      />
    </>
  )
}

const { palettes, background } = theme.colors

/**
 * A selected day has a border thicker by 1 and a vertical padding smaller by 1: 8 + 1 equals 7 +
 * 2, so its height stays the same when it is toggled.
 */
const styles = {
  card: { gap: 14, margin: 16, marginBottom: 4, padding: 12 },
  day: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: background.dark,
  },
  selectedDay: { paddingVertical: 7, borderWidth: 2, borderColor: palettes.blue3 },
} satisfies Record<string, TextStyle>

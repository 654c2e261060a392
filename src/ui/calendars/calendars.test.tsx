/*
 * Drives the calendars as a user would, by label and text, and compares the whole list of what
 * their callbacks reported, so that a report too many fails as surely as one missing. The clock is
 * fake: `settle` moves it on after something opens or closes, and some tests move it themselves to
 * show when the present time is read.
 */
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { format, type Time } from '@/api/helpers/time'
import { OverlayHost } from '../overlay/OverlayHost'
import { CalendarHeader } from './CalendarHeader'
import { CalendarView } from './CalendarView'
import { DatePicker } from './DatePicker'
import { DateRange } from './DateRange'
import type { Period } from './period'
import { WeekViewCalendar, type WeekViewHandle } from './WeekViewCalendar'

// In Stockholm, two hours ahead in summer, this is 00:30 on 16 May, so the day there differs from
// the day in UTC.
jest.useFakeTimers({ now: new Date('2024-05-15T22:30:00Z') })
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

const settle = () => act(() => jest.advanceTimersByTime(1000))
/** Of several with one name, the first. */
const pressFirst = (elements: ReactTestInstance[]) =>
  elements.slice(0, 1).forEach((element) => fireEvent.press(element))
/**
 * Each name is looked up after the press before it, so one call can step to a month and then press
 * a day in it. A name that isn't found fails the test.
 */
const press = (...names: string[]) => names.forEach((name) => pressFirst(screen.getAllByLabelText(name)))

test('a range is what was pressed last, be it one day or two in either order, and outlives its modal', () => {
  const chosen: unknown[] = []
  const draw = (open: boolean) => (
    <OverlayHost>
      <DateRange open={open} setDateRange={(range) => chosen.push(range)} minDate="2024-05-10" />
    </OverlayHost>
  )
  const { rerender } = render(draw(true))
  settle()
  // Nothing has been pressed yet, so both ends are null.
  press('Apply')
  press('20 May 2024', 'Apply')
  press('Next', '3 June 2024', 'Apply')
  // 12 May pairs with 3 June, the day pressed before it, and 20 May drops out. 9 May lies before
  // `minDate` and changes nothing.
  press('Previous', '12 May 2024', '9 May 2024', 'Apply')

  // Closed by a prop while the component stays mounted, so the range should still be there on
  // reopening.
  rerender(draw(false))
  settle()
  rerender(draw(true))
  settle()
  // The first "Apply" hands over the old range untouched. 21 May then begins a new one instead of
  // extending it.
  press('Apply', '21 May 2024', 'Apply')
  expect(chosen).toEqual([
    { startDate: null, endDate: null },
    { startDate: '2024-05-20', endDate: '2024-05-20' },
    { startDate: '2024-05-20', endDate: '2024-06-03' },
    { startDate: '2024-05-12', endDate: '2024-06-03' },
    { startDate: '2024-05-12', endDate: '2024-06-03' },
    { startDate: '2024-05-21', endDate: '2024-05-21' },
  ])
})

test('a date and a time are chosen as Stockholm has them, and only what is confirmed counts', () => {
  const onChange = jest.fn()
  render(
    <OverlayHost>
      <DatePicker onChange={onChange} minimumDate={new Date()}>
        <Text>Start</Text>
      </DatePicker>
    </OverlayHost>,
  )
  // One full round: open, press a day, type a time, and end with the link named by `end`.
  const choose = (day: string, time: string, end: string) => {
    fireEvent.press(screen.getByText('Start'))
    settle()
    press(day)
    fireEvent.changeText(screen.getByLabelText('Time'), time)
    fireEvent.press(screen.getByText(end))
    settle()
  }
  // In Stockholm the 16th has begun.
  choose('15 May 2024', '0:29', 'Confirm')
  choose('17 May 2024', '8:15', 'Cancel')
  choose('17 May 2024', '8:15', 'Confirm')
  // Three rounds, one call. The first asks for a time before the minimum, 00:30 on the 16th, which
  // 0:29 would miss even on that day; the second is cancelled.
  expect(onChange.mock.calls.map(([date]) => format(date, 'YYYY-MM-DD HH:mm'))).toEqual(['2024-05-17 08:15'])
})

test('a header reports each period that is set, even the same one, and "Today" is the day of the press', () => {
  const weeks: string[] = []
  const days: string[] = []
  const draw = (date?: Time) => (
    <>
      <CalendarHeader date={date} onChange={({ start }) => weeks.push(format(start, 'D MMM'))} />
      <CalendarView onChangeDate={(next) => days.push(format(next, 'D MMM'))} />
    </>
  )
  const { rerender } = render(draw('2024-05-12'))
  // The same date again adds no report, whereas 30 June, a Sunday, leads to the week of 24 June.
  rerender(draw('2024-05-12'))
  rerender(draw('2024-06-30'))
  press('Next')
  // Moved after rendering, so "Today" gives 20 May only if the clock is read at the press.
  jest.setSystemTime(new Date('2024-05-20T08:00:00Z'))
  screen.getAllByText('Today').forEach((today) => fireEvent.press(today))
  // Presses the header's link alone: its week is reported a second time, while the view's list
  // keeps its single day.
  pressFirst(screen.getAllByText('Today'))
  expect(weeks).toEqual(['6 May', '24 Jun', '1 Jul', '20 May', '20 May'])
  expect(days).toEqual(['20 May'])
})

test('a week calendar tells each week once, though the caller hands it back', () => {
  const weeks: string[] = []
  const calendar = createRef<WeekViewHandle>()
  function Schedule() {
    const [date, setDate] = useState<Time>('2024-05-15')
    const hear = ({ start }: Period) => {
      weeks.push(format(start, 'D MMM'))
      // The clock goes on, so each report has another time of day.
      jest.advanceTimersByTime(1)
      // Hands the reported start back as `date`, as callers that hold the date themselves do. This
      // must not count as a new week.
      setDate(start)
    }
    return <WeekViewCalendar reference={calendar} date={date} onWeekChange={hear} />
  }
  render(<Schedule />)
  const goToDate = (date: Time) => act(() => calendar.current?.goToDate(date))
  goToDate('2024-06-30')
  // Lies in the week already shown, 24 to 30 June, so it adds nothing to the list.
  goToDate('2024-06-28')
  press('Next')
  goToDate('2024-06-30')
  expect(weeks).toEqual(['13 May', '24 Jun', '1 Jul', '24 Jun'])
  expect(screen.getByText('Jun 24 - 30')).toBeTruthy()
})

test('a week calendar keeps its time at the top when its height changes, also when it was hidden', () => {
  const calendar = createRef<WeekViewHandle>()
  render(<WeekViewCalendar reference={calendar} />)
  const hours = screen.UNSAFE_getByType(ScrollView)
  const scrollTo = jest.spyOn(hours.instance, 'scrollTo')
  // Gives the grid a height and returns the last scroll which that caused. Earlier calls are
  // cleared first, so a layout that scrolls nothing gives undefined.
  const topAt = (height: number) => {
    scrollTo.mockClear()
    fireEvent(hours, 'layout', { nativeEvent: { layout: { width: 320, height } } })
    return scrollTo.mock.lastCall?.[0]
  }
  // A height of 0 stands for a hidden grid; the time set next has to be remembered until it shows
  // again.
  topAt(0)
  act(() => calendar.current?.scrollToTime(6 * 60))
  // So low that an hour has the height that it had while hidden.
  expect(topAt(300)).toMatchObject({ y: 6 * 24 })
  // The user scrolls to 8:00 at 24 points an hour. The measured height must be above 0, or the
  // grid ignores the event.
  fireEvent.scroll(hours, { nativeEvent: { contentOffset: { y: 8 * 24 }, layoutMeasurement: { height: 300 } } })
  // 600 points over 15 hours make 40 an hour, so 8:00 now lies at 320 instead of 192.
  expect(topAt(600)).toMatchObject({ y: 8 * 40 })
})

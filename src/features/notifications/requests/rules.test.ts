import type { Booking } from '@/api/bookings'
import { t } from '@/i18n'
import { getRange } from '../older/rules'
import { describeRefusal } from '../outcomes'
import { differingShifts, getBudget, getPeriod, kindKey } from './rules'

const group = (count: number) => ({ booking_group: { bookings: Array(count).fill({}) } })

test.each([
  [{ for_proposal: true, is_urgent: true }, 'marketplace_booking'],
  [{ accepts_proposals: true, for_proposal: false }, 'marketplace_booking'],
  [{ is_urgent: true, ...group(2) }, 'urgent_booking'],
  [{ is_repeat_timeslot: true, is_single_timeslot: true, ...group(2) }, 'normal_repeat'],
  [{ is_repeat_timeslot: true, ...group(1) }, 'normal_group'],
  [group(2), 'normal_group'],
  [group(1), 'normal_booking'],
  [{ is_single_timeslot: true, ...group(2) }, 'normal_booking'],
])('a request of the kind %j is called %s', (booking, kind) => {
  expect(kindKey(booking as Booking)).toBe(`brv_label_${kind}`)
})

test("a group's request spans what is still open of it", () => {
  const bookings = [
    { status_id: 5, start_date: '2024-03-05 08:00:00', end_date: '2024-03-05 16:00:00' },
    { status_id: 1, start_date: '2024-03-12 08:00:00', end_date: '2024-03-12 16:00:00' },
    { status_id: 9, start_date: '2024-03-19 08:00:00', end_date: '2024-03-19 16:00:00' },
    { status_id: 2, start_date: '2024-03-26 08:00:00', end_date: '2024-03-26 16:00:00' },
  ]
  const whole = { first_start_date: '2024-03-05 08:00:00', last_end_date: '2024-03-26 16:00:00' }
  const periodWith = (fields: object) => Object.values(getPeriod({ ...whole, ...fields } as Booking, true))
  expect(periodWith({ booking_group: { bookings } })).toEqual(['12 Mar 2024 @ 08:00', '19 Mar 2024 @ 16:00'])
  expect(periodWith({})).toEqual(['05 Mar 2024 @ 08:00', '26 Mar 2024 @ 16:00'])
})

test.each([
  ['the same hours', ['08:00', '08:00'], []],
  ['different hours', ['08:00', '05:00'], ['Tue 05 Mar 08:00 - 16:00', 'Wed 06 Mar 05:00 - 16:00']],
])('before a request with shifts of %s is accepted they are named: %j', (_, starts, named) => {
  const shifts = starts.map((start, index) => ({
    status_id: 1,
    start_date: `2024-03-0${5 + index} ${start}:00`,
    end_date: `2024-03-0${5 + index} 16:00:00`,
  }))
  for (const booking of [{ timeslots: shifts }, { booking_group: { bookings: shifts }, timeslots: [shifts[0]] }]) {
    const lines = differingShifts(booking as unknown as Booking)
    expect(lines.map((line) => line.replace(/\u00a0/g, ' '))).toEqual(named)
  }
})

test('a request for a shared booking spans the days that nobody has', () => {
  const slot = (day: number, talent_id: number | null) => ({
    start_date: `2024-03-0${day} 08:00:00`,
    end_date: `2024-03-0${day} 16:00:00`,
    talent_id,
  })
  const booking = { start_date: '2024-03-04 08:00:00', end_date: '2024-03-07 16:00:00' }
  const periodWith = (...holders: (number | null)[]) =>
    Object.values(
      getPeriod({ ...booking, timeslots: holders.map((id, index) => slot(4 + index, id)) } as Booking, false),
    )
  expect(periodWith(103, null, null, 102)).toEqual(['05 Mar 2024 @ 08:00', '06 Mar 2024 @ 16:00'])
  expect(periodWith(103, 103, 102, 102)).toEqual(['04 Mar 2024 @ 08:00', '07 Mar 2024 @ 16:00'])
})

test.each([
  [{}, '100 - 200 Kr'],
  [{ budget_type: 'amount_per_hour' }, '100 - 200 Kr/h'],
  [{ budget_from: 0 }, '0 - 200 Kr'],
  [{ budget_to: null }, null],
  [{ budget_enabled: false }, null],
  [{ for_proposal: false }, null],
])('a budget with %j reads %s', (changed, text) => {
  const booking = { for_proposal: true, budget_enabled: true, budget_from: 100, budget_to: 200, budget_type: 'amount' }
  expect(getBudget({ ...booking, ...changed } as Booking)).toBe(text)
})

test.each([
  [[], 'Reason', ['Too late.']],
  [['Booked.'], 'Reason', ['Booked.']],
  [['Booked.', 'Away.'], 'Reasons', ['Booked.', 'Away.']],
])('a refusal with the reasons %j', (given, title, reasons) => {
  expect(describeRefusal({ message: 'Too late.', data: { reasons: given } }, t)).toEqual({ title, reasons })
})

test.each([
  ['2024-03-07 18:00:00', '05 Mar 10:00 - 07 Mar 18:00 (2d)'],
  ['2024-03-05 18:00:00', '05 Mar 10:00 - 05 Mar 18:00 (0d)'],
  ['', '--'],
])('a request until "%s" is dated %s', (end_date, range) => {
  expect(getRange({ start_date: '2024-03-05 10:00:00', end_date })).toBe(range)
})

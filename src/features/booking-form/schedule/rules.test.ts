import { toDate } from '@/api/helpers/time'
import { initialForm, NO_REPETITION, type BookingForm } from '../form'
import * as rules from './rules'

const form = (changes: Partial<BookingForm> = {}): BookingForm => ({
  ...initialForm(toDate('2027-05-05 08:00')),
  end_date: '2027-05-07 16:00:00',
  ...changes,
})

const ASSIGNED = { status_id: 2, start_date: '2027-05-05 22:00:00', end_date: '2027-05-06 06:00:00' }

test('an urgent booking starts within the hour and ends five hours from now', () => {
  const urgent = rules.reschedule(form(), rules.toggleUrgent(form(), true, toDate('2027-05-05 21:10:30')))
  const times = { start_date: '2027-05-05 22:10:00', end_date: '2027-05-06 02:10:00' }
  expect(urgent).toMatchObject({ is_urgent: true, ...times })
})

type EndCase = [string, Partial<BookingForm>, string, object]

test.each<EndCase>([
  ['a later time', {}, '2027-05-07 17:00', { changes: { end_date: '2027-05-07 17:00:00' } }],
  ['the time of the start', {}, '2027-05-07 08:00', { isOverMidnight: true }],
  ['an earlier one of a series', { is_repeat_timeslot: true }, '2027-05-07 07:00', { problem: expect.any(String) }],
  ['after midnight, urgent', { is_urgent: true }, '2027-05-06 01:00', { changes: { end_date: '2027-05-06 01:00:00' } }],
  ['the next morning, assigned', ASSIGNED, '2027-05-06 07:00', { changes: { end_date: '2027-05-06 07:00:00' } }],
  ['before the start, assigned', ASSIGNED, '2027-05-05 21:00', { problem: expect.any(String) }],
])('another end time: %s', (_, changes, end, outcome) => {
  expect(rules.changeEndTime(form(changes), toDate(end))).toEqual(outcome)
})

test('a shift over midnight ends on the next day', () => {
  const { end_date } = rules.becomeSingle(form(), toDate('2027-05-05 06:00'))
  expect(end_date).toBe('2027-05-06 06:00:00')
})

test('daily shifts end within their day', () => {
  const night = form({ is_single_timeslot: true, end_date: '2027-05-06 06:00:00' })
  expect(rules.toggleKind(night, { is_single_timeslot: false }).end_date).toBe('2027-05-06 23:59:00')
  const backwards = form({ end_date: '2027-05-05 07:00:00' })
  expect(rules.changeDays(backwards, '2027-06-01', '2027-06-03')).toEqual({
    start_date: '2027-06-01 08:00:00',
    end_date: '2027-06-03 23:59:00',
  })
})

test('an assigned booking keeps its length on another day, over midnight too', () => {
  expect(rules.moveTo(form(ASSIGNED), toDate('2027-05-10 10:00'))).toEqual({
    start_date: '2027-05-10 22:00:00',
    end_date: '2027-05-11 06:00:00',
  })
})

test('the monthly day follows the start', () => {
  const repeat_options = { ...NO_REPETITION, repeat_frequency: 'monthly' as const, days_pattern: ['05'] }
  const changes = rules.reschedule(form({ repeat_options }), { start_date: '2027-05-09 08:00:00' })
  expect(changes).toMatchObject({ repeat_options: { days_pattern: ['09'] } })
})

test.each<[string, Partial<BookingForm>, boolean]>([
  ['pools', {}, true],
  ['no pool', { pools_config: { ...form().pools_config, order: [] } }, false],
  ['the marketplace alone', { pools_config: { ...form().pools_config, order: ['marketplace_pool'] } }, false],
  ['nobody, on purpose', { isRemoveAssignment: false, pools_config: { ...form().pools_config, order: [] } }, true],
])('a normal booking for %s', (_, changes, isForSomebody) => {
  expect(rules.isForSomebody(form(changes), false)).toBe(isForSomebody)
})

const pool = { sending_interval_minutes: 0, sending_interval_unit: 'min', count_per_group: 1 } as const

test.each<[string, Partial<BookingForm>, boolean]>([
  ['unknown recipients', {}, false],
  ['no talents but suppliers', { internal_pool: { ...pool, talents: [] }, external_pool: pool }, false],
  [
    'neither talents nor suppliers',
    { internal_pool: { ...pool, talents: [] }, external_pool: { ...pool, suppliers: [] } },
    true,
  ],
])('pools with %s', (_, changes, areAllEmpty) => {
  expect(rules.areAllEmpty(form(changes), false)).toBe(areAllEmpty)
})

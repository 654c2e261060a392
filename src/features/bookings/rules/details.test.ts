/*
 * Checks the wording of a booking's details and budget against small, partial records. Tables pair
 * an input with the text or key expected of it, while pools, breaks and grouping have tests of
 * their own. The budget cases give one way of stating the budget and expect the other to be worked
 * out from the hours.
 */
import type { AssignedTalent, Timeslot } from '@/api/bookings'
import { getBudgetFigures, getBudgetInKr } from './budget'
import { getBookingBreaks, getBookingType, getPoolName, groupByTalent, startCase } from './details'
import type { GivenBooking } from './record'

const group = { id: 3, group_id: 3, all_bookings_created: true, bookings: [] }

// The order of precedence: a group beats urgency on normal bookings but is ignored on the
// marketplace, and urgency beats repetition in both.
test.each<[GivenBooking, string]>([
  [{ booking_group: group, is_urgent: true }, 'normal_group'],
  [{ is_repeat_timeslot: true }, 'normal_repeat'],
  [{ is_repeat_timeslot: true, is_urgent: true }, 'normal_urgent'],
  [undefined, 'normal'],
  [{ accepts_proposals: true, is_repeat_timeslot: true }, 'marketplace_repeat'],
  [{ accepts_proposals: true, is_repeat_timeslot: true, is_urgent: true }, 'urgent'],
  [{ accepts_proposals: true, booking_group: group }, 'marketplace_booking'],
])('%j is of the type "%s"', (booking, type) => {
  // The translator returns its key, so the key itself is tested. The "$" matters: without it
  // "normal" would also match "normal_group".
  expect(getBookingType(booking, (key) => key)).toMatch(new RegExp(`_${type}$`))
})

test('breaks are told in hours', () => {
  // 30 and 15 minutes make 45, which is 0.75 of an hour.
  const breaks = [30, 15].map((minutes) => ({ minutes, from: '', to: '' }))
  expect(getBookingBreaks({ booking_breaks: breaks })).toBe('0.75')
  expect(getBookingBreaks({ booking_breaks: [] })).toBeNull()
})

test('pools have names, with or without a record of theirs', () => {
  const settings = {
    custom_pools: [{ key: 'custom_pool_7', name: 'Night staff' }],
    recipient_pools: [{ id: 3, department_name: 'Oak Ward' }],
  } as never
  // The number 3 finds its department, 15 has none and falls back to its ID. "custom_pool_9" has
  // no record either, so its name is made from the digits in its key.
  const names = ['external_pool', 'custom_pool_7', 'custom_pool_9', 'internal_pool', 3, 15].map((pool) =>
    getPoolName(pool, settings),
  )
  expect(names).toEqual(['Suppliers', 'Night staff', 'Custom pool 9', 'Talents', 'Oak Ward', 'Talent pools 15'])
})

// Letters and digits are split into separate words, so "2b" gives "2 B" and "s:t" gives "S T". The
// apostrophe is removed before that, or "Göran's" would become two words.
test.each([
  ['NORRA DALEN', 'Norra Dalen'],
  ['Åby kommun', 'Åby Kommun'],
  ["avdelning 2b, s:t Göran's", 'Avdelning 2 B S T Görans'],
  [undefined, ''],
])('%s is written %s', (name, expected) => expect(startCase(name)).toBe(expected))

// Talent 8 comes before 5 because its first assignment does; the result isn't sorted by ID.
test('a talent stands once, with all that is assigned to them', () => {
  const assign = (id: number, talent_id: number) => ({ id, talent_id }) as AssignedTalent
  const grouped = groupByTalent([assign(1, 8), assign(2, 5), assign(3, 8)])
  expect(grouped.map(({ id, assigned_timeslots }) => [id, assigned_timeslots.length])).toEqual([
    [8, 2],
    [5, 1],
  ])
})

const slot = (id: number, from: string, to: string) =>
  ({ id, start_date: `2026-03-02 ${from}`, end_date: `2026-03-02 ${to}` }) as Timeslot
/**
 * The hour between the two slots isn't counted: 4 + 4 = 8, so 200 kr an hour makes 1600 in total.
 */
const EIGHT_HOURS = [slot(1, '08:00:00', '12:00:00'), slot(2, '13:00:00', '17:00:00')]
/**
 * For 7.5 hours, 1000 / 7.5 is written "133.33" and 165 * 7.5 "1237.50", while 150 * 7.5 loses its
 * ".00" and stays "1125".
 */
const SEVEN_AND_A_HALF = [slot(1, '08:00:00', '15:30:00')]

test.each<[GivenBooking, string, string]>([
  [
    { budget_type: 'amount', budget_from: 1000, budget_to: 2000, timeslots: SEVEN_AND_A_HALF },
    '1000 - 2000',
    '133.33 - 266.67',
  ],
  [
    { budget_type: 'amount_per_hour', budget_from: 200, budget_to: 250, timeslots: EIGHT_HOURS },
    '1600 - 2000',
    '200 - 250',
  ],
  [
    { budget_type: 'amount_per_hour', budget_from: 150, budget_to: 165, timeslots: SEVEN_AND_A_HALF },
    '1125 - 1237.50',
    '150 - 165',
  ],
])('the budget %j is %s kr in total and %s kr an hour', (budget, total, hourly) => {
  expect(getBudgetFigures({ ...budget, budget_enabled: true })).toMatchObject({
    total: `${total} kr`,
    hourly: `${hourly} kr/h`,
  })
})

// Without timeslots there are 0 hours to divide by, so the hourly figure is empty rather than
// infinite. A missing bound gives no figures at all, whereas `getBudgetInKr` by itself writes it
// as 0.
test('budgets that are missing or can not be reckoned are left out', () => {
  const budget = { budget_enabled: true, budget_type: 'amount', budget_from: 100, budget_to: 200 } as const
  expect(getBudgetFigures({ ...budget, timeslots: [] })).toEqual({ total: '100 - 200 kr', hourly: '', noteKey: '' })
  expect(getBudgetFigures({ ...budget, budget_to: null })).toBeNull()
  expect(getBudgetInKr({ budget_type: 'amount_per_hour', budget_from: 100 })).toBe('100 - 0 kr/h')
})

/*
 * Checks that leave is cut to the asked span and filed under the right month of the right year.
 * Requests made from a name and two dates go through `leaveCalendar`, and `calendarOf` boils the
 * answer down to day numbers per month and the one talent's counts.
 */
import { leaveCalendar, type AbsentTalent } from './leaves'

const leave = (name: string, from: string, to: string) =>
  ({ holiday_type: { name }, request_from_date: `${from} 08:00:00`, request_to_date: `${to} 17:00:00` }) as NonNullable<
    AbsentTalent['holiday_requests']
  >[number]

const calendarOf = (requests: AbsentTalent['holiday_requests'], start: string, end: string) => {
  const { months, talents } = leaveCalendar([{ id: 1, name: 'Ada', holiday_requests: requests }], { start, end })
  return {
    days: months.map(({ name, year, leaves }) => [
      `${name} ${year}`,
      leaves.map((day) => day.start.slice(-2)).join(' '),
    ]),
    counts: talents[0],
  }
}

test.each([
  ['ends in the span', '2024-02-28', '2024-03-01', '01'],
  ['begins in the span', '2024-03-31', '2024-04-02', '31'],
  ['covers the span', '2024-02-01', '2024-05-01', expect.stringMatching(/^01 02 .* 31$/)],
  ['lies beside the span', '2024-04-01', '2024-04-02', ''],
  ['is in the same month of another year', '2023-03-05', '2023-03-06', ''],
])('leave that %s shows the days inside it', (_, from, to, shown) => {
  const { days, counts } = calendarOf([leave('Sick', from, to)], '2024-03-01', '2024-03-31')
  expect(days).toEqual([['March 2024', shown]])
  // One request is one stretch however many of its days lie inside, so covering all of March still
  // gives 1.
  expect(counts?.consecutive.sick).toBe(shown === '' ? 0 : 1)
})

test('over the turn of a year each day is in the month of its own year', () => {
  const requests = [leave('Vacation', '2024-12-31', '2025-01-02'), leave('Study leave', '2025-01-03', '2025-01-03')]
  const { days, counts } = calendarOf(requests, '2024-12-01', '2025-01-31')
  expect(days).toEqual([
    ['December 2024', '31'],
    ['January 2025', '01 02 03'],
  ])
  // 31 December, 1 and 2 January make 3 vacation days in one stretch; the study leave on the 3rd
  // shows in the calendar but adds to neither count.
  expect(counts).toMatchObject({ leaves: { sick: 0, vacation: 3 }, consecutive: { sick: 0, vacation: 1 } })
})

/*
 * Checks the order in which slots come out, and that equal ones aren't merged.
 */
import { sortTimeslots } from './timeslots'

const slot = (start: number, end: number) => ({ start: `2024-03-01 ${start}:00:00`, end: `2024-03-01 ${end}:00:00` })

test('timeslots are put in runs without overlaps', () => {
  const [early, late, noon, evening] = [slot(10, 12), slot(11, 14), slot(12, 15), slot(15, 17)]
  // `noon` begins just as `early` ends, which counts as an overlap, so `evening` joins the first
  // run instead.
  expect(sortTimeslots(early, [early, late, noon, evening])).toEqual([early, evening, late, noon])
  expect(sortTimeslots(undefined, [])).toEqual([])
})

test('equal timeslots all stay', () => {
  const slots = [slot(10, 12), slot(10, 12), slot(13, 14), slot(10, 12)]
  expect(sortTimeslots(slots[0], slots)).toEqual([slot(10, 12), slot(13, 14), slot(10, 12), slot(10, 12)])
})

/*
 * Checks how entries become spans on a day and how overlapping spans share its width. The first
 * table feeds spans straight to the column rule; the others start from dates, so day borders, time
 * zones and the shortest length take part as well. Results are turned back into hours to be
 * readable.
 */
import { layOutDays, sideBySide } from './dayLayout'

const HOUR = 60
/**
 * "8-12" becomes 480 to 720 minutes and keeps its text as the name, which shows where it went
 * after sorting.
 */
const spansOf = (text: string) =>
  text.split(' ').map((name) => {
    const [from = 0, to = 0] = name.split('-').map(Number)
    return { name, from: from * HOUR, to: to * HOUR }
  })

// In the row of the free place, 10-12 takes the second column because 8-10 has just ended. 11-13
// finds the columns busy until 16 and 12 and opens a third, so the whole group counts three.
test.each([
  ['one after the other', '8-12 12-16', '8-12 1/1, 12-16 1/1'],
  ['both at once', '8-12 10-16', '8-12 1/2, 10-16 2/2'],
  ['the same time', '8-12 8-12 8-12', '8-12 1/3, 8-12 2/3, 8-12 3/3'],
  ['the longer one first', '8-9 8-16', '8-16 1/2, 8-9 2/2'],
  ['a place that became free', '8-16 8-10 10-12 11-13', '8-16 1/3, 8-10 2/3, 10-12 2/3, 11-13 3/3'],
  ['joined by a third', '8-11 10-14 13-16', '8-11 1/2, 10-14 2/2, 13-16 1/2'],
  ['apart from the others', '17-18 8-12 10-16', '8-12 1/2, 10-16 2/2, 17-18 1/1'],
])('overlapping entries stand side by side: %s', (_, spans, expected) => {
  const placed = sideBySide(spansOf(spans))
  expect(placed.map(({ name, column, columns }) => `${name} ${column + 1}/${columns}`).join(', ')).toBe(expected)
})

test.each([
  ['a night', '2024-05-01 22:00', '2024-05-02 06:30', '22-24 | 0-6.5'],
  ['until midnight', '2024-05-01 16:00', '2024-05-02 00:00', '16-24 | '],
  ['days on end', '2024-04-20', '2024-05-09', '0-24 | 0-24'],
  ['too short to be read', '2024-05-01 09:00', '2024-05-01 09:05', '9-9.5 | '],
  ['the last minute', '2024-05-01 23:59', '2024-05-02 00:00', '23.5-24 | '],
  ['in another zone', '2024-05-01T20:00:00-04:00', '2024-05-01T22:00:00-04:00', ' | 2-4'],
])('entries stand at their hours: %s', (_, startDate, endDate, expected) => {
  const days = layOutDays([{ startDate, endDate }], ['2024-05-01', '2024-05-02'])
  const texts = days.map((placed) => placed.map(({ from, to }) => `${from / HOUR}-${to / HOUR}`).join())
  expect(texts.join(' | ')).toBe(expected)
})

test('a shift keeps its hours when the clocks change under it', () => {
  const shifts = [
    { startDate: '2024-03-31 01:00', endDate: '2024-03-31 07:00' },
    { startDate: '2024-10-27T00:30:00Z', endDate: '2024-10-27T01:15:00Z' },
  ]
  // In autumn the end, 135 minutes by the wall clock, comes before the start at 150, so the
  // shortest length of 30 sets it to 180.
  const [spring, autumn] = layOutDays(shifts, ['2024-03-31', '2024-10-27'])
  expect(spring).toMatchObject([{ from: 1 * HOUR, to: 7 * HOUR }])
  // From half past two to a quarter past two, an hour later.
  expect(autumn).toMatchObject([{ from: 2.5 * HOUR, to: 3 * HOUR }])
})

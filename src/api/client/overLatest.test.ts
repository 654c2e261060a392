/*
 * Covers the two ways to heed what others have changed meanwhile: `overLatest` lays an edit over
 * the latest record, `unlessChanged` refuses a decision once the record means something else. Time
 * is faked, so slow readings end only when a test moves the clock.
 */
import { withStatus } from './failures'
import { overLatest, unlessChanged } from './overLatest'

jest.useFakeTimers()

const NOTE = { comment: 'On time.', is_viewable: true }

const CHANGED = { ...NOTE, is_viewable: false }

// The edit touches the comment alone, so `is_viewable` tells which record it was laid over: false
// comes from `CHANGED`, true means that nothing newer was known and the edit went as it was.
test.each<[string, read: () => Promise<typeof NOTE>, known: typeof NOTE | undefined, is_viewable: boolean]>([
  ['are read', async () => CHANGED, NOTE, false],
  ['take too long', () => new Promise(() => {}), undefined, true],
  ['can’t be read', () => Promise.reject(new Error('No answer')), undefined, true],
  ['take too long, with those that the lists show', () => new Promise(() => {}), CHANGED, false],
])('an edited note is sent, though the changes since %s', async (_, read, known, is_viewable) => {
  const sending = overLatest({ read, known: () => known, before: NOTE, after: { ...NOTE, comment: 'Late.' } })
  // As long as a save waits for a reading. With less, the cases whose reading never ends would
  // hang.
  await jest.advanceTimersByTimeAsync(2000)
  expect(await sending).toEqual({ comment: 'Late.', is_viewable })
})

// A failure that counts as no answer is thrown on, and nothing is sent. After the 403 there is no
// record to compare, so the decision passes.
test.each([
  ['where nobody answers', new Error('No answer'), false],
  ['where the server has a problem', withStatus({ status: 'error' }, 500), false],
  ['where its subject may not be read any more: the server says why', withStatus({ status: 'error' }, 403), true],
])('a decision is sent, or not, %s', async (_, failure, isSent) => {
  const decision = unlessChanged('08:00 - 16:00', Promise.reject(failure)).then(() => true)
  expect(await decision.catch(() => false)).toBe(isSent)
})

const SHIFTS = [
  '7,2027-01-05 08:00:00,2027-01-05 16:00:00',
  { id: 8, end_date: '2027-01-06 16:00:00', talent_id: null },
]

// Order, seconds, number types and empty members don't count, but an hour does. 15:00 in UTC has
// to equal 16:00 without a zone, which takes a zone one hour ahead.
test.each([
  ['in another order', [SHIFTS[1], SHIFTS[0]], true],
  ['with other moments', ['7,2027-01-05T08:00,2027-01-05T15:00:00.000000Z', SHIFTS[1]], true],
  ['with texts for numbers, and without what is empty', [SHIFTS[0], { id: '8', end_date: '2027-01-06 16:00' }], true],
  ['with another hour', [SHIFTS[0], { id: 8, end_date: '2027-01-06 17:00:00' }], false],
  ['with fewer shifts', [SHIFTS[0]], false],
])('a decision is refused for what was changed, not for how that is written: %s', async (_, latest, isSent) => {
  const decision = unlessChanged<unknown>(SHIFTS, Promise.resolve(latest)).then(() => true)
  expect(await decision.catch(() => false)).toBe(isSent)
})

test('a decision waits until it is known what others have changed, however long that takes', async () => {
  const reading = new Promise<string>((resolve) => setTimeout(resolve, 9000, '08:00 - 20:00'))
  // The expectation is attached before the clock moves, or the rejection would come while nobody
  // handles it. Nine seconds are well beyond the two that a save would wait.
  const refusal = expect(unlessChanged('08:00 - 16:00', reading)).rejects.toHaveProperty('message')
  await jest.advanceTimersByTimeAsync(9000)
  await refusal
})

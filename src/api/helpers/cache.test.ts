/*
 * Checks that `invalidate` gets entries read again, both those lying idle and those whose read was
 * under way when the change came. The tests share one query client, which is emptied after each of
 * them.
 */
import { QueryObserver } from '@tanstack/react-query'
import { queryClient } from '../client/queryClient'
import { invalidate } from './cache'

afterEach(() => queryClient.clear())

/** Opens a screen that reads that entry, and closes it again. Answers how often the server was asked. */
async function open(queryKey: readonly unknown[]) {
  const queryFn = jest.fn(async () => 'from the server')
  const observer = new QueryObserver(queryClient, { queryKey, queryFn })
  observer.subscribe(() => {})()
  // Stops the read that subscribing began; the call to `queryFn` is counted already.
  await queryClient.cancelQueries()
  return queryFn.mock.calls.length
}

test.each([
  ['a record', ['bookings', 7, 'item', null]],
  ['a list in any filter', [['bookings', 'list-infinite', ['active']], null]],
])('%s that a change made stale is read again when its screen opens next', async (_, queryKey) => {
  queryClient.setQueryData(queryKey, 'kept')
  // Shows that a fresh entry asks nothing, so the one call below is due to `invalidate`.
  expect(await open(queryKey)).toBe(0)
  await invalidate('bookings')
  expect(await open(queryKey)).toBe(1)
})

test.each([
  ['in sight, for the first time,', undefined, true],
  ['out of sight', 'kept', false],
])('what was being read %s when a change was made is read again', async (_, known, isInSight) => {
  const queryKey = ['bookings', 7, 'item', null]
  const answers: (() => void)[] = []
  const queryFn = jest.fn(() => new Promise<string>((resolve) => answers.push(() => resolve('as it was before'))))
  // An update time of 1 ms after the epoch makes the kept value old, so that subscribing starts a
  // read.
  if (known) queryClient.setQueryData(queryKey, known, { updatedAt: 1 })
  const close = new QueryObserver(queryClient, { queryKey, queryFn }).subscribe(() => {})
  // Leaving doesn't abort the read, because `queryFn` never takes the signal.
  if (!isInSight) close()
  // Awaited only at the end, since the reads are answered by hand further down.
  const isRead = invalidate('bookings')
  answers[0]?.()
  await queryClient.getQueryCache().find({ queryKey })?.promise
  await new Promise(process.nextTick)
  if (isInSight) {
    expect(queryFn).toHaveBeenCalledTimes(2)
    answers[1]?.()
    close()
  } else expect(await open(queryKey)).toBe(1)
  await isRead
})

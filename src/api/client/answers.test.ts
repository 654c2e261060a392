/*
 * Checks what a sender learns when things change between request and answer, and how a record that
 * is gone is treated. Each row of the table fires its event from inside a stubbed `fetch` and
 * reads the outcome as one of three words, where a claimed failure means that the user hears
 * nothing.
 */
import { change, remove, send } from './answers'
import { setAppMode, updateCurrentUser, type User } from './currentUser'
import { isClaimed } from './failures'
import { abortSession } from './sessionSignal'

const signIn = (id: number) => updateCurrentUser({ id } as User)

/** What becomes of a request when that happens before its answer comes. */
async function outcomeAfter(event: () => unknown, answer: object) {
  // Puts back what an earlier row may have left behind: user 2, or the sandbox mode.
  await signIn(1)
  await setAppMode('live')
  globalThis.fetch = (async () => {
    // By now `send` has noted its sender, so the answer meets another state than the request did.
    await event()
    return { status: 200, json: async () => answer }
  }) as unknown as typeof fetch
  return send({ url: 'bookings' }).then(
    () => 'goes on',
    (failure) => (isClaimed(failure) ? 'is over' : 'is told'),
  )
}

test.each<[string, success: string, refusal: string, () => unknown]>([
  ['nothing has happened', 'goes on', 'is told', () => {}],
  ['the session has ended', 'is over', 'is told', abortSession],
  ['the other server is on', 'is over', 'is told', () => setAppMode('sandbox')],
  ['somebody else has signed in', 'is over', 'is over', () => signIn(2)],
])('when %s, a success %s and a refusal %s', async (_, success, refusal, event) => {
  expect(await outcomeAfter(event, { status: 'success' })).toBe(success)
  expect(await outcomeAfter(event, { status: 'error', message: 'Too late.' })).toBe(refusal)
})

test('what somebody else has deleted counts as deleted, and can be changed no more', async () => {
  const answer = { status: 404, json: async () => ({ status: 'fail', message: 'Not found.' }) }
  globalThis.fetch = (async () => answer) as unknown as typeof fetch
  // Passes by not throwing: `remove` accepts a 404 whatever its body says.
  await remove('time-sheets/1')
  await expect(change('put', 'time-sheets/1')).rejects.toMatchObject({ message: /^This is no longer there/ })
})

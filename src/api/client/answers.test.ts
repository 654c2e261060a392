import { send } from './answers'
import { setAppMode, updateCurrentUser, type User } from './currentUser'
import { isClaimed } from './failures'
import { abortSession } from './sessionSignal'

const signIn = (id: number) => updateCurrentUser({ id } as User)

/** What becomes of a request when that happens before its answer comes. */
async function outcomeAfter(event: () => unknown, answer: object) {
  await signIn(1)
  await setAppMode('live')
  globalThis.fetch = (async () => {
    await event()
    return { status: 200, json: async () => answer }
  }) as unknown as typeof fetch
  return send({ url: 'bookings' }).then(
    () => 'goes on',
    (failure) => (isClaimed(failure) ? 'is over' : 'is told'),
  )
}

test.each([
  ['nothing has happened', () => {}, 'goes on', 'is told'],
  ['the session has ended', abortSession, 'is over', 'is told'],
  ['the other server is on', () => setAppMode('sandbox'), 'is over', 'is told'],
  ['somebody else has signed in', () => signIn(2), 'is over', 'is over'],
])('when %s, a success %s and a refusal %s', async (_, event, success, refusal) => {
  expect(await outcomeAfter(event, { status: 'success' })).toBe(success)
  expect(await outcomeAfter(event, { status: 'error', message: 'Too late.' })).toBe(refusal)
})

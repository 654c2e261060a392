/*
 * Runs `requestWithStatus` against a faked `fetch` and a clock moved by hand, to show when a
 * request is given up and in which words. `send` starts a request without waiting and notes its
 * end in `outcome`; `after` then moves the time, so a test can look in between.
 */
import { onlineManager } from '@tanstack/react-query'
import { requestWithStatus, type RequestOptions } from './gateway'

jest.mock('@/platform/log')
jest.useFakeTimers()

const hangs = () => new Promise<never>(() => {})
const SECOND = 1000

/** A phone's response: its body never fails, not even when the request is aborted. */
const responding =
  (json: () => Promise<unknown>, status = 200) =>
  async () => ({ status, json })
const fails = async () => {
  throw new TypeError()
}

const answers = jest.fn<Promise<unknown>, []>()
beforeEach(() => {
  // The reset also clears the count of calls, which the last test relies on.
  globalThis.fetch = answers.mockReset().mockImplementation(hangs) as unknown as typeof fetch
  onlineManager.setOnline(true)
})

/** What becomes of a request: nothing yet, its answer, or the words of its failure. */
function send(options: RequestOptions) {
  const outcome: { of?: unknown } = {}
  requestWithStatus({ url: 'bookings', ...options }).then(
    ({ body }) => (outcome.of = body),
    ({ message }) => (outcome.of = message),
  )
  return outcome
}

/**
 * The async variant also lets promises settle, so `after(0)` is enough for an answer that comes at
 * once.
 */
const after = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * SECOND)

const UNREACHED = 'The server is out of reach. Please check your connection.'
const LOST = 'No answer came. It may be done all the same: please look before you try again.'

// An export has no limit of its own for the beginning, so the 60 s for the whole hold.
test.each<[string, RequestOptions, number, string]>([
  ['reading', {}, 20, UNREACHED],
  ['reading by POST', { method: 'post', kind: 'reading' }, 20, UNREACHED],
  ['export', { method: 'post', kind: 'export' }, 60, UNREACHED],
  ['change', { method: 'post' }, 60, LOST],
])('a %s that hangs is given up in time', async (_, options, seconds, words) => {
  const outcome = send(options)
  await after(seconds - 1)
  expect(outcome.of).toBeUndefined()
  await after(1)
  expect(outcome.of).toBe(words)
})

test('a long list may take a minute once it begins, and no longer', async () => {
  // The response itself comes at once and clears the 20 s timer; only its body hangs.
  answers.mockImplementation(responding(hangs))
  const outcome = send({})
  await after(59)
  expect(outcome.of).toBeUndefined()
  await after(1)
  expect(outcome.of).toBe(UNREACHED)
})

// Offline, a change counts as never sent, hence the milder words.
test.each([
  ['a change without a network', false, fails, UNREACHED],
  ['a change whose answer broke off', true, responding(fails), LOST],
  ['a change in a server that broke down', true, responding(fails, 502), LOST],
])('%s', async (_, isOnline, answer, words) => {
  onlineManager.setOnline(isOnline)
  answers.mockImplementation(answer)
  const outcome = send({ method: 'put' })
  await after(0)
  expect(outcome.of).toBe(words)
})

test('once the network is back, what hangs is read again, and no change is sent twice', async () => {
  const [reading, change] = [send({}), send({ method: 'post' })]
  await after(5)
  // Listeners hear only of a switch, so it must go offline first.
  onlineManager.setOnline(false)
  answers.mockImplementation(responding(async () => ({ data: 'new' })))
  onlineManager.setOnline(true)
  await after(0)
  expect(reading.of).toEqual({ data: 'new' })
  expect(change.of).toBeUndefined()
  // Two first sendings, and the reading once more.
  expect(answers).toHaveBeenCalledTimes(3)
})

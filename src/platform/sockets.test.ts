/*
 * Runs `openSocket` against a real test service, with the log, the app's front state and the
 * network watcher mocked. The handlers write what they are told into `told`, and each connection
 * goes into `tries`; the tests compare these two after closing and opening the service's door.
 * `open` must come first in a test, because it resets both and creates the socket that is closed
 * afterwards.
 */
import { waitFor } from '@testing-library/react-native'
import { WebSocket as NodeSocket } from 'ws'
import { startForTests, type TestService } from '../../service/testing'
import { onFront } from './front'
import { watchNetwork } from './network'
import { openSocket, type SocketOptions } from './sockets'

jest.mock('./log')
// Must answer a function, since `close` calls it to stop following. `open` gives `watchNetwork`
// its own.
jest.mock('./front', () => ({ onFront: jest.fn(() => () => {}) }))
jest.mock('./network', () => ({ watchNetwork: jest.fn() }))

/** Each connection that was tried. */
const tries: NodeSocket[] = []

/**
 * Node throws an `error` event that has no listener, so a refused connection would end the test
 * run without this one.
 */
class BrowserSocket extends NodeSocket {
  constructor(address: string) {
    super(address)
    tries.push(this)
    // Browsers throw nothing when a connection fails.
    this.on('error', () => {})
  }
}

type Frame = { msg: string; id?: number }

let service: TestService
let told: (string | number)[]
let socket: ReturnType<typeof openSocket>

beforeAll(async () => {
  // `openSocket` looks up the global at each connect, and also reads `WebSocket.OPEN`, which the
  // subclass inherits.
  Object.assign(globalThis, { WebSocket: BrowserSocket })
  service = await startForTests()
})
afterEach(() => {
  // Endless retries would otherwise run on into the next test and add to its `tries`.
  jest.restoreAllMocks()
  socket.close()
})
afterAll(() => service.close())

const openDoor = (isOpen: boolean) => service.ask('PUT', 'test/sockets', { chat: isOpen })
const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))
/**
 * Compares the whole list, so an additional event fails it as much as a lacking one.
 */
const tells = (expected: (string | number)[]) => waitFor(() => expect(told).toEqual(expected), { interval: 5 })

function open(options?: Partial<SocketOptions<Frame>>) {
  told = []
  tries.length = 0
  jest.mocked(watchNetwork).mockReturnValue(() => {})
  socket = openSocket<Frame>(`${service.address.replace('http', 'ws')}/chat-socket`, {
    retries: Infinity,
    pause: 10,
    onOpen: () => told.push('open'),
    onClose: () => told.push('closed'),
    // `??` keeps the id 0, which `||` would replace by `msg`.
    onFrame: ({ id, msg }) => told.push(id ?? msg),
    ...options,
  })
}

test('every frame of a burst is handled, once and in order', async () => {
  const ids = Array.from({ length: 100 }, (_, id) => id)
  open({ onOpen: () => ids.forEach((id) => socket.send({ msg: 'method', id })) })
  // The socket is still connecting here. The frame is dropped, not queued, or its answer would
  // show up among the ids.
  expect(socket.send({ msg: 'too early' })).toBe(false)
  await tells(ids)
})

test('what is no JSON changes nothing', async () => {
  open()
  await tells(['open'])
  // `null` passes the `typeof` test for objects, so it takes another path than `5`. The last frame
  // proves that the handler still listens.
  for (const data of ['<html>', '', '5', 'null', '{"msg":"news"}']) tries[0]?.emit('message', Buffer.from(data), false)
  expect(told).toEqual(['open', 'news'])
})

test('a lost connection opens again and is pinged once at a time', async () => {
  open({ ping: { msg: 'ping' }, pingEvery: 20 })
  await waitFor(() => expect(told).toContain('pong'))
  await openDoor(false)
  await waitFor(() => expect(tries.length).toBeGreaterThan(2))
  await openDoor(true)
  await waitFor(() => expect(told.at(-1)).toBe('pong'))

  told = []
  const start = Date.now()
  await pause(200)
  // 200 ms allow 200 / 20 + 1 = 11 pongs. An interval left over from an earlier connection would
  // bring about twice as many.
  expect(told.length).toBeLessThanOrEqual((Date.now() - start) / 20 + 1)
})

const MINUTE = 60_000

test('after so many failures in a row it tries once a minute, and at once when somebody looks or the network is back', async () => {
  const slowTries: (() => void)[] = []
  const { setTimeout } = globalThis
  // Holds back only waits of exactly a minute, for the test to run by hand; the short ones stay
  // real.
  const later = (run: () => void, delay?: number) => (delay === MINUTE ? slowTries.push(run) : setTimeout(run, delay))
  Object.assign(globalThis, { setTimeout: later })
  const network = (isConnected: boolean) => jest.mocked(watchNetwork).mock.lastCall?.[0](isConnected)

  open({ retries: 2 })
  for (const bringBack of [
    () => slowTries.at(-1)?.(),
    () => jest.mocked(onFront).mock.lastCall?.[0](),
    () => [false, true].forEach(network),
  ]) {
    await tells(['open'])
    await openDoor(false)
    slowTries.length = 0
    // With `retries: 2`, the loss and the first failed try are each followed by 10 ms, the second
    // failed try by a minute: three times `closed`, one slow try.
    await tells(['open', 'closed', 'closed', 'closed'])
    expect(slowTries).toHaveLength(1)
    await openDoor(true)
    told = []
    bringBack()
    // Renewing tells `closed` before `open`, while the slow timer tells `open` alone, so only the
    // last entry is compared.
    await waitFor(() => expect(told.at(-1)).toBe('open'))
    told = ['open']
  }
  Object.assign(globalThis, { setTimeout })
})

test('after a long sleep the connection is another one, whatever the old one looks like', async () => {
  open({ pingEvery: 20 })
  await tells(['open'])
  const now = Date.now()
  // The clock jumps once and then stands still. The next ping tick sees more than two minutes and
  // renews; the new connection measures from the later time, so it stays the second and last.
  jest.spyOn(Date, 'now').mockImplementation(() => now + 10 * MINUTE)
  await tells(['open', 'closed', 'open'])
  await pause(100)
  expect(tries).toHaveLength(2)
})

test('a connection that stands but carries nothing is given up for another one', async () => {
  open({ ping: { msg: 'ping' }, pingEvery: 20, isAnswering: true })
  await waitFor(() => expect(told).toContain('pong'))
  expect(told).not.toContain('closed')
  // Two ticks raise the unanswered pings to 2 and the third gives up, after about 60 ms.
  await service.ask('PUT', 'test/sockets', { chat: 'silent' })
  told = []
  await waitFor(() => expect(told.slice(0, 3)).toEqual(['closed', 'open', 'pong']))
})

test('it keeps quiet once it is closed', async () => {
  open()
  await tells(['open'])
  socket.send({ msg: 'ping' })
  socket.close()
  expect(socket.send({ msg: 'ping' })).toBe(false)
  await openDoor(false)
  await openDoor(true)
  // Long enough for several retries of 10 ms, had closing left one. Neither `closed` nor the pong
  // of the last ping may be told.
  await pause(50)
  expect([told, tries.length]).toEqual([['open'], 1])
})

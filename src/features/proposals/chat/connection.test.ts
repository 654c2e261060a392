/*
 * Plays the chat server against `openConversation` and checks what the user would see: the
 * messages, the draft, the texts on their way and the failure. The socket is mocked, so `open`
 * catches the handlers that the conversation registers and returns helpers that feed frames into
 * them. A test has to `connect` and then answer with a `page` before the conversation counts as
 * open. Dropping and connecting again on the same object imitates a lost connection.
 */
import { showToast } from '@/platform/messages'
import { openSocket, type SocketOptions } from '@/platform/sockets'
import { openConversation, START } from './connection'
import { NOTHING } from './written'

// Jest lifts these calls above the imports, so `./connection` gets the mocks although it is
// imported earlier.
jest.mock('@/platform/sockets', () => ({ openSocket: jest.fn() }))
jest.mock('@/platform/messages', () => ({ showToast: jest.fn() }))

// Time moves only when a test advances it, so waits of seconds pass at once.
jest.useFakeTimers()

type Sent = { msg: string; id?: string; method?: string; params?: unknown[] }

/**
 * The id doubles as the text by default, and `send` below does the same, so `message('Hello', 2)`
 * is the server's copy of the sent 'Hello'.
 */
const message = (_id: string, when: number, msg = _id) => ({
  _id,
  rid: 'r1',
  msg,
  ts: { $date: when },
  u: { _id: 'c2', username: 'anna', name: 'Anna' },
})
type Message = ReturnType<typeof message>

/** A conversation, and the server's side of it. */
function open(getToken = jest.fn(async (isRefused: boolean) => (isRefused ? 'new' : 'old'))) {
  const sent: Sent[] = []
  // These two stand in for the caller's state: `onChange` replaces the first, `changeWritten`
  // applies an update to the second.
  let state = START
  let written = NOTHING
  let server = {} as SocketOptions<object>
  jest.mocked(openSocket).mockImplementation((_, options) => {
    server = options as unknown as SocketOptions<object>
    // `push` returns the new length, at least 1, so each send reports success.
    return { send: (frame) => sent.push(frame as Sent) > 0, close() {} }
  })
  const conversation = openConversation({
    roomId: 'r1',
    getToken,
    onChange: (next) => (state = next),
    changeWritten: (next) => (written = next(written)),
  })
  const answer = (id: string, result?: unknown, error?: unknown) => server.onFrame({ msg: 'result', id, result, error })
  return {
    ...conversation,
    getToken,
    send: (msg: string) => conversation.sendText({ _id: msg, msg, when: 0 }),
    // Imitates typing: dropping `draftId` cuts the tie between the draft and a text that came
    // back.
    write: (draft: string) => (written = { ...written, draft, draftId: undefined }),
    written: () => written,
    answer,
    sent: (id: string) => sent.filter((frame) => frame.id === id),
    page: (...messages: Message[]) => answer('GET_MESSAGES', { messages }),
    push: (news: Message) =>
      server.onFrame({ msg: 'changed', collection: 'stream-room-messages', fields: { args: [news] } }),
    // Follows the order of the handshake: greeting, token, login, start. `getToken` is async, so
    // the two empty awaits let its token arrive before the login is answered.
    async connect() {
      server.onFrame({ msg: 'connected' })
      await Promise.resolve()
      await Promise.resolve()
      answer('LOGIN', {})
      answer('INIT', { login: { _id: 'c1' } })
    },
    drop: () => server.onClose?.(),
    state: () => state,
    texts: () => state.messages.map(({ msg }) => msg),
  }
}

// Each row gives the end of the test's name, what the history holds besides 'a', and the draft
// expected afterwards.
test.each([
  ['stands in the input again', [], 'Hello'],
  ['is known to have arrived when the history holds it', [message('Hello', 2)], ''],
])('a text whose answer was lost %s', async (_, newest, draft) => {
  const chat = open()
  await chat.connect()
  chat.page(message('a', 1))
  chat.send('Hello')
  chat.drop()
  // The break alone decides nothing: the text stays on its way until the history has been read
  // again.
  expect(chat.written()).toMatchObject({ draft: '', onTheirWay: [{ msg: 'Hello' }] })
  await chat.connect()
  chat.page(...newest, message('a', 1))
  expect(chat.written()).toMatchObject({ draft, onTheirWay: [] })
})

test('a text that came back leaves the input when it arrives after all, unless it was changed', async () => {
  // An untouched 'Hello' is cleared when its copy arrives; 'Hello you' is the user's own by then
  // and stays.
  for (const [draft, left] of [
    ['Hello', ''],
    ['Hello you', 'Hello you'],
  ] as const) {
    const chat = open()
    await chat.connect()
    chat.page()
    chat.send('Hello')
    chat.drop()
    await chat.connect()
    chat.page()
    if (draft !== 'Hello') chat.write(draft)
    chat.push(message('Hello', 2))
    expect(chat.written().draft).toBe(left)
  }
})

test('of two texts the refused one comes back, before what was written meanwhile', async () => {
  const chat = open()
  await chat.connect()
  chat.page()
  chat.send('One')
  chat.send('Two')
  chat.write('Three')
  // The answers don't name a text, so they count in the order of sending: the first settles 'One',
  // the second refuses 'Two', which goes before 'Three' with a space between.
  chat.answer('SEND_MESSAGE', {})
  chat.answer('SEND_MESSAGE', undefined, { message: 'Too long.' })
  expect(chat.written()).toMatchObject({ draft: 'Two Three', onTheirWay: [{ msg: 'One', isTaken: true }] })
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ text2: 'Too long.' }))

  // What the server has taken doesn't come back, though it is too old for the newest page by now.
  chat.drop()
  await chat.connect()
  chat.page(message('z', 26))
  expect(chat.written()).toMatchObject({ draft: 'Two Three', onTheirWay: [] })
})

test('after a break the conversation goes on where it was, without gaps and repetitions', async () => {
  const chat = open()
  await chat.connect()
  // Pages list the newest message first.
  chat.page(message('c', 3), message('b', 2))
  chat.getPrevious()
  chat.page(message('a', 1))
  chat.drop()
  await chat.connect()
  // Heard before the page that the server put together earlier.
  chat.push(message('e', 5))
  chat.page(message('d', 4), message('c', 3))
  chat.push(message('e', 5))
  // 'c' is in both the old list and the new page, which joins them; 'e' came twice and shows once.
  expect(chat.texts()).toEqual(['e', 'd', 'c', 'b', 'a'])

  chat.drop()
  await chat.connect()
  // This page shares nothing with what is held, so the older messages go rather than stand next to
  // an unknown gap.
  chat.page(message('z', 26), message('y', 25))
  expect(chat.texts()).toEqual(['z', 'y'])
})

test('older pages are counted from the oldest message, also when nothing of a page shows', async () => {
  const chat = open()
  await chat.connect()
  chat.page(message('b', 20))
  chat.getPrevious()
  // Asked again before the first answer is there, which must not request the same page twice.
  chat.getPrevious()
  // Has no text and so doesn't show, yet its time, 10, becomes the next bound. The test makes no
  // call before the following page: the conversation has to ask by itself.
  chat.page(message('joined', 10, ''))
  chat.page(message('a', 5))
  chat.getPrevious()
  // An empty page marks the beginning of the history, so the call after it sends nothing.
  chat.page()
  chat.getPrevious()
  const bounds = chat.sent('GET_MESSAGES').map(({ params }) => (params?.[1] as { $date: number }).$date)
  const [newest, ...older] = bounds
  expect(older).toEqual([20, 10, 5])
  // A phone whose clock is slow gets the latest messages too.
  expect(newest).toBeGreaterThan(Date.now() + 3_600_000)
})

test('a chat that takes long to open says so, until it is open', async () => {
  const chat = open()
  jest.advanceTimersByTime(5000)
  expect(chat.state().failure).toBe('The chat is out of reach.')
  await chat.connect()
  chat.page()
  // Waiting once more proves that no leftover timer reports a failure after the opening.
  jest.advanceTimersByTime(5000)
  expect(chat.state().failure).toBeNull()
})

test('a refused token is renewed once', async () => {
  const chat = open()
  await chat.connect()
  const refusal = { message: 'You are not allowed to do this.' }
  chat.answer('LOGIN', undefined, refusal)
  // Lets the renewed token arrive before the second refusal.
  await Promise.resolve()
  chat.answer('LOGIN', undefined, refusal)
  // The flag tells `getToken` that the old token was refused. There is no third call: the second
  // refusal becomes the failure itself.
  expect(chat.getToken.mock.calls).toEqual([[false], [true]])
  expect(chat.state().failure).toBe(refusal)
})

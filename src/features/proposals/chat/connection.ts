// A conversation in one room of the chat server, over its socket: signs in, reads the history page by page, hears what is
// new, and sends. Whatever couldn't be sent comes back to the input.
import { t } from '@/i18n'
import { log } from '@/platform/log'
import { showToast } from '@/platform/messages'
import { settings } from '@/platform/settings'
import { openSocket } from '@/platform/sockets'
import { isShown, joined, without, type ChatSession, type ServerMessage } from './rules'
import { arrived, returned, taken, type SentText, type Written } from './written'

export type ConversationState = {
  /** Signed in, with the newest messages at hand: only then can be written. */
  isReady: boolean
  /** Newest first. */
  messages: ServerMessage[]
  isLoadingPrevious: boolean
  isEnd: boolean
  /** By the chat server's user ids, of those who came or went since the connection stands. */
  statuses: Record<string, boolean>
  session: ChatSession
  /** Why nothing can be written. */
  failure: unknown
}

export const START: ConversationState = {
  isReady: false,
  messages: [],
  isLoadingPrevious: true,
  isEnd: false,
  statuses: {},
  session: { userId: '', token: '' },
  failure: null,
}

const DAY = 24 * 60 * 60_000
/** So long a conversation may take to open before the user is told. */
const PATIENCE = 5000

type Frame = {
  msg?: string
  id?: string
  collection?: string
  fields?: { eventName?: string; args?: unknown[] }
  result?: unknown
  error?: { message?: string; reason?: string }
}

type Options = {
  roomId: string
  /** Answers the token to sign in with; another one after a refusal. */
  getToken: (isRefused: boolean) => Promise<string>
  onChange: (state: ConversationState) => void
  /** Changes what the user has written, which outlasts the conversation. */
  changeWritten: (next: (written: Written) => Written) => void
}

export function openConversation({ roomId, getToken, onChange, changeWritten }: Options) {
  let state = START
  let hasNewToken = false
  /** Came before the newest page, since the connection stands. */
  let early: ServerMessage[] = []
  /** Texts that the server hasn't answered over this connection, first sent first. */
  let unanswered: SentText[] = []

  const change = (changes: Partial<ConversationState>) => {
    state = { ...state, ...changes }
    onChange(state)
  }

  const call = (id: string, method: string, ...params: unknown[]) => socket.send({ msg: 'method', method, id, params })
  const subscribe = (id: string, name: string, ...params: unknown[]) => socket.send({ msg: 'sub', id, name, params })

  async function signIn(isRefused: boolean) {
    hasNewToken = isRefused
    try {
      const token = await getToken(isRefused)
      change({ session: { ...state.session, token } })
      call('LOGIN', 'login', { resume: token })
    } catch (failure) {
      log.debug('ERROR: no token for the chat', failure)
      change({ failure })
    }
  }

  /** The newest page, unless it is told before when. A day is added for phones whose clock is slow. */
  function askForPage(before = Date.now() + DAY) {
    const bound = { $date: before }
    change({ isLoadingPrevious: true })
    call('GET_MESSAGES', 'loadHistory', roomId, bound, 20, bound)
  }

  const askForOlder = () => askForPage(state.messages.at(-1)?.ts.$date)

  /** Takes the newest page, after each signing in. It tells which texts have arrived although their answers were lost. */
  function begin(page: ServerMessage[]) {
    const newest = joined(without(early, page), page)
    // Without a message in common there is a gap between them.
    const isGapless = without(page, state.messages).length < page.length
    const known = [...newest, ...state.messages]
    changeWritten((written) => ({ ...returned(arrived(written, known)), onTheirWay: [] }))
    change({
      isReady: true,
      isLoadingPrevious: false,
      isEnd: page.length === 0 || (isGapless && state.isEnd),
      messages: isGapless ? joined(newest, state.messages) : newest,
      failure: null,
    })
  }

  function take(page: ServerMessage[]) {
    if (!state.isReady) begin(page)
    else change({ isLoadingPrevious: false, isEnd: page.length === 0, messages: joined(state.messages, page) })
    // A page of which nothing shows moves nothing: the user couldn't ask for the next.
    if (page.length && !page.some(isShown)) askForOlder()
  }

  const answers: Record<string, (frame: Frame) => void> = {
    LOGIN({ error }) {
      if (!error) call('INIT', '__init', 'users')
      else if (hasNewToken) change({ failure: error })
      else void signIn(true)
    },
    INIT({ result, error }) {
      const userId = (result as { login?: { _id: string } } | undefined)?.login?._id
      if (!userId) return change({ failure: error ?? {} })
      change({ session: { ...state.session, userId }, statuses: { [userId]: true } })
      subscribe('SUB_STREAM_ROOM_MESSAGES', 'stream-room-messages', roomId, false)
      subscribe('SUB_STREAM_NOTIFY_TYPING', 'stream-notify-room', `${roomId}/typing`)
      askForPage()
      subscribe('SUB_STREAM_NOTIFY_LOGGED', 'stream-notify-logged', 'user-status', false)
    },
    GET_MESSAGES({ result, error }) {
      const page = (result as { messages?: ServerMessage[] } | undefined)?.messages
      if (page) take(page)
      else change(state.isReady ? { isLoadingPrevious: false } : { failure: error ?? {} })
    },
    SEND_MESSAGE({ error }) {
      const answered = unanswered.shift()
      if (!answered) return
      if (!error) return changeWritten((written) => taken(written, answered))
      changeWritten((written) => returned(written, [answered]))
      showToast({ type: 'error', text1: t('The message was not sent.'), text2: error.reason ?? error.message })
    },
  }

  function hear(collection?: string, event?: string, [news]: unknown[] = []) {
    if (collection === 'stream-room-messages') {
      const messages = [news as ServerMessage]
      changeWritten((written) => arrived(written, messages))
      if (!state.isReady) early = joined(without(messages, early), early)
      else change({ messages: joined(without(messages, state.messages), state.messages) })
    }
    if (collection === 'stream-notify-logged' && event === 'user-status') {
      const [userId, , status] = news as [string, string, number]
      change({ statuses: { ...state.statuses, [userId]: status !== 0 } })
    }
  }

  const tellAway = () => change({ isReady: false, failure: t('The chat is out of reach.') })

  function open() {
    const patience = setTimeout(() => !state.isReady && !state.failure && tellAway(), PATIENCE)
    const opened = openSocket<Frame>(settings.ROCKETCHAT_SOCKET_ENDPOINT, {
      retries: 20,
      ping: { msg: 'ping' },
      isAnswering: true,
      onOpen: () => socket.send({ msg: 'connect', version: '1', support: ['1', 'pre2', 'pre1'] }),
      onClose: tellAway,
      onFrame(frame) {
        if (frame.msg === 'connected') {
          early = []
          unanswered = []
          void signIn(false)
        }
        if (frame.msg === 'result') answers[frame.id ?? '']?.(frame)
        if (frame.msg === 'changed') hear(frame.collection, frame.fields?.eventName, frame.fields?.args)
      },
    })
    const close = () => {
      clearTimeout(patience)
      opened.close()
    }
    return { ...opened, close }
  }
  let socket = open()

  return {
    sendText(text: SentText) {
      const { _id, msg } = text
      const isSent = state.isReady && call('SEND_MESSAGE', 'sendMessage', { _id, msg, rid: roomId })
      if (isSent) unanswered.push(text)
      changeWritten((written) =>
        isSent ? { ...written, onTheirWay: [...written.onTheirWay, text] } : returned(written, [text]),
      )
    },

    getPrevious() {
      if (state.isReady && !state.isLoadingPrevious && !state.isEnd) askForOlder()
    },

    markRead: () => void call('MARK_MESSAGES_AS_READ', 'chatplus/markRead', roomId),

    reload() {
      socket.close()
      change({ isReady: false, failure: null })
      socket = open()
    },

    close: () => socket.close(),
  }
}

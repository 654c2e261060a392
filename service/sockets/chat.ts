// The realtime protocol of the chat: methods with results, subscriptions with pushed changes.
import type { ChatMessage, Shared } from '../frame/shared'
import type { User } from '../records/people'
import { addMessage, chatIdOf, chatNameOf, mayEnter } from '../rules/chat'
import type { Connection, SocketHandler } from '.'

/**
 * Both the default and the ceiling of `loadHistory`: a count of 5 gives 5 messages, while 50, 0 or
 * none at all give 20.
 */
const PAGE = 20

/**
 * Lives as long as its connection. `user` stays unset until `login`, and `rooms` takes in only ids
 * that have passed `enter`, so pushing messages needs no second check of rights.
 */
type Session = { connection: Connection; user?: User; rooms: Set<string>; hearsPresence: boolean }

const MOST_LETTERS = 5000

/** Its code and its message are the answer. */
class Refused extends Error {
  constructor(
    readonly error = 403,
    message = 'You are not allowed to do this.',
  ) {
    super(message)
  }
}

/**
 * Reads `{ $date: milliseconds }`. Without a usable number it gives Infinity, which every message
 * precedes, so that a history asked for without a date begins at the newest.
 */
const dateOf = (value: unknown) => Number((value as { $date?: unknown } | null)?.$date) || Infinity

const changed = (collection: string, eventName: string, args: unknown[]) => ({
  msg: 'changed',
  collection,
  id: 'id',
  fields: { eventName, args },
})

export function chatSocket(shared: Shared): SocketHandler {
  const sessions = new Set<Session>()

  // Whoever calls `shared.pushMessage` reaches the sessions of this one handler, the sender's own
  // among them if it has subscribed to the room.
  shared.pushMessage = (message: ChatMessage) => {
    for (const { connection, rooms } of sessions) {
      if (rooms.has(message.rid)) connection.send(changed('stream-room-messages', message.rid, [message]))
    }
  }

  function pushPresence(user: User, isOnline: boolean) {
    const event = changed('stream-notify-logged', 'user-status', [[chatIdOf(user), chatNameOf(user), Number(isOnline)]])
    for (const { connection, hearsPresence } of sessions) if (hearsPresence) connection.send(event)
  }

  // Compares ids over all sessions, because one user may have several connections open at once.
  const isChatting = ({ id }: User) => [...sessions].some(({ user }) => user?.id === id)

  function signIn(session: Session, token: unknown) {
    const user = shared.userOf(shared.chatTokens, token)
    if (!user) throw new Refused()
    // Has to be asked before `session.user` is set: afterwards this session would count itself,
    // and nobody would hear that the user came online.
    const isFirst = !isChatting(user)
    session.user = user
    shared.chatting.add(user.id)
    if (isFirst) pushPresence(user, true)
    return { id: chatIdOf(user) }
  }

  function signedIn({ user }: Session): User {
    if (!user) throw new Refused()
    return user
  }

  // Refuses both those who haven't signed in and those who may not enter. It returns the id as a
  // string, so that callers go on with the very value that was checked.
  function enter(session: Session, room: unknown): string {
    const roomId = String(room)
    if (!mayEnter(shared, signedIn(session), roomId)) throw new Refused()
    return roomId
  }

  // The names come from the client. In a Map, one such as `toString` finds nothing, whereas a
  // plain object would hand out its inherited function.
  const methods = new Map<unknown, (session: Session, params: unknown[]) => unknown>(
    Object.entries({
      login: (session, [credentials]) => signIn(session, (credentials as { resume?: unknown } | undefined)?.resume),
      __init: (session) => {
        const user = signedIn(session)
        return { login: { _id: chatIdOf(user), username: chatNameOf(user) } }
      },
      loadHistory: (session, [room, before, count]) => {
        const messages = shared.messages.get(enter(session, room)) ?? []
        // Strictly older: a client that passes the date of its oldest message gets the page before
        // it, without that message again.
        const older = messages.filter(({ ts }) => ts.$date < dateOf(before))
        // `filter` has already made a new array, so reversing it leaves the stored messages in
        // their order.
        return { messages: older.reverse().slice(0, Math.min(PAGE, Number(count) || PAGE)) }
      },
      sendMessage: (session, [message]) => {
        const { _id, rid, msg } = { ...(message as { [name: string]: unknown } | undefined) }
        const sent = { _id: String(_id), rid: enter(session, rid), msg: String(msg ?? '') }
        if (sent.msg.length > MOST_LETTERS) throw new Refused(413, 'This message is too long.')
        return addMessage(shared, signedIn(session), sent)
      },
      'chatplus/markRead': (session, [room]) => Boolean(enter(session, room)),
    }),
  )

  // Gives nothing back; only a throw means refusal, so names not listed here are answered with
  // `ready` too. For `stream-notify-room` the ending goes first, `abc/typing` becoming `abc`, and
  // nothing but the right to enter is checked.
  function subscribe(session: Session, name: unknown, [topic]: unknown[]) {
    if (name === 'stream-notify-logged') session.hearsPresence = Boolean(signedIn(session))
    if (name === 'stream-room-messages') session.rooms.add(enter(session, topic))
    if (name === 'stream-notify-room') enter(session, String(topic).replace(/\/\w+$/, ''))
  }

  /** Answers with what `action` gives; a refusal says so in its place. */
  function attempt(action: () => object, refused: object) {
    try {
      return action()
    } catch (error) {
      // Other errors go on to the caller in `serveSocket`, which logs them and keeps the
      // connection.
      if (error instanceof Refused) return { ...refused, error: { error: error.error, message: error.message } }
      throw error
    }
  }

  return (connection) => {
    const session: Session = { connection, rooms: new Set(), hearsPresence: false }
    sessions.add(session)
    return {
      receive({ msg, id, method, name, params = [] }) {
        const list: unknown[] = Array.isArray(params) ? params : [params]
        if (msg === 'connect') connection.send({ msg: 'connected', session: `s${sessions.size}` })
        if (msg === 'ping') connection.send({ msg: 'pong' })
        if (msg === 'method') {
          const result = { msg: 'result', id }
          connection.send(attempt(() => ({ ...result, result: methods.get(method)?.(session, list) ?? null }), result))
        }
        if (msg === 'sub') {
          const ready = { msg: 'ready', subs: [id] }
          connection.send(attempt(() => subscribe(session, name, list) ?? ready, { msg: 'nosub', id }))
        }
      },
      closed() {
        // Goes first, or `isChatting` would still find this session. With two connections open,
        // closing one tells nobody; closing the second reports the user as gone.
        sessions.delete(session)
        if (!session.user || isChatting(session.user)) return
        shared.chatting.delete(session.user.id)
        pushPresence(session.user, false)
      },
    }
  }
}

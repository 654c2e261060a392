// What both sides have in common, and both sides themselves.
import type { Notification, User } from '../records/people'
import { Ids, Database } from './database'
import { Clock } from './time'
import { randomText } from './secrets'

export type Mail = { to: string; kind: string; link: string; text: string }

export type ChatMessage = {
  _id: string
  rid: string
  msg: string
  ts: { $date: number }
  u: { _id: string; username: string; name: string }
  attachments?: { title: string; title_link: string }[]
  file?: { name: string }
}

/** Bytes in the storage. Until they are uploaded, only a signed address is waiting for them. */
export type StoredBytes = { type: string; bytes: Buffer | null; signature: string | null }

export class Shared {
  clock = new Clock()
  userIds = new Ids()
  /** Bearer tokens and chat tokens, each with its user. They hold on both sides. */
  tokens = new Map<string, number>()
  chatTokens = new Map<string, number>()
  storage = new Map<string, StoredBytes>()
  outbox: Mail[] = []
  /** The messages of each chat room, oldest first. */
  messages = new Map<string, ChatMessage[]>()
  /** The users with an open chat socket. */
  chatting = new Set<number>()
  live = new Database('live', this)
  sandbox = new Database('sandbox', this)

  /** Set by the notification socket: sends what was stored to its user. */
  push: (notification: Notification) => void = () => {}
  /** Set by the chat socket: sends a new message to everybody in its room. */
  pushMessage: (message: ChatMessage) => void = () => {}
  /** Set by the command line: a newcomer has no mail, so whoever runs the service sees its links. */
  showLinks: (...links: string[]) => void = () => {}

  get sides() {
    return [this.live, this.sandbox]
  }

  /** Empties everything but the tokens. */
  clear() {
    this.userIds = new Ids()
    this.storage.clear()
    this.outbox = []
    this.messages.clear()
    this.live = new Database('live', this)
    this.sandbox = new Database('sandbox', this)
  }

  /** Drops the tokens of users who are gone, so that nobody new inherits one. */
  forgetStrangers() {
    for (const tokens of [this.tokens, this.chatTokens]) {
      for (const [token, userId] of tokens) if (!this.live.users.find(userId)) tokens.delete(token)
    }
  }

  /** Mails stay in the outbox. `appLink` is the same link for the app in the browser. */
  mail(mail: Mail, ...appLink: string[]) {
    this.outbox.push(mail)
    if (mail.link) this.showLinks(mail.link, ...appLink)
  }

  issueToken(tokens: Map<string, number>, userId: number) {
    const token = randomText()
    tokens.set(token, userId)
    return token
  }

  userOf(tokens: Map<string, number>, token: unknown): User | undefined {
    const userId = tokens.get(String(token))
    return this.sides.map((db) => db.users.find(userId)).find(Boolean)
  }

  /** Keeps bytes and answers their key. */
  store(type: string, bytes: Buffer, key = randomText()) {
    this.storage.set(key, { type, bytes, signature: null })
    return key
  }
}

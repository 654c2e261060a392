// Chat rooms and messages, as the chat server sends them and as the conversation shows them.
import type { ChatRoom } from '@/api/chats'
import { dayOf } from '@/api/helpers/time'
import { settings } from '@/platform/settings'

export type ServerMessage = {
  _id: string
  rid: string
  msg: string
  ts: { $date: number }
  u: { _id: string; username: string; name: string }
  /** Files; quotations and previews of links have other fields. */
  attachments?: { title?: string; title_link?: string }[] | null
  /** The user has sent it, and it doesn't stand in the room yet. */
  isOnItsWay?: boolean
}

export type MemberType = 'user' | 'department'

type Parties = {
  isTalent: boolean
  isSupplier: boolean
  userID?: number
  memberID?: number | null
  memberType: MemberType
}

/**
 * The room in which the user talks with the other party. Talents and suppliers are members of theirs, whoever opened it.
 * Users and departments are counted apart.
 */
export function chooseRoom(rooms: ChatRoom[], { isTalent, isSupplier, userID, memberID, memberType }: Parties) {
  const isWith = (room: ChatRoom, member: unknown, creator: unknown) =>
    String(room.member_id) === String(member) && String(room.created_by_id) === String(creator)
  return rooms.find((room) => {
    if (isTalent || isSupplier) return String(room.member_id) === String(memberID)
    return isWith(room, memberID, userID) || (memberType === 'user' && isWith(room, userID, memberID))
  })
}

export type Identified = { _id: string }

/** Those that don't stand in the other list. */
export function without<Message extends Identified>(messages: Message[], others: Identified[]) {
  const known = new Set(others.map(({ _id }) => _id))
  return messages.filter(({ _id }) => !known.has(_id))
}

/** Newest first, like what the server sends. Each message stands once. */
export const joined = (newer: ServerMessage[], older: ServerMessage[]) => [...newer, ...without(older, newer)]

export type ChatFileType = 'pdf' | 'docx' | 'xlsx' | 'video' | 'image'

const SHEETS = ['spreadsheet', 'xls', 'xlsx']
const VIDEOS = ['mkv', 'mp4', 'avi', 'flv', 'mov', 'webm']

/** What isn't known may be a picture. */
export function getFileType(extension = ''): ChatFileType {
  const name = extension.toLowerCase()
  if (name.includes('pdf')) return 'pdf'
  if (name.includes('doc')) return 'docx'
  if (SHEETS.includes(name)) return 'xlsx'
  return VIDEOS.includes(name) ? 'video' : 'image'
}

export const isImageFile = (mimeType: string) => /^image\/(jpe?g|png|gif)$/.test(mimeType)

const extensionOf = (title: string) => /.\.([^.]*)$/s.exec(title)?.[1]

/** What opens files of the chat: its user there, and that user's token. */
export type ChatSession = { userId: string; token: string }

/** Only a path on the chat server itself becomes a link: to any other place it would carry the token. */
export const fileLink = (path: string | undefined, { userId, token }: ChatSession) =>
  path?.startsWith('/') ? `${settings.ROCKETCHAT_WEB_URL}${path}?rc_uid=${userId}&rc_token=${token}` : undefined

export type ChatFile = { name: string; type: ChatFileType; link?: string }

export type ChatMessage = {
  key: string
  text: string
  file?: ChatFile
  createdAt: number
  /** The first of its day. */
  opensDay: boolean
  isOwn: boolean
  isOnItsWay: boolean
  sender: { id: string; name: string; avatar: string }
}

function avatarOf({ _id, username }: ServerMessage['u'], { created_by, member }: ChatRoom) {
  const party = created_by?.rocketchat_user_id === _id ? created_by : member
  return party?.avatar_url || `${settings.ROCKETCHAT_WEB_URL}/avatar/${encodeURIComponent(username)}?.svg`
}

const filesOf = ({ attachments }: ServerMessage) => (attachments ?? []).filter(({ title }) => title)

/** Joining a room, say, is a message without words. */
export const isShown = (message: ServerMessage) => Boolean(message.msg) || filesOf(message).length > 0

/** What the conversation shows, oldest first: a row for each text and each file. */
export function rowsOf(messages: ServerMessage[], room: ChatRoom, session: ChatSession): ChatMessage[] {
  let day = ''
  const shown = messages.filter(isShown).reverse()
  return shown.flatMap((message) => {
    const { _id, msg, ts, u, isOnItsWay = false } = message
    const files = filesOf(message).map(({ title = '', title_link }) => ({
      name: title,
      type: getFileType(extensionOf(title)),
      link: fileLink(title_link, session),
    }))
    const sender = { id: u._id, name: u.name, avatar: avatarOf(u, room) }
    const before = day
    day = dayOf(ts.$date)
    return [files[0], ...files.slice(1)].map((file, index) => ({
      key: `${_id} ${index}`,
      text: index ? '' : msg,
      file,
      createdAt: ts.$date,
      opensDay: !index && day !== before,
      isOwn: u._id === session.userId,
      isOnItsWay,
      sender,
    }))
  })
}

const hexDigits = (count: number) =>
  Array.from({ length: count }, () => Math.floor(Math.random() * 16).toString(16)).join('')

export const newMessageId = () => [8, 4, 4, 4, 12].map(hexDigits).join('-')

// Chat rooms and messages, as the chat protocol names them.
import type { ChatMessage, Shared } from '../frame/shared'
import { ROLES, type User } from '../records/people'

export const chatIdOf = ({ id }: User) => `c${id}`
export const chatNameOf = ({ email }: User) => email.split('@')[0] ?? ''

export function messageFrom(
  sender: User,
  message: { _id: string; rid: string; msg: string; when: number; file?: { key: string; name: string } },
): ChatMessage {
  const { _id, rid, msg, when, file } = message
  const title_link = file && `/file-upload/${file.key}/${encodeURIComponent(file.name)}`
  return {
    _id,
    rid,
    msg,
    ts: { $date: Math.round(when) },
    u: { _id: chatIdOf(sender), username: chatNameOf(sender), name: sender.name },
    ...(file && title_link && { attachments: [{ title: file.name, title_link }], file: { name: file.name } }),
  }
}

/** The customer who opened the room and its member: the talent, or the people of the supplier. */
export const mayEnter = (shared: Shared, user: User, roomId: string) =>
  shared.sides.some((db) => {
    const room = db.chatRooms.first(({ room_id }) => room_id === roomId)
    if (!room) return false
    const isOfSupplier = user.roles.includes(ROLES.supplier) && user.department_ids.includes(room.member_id)
    return room.created_by_id === user.id || (room.is_supplier ? isOfSupplier : room.member_id === user.id)
  })

/** Stores a message and sends it to everybody in the room; one that is known already is stored once. */
export function addMessage(
  shared: Shared,
  sender: User,
  sent: { _id: string; rid: string; msg: string; file?: { key: string; name: string } },
): ChatMessage {
  const messages = shared.messages.get(sent.rid) ?? []
  const known = messages.find(({ _id }) => _id === sent._id)
  if (known) return known
  const message = messageFrom(sender, { ...sent, when: shared.clock.moment })
  shared.messages.set(sent.rid, [...messages, message])
  // The sender hears first that it worked.
  queueMicrotask(() => shared.pushMessage(message))
  return message
}

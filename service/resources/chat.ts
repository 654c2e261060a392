/*
 * Lets callers into the chat: it issues them a token, lists users as online or offline, and lists
 * or opens rooms that belong to a booking. Tokens and the set of who is chatting live in
 * `db.shared`, which `mayEnter` also consults for each room. Login and the user list are answered
 * through `bare`, while rooms go through `chatRoom`. Opening a room needs the right to edit its
 * booking.
 */
import { bare, refuse } from '../frame/answers'
import { number, oneOf, text, whole } from '../frame/body'
import { endpoints } from '../frame/endpoints'
import { list, same } from '../frame/lists'
import { chatRoom } from '../present/bookings'
import { requireEditor } from '../rules/booking-access'
import { chatIdOf, chatNameOf, mayEnter } from '../rules/chat'
import { openRoom } from '../rules/drafts'

export const chat = endpoints({
  'POST login-to-chat': ({ db, caller, body }) => {
    const { username } = whole(body, { username: text })
    // Both names lead to the caller, and the token is issued for the caller's id, never for a name
    // sent along.
    if (![caller.email, chatNameOf(caller)].includes(username)) throw refuse('username', 'This is not your chat name.')
    const authToken = db.shared.issueToken(db.shared.chatTokens, caller.id)
    return bare({ status: 'success', message: '', data: {}, authToken })
  },

  'GET get-chat-users': ({ db }) =>
    bare(
      db.users.all().map((user) => ({
        userId: chatIdOf(user),
        status: db.shared.chatting.has(user.id) ? 'online' : 'offline',
      })),
    ),

  'GET chat-rooms': (call) => {
    const memberType = call.query.get('member_type')
    // Without `member_type` rooms of both sorts are listed; 'department' keeps the suppliers'
    // rooms, any other value the rest.
    const own = call.db.chatRooms.where(
      ({ room_id, is_supplier }) =>
        mayEnter(call.db.shared, call.caller, room_id) &&
        (!memberType || is_supplier === (memberType === 'department')),
    )
    return list(call, 'chat_rooms', own, {
      filters: same('model_type', 'model_id', 'member_id'),
      present: (room) => chatRoom(call.db, room),
    })
  },

  'POST chat-rooms': (call) => {
    const { db, caller } = call
    const { model_id, member_id, member_type } = whole(call.body, {
      model_type: oneOf('bookings'),
      model_id: number,
      member_id: number,
      member_type: oneOf('user', 'department'),
    })
    const booking = db.bookings.get(model_id)
    requireEditor(call, booking)
    const isSupplier = member_type === 'department'
    // The id alone doesn't say which table it belongs to, so `isSupplier` is handed on to
    // `openRoom` with it.
    const member = isSupplier ? db.departments.get(member_id) : db.users.get(member_id)
    return { chat_room: chatRoom(db, openRoom(db, booking, member.id, isSupplier, caller.id)) }
  },
})

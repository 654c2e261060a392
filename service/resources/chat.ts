import { bare, refuse } from '../frame/answers'
import { text, whole } from '../frame/body'
import { endpoints } from '../frame/endpoints'
import { list, same } from '../frame/lists'
import { chatRoom } from '../present/bookings'
import { chatIdOf, chatNameOf, mayEnter } from '../rules/chat'

export const chat = endpoints({
  'POST login-to-chat': ({ db, caller, body }) => {
    const { username } = whole(body, { username: text })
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
    const own = call.db.chatRooms.where(({ room_id }) => mayEnter(call.db.shared, call.caller, room_id))
    return list(call, 'chat_rooms', own, {
      filters: same('model_type', 'model_id', 'member_id'),
      present: (room) => chatRoom(call.db, room),
    })
  },
})

// Which rooms of the chat server belong to which booking, and the way in there.
import { useMutation } from '@tanstack/react-query'
import { change, read, refusedBy, send } from './client/answers'
import { useAnswer, useInfinite, type AnswerOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import type { ParamOptions, QueryParams } from './client/params'
import { useChange } from './client/useChange'

export type ChatRoom = {
  id: number
  /** The chat server's id. */
  room_id: string
  /** With whom it was opened: a user, or a supplier department. */
  member_id: number
  member?: { avatar_url: string }
  created_by_id: number
  created_by?: { id: number; avatar_url: string; rocketchat_user_id: string }
  model_type: 'bookings'
  model_id: number
}

type Rooms = Pick<ParamOptions, 'append' | 'showAll' | 'extraParams'> & {
  filter?: { model_type?: ChatRoom['model_type']; model_id?: number; member_id?: number | null }
  includes?: string[]
}

const MEMBERS_ARE_USERS: QueryParams = { member_type: 'user' }

export function useFetchChatRooms(
  { append, filter, includes, showAll, extraParams = MEMBERS_ARE_USERS }: Rooms,
  options?: ListQueryOptions<ChatRoom>,
) {
  const queryParams = {
    append,
    filter: { ...filter, member_id: filter?.member_id || undefined },
    inclusions: includes,
    showAll,
    extraParams,
  }
  return useInfinite<ChatRoom>('chat-rooms', { listKey: 'chat_rooms', queryParams }, options)
}

type NewRoom = Pick<ChatRoom, 'member_id' | 'model_type' | 'model_id'> & { member_type: 'user' | 'department' }

export const useCreateChatRoom = () =>
  useChange('open chat room', {
    mutationFn: (payload: NewRoom) => change<{ chat_room: ChatRoom }>('post', 'chat-rooms', payload, refusedBy.anySign),
    makesOld: ['chat-rooms'],
  })

type ChatLogin = { username: string; password: string }

/** The chat server's token, missing when it is refused. */
export async function loginToRocketChat(payload: ChatLogin) {
  const login = { url: 'login-to-chat', method: 'post', payload, kind: 'reading' } as const
  return (await send(login, refusedBy.nothing)) as ApiResponse & { authToken?: string }
}

export const useLoginToRocketChat = () => useMutation({ mutationFn: loginToRocketChat })

export type ChatUser = { userId: string; status: string }

async function readUsers(): Promise<ChatUser[]> {
  const answer: unknown = await read('get-chat-users')
  return Array.isArray(answer) ? answer : []
}

/** Who is "online" at the moment of the call. */
export const useGetChatUsersList = () => useMutation({ mutationFn: readUsers })

/** The same for a chat on screen. */
export const useGetChatUsersListQuery = (options?: AnswerOptions<ChatUser[]>) =>
  useAnswer('get-chat-users', null, readUsers, options)

/*
 * Fetches the chat rooms of one record and offers a way to create another. Callers read the rooms
 * from the query and start the creation through an event, which passes their payload and options
 * on to the shared submit helper.
 */
import { helpers, mutations, queries } from '@/api'
import type { ChatRoom } from '@/api/chats'
import type { MemberType } from './rules'

type ChatOf = { modalID?: number | null; modalType?: ChatRoom['model_type']; memberType?: MemberType }

/** The chat rooms that belong to a record. */
export function useProposalDetailsChat({ modalID, modalType = 'bookings', memberType = 'user' }: ChatOf) {
  'use memo'
  const createRoom = mutations.chat.useCreateChatRoom()
  // Stays off while the id is null, undefined or 0, so no rooms are asked for without a record.
  const chatRooms = queries.chats.useFetchChatRooms(
    {
      showAll: true,
      append: 'member',
      includes: ['created_by'],
      filter: { model_type: modalType, model_id: modalID ?? undefined },
      extraParams: { member_type: memberType },
    },
    { enabled: Boolean(modalID) },
  )
  return {
    apis: { chatRooms },
    events: {
      handleCreateChatRoom: (
        payload: Parameters<typeof createRoom.mutateAsync>[0],
        options?: Parameters<typeof helpers.submit>[2],
      ) => helpers.submit(createRoom, payload, options),
    },
  }
}

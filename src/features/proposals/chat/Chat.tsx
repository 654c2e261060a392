/*
 * Finds the room in which two parties talk about a record and runs the conversation in it. `Chat`
 * reads the rooms and lets `chooseRoom` pick one; until there is one, it shows a spinner or a way
 * to ask again. `Conversation` then opens the connection through `useChatWebSocket` and spreads
 * that hook's states and events over the message list, the unsent files and the input, which don't
 * talk to each other.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { ChatRoom } from '@/api/chats'
import { useT } from '@/i18n'
import { globalStyles, ListEmptyComponent, ListPage, NotLoaded, Spinner } from '@/ui'
import { Composer } from './Composer'
import { MessageList } from './MessageList'
import { OutOfReach } from './OutOfReach'
import { chooseRoom, type MemberType } from './rules'
import { UnsentFiles } from './UnsentFiles'
import { useChatWebSocket } from './useChatWebSocket'
import { useProposalDetailsChat } from './useProposalDetailsChat'

type ChatProps = {
  /** The other party, a user or a supplier's department; talents give their own id. */
  memberID?: number | null
  memberType?: MemberType
  /** The record about which they talk. */
  modalID?: number | null
  modalType?: ChatRoom['model_type']
}

/** The conversation of the two parties of a booking. */
export function Chat({ memberID, memberType = 'user', modalID, modalType }: ChatProps) {
  const t = useT()
  const { isTalent, isSupplier, getActiveUserID } = useUserSettingsContext()
  const { chatRooms } = useProposalDetailsChat({ modalID, modalType, memberType }).apis
  const parties = { isTalent, isSupplier, userID: getActiveUserID, memberID, memberType }
  const room = chooseRoom(chatRooms.data?.list ?? [], parties)
  // Asked before `isFetching`, so that an open conversation stays mounted while the rooms are read
  // again. The key gives another room a fresh component, without the draft or connection of the
  // one before.
  if (room) return <Conversation key={room.room_id} room={room} />
  if (chatRooms.isFetching) return <Spinner />
  return <NotLoaded error={chatRooms.error ?? t('There is no chat here yet.')} onReload={chatRooms.refetch} />
}

function Conversation({ room }: { room: ChatRoom }) {
  const t = useT()
  const { states, events } = useChatWebSocket(room)
  const { rows, failure, isReady, isLoadingPrevious, statuses } = states
  // No rows can mean that nothing was written or that it isn't known yet; only the first may be
  // called empty.
  const isAwaited = !rows.length && (!isReady || isLoadingPrevious)
  // Without rows and without a failure the spinner in the middle already tells of the wait, so
  // this line is left out.
  const footer = (
    <>
      {failure || (rows.length && !isReady) ? <OutOfReach failure={failure} onReload={events.reload} /> : null}
      <UnsentFiles {...states} onRemove={events.removeFile} />
      <Composer {...states} {...events} />
    </>
  )
  // While the connection isn't ready, the footer tells of it, so the list shows its own spinner
  // for older messages only once it is.
  return (
    <ListPage risesFrom={0} footer={footer} style={globalStyles.bgWhite}>
      <View style={globalStyles.flex1}>
        {isAwaited ? <Spinner /> : null}
        {!rows.length && !isAwaited ? <ListEmptyComponent text={t('Nobody has written here yet.')} /> : null}
        {rows.length ? (
          <MessageList
            messages={rows}
            statuses={statuses}
            isLoadingPrevious={isReady && isLoadingPrevious}
            getPreviousMessages={events.getPreviousMessages}
          />
        ) : null}
      </View>
    </ListPage>
  )
}

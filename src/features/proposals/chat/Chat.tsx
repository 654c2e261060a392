import { useRef, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { ChatRoom } from '@/api/chats'
import { useT } from '@/i18n'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { LongList, NotLoaded, PdfViewer, Spinner, theme, useFile, type SheetReference } from '@/ui'
import { Composer, ROOM_BELOW } from './Composer'
import { MessageRow } from './MessageRow'
import { chooseRoom, type ChatFile, type MemberType } from './rules'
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
  const { isTalent, getActiveUserID } = useUserSettingsContext()
  const { chatRooms } = useProposalDetailsChat({ modalID, modalType, memberType }).apis
  const parties = { isTalent, userID: getActiveUserID, memberID, memberType }
  const room = chooseRoom(chatRooms.data?.list ?? [], parties)
  if (room) return <Conversation key={room.room_id} room={room} />
  if (chatRooms.isFetching) return <Spinner />
  return <NotLoaded error={chatRooms.error ?? t('There is no chat here yet.')} onReload={chatRooms.refetch} />
}

function Conversation({ room }: { room: ChatRoom }) {
  const { states, events } = useChatWebSocket(room)
  const { rows, statuses, failure, isReady, isLoadingPrevious } = states
  const pdfSheet = useRef<SheetReference>(null)
  const [pdf, setPdf] = useState<string>()
  const { openFile } = useFile()

  const open = ({ type, link, name }: ChatFile) => {
    if (!link) return
    if (type !== 'pdf') return openFile(link, name)
    setPdf(link)
    pdfSheet.current?.open()
  }

  return (
    <KeyboardAvoidingView behavior="padding" automaticOffset keyboardVerticalOffset={-ROOM_BELOW} style={styles.view}>
      <View style={styles.messages}>
        {failure ? <NotLoaded error={failure} onReload={events.reload} /> : null}
        {!failure && !isReady && !rows.length ? <Spinner /> : null}
        {rows.length ? (
          <LongList
            data={rows}
            keyExtractor={({ key }) => key}
            renderItem={({ item }) => (
              <MessageRow message={item} isOnline={Boolean(statuses[item.sender.id])} onOpenFile={open} />
            )}
            maintainVisibleContentPosition={FROM_BOTTOM}
            onStartReached={events.getPreviousMessages}
            onStartReachedThreshold={0.5}
            ListHeaderComponent={isLoadingPrevious && isReady ? <Spinner /> : null}
            contentContainerStyle={styles.list}
          />
        ) : null}
      </View>
      <Composer {...states} {...events} />
      <PdfViewer reference={pdfSheet} url={pdf} />
    </KeyboardAvoidingView>
  )
}

/** The newest message comes into sight by itself, unless the user reads older ones. */
const FROM_BOTTOM = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 }

const styles = {
  view: { flex: 1, backgroundColor: theme.colors.palettes.white },
  messages: { flex: 1 },
  list: { paddingVertical: 10, paddingHorizontal: 8 },
} satisfies Record<string, ViewStyle>

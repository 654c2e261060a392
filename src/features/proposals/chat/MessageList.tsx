import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef } from 'react'
import { View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { globalStyles, LongList, PdfViewer, Spinner, useFile, useSheet } from '@/ui'
import { MessageRow } from './MessageRow'
import type { ChatFile, ChatMessage } from './rules'

type MessageListProps = {
  messages: ChatMessage[]
  /** By the chat server's user ids: who is online. */
  statuses: Record<string, boolean>
  isLoadingPrevious: boolean
  getPreviousMessages: () => void
}

/** A conversation from its newest message upwards. */
export function MessageList({ messages, statuses, isLoadingPrevious, getPreviousMessages }: MessageListProps) {
  const list = useRef<FlashListRef<ChatMessage>>(null)
  const isAtEnd = useRef(true)
  const pdf = useSheet<string>()
  const { openFile } = useFile()

  const newest = messages.at(-1)
  const ownKey = newest?.isOwn ? newest.key : null
  /** What the user has sent comes into sight, whatever they were reading. */
  useEffect(() => {
    if (ownKey) void list.current?.scrollToEnd({ animated: true })
  }, [ownKey])

  const open = ({ type, link, name }: ChatFile) => {
    if (!link) return
    return type === 'pdf' ? pdf.open(link) : openFile(link, name)
  }

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    isAtEnd.current = contentSize.height - contentOffset.y - layoutMeasurement.height < NEAR
  }
  /** The newest message stays in sight when the keyboard takes a part of the height. */
  const onLayout = () => {
    if (isAtEnd.current) void list.current?.scrollToEnd({ animated: false })
  }

  return (
    <View style={globalStyles.flex1} onLayout={onLayout}>
      <LongList
        ref={list}
        data={messages}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => (
          <MessageRow message={item} isOnline={Boolean(statuses[item.sender.id])} onOpenFile={open} />
        )}
        maintainVisibleContentPosition={FROM_BOTTOM}
        onScroll={onScroll}
        onStartReached={getPreviousMessages}
        onStartReachedThreshold={0.5}
        ListHeaderComponent={isLoadingPrevious ? <Spinner /> : null}
        // With the focus on the messages, the arrow keys scroll them.
        tabIndex={0}
        contentContainerStyle={PADDING}
      />
      <PdfViewer reference={pdf.reference} url={pdf.item} />
    </View>
  )
}

const NEAR = 50
/** What is new comes into sight by itself, unless the user reads older messages. */
const FROM_BOTTOM = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 }
const PADDING = { paddingVertical: 10, paddingHorizontal: 8 }

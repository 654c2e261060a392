import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { ChatRoom } from '@/api/chats'
import { sessionSignal } from '@/api/client/sessionSignal'
import type { PickedFile } from '@/platform/uploads.shared'
import { chatTokenOf } from './chatToken'
import { openConversation, START } from './connection'
import { rowsOf, withReturned } from './rules'
import { uploadFile } from './uploadFile'

const PAUSE = 500

/** The conversation in a room, for as long as it is on screen. */
export function useChatWebSocket(room: ChatRoom) {
  const { getActiveUser } = useUserSettingsContext()
  const [state, setState] = useState(START)
  const conversation = useRef<ReturnType<typeof openConversation>>(null)
  /** Nobody answered when they were sent: they go with the next message. */
  const [waiting, setWaiting] = useState<PickedFile[]>([])
  const [isUploading, setIsUploading] = useState(false)
  const { isReady, messages, session, statuses, unanswered, draft } = state
  const users = queries.chats.useGetChatUsersListQuery({ enabled: isReady, staleTime: 0 })

  const getToken = useEffectEvent(async (isRefused: boolean) => {
    if (!getActiveUser) throw new Error('Nobody is signed in')
    return chatTokenOf(getActiveUser, isRefused)
  })
  useEffect(() => {
    const opened = openConversation({
      roomId: room.room_id,
      getToken: (isRefused) => getToken(isRefused),
      onChange: setState,
    })
    conversation.current = opened
    return opened.close
  }, [room.room_id])

  /** One after another. A single file takes the text along; after several it follows by itself. */
  async function sendFiles(files: PickedFile[], text: string) {
    const signal = sessionSignal()
    const caption = files.length === 1 ? text : ''
    let left = files
    let isTaken = false
    setIsUploading(true)
    while (left[0]) {
      const outcome = await uploadFile(left[0], caption, { roomId: room.room_id, signal, ...session })
      isTaken = outcome === 'taken'
      if (outcome === 'unanswered') break
      left = left.slice(1)
      if (left.length) await new Promise((resolve) => setTimeout(resolve, PAUSE))
    }
    setIsUploading(false)
    setWaiting(left)
    if (!text || (caption && isTaken)) return
    if (caption || left.length) conversation.current?.giveBack(text)
    else conversation.current?.sendText(text)
  }

  function sendMessage() {
    const text = draft.trim()
    conversation.current?.write('')
    if (waiting.length && !isUploading) return sendFiles(waiting, text)
    if (text) conversation.current?.sendText(text)
  }

  const known = Object.fromEntries((users.data ?? []).map(({ userId, status }) => [userId, status === 'online']))

  return {
    states: {
      ...state,
      rows: rowsOf(messages, room, session),
      // Without a connection it is open whether a text that was sent has arrived.
      draft: isReady ? draft : withReturned(unanswered, draft),
      statuses: { ...known, ...statuses },
      isUploading,
    },
    events: {
      write: (text: string) => conversation.current?.write(text),
      sendMessage,
      sendFiles: (files: PickedFile[]) => sendFiles([...waiting, ...files], ''),
      getPreviousMessages: () => conversation.current?.getPrevious(),
      /** Tells the server that the user has seen the room. */
      markRead: () => conversation.current?.markRead(),
      reload: () => conversation.current?.reload(),
    },
  }
}

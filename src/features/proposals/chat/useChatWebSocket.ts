/*
 * Ties a room's socket conversation to the screen and merges its state with what the user has
 * written. Texts go over the socket and files over HTTP, while the unsent draft, texts and files
 * live in a store keyed by room, which both paths update. What is shown joins the texts still on
 * their way to the server's messages, so a text has a row before the room confirms it.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { helpers, queries, useUserSettingsContext } from '@/api'
import type { ChatRoom } from '@/api/chats'
import { sessionSignal } from '@/api/client/sessionSignal'
import { useUnsent } from '@/api/client/unsent'
import { useChange } from '@/api/client/useChange'
import type { PickedFile } from '@/platform/uploads.shared'
import { chatTokenOf } from './chatToken'
import { openConversation, START } from './connection'
import { newMessageId, rowsOf } from './rules'
import { uploadFiles } from './uploadFiles'
import { NOTHING, returned, type SentText, type UnsentFile, type Written } from './written'

type Upload = { roomId: string; files: UnsentFile[]; text?: SentText }

/** The conversation in a room, for as long as it is on screen. */
export function useChatWebSocket(room: ChatRoom) {
  const { room_id: roomId } = room
  const { getActiveUser } = useUserSettingsContext()
  const [state, setState] = useState(START)
  const conversation = useRef<ReturnType<typeof openConversation>>(null)
  const { draft: written, change } = useUnsent<Written>(`chat ${roomId}`, NOTHING)
  const { isReady, messages, session, statuses } = state
  const users = queries.chats.useGetChatUsersListQuery({ enabled: isReady, staleTime: 0 })

  // Reads the current user when it is called, so a change of user doesn't reopen the socket: the
  // effect depends on the room alone.
  const getToken = useEffectEvent(async (isRefused: boolean) => {
    if (!getActiveUser) throw new Error('Nobody is signed in')
    return chatTokenOf(getActiveUser, isRefused)
  })
  const changeWritten = useEffectEvent(change)
  useEffect(() => {
    const opened = openConversation({
      roomId,
      getToken: (isRefused) => getToken(isRefused),
      onChange: setState,
      changeWritten: (next) => changeWritten(next),
    })
    // The cleanup closes whichever socket is current, also one that a reload has put in place of
    // the first.
    conversation.current = opened
    return opened.close
  }, [roomId])

  // A changed text is a new one: without dropping the id, the late arrival of the old text would
  // empty the input.
  const write = (draft: string) => change((others) => ({ ...others, draft, draftId: undefined }))

  /** A single file takes the text along; after several it follows by itself. */
  const upload = useChange('send files to a chat', {
    // With one file and "hi", the caption is "hi", and the text returns to the input if the file
    // isn't taken. With two files the text follows over the socket, even if one was refused, but
    // returns to the input if a file still waits.
    async mutationFn({ files, text }: Upload) {
      const caption = files.length === 1 ? text?.msg : ''
      const { waiting, areAllTaken } = await uploadFiles(files, caption ?? '', { roomId, ...session })
      change((others) => ({ ...others, files: [...waiting, ...others.files] }))
      if (!text || (caption && areAllTaken)) return
      if (caption || waiting.length) change((others) => returned(others, [text]))
      else conversation.current?.sendText(text)
    },
  })
  const uploads = helpers.useUnderway(upload).filter((each) => each.roomId === roomId)
  const waiting = written.files.filter((file) => !file.session.aborted)

  // The files leave the store before the upload starts, so the next message can't send them twice;
  // the upload puts back those that met no connection. Files whose session has ended are dropped
  // here.
  function sendFiles(picked: PickedFile[], text?: SentText) {
    const session = sessionSignal()
    change((others) => ({ ...others, files: [] }))
    upload.mutate({ roomId, files: [...waiting, ...picked.map((file) => ({ ...file, session }))], text })
  }

  // The input is emptied first because sendText puts the text back at once when the conversation
  // isn't ready; the other order would wipe it. A text that came back unchanged keeps its id, by
  // which its copies count as one message. While an upload runs in this room, waiting files stay
  // and the text goes alone.
  function sendMessage() {
    const { draft, draftId } = written
    const msg = draft.trim()
    const text = msg ? { _id: draftId ?? newMessageId(), msg, when: Date.now() } : undefined
    write('')
    if (waiting.length && !uploads.length) sendFiles([], text)
    else if (text) conversation.current?.sendText(text)
  }

  const known = Object.fromEntries((users.data ?? []).map(({ userId, status }) => [userId, status === 'online']))
  const { name = '', email = '', rocketchat_username: username = email } = getActiveUser ?? {}
  const u = { _id: session.userId, username, name }
  // Reversed below, since rowsOf expects the newest first. While the conversation isn't ready,
  // texts sent over the socket stand in the draft instead.
  const sent = [...uploads.flatMap(({ text }) => text ?? []), ...(isReady ? written.onTheirWay : [])]
  const onTheirWay = sent
    .map(({ _id, msg, when, isTaken }) => ({ _id, msg, rid: roomId, ts: { $date: when }, u, isOnItsWay: !isTaken }))
    .reverse()

  return {
    states: {
      ...state,
      rows: rowsOf([...onTheirWay, ...messages], room, session),
      // Without a connection it is open whether a text that was sent has arrived.
      draft: (isReady ? written : returned(written)).draft,
      waiting,
      uploading: uploads.flatMap(({ files }) => files),
      statuses: { ...known, ...statuses },
    },
    events: {
      write,
      sendMessage,
      sendFiles,
      // Compares by identity: an equal copy of the file would remove nothing.
      removeFile: (file: PickedFile) =>
        change((others) => ({ ...others, files: others.files.filter((each) => each !== file) })),
      getPreviousMessages: () => conversation.current?.getPrevious(),
      /** Tells the server that the user has seen the room. */
      markRead: () => conversation.current?.markRead(),
      reload: () => conversation.current?.reload(),
    },
  }
}

import { t } from '@/i18n'
import { log } from '@/platform/log'
import { showToast } from '@/platform/messages'
import { settings } from '@/platform/settings'
import { postFile } from '@/platform/uploads'
import type { PickedFile } from '@/platform/uploads.shared'
import type { ChatSession } from './rules'

type Target = ChatSession & {
  roomId: string
  /** Stops it without a word. */
  signal: AbortSignal
}

/** Sends a file with a text to a room, whose members get it as a message. A failure is told with the file's name. */
export async function uploadFile(file: PickedFile, msg: string, { roomId, userId, token, signal }: Target) {
  const url = `${settings.ORB_CHAT_URL}/index.php/chatplus/rooms/upload/${roomId}`
  const refuse = (reason?: string) => {
    if (signal.aborted) return
    showToast({ type: 'error', text1: t('{name} was not sent.', { name: file.name }), text2: reason })
  }
  try {
    const status = await postFile(url, file, { part: 'file[]', texts: { userId, token, roomId, msg } }, { signal })
    if (status >= 200 && status < 300) return 'taken'
    refuse(status === 413 ? t('The file is too large.') : undefined)
    return 'refused'
  } catch (error) {
    log.debug('ERROR: nobody took a file for the chat', error)
    refuse(t('It goes with your next message.'))
    return 'unanswered'
  }
}

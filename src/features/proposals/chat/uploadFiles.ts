import { t } from '@/i18n'
import { log } from '@/platform/log'
import { showToast } from '@/platform/messages'
import { settings } from '@/platform/settings'
import { postFile } from '@/platform/uploads'
import type { ChatSession } from './rules'
import type { UnsentFile } from './written'

type Target = ChatSession & { roomId: string }

const PAUSE = 500
const TOO_LARGE = 413

/** Answers the HTTP status, or nothing where nobody took the file. */
async function upload(file: UnsentFile, msg: string, { roomId, userId, token }: Target) {
  const url = `${settings.ORB_CHAT_URL}/index.php/chatplus/rooms/upload/${roomId}`
  try {
    return await postFile(
      url,
      file,
      { part: 'file[]', texts: { userId, token, roomId, msg } },
      { signal: file.session },
    )
  } catch (error) {
    log.debug('ERROR: nobody took a file for the chat', error)
    return null
  }
}

/**
 * Sends files, each with this text, to a room, whose members get them as messages: one after another, until one meets no
 * connection. Those that weren't sent are told in one message, unless the session has ended.
 */
export async function uploadFiles(files: UnsentFile[], msg: string, target: Target) {
  const refused: { name: string; status: number }[] = []
  let waiting = files
  while (waiting[0]) {
    const status = await upload(waiting[0], msg, target)
    if (!status) break
    if (status < 200 || status >= 300) refused.push({ name: waiting[0].name, status })
    waiting = waiting.slice(1)
    if (waiting.length) await new Promise((resolve) => setTimeout(resolve, PAUSE))
  }
  const names = [...refused, ...waiting].map(({ name }) => name)
  if (names.length && !waiting[0]?.session.aborted) {
    const reasons = [
      refused.some(({ status }) => status === TOO_LARGE) && t('The file is too large.'),
      waiting.length > 0 && t('Files that met no connection wait above your message.'),
    ]
    showToast({
      type: 'error',
      text1: t('Not sent: {names}', { names: names.join(', ') }),
      text2: reasons.filter(Boolean).join(' '),
    })
  }
  return { waiting, areAllTaken: !names.length }
}

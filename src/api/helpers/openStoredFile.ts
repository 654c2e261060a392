import { openFile, saveFile } from '@/platform/files'
import { showToast } from '@/platform/messages'
import { send } from '../client/answers'
import { messageOf } from '../client/failures'

/** Where the server's store hands out the file of that path. */
export async function addressOf(path: string) {
  const answer = await send<{ url?: string }>({ url: `file?path=${encodeURIComponent(path)}` })
  if (!answer.data?.url) throw answer
  return answer.data.url
}

/** Brings a file from the server's store, where `path` leads, onto the device and shows it. */
export async function openStoredFile(path: string, file: { name: string; folder?: string }) {
  const saved = await saveFile({ url: await addressOf(path), ...file })
  // The file is there, so this is no failure of its download: the user learns it apart.
  openFile(saved).catch((error) => showToast({ type: 'error', text1: file.name, text2: messageOf(error) }))
}

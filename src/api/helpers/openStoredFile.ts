import { openFile, saveFile } from '@/platform/files'
import type { RemoteFile } from '@/platform/files.shared'
import { showToast } from '@/platform/messages'
import { send } from '../client/answers'
import { claim, messageOf } from '../client/failures'

/** Where the server's store hands out the file of that path. */
export async function addressOf(path: string) {
  const answer = await send<{ url?: string }>({ url: `file?path=${encodeURIComponent(path)}` })
  if (!answer.data?.url) throw answer
  return answer.data.url
}

type Wanted = Omit<RemoteFile, 'url'> & { signal: AbortSignal }

/**
 * Brings a file from the server's store, where `path` leads, onto the device and shows it. `signal` is that of the session in
 * which somebody asked for it: whoever signs in meanwhile neither sees the file nor hears of it.
 */
export async function openStoredFile(path: string, file: Wanted) {
  try {
    const saved = await saveFile({ url: await addressOf(path), ...file })
    // The file is there, so this is no failure of its download: the user learns it apart.
    openFile(saved).catch((error) => showToast({ type: 'error', text1: file.name, text2: messageOf(error) }))
  } catch (error) {
    if (file.signal.aborted) claim(error)
    throw error
  }
}

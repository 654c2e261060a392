// Files that leave the app: saved on the device, shown in another app.
import { Directory, File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'
import ReactNativeBlobUtil from 'react-native-blob-util'
import { open } from 'react-native-file-viewer-turbo'
import { plainName, type RemoteFile, type ViewOptions } from './files.shared'
import { log } from './log'
import { SAVES_WITHOUT_ASKING } from './permissions'

const FOLDER = 'Brovanta'
const VIEWED = 'viewed'
/** Below the device's cache: what was viewed, what was picked, and what an app that was closed left while sending. */
const COPIES = [VIEWED, 'DocumentPicker', 'outgoing']

function folderOf(...path: (Directory | string)[]) {
  const directory = new Directory(...path)
  directory.create({ intermediates: true, idempotent: true })
  return directory
}

/** Any status outside 200 to 299 is a failure. What is given up leaves nothing behind. */
async function bring(url: string, file: File, signal?: AbortSignal) {
  try {
    await File.downloadFileAsync(url, file, { idempotent: true, signal })
  } finally {
    if (signal?.aborted && file.exists) file.delete()
  }
  if (signal?.aborted) throw new Error('The download was given up')
  return file
}

/** Downloads a file and answers where it lies. */
export async function saveFile({ url, name, folder = '', signal }: RemoteFile): Promise<string> {
  const { uri } = await bring(url, new File(folderOf(Paths.document, folder), plainName(name)), signal)
  return uri
}

/** Shows a saved file in an app of the user's choice until they come back. Fails when no app can show it. */
export const openFile = (uri: string, options?: ViewOptions) =>
  new Promise<void>((resolve, reject) => {
    open(uri, { showOpenWithDialog: true, ...options, onDismiss: resolve }).catch(reject)
  })

/**
 * Shows a file from elsewhere as `openFile` does. The device keeps the copy for the next time. It lies in a folder of
 * its address, whose query may differ each time: nobody's "CV.pdf" is shown for somebody else's.
 */
export async function viewFile({ url, name, signal }: RemoteFile, options?: ViewOptions) {
  const folder = folderOf(Paths.cache, VIEWED, shortened(url.replace(/[?#].*/, '')))
  const copy = new File(folder, plainName(name))
  if (!copy.exists) {
    // No file that was asked for is called this way: what a broken download leaves is never shown.
    const draft = await bring(url, new File(folder, '.draft'), signal)
    draft.rename(plainName(name))
    // Some apps find a file that was written just now still empty.
    await new Promise((resolve) => setTimeout(resolve, 500))
  }
  if (!signal?.aborted) await openFile(copy.uri, options)
}

/** Deletes what the user has viewed or picked: people's papers, perhaps. What they have saved stays. */
export function deleteCopies() {
  for (const name of COPIES) {
    try {
      const folder = new Directory(Paths.cache, name)
      if (folder.exists) folder.delete()
    } catch (error) {
      log.warn('Copies of files stay', name, error)
    }
  }
}

/** A name for an address of any length; no two are likely to share one. */
const shortened = (address: string) =>
  Array.from(address)
    .reduce((sum, character) => (sum * 31 + character.charCodeAt(0)) % 2 ** 47, 0)
    .toString(36)

export const isFileExists = (path: string) => ReactNativeBlobUtil.fs.exists(path)

/** Adds a file to the folder "Brovanta" of the user's downloads, on iOS of the app's own files. */
export async function downloadFile({ url, name, signal }: RemoteFile) {
  if (Platform.OS === 'android') await downloadByManager(url, plainName(name), signal)
  else await bring(url, freeFile(folderOf(Paths.document, FOLDER), plainName(name)), signal)
}

/** The system's download manager goes on when the app is closed, tells the user, and finds a free name. */
async function downloadByManager(url: string, name: string, signal?: AbortSignal) {
  if (signal?.aborted) return
  const title = `${FOLDER}/${name}`
  const path = `${ReactNativeBlobUtil.fs.dirs.LegacyDownloadDir}/${title}`
  const place = Number(Platform.Version) >= SAVES_WITHOUT_ASKING ? { storeInDownloads: true } : { path }
  const addAndroidDownloads = { useDownloadManager: true, notification: true, title, ...place }
  const task = ReactNativeBlobUtil.config({ addAndroidDownloads }).fetch('GET', url)
  const takeBack = () => void task.cancel()
  signal?.addEventListener('abort', takeBack)
  await task.finally(() => signal?.removeEventListener('abort', takeBack))
}

/** "CV.pdf", or "CV 2.pdf" where there is one already. */
function freeFile(folder: Directory, name: string, count = 1): File {
  const file = new File(folder, count > 1 ? name.replace(/(\.[^.]*)?$/, ` ${count}$1`) : name)
  return file.exists ? freeFile(folder, name, count + 1) : file
}

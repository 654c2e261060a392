import { plainName, type RemoteFile, type ViewOptions } from './files.shared'

const MINUTE = 60_000

async function fetchFile({ url, signal }: RemoteFile) {
  const response = await fetch(url, { signal })
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return response.blob()
}

/** An address on this page for as long as the browser may still be reading. */
function addressOf(file: Blob) {
  const address = URL.createObjectURL(file)
  setTimeout(() => URL.revokeObjectURL(address), MINUTE)
  return address
}

function save(file: Blob, name: string) {
  const link = document.createElement('a')
  link.href = addressOf(file)
  link.download = plainName(name)
  link.click()
  return link.href
}

/** Hands the file to the browser's own downloads, which know no folders. */
export const saveFile = async (file: RemoteFile): Promise<string> => save(await fetchFile(file), file.name)

/** The browser offers what it has downloaded by itself. */
export const openFile = async (_uri: string, _options?: ViewOptions) => {}

/** What a browser shows by itself. Pages and drawings with scripts are left out: here they would run as the app. */
const SHOWN = /^(image\/(?!svg)|video\/|audio\/|text\/plain)/

/** Shows a file in a tab of its own, or downloads what browsers can't show. */
export async function viewFile(remote: RemoteFile, _options?: ViewOptions) {
  const file = await fetchFile(remote)
  if (!SHOWN.test(file.type) || !window.open(addressOf(file))) save(file, remote.name)
}

/** Browsers keep copies, and delete them, by themselves. */
export const deleteCopies = () => {}

export async function downloadFile(file: RemoteFile) {
  await saveFile(file)
}

/** Browsers don't tell what lies on the device. */
export const isFileExists = async (_path: string) => false

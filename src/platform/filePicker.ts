// Files that the user picks on the device.
import { getDocumentAsync } from 'expo-document-picker'
import type { PickedFile } from './uploads.shared'

const OFFICE = 'application/vnd.openxmlformats-officedocument'

/** The kinds of files that can be asked for. */
export const types = {
  images: 'image/*',
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: `${OFFICE}.wordprocessingml.document`,
  xls: 'application/vnd.ms-excel',
  xlsx: `${OFFICE}.spreadsheetml.sheet`,
  video: 'video/*',
}

/** Answers an empty list when the user picks none. Without kinds, every file can be picked. */
export async function pickFiles(kinds: string[], multiple = false): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: kinds.length ? kinds : '*/*', multiple, base64: false })
  return (assets ?? []).map(({ uri, name, mimeType, file }) => ({
    uri,
    name,
    type: mimeType || 'application/octet-stream',
    file,
  }))
}

// Files that leave the app for a storage address.
import { File } from 'expo-file-system'
import type { PickedFile } from './uploads.shared'

/**
 * Puts the bytes of a picked file to an address, with its content type as the only header, and answers the HTTP
 * status. They are streamed from the device's storage. Fails when the file can't be read or nobody answers.
 */
export async function putFile(url: string, { uri }: PickedFile, contentType: string): Promise<number> {
  const { status } = await new File(uri).upload(url, {
    httpMethod: 'PUT',
    headers: { 'Content-Type': contentType },
  })
  return status
}

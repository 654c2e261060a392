// Files that leave the app for a server. They are streamed from the device's storage.
import { Directory, File, Paths, UploadType, type UploadOptions as Request } from 'expo-file-system'
import { plainName } from './files.shared'
import { whileMoving, type FileForm, type PickedFile, type UploadOptions } from './uploads.shared'

const send = (file: File, url: string, request: Request, options?: UploadOptions) =>
  whileMoving(async (signal, tell) => {
    const onProgress: Request['onProgress'] = ({ bytesSent, totalBytes }) => tell(bytesSent / totalBytes)
    const { status } = await file.upload(url, { ...request, signal, onProgress })
    return status
  }, options)

/**
 * Puts the bytes of a picked file to an address, with its content type as the only header, and answers the HTTP
 * status. Fails when the file can't be read, nobody answers, or nothing moves any more.
 */
export const putFile = (url: string, { uri }: PickedFile, contentType: string, options?: UploadOptions) =>
  send(new File(uri), url, { httpMethod: 'PUT', headers: { 'Content-Type': contentType } }, options)

/** Posts a picked file in a form. Answers and fails as `putFile` does. */
export async function postFile(
  url: string,
  { uri, name, type }: PickedFile,
  { part, texts }: FileForm,
  options?: UploadOptions,
) {
  // The form names the file as the device does, and pickers keep their files under names without meaning.
  const folder = new Directory(Paths.cache, 'outgoing', String(Date.now()))
  folder.create({ intermediates: true })
  try {
    const file = new File(folder, plainName(name))
    await new File(uri).copy(file)
    const form = { uploadType: UploadType.MULTIPART, fieldName: part, mimeType: type, parameters: texts }
    return await send(file, url, form, options)
  } finally {
    folder.delete()
  }
}

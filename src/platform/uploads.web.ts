/*
 * Sends picked files from the browser, as a plain body or in a form. Both ways first get the
 * file's bytes, then share one request whose progress feeds `whileMoving`, which aborts it when it
 * stands still.
 */
import { plainName } from './files.shared'
import { whileMoving, type FileForm, type PickedFile, type UploadOptions } from './uploads.shared'

const bytesOf = async ({ uri, file }: PickedFile) => file ?? (await fetch(uri)).blob()

/** Goes the old way: `fetch` doesn't tell how much is sent. */
const send = (method: string, url: string, body: Blob | FormData, options?: UploadOptions) =>
  whileMoving(
    (signal, tell) =>
      new Promise<number>((resolve, reject) => {
        const request = new XMLHttpRequest()
        request.open(method, url)
        request.upload.onprogress = ({ loaded, total }) => tell(loaded / total)
        // Called after success, failure and abort alike. An answer of 500 still resolves, as a
        // status; only 0 is a failure.
        request.onloadend = () => (request.status ? resolve(request.status) : reject(new Error('Nobody answered')))
        signal.addEventListener('abort', () => request.abort())
        request.send(body)
      }),
    options,
  )

export const putFile = async (url: string, file: PickedFile, contentType: string, options?: UploadOptions) =>
  send('PUT', url, new Blob([await bytesOf(file)], { type: contentType }), options)

export async function postFile(url: string, file: PickedFile, { part, texts }: FileForm, options?: UploadOptions) {
  // No content type is set for a form: the browser adds it, with the boundary.
  const form = new FormData()
  Object.entries(texts).forEach(([name, text]) => form.append(name, text))
  form.append(part, await bytesOf(file), plainName(file.name))
  return send('POST', url, form, options)
}

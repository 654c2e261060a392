/** A file that the user has picked. */
export type PickedFile = {
  /** Its address on the device, percent-escapes and all. */
  uri: string
  name: string
  /** MIME type */
  type: string
  /** The file itself, which browsers hand over. */
  file?: Blob
}

/** A form that takes a file to a server. */
export type FileForm = {
  /** The part that holds the file. */
  part: string
  /** The parts beside it. */
  texts: Record<string, string>
}

export type UploadOptions = {
  /** Gets the share that is sent, from 0 to 1. */
  onProgress?: (share: number) => void
  /** Milliseconds without progress after which an upload fails. */
  patience?: number
  /** Stops the upload, which fails then. */
  signal?: AbortSignal
}

/** Lets an upload take as long as it moves. One that stands still is stopped by the signal, and fails. */
export async function whileMoving<Answer>(
  upload: (signal: AbortSignal, onProgress: (share: number) => void) => Promise<Answer>,
  { onProgress, patience = 60_000, signal }: UploadOptions = {},
): Promise<Answer> {
  if (signal?.aborted) throw new Error('The upload was stopped')
  const stop = new AbortController()
  const abort = () => stop.abort()
  signal?.addEventListener('abort', abort)
  // Counted in steps: phones stop the clock of an app in the background, but not its uploads.
  let steps = 0
  const watch = setInterval(() => {
    steps += 1
    if (steps === 10) abort()
  }, patience / 10)
  try {
    return await upload(stop.signal, (share) => {
      steps = 0
      onProgress?.(share)
    })
  } catch (error) {
    throw stop.signal.aborted ? new Error('The upload stood still, or was stopped') : error
  } finally {
    clearInterval(watch)
    signal?.removeEventListener('abort', abort)
  }
}

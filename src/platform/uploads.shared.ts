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

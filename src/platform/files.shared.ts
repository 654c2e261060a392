export type RemoteFile = {
  url: string
  /** The name that the user sees. It may come from outside. */
  name: string
  /** Below the app's documents, "/" between several. A file of the same name there is replaced. */
  folder?: string
  /** For whom it is meant. Once this is aborted, it is neither brought here nor shown. */
  signal?: AbortSignal
}

export type ViewOptions = {
  /** Lets the user choose the app. */
  showOpenWithDialog?: boolean
}

/** A name that neither leads into another folder nor holds what devices and addresses have other uses for. */
export const plainName = (name: string) => name.replace(/[\\/:;*?"<>|#%\p{Cc}]/gu, '-').replace(/^\.+/, '') || 'file'

import type { Ref } from 'react'

export type WebPageHandle = {
  /** Sends the page to another address. */
  open: (address: string) => void
  /** Stops what is loading and goes one page back. */
  goBack: () => void
}

export type WebPageProps = {
  ref?: Ref<WebPageHandle>
  address: string
  headers: Record<string, string>
  /** A text that the page posts, with the address of the page that posts it. */
  onMessage: (text: string, from: string) => void
  onLoaded: () => void
  /** A link asks for a window of its own. Phones have none; a browser opens it by itself. */
  onOpenWindow: (address: string) => void
}

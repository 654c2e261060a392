let last: HTMLIFrameElement | undefined

/** The browser prints a document of its own: here a frame that nobody sees, gone once the dialog is. */
export async function printPage(html: string) {
  // Not every browser tells when its dialog closes.
  last?.remove()
  const frame = document.createElement('iframe')
  last = frame
  frame.setAttribute('aria-hidden', 'true')
  // One that isn't displayed would print as an empty page in some browsers.
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0'
  frame.srcdoc = html
  frame.onload = () => {
    frame.contentWindow?.addEventListener('afterprint', () => frame.remove())
    frame.contentWindow?.print()
  }
  document.body.append(frame)
}

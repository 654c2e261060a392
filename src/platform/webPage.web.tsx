// A page of the hosted web application in a frame. It has to come from the app's own origin.
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { WebPageProps } from './webPage.shared'

const withBase = (html: string, address: string) =>
  html.replace(/<head[^>]*>/i, `$&<base href="${encodeURI(address)}">`)

/** The address of a page that was handed over as text. */
const FIRST_PAGE = 'about:srcdoc'

type FirstPage = Pick<WebPageProps, 'address' | 'headers'>

/** A frame sends no headers of its own, so its first page is fetched with them and handed over as text. */
function useFirstPage({ address, headers }: FirstPage) {
  const [first] = useState({ address, headers })
  const [page, setPage] = useState('')
  useEffect(() => {
    const request = new AbortController()
    fetch(first.address, { headers: first.headers, signal: request.signal })
      .then((response) => response.text())
      .then((html) => setPage(withBase(html, first.address)))
      .catch(() => {})
    return () => request.abort()
  }, [first])
  return page
}

export function WebPage({ ref, address, headers, onMessage, onLoaded }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const page = useFirstPage({ address, headers })

  useImperativeHandle(ref, () => ({
    open: (next) => frame.current?.contentWindow?.location.assign(next),
    // Frame and window share one history: before its first page the frame has none of its own.
    goBack: () => {
      const shown = frame.current?.contentWindow
      if (shown && shown.location.href !== FIRST_PAGE) shown.history.back()
    },
  }))

  useEffect(() => {
    const hear = ({ data, origin, source }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') onMessage(data, origin)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  })

  if (!page) return null
  return <iframe ref={frame} title="Brovanta" srcDoc={page} onLoad={onLoaded} style={{ border: 0, flex: 1 }} />
}

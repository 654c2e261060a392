// The pages of a PDF, drawn by a library that loads when the first one is opened.
import type { PDFPageProxy } from 'pdfjs-dist'
import { useEffect, useEffectEvent, useRef, useState, type CSSProperties, type RefObject } from 'react'
import { ActivityIndicator } from 'react-native'
import type { PdfPagesProps } from './pdf.shared'

/** What the library loads by itself: `scripts/pdf.mjs` puts it there. */
const PARTS = '/pdf'

/**
 * Library and file load side by side. pdf.js counts pages from 1, hence `index + 1`. Each page
 * must be there before this resolves, so a single failing page rejects the whole file. The caller
 * owns the result and must call `close`, which also ends the loading task.
 */
async function open(url: string) {
  const [{ getDocument, GlobalWorkerOptions }, response] = await Promise.all([
    import('pdfjs-dist'),
    // What was shown before comes from the browser's store.
    fetch(url, { cache: 'force-cache' }),
  ])
  // `fetch` resolves for a 404 too; without this the error page would be parsed as a PDF.
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  GlobalWorkerOptions.workerSrc = `${PARTS}/build/pdf.worker.min.mjs`
  const file = await getDocument({
    data: await response.arrayBuffer(),
    wasmUrl: `${PARTS}/wasm/`,
    standardFontDataUrl: `${PARTS}/standard_fonts/`,
  }).promise
  const pages = await Promise.all(Array.from({ length: file.numPages }, (_, index) => file.getPage(index + 1)))
  return { pages, close: () => file.loadingTask.destroy() }
}

/**
 * `pages` is undefined while loading and empty after a failure, so that the spinner goes then as
 * well.
 */
export function PdfPages({ url, onError }: PdfPagesProps) {
  const [pages, setPages] = useState<PDFPageProxy[]>()
  // Reaches the newest `onError` without being a dependency: a parent that passes a new function
  // at each render doesn't open the file again.
  const fail = useEffectEvent(onError)

  useEffect(() => {
    let isWanted = true
    const opening = open(url)
    opening
      .then((file) => isWanted && setPages(file.pages))
      .catch((error) => {
        if (!isWanted) return
        setPages([])
        fail(error)
      })
    // Closing waits for `opening`, so a file that arrives after the user has left is released too.
    // This is a second promise chain, which needs its own `catch`.
    return () => {
      isWanted = false
      opening.then((file) => file.close()).catch(() => {})
    }
  }, [url])

  if (!pages) return <ActivityIndicator aria-hidden style={{ flex: 1 }} />
  return (
    <div tabIndex={0} style={styles.pages}>
      {pages.map((page) => (
        <Page key={page.pageNumber} page={page} />
      ))}
    </div>
  )
}

/** Long documents would fill the memory: only the pages around the visible ones are drawn. */
function Page({ page }: { page: PDFPageProxy }) {
  const frame = useRef<HTMLDivElement>(null)
  const isNear = useIsNear(frame)
  // The ratio gives the frame its height before anything is drawn, so scrolling doesn't jump: 612
  // by 792 points, shown 900 pixels wide, takes about 1165 in height.
  const { width, height } = page.getViewport({ scale: 1 })
  return (
    <div ref={frame} style={{ ...styles.page, aspectRatio: `${width} / ${height}` }}>
      {isNear ? <Drawing page={page} /> : null}
    </div>
  )
}

function useIsNear(frame: RefObject<HTMLElement | null>) {
  const [isNear, setIsNear] = useState(false)
  useEffect(() => {
    if (!frame.current) return
    // The root is the scrolling parent, and the margin adds its full height above and below: at
    // 800 pixels, pages up to 800 away count as near.
    const observer = new IntersectionObserver(([entry]) => setIsNear(Boolean(entry?.isIntersecting)), {
      root: frame.current.parentElement,
      rootMargin: '100%',
    })
    observer.observe(frame.current)
    return () => observer.disconnect()
  }, [frame])
  return isNear
}

function Drawing({ page }: { page: PDFPageProxy }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const [text, setText] = useState('')

  useEffect(() => {
    if (!canvas.current) return
    // Counts device pixels, for sharp text: 600 CSS pixels at a ratio of 2 make 1200, so a page
    // 612 wide is scaled by about 1.96.
    const width = canvas.current.clientWidth * devicePixelRatio
    const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width })
    Object.assign(canvas.current, { width: viewport.width, height: viewport.height })
    const drawing = page.render({ canvas: canvas.current, viewport })
    drawing.promise.catch(() => {}) // It was cancelled.
    // pdf.js refuses a second render on a canvas that is still in use.
    return () => drawing.cancel()
  }, [page])

  useEffect(() => {
    // Marked content among the items has no `str`. Until the text is there, the page number is the
    // label.
    page.getTextContent().then(({ items }) => setText(items.map((item) => ('str' in item ? item.str : '')).join(' ')))
  }, [page])

  return <canvas ref={canvas} role="img" aria-label={text || `${page.pageNumber}`} style={styles.drawing} />
}

const styles = {
  pages: { flex: 1, overflowY: 'auto', padding: 8 },
  page: { maxWidth: 900, margin: '0 auto 8px', backgroundColor: 'white', boxShadow: '0 1px 3px rgba(0,0,0,0.25)' },
  drawing: { display: 'block', width: '100%' },
} satisfies Record<string, CSSProperties>

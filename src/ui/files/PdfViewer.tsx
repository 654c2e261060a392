/*
 * Draws the PDF at an address inside a sheet, and puts a reload screen in its place when the pages
 * report an error. The sheet has no content while the address is missing or empty. The caller
 * opens it through `reference`.
 */
import { useState } from 'react'
import { PdfPages } from '@/platform/pdf'
import { NotLoaded } from '../controls/NotLoaded'
import { SheetModal, type SheetHolder } from '../sheets/SheetModal'
import globalStyles from '../theme/globalStyles'
import { logFailure } from './logFailure'

export type PdfViewerProps = {
  url?: string | null
  title?: string
  reference: SheetHolder
  onClose?: () => void
}

/** A sheet that shows a PDF. Set its address before opening it. */
export const PdfViewer = ({ url, title, reference, onClose }: PdfViewerProps) => (
  <SheetModal
    reference={reference}
    onClose={onClose}
    headerTitle={title}
    headerTitleStyle={{ color: 'blue5', numberOfLines: 1 }}
    headerRightIcon={<></>}
    childrenContainerStyle={styles.body}
    childrenContentContainerStyle={globalStyles.width100}
  >
    {url ? <Pages url={url} /> : null}
  </SheetModal>
)

function Pages({ url }: { url: string }) {
  const [isMissing, setIsMissing] = useState(false)
  const fail = (error: unknown) => {
    logFailure('The PDF can’t be shown', error)
    setIsMissing(true)
  }
  // Showing the reload screen unmounts the pages, so a reload mounts them anew instead of reviving
  // the failed ones.
  return isMissing ? <NotLoaded onReload={() => setIsMissing(false)} /> : <PdfPages url={url} onError={fail} />
}

const styles = { body: { paddingTop: 0 } } as const

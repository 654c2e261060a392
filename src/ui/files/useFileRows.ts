import { useState } from 'react'
import { useSheet } from '../sheets/useSheet'
import { useFile } from './useFile'

export type FileId = number | string

type FileOfRow = {
  id: FileId
  url: string
  /** With its extension; the file is saved under it. */
  name: string
  title?: string
}

/** Which rows are at work. */
function useWorking() {
  const [ids, setIds] = useState<FileId[]>([])
  const run = async (id: FileId, work: Promise<void>) => {
    setIds((others) => [...others, id])
    await work
    setIds((others) => others.filter((other) => other !== id))
  }
  return { ids, run }
}

/**
 * Rows whose files can be opened and downloaded. PDFs open in the app: `<PdfViewer {...pdf} />` has to stand beside the
 * rows.
 */
export function useFileRows() {
  const { openFile, downloadFile } = useFile()
  const pdf = useSheet<Pick<FileOfRow, 'url' | 'title'>>()
  const opening = useWorking()
  const downloading = useWorking()

  const open = ({ id, url, name, title }: FileOfRow) => {
    if (name.toLowerCase().endsWith('.pdf')) return pdf.open({ url, title })
    return opening.run(id, openFile(url, name))
  }

  const download = ({ id, url, name }: FileOfRow) => downloading.run(id, downloadFile(url, name))

  return {
    open,
    download,
    opening: opening.ids,
    downloading: downloading.ids,
    pdf: { ...pdf.item, reference: pdf.reference },
  }
}

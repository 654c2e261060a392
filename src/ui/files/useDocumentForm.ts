import { useState } from 'react'
import { mutations } from '@/api'
import { overLatest } from '@/api/client/overLatest'
import { useUnderway } from '@/api/client/sent'
import type { DocumentForm, StoredFile } from '@/api/files'
import { useFilledIn } from '@/api/helpers/filledIn'
import { submit } from '@/api/helpers/response'
import { format, type Time } from '@/api/helpers/time'
import type { UploadedFile } from './useUploads'

export type DocumentOwner = {
  /** The document to edit, as it is known by now; without one, a new one is made. */
  item?: StoredFile | null
  /** Reads that document as it is by now: others may have changed it. */
  readItem?: () => Promise<StoredFile | undefined>
  /** The record that the document belongs to: a talent's, unless `entityType` names another kind. */
  entityId?: number
  entityType?: string
}

export type DocumentFormOptions = DocumentOwner & {
  close: () => void
  /** The server has answered a save, or couldn't be reached. */
  onSent: () => void
}

type Document = Omit<DocumentForm, 'expire_at' | 'expire_at_enabled'> & { expire_at: Time }

const asSent = ({ expire_at, ...document }: Document) => ({
  ...document,
  expire_at: expire_at ? format(expire_at, 'YYYY-MM-DD HH:mm:ss') : null,
  expire_at_enabled: Boolean(expire_at),
})

/** The document being edited, or made. */
export function useDocumentForm(options: DocumentFormOptions) {
  const { item, readItem, entityId, entityType = 'users', close, onSent } = options
  const [opened] = useState(item)
  const [document, setDocument] = useState<Document>(() => ({
    name: null,
    entity_type: entityType,
    entity_id: entityId,
    is_viewable: false,
    display_name: null,
    expire_at: null,
    ...item,
  }))
  /** In place of the item's file, once the user has removed or picked one. */
  const [picked, setPicked] = useState<UploadedFile[]>()
  useFilledIn([document, picked?.[0]])
  const [isFileMissing, setIsFileMissing] = useState(false)
  const [isUploading, setIsUploading] = useState(false)
  const postFile = mutations.files.usePostFile()
  const editFile = mutations.files.useEditFile()
  // Also when it was sent from an opening that was closed since: what is read before the answer would undo that.
  const isSaving = useUnderway(editFile, 'answered').some(({ id }) => id === item?.id)
  const files = picked ?? (item ? [item] : [])

  const save = async () => {
    if (!files.length) return setIsFileMissing(true)
    const [file] = picked ?? []
    const replaced = file && { key: file.key, name: document.display_name || file.name }
    const payload = { ...asSent(document), ...replaced }
    const outcome = {
      onSuccess: close,
      successMsg: file ? 'brv_label_documents_saved' : 'brv_label_documents_uploaded',
      errorTitle: 'brv_some_error_occured_when_uploading',
    }
    if (item && opened) {
      const read = async () => {
        const latest = await readItem?.()
        return latest && asSent(latest)
      }
      const edited = await overLatest({ read, known: () => asSent(item), before: asSent(opened), after: payload })
      await submit(editFile, { ...edited, id: item.id }, outcome)
    } else if (replaced) await submit(postFile, { ...payload, ...replaced }, outcome)
    onSent()
  }

  return {
    states: { document, files, isFileMissing, isBusy: isUploading || postFile.isPending || isSaving },
    eventHandlers: {
      change: (changes: Partial<Document>) => setDocument({ ...document, ...changes }),
      setFiles(files: UploadedFile[]) {
        setPicked(files)
        setIsFileMissing(false)
      },
      setIsUploading,
      save,
    },
  }
}

import { useState } from 'react'
import { mutations } from '@/api'
import type { DocumentForm, StoredFile } from '@/api/files'
import { useFilledIn } from '@/api/helpers/filledIn'
import { submit } from '@/api/helpers/response'
import { format, type Time } from '@/api/helpers/time'
import type { UploadedFile } from './useUploads'

export type DocumentOwner = {
  /** The document to edit; without one, a new one is made. */
  item?: StoredFile | null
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

/** The document being edited, or made. */
export function useDocumentForm(options: DocumentFormOptions) {
  const { item, entityId, entityType = 'users', close, onSent } = options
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
  useFilledIn([document, picked])
  const [isFileMissing, setIsFileMissing] = useState(false)
  const [isUploading, setIsUploading] = useState(false)
  const postFile = mutations.files.usePostFile()
  const editFile = mutations.files.useEditFile()
  const files = picked ?? (item ? [item] : [])

  const save = async () => {
    if (!files.length) return setIsFileMissing(true)
    const { display_name, expire_at } = document
    const payload = {
      ...document,
      expire_at: expire_at ? format(expire_at, 'YYYY-MM-DD HH:mm:ss') : null,
      expire_at_enabled: Boolean(expire_at),
    }
    const [file] = picked ?? []
    const replaced = file && { key: file.key, name: display_name ?? file.name }
    const outcome = {
      onSuccess: close,
      successMsg: file ? 'brv_label_documents_saved' : 'brv_label_documents_uploaded',
      errorTitle: 'brv_some_error_occured_when_uploading',
    }
    if (item) await submit(editFile, { ...payload, ...replaced, id: item.id }, outcome)
    else if (replaced) await submit(postFile, { ...payload, ...replaced }, outcome)
    onSent()
  }

  return {
    states: { document, files, isFileMissing, isBusy: isUploading || postFile.isPending || editFile.isPending },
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

import { useRef, useState } from 'react'
import { mutations } from '@/api'
import type { StoredFile } from '@/api/files'
import { handleResponse } from '@/api/helpers/response'
import { format, now, type Time } from '@/api/helpers/time'
import type { SheetHolder } from '../sheets/SheetModal'
import type { UploadedFile } from './useUploads'

export type DocumentOwner = {
  /** The document to edit; without one, a new one is made. */
  item?: StoredFile | null
  /** The record that the document belongs to: a talent's, unless `entityType` names another kind. */
  entityId?: number
  entityType?: string
  /** Gets whether something was saved since the sheet exists. */
  onSheetClose?: (isSaved: boolean) => void
}

type Draft = {
  /** Which opening of the sheet it belongs to. */
  opening: number
  isUploading?: boolean
  /** In place of the item's file, once the user has removed or picked one. */
  picked?: UploadedFile[]
  isFileMissing?: boolean
  /** What the user has changed of the document. */
  fields: { display_name?: string; is_viewable?: boolean; expire_at?: Time }
}

/** The document being edited, or made, in a sheet that asks for it. */
export function useDocumentForm(
  { item, entityId, entityType = 'users', onSheetClose }: DocumentOwner,
  sheet: SheetHolder,
) {
  const [draft, setDraft] = useState<Draft>({ opening: 0, fields: {} })
  const opening = useRef(0)
  const isSaved = useRef(false)
  const postFile = mutations.files.usePostFile()
  const editFile = mutations.files.useEditFile()

  const document = {
    name: null,
    entity_type: entityType,
    entity_id: entityId,
    is_viewable: false,
    display_name: null,
    expire_at: null,
    ...item,
    ...draft.fields,
  }
  const files = draft.picked ?? (item ? [item] : [])

  /** Uploads and requests may end when the sheet shows another document already, or none. */
  const isStillOpen = () => opening.current === draft.opening
  const update = (changes: Partial<Draft>) => {
    if (isStillOpen()) setDraft((current) => ({ ...current, ...changes }))
  }

  const save = () => {
    if (!files.length) return update({ isFileMissing: true })
    const { display_name, expire_at } = document
    const payload = {
      ...document,
      expire_at: expire_at ? format(expire_at, 'YYYY-MM-DD HH:mm:ss') : null,
      expire_at_enabled: Boolean(expire_at),
    }
    const [file] = draft.picked ?? []
    const replaced = file && { key: file.key, name: display_name ?? file.name }
    const outcome = {
      ...handleResponse({
        onSuccess: () => isStillOpen() && sheet.current?.close(),
        successMsg: file ? 'brv_label_documents_saved' : 'brv_label_documents_uploaded',
        errorMsg: 'brv_some_error_occured_when_uploading',
      }),
      onSettled: () => (isSaved.current = true),
    }
    if (item) editFile.mutate({ ...payload, ...replaced, id: item.id }, outcome)
    else if (replaced) postFile.mutate({ ...payload, ...replaced }, outcome)
  }

  return {
    states: {
      document,
      files,
      isFileMissing: Boolean(draft.isFileMissing),
      isBusy: Boolean(draft.isUploading) || postFile.isPending || editFile.isPending,
    },
    eventHandlers: {
      change: (fields: Draft['fields']) => update({ fields: { ...draft.fields, ...fields } }),
      setExpires: (expires: boolean) => update({ fields: { ...draft.fields, expire_at: expires ? now() : null } }),
      setFiles: (picked: UploadedFile[]) => update({ picked, isFileMissing: false }),
      setUploading: (isUploading: boolean) => update({ isUploading }),
      save,
      handleSheetClose() {
        opening.current += 1
        setDraft({ opening: opening.current, fields: {} })
        onSheetClose?.(isSaved.current)
      },
    },
  }
}

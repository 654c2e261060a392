import { useLayoutEffect, useRef, useState } from 'react'
import { mutations } from '@/api'
import { needed } from '@/api/client/answers'
import { claim } from '@/api/client/failures'
import { sessionSignal } from '@/api/client/sessionSignal'
import { tellFailedUpload, type StoredFile } from '@/api/files'
import { pickFiles, types as pickerTypes } from '@/platform/filePicker'
import { settings } from '@/platform/settings'
import type { PickedFile } from '@/platform/uploads.shared'
import { logFailure } from './logFailure'
import type { FileId } from './useFileRows'

/** An uploaded file as forms keep and send it. Attached to a record, it has the stored file's fields too. */
export type UploadedFile = Partial<Omit<StoredFile, 'id'>> & {
  /** Where it lies in the storage. */
  key: string
  name: string
  /** Of this control; the server has its own. */
  id: string
  uri: string
  /** MIME type */
  type: string
  localUri: string
}

/** What a form has already: stored files, and those that were uploaded before. */
export type KnownFile = StoredFile | UploadedFile

type RunningFile = PickedFile & { id: string; loading: boolean }

export type UploadsOptions = {
  /** MIME types that can be picked, best from `types` of the platform's picker; or the names of such types. */
  fileTypes?: string[]
  types?: (keyof typeof pickerTypes)[]
  isMultiple?: boolean
  /** The record that the files belong to. */
  entityId?: number | null
  entityType?: string
  expireAt?: string | null
  isTemporary?: boolean
  isViewable?: boolean
  /** False leaves it to the form to attach what was uploaded. */
  autoUpload?: boolean
  /** Its first value is shown; from then on the control keeps its own rows. */
  files?: readonly KnownFile[]
  /** Gets the files of a pick that were uploaded. */
  handleCallback: (files: UploadedFile[]) => void
  handleImageRemove?: (id: FileId) => void
  onUploadStart?: () => void
  /** Nothing is being uploaded any more. */
  onUploadEnd?: () => void
}

const generateRandomId = () => Math.random().toString(31).slice(2)

/** The rows of files, and what picking and removing does to them. */
export function useUploads(options: UploadsOptions) {
  const [rows, setRows] = useState<readonly (KnownFile | RunningFile)[]>(() => options.files ?? [])
  const [removed] = useState(() => new Set<FileId>())
  const picks = useRef(0)
  const latest = useRef(options)
  // Uploads outlast many a draw, and the form's handlers know what it holds by now.
  useLayoutEffect(() => {
    latest.current = options
  })
  const upload = useUpload()

  const drop = (id: FileId) => setRows((others) => others.filter((row) => row.id !== id))

  const uploadAll = async (files: RunningFile[]) => {
    picks.current += 1
    latest.current.onUploadStart?.()
    const uploaded: UploadedFile[] = []
    const session = sessionSignal()
    for (const file of files) {
      if (removed.has(file.id)) continue
      const entry = await upload(file, latest.current, session)
      // Whoever picked them has signed out: nobody waits for the rest.
      if (session.aborted) return
      if (!entry) {
        drop(file.id)
        continue
      }
      uploaded.push(entry)
      setRows((others) => others.map((row) => (row.id === file.id ? { ...row, loading: false } : row)))
    }
    picks.current -= 1
    if (picks.current === 0) latest.current.onUploadEnd?.()
    const kept = uploaded.filter(({ id }) => !removed.has(id))
    if (kept.length) latest.current.handleCallback(kept)
  }

  return {
    rows,
    /** Resolves when the files are picked. They are uploaded one after the other. */
    async pick() {
      const { types = [], isMultiple } = options
      const fileTypes = options.fileTypes ?? types.map((name) => pickerTypes[name])
      try {
        const picked = await pickFiles(fileTypes, isMultiple)
        const files = picked.map((file) => ({ ...file, id: generateRandomId(), loading: true }))
        if (!files.length) return
        setRows((others) => [...others, ...files])
        void uploadAll(files)
      } catch (error) {
        logFailure('DocumentPicker ERROR', error)
      }
    },
    remove(id: FileId) {
      removed.add(id)
      drop(id)
      options.handleImageRemove?.(id)
    },
  }
}

/** Stores one file, and attaches it unless the form does so. Answers nothing when that fails: the user is told. */
function useUpload() {
  const sign = mutations.files.useSignFile()
  const attach = mutations.users.useAttachFile()

  const store = async (file: RunningFile, options: UploadsOptions, session: AbortSignal) => {
    const { id, name, type, uri: localUri } = file
    const request = { file, bucket: settings.BUCKET_NAME, content_type: type, expires: '', visibility: '' }
    const signed = await sign.mutateAsync(request)
    if (!signed || session.aborted) return null
    const entry: UploadedFile = { key: signed.key, name, id, uri: signed.url, type, localUri }
    if (options.autoUpload === false) return entry

    const { data } = await attach.mutateAsync({
      key: signed.key,
      name,
      entity_id: options.entityId ?? undefined,
      entity_type: options.entityType ?? 'users',
      expire_at: options.expireAt,
      is_temporary: options.isTemporary,
      is_viewable: options.isViewable,
    })
    return { ...data, ...entry, key: needed(data?.path) }
  }

  return (file: RunningFile, options: UploadsOptions, session: AbortSignal) =>
    store(file, options, session).catch((error) => {
      claim(error)
      logFailure('The file can’t be attached', error)
      if (!session.aborted) tellFailedUpload(file, error)
    })
}

// Documents, pictures and attachments: stored in the cloud, each with a record here.
import { useMutation } from '@tanstack/react-query'
import { t } from '@/i18n'
import { log } from '@/platform/log'
import { showToast } from '@/platform/messages'
import { settings } from '@/platform/settings'
import { putFile } from '@/platform/uploads'
import type { PickedFile } from '@/platform/uploads.shared'
import { change, readList, refusedBy, remove, send } from './client/answers'
import { useAnswer, type AnswerOptions } from './client/factory'
import { isRefusal, messageOf } from './client/failures'
import type { ApiResponse, RequestOptions } from './client/gateway'
import { rememberSender, sessionSignal } from './client/sessionSignal'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { changeRecords } from './helpers/cache'
import { addressOf } from './helpers/openStoredFile'
import type { Talent } from './users'

export type { PickedFile }

export type StoredFile = {
  id: number
  /** As uploaded. */
  name: string
  /** The title that users see. */
  display_name: string
  /** Extension: "pdf" */
  type: string
  /** Where it lies in the storage; sent as `key` when the file is attached again. */
  path: string
  /** Opens the file without a token. */
  image_url: string
  expire_at: string | null
  /** The talent may see it. */
  is_viewable: boolean
  is_temporary: boolean
  /** What kind of record it belongs to: "users" for a talent's documents. */
  entity_type: string
  entity_id: number
  created_at: string
}

type SignedAddress = { key: string; url: string }

export type Upload = {
  file: PickedFile
  bucket: string
  content_type: string
  /** Both are sent empty. */
  expires: string
  visibility: string
}

const SIGNING = 'signed-storage-url'

async function upload({ file, ...request }: Upload, signer: RequestOptions = { url: SIGNING }): Promise<SignedAddress> {
  const signal = sessionSignal()
  const { mayGoOn } = rememberSender()
  const answer = await send({ ...signer, method: 'post', payload: request, kind: 'reading' })
  const { key, url } = answer as ApiResponse & Partial<SignedAddress>
  if (!key || !url) throw answer
  // The address takes nothing but the type that it was made for.
  const status = await putFile(url, file, request.content_type, { signal })
  if (status < 200 || status > 299) throw new Error(`The storage answered ${status}`)
  // The record that was to get it is one of the other server.
  if (!mayGoOn()) throw new Error('The file belongs to the other server')
  return { key, url }
}

/** Which file isn't there, and what the server said of it. Of the storage's errors users understand nothing. */
export function tellFailedUpload({ name }: PickedFile, failure: unknown) {
  const text2 = isRefusal(failure) ? `${name}: ${messageOf(failure)}` : name
  showToast({ type: 'error', text1: t('brv_some_error_occured_when_uploading'), text2 })
}

/** Puts a picked file into the storage. Never fails: without an answer, the file isn't there, and the user told. */
export async function signFile(variables: Upload) {
  const session = sessionSignal()
  try {
    return await upload(variables)
  } catch (error) {
    log.error('Upload failed', messageOf(error))
    if (!session.aborted) tellFailedUpload(variables.file, error)
    return null
  }
}

export const useSignFile = () => useMutation({ mutationFn: signFile })

/** Puts a file into the storage by way of the live server, also in sandbox mode. False when that fails. */
export async function vaporRequest(file: PickedFile) {
  const request = { file, bucket: settings.BUCKET_NAME, content_type: file.type, expires: '', visibility: '' }
  try {
    return await upload(request, { fullUrl: `${settings.API_BASE}/${SIGNING}` })
  } catch (error) {
    log.error('Vapor Error', messageOf(error))
    return false
  }
}

const HALF_AN_HOUR = 30 * 60_000

/** An address that shows the stored file. */
export function useGetFilePath({ imagePath }: { imagePath?: string | null }, options?: AnswerOptions<string>) {
  const path = imagePath ?? ''
  return useAnswer('current_user_avatar', [path], async () => (isStored(path) ? path : addressOf(path)), {
    enabled: path !== '',
    staleTime: HALF_AN_HOUR,
    gcTime: HALF_AN_HOUR,
    ...options,
  })
}

/** Is this an address in the storage already? */
function isStored(path: string) {
  const { STORAGE_HOST } = settings
  return Boolean(STORAGE_HOST) && /^https?:/.test(path) && new URL(path).host === STORAGE_HOST
}

export type Attachment = Partial<
  Pick<StoredFile, 'name' | 'entity_type' | 'entity_id' | 'expire_at' | 'is_temporary' | 'is_viewable'>
> & { key: string }

const withoutGaps = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== null && value !== undefined))

/**
 * Attaches an uploaded file to a record. Makes nothing stale: this happens while a form is being filled in, and a
 * record read anew would take the form back to its start.
 */
export const useAttachFile = () =>
  useMutation({
    mutationFn: (attachment: Attachment) =>
      change<StoredFile>('post', 'file', withoutGaps(attachment), refusedBy.anySign),
  })

const POOL = 'internal-pool'

/** A talent's documents come with the talent. */
const ABOUT_DOCUMENTS = [POOL, 'users']

const changeDocuments = (
  isMeant: (talent: Partial<Talent>) => boolean,
  change: (files: StoredFile[]) => StoredFile[],
) =>
  changeRecords<Talent>(POOL, 'all', (talent) =>
    talent.files && isMeant(talent) ? { files: change(talent.files) } : {},
  )

const changeDocument = (id: number, change: (file: StoredFile) => StoredFile[]) =>
  changeDocuments(
    ({ files }) => Boolean(files?.some((file) => file.id === id)),
    (files) => files.flatMap((file) => (file.id === id ? change(file) : [file])),
  )

export type DocumentForm = Partial<Pick<StoredFile, 'entity_type' | 'entity_id' | 'expire_at' | 'is_viewable'>> & {
  name: string | null
  display_name: string | null
  expire_at_enabled: boolean
}

type NewDocument = DocumentForm & { key: string }

type EditedDocument = DocumentForm & { id: number; key?: string }

/** With a `key`, the record points to another file from then on. */
const editFile = (payload: EditedDocument) =>
  change<StoredFile>('put', `file/${payload.id}`, payload, refusedBy.successFlag)

/** Where the upload is a document of the talent already, that one gets what was typed since. */
async function findDocument({ key, ...fields }: NewDocument, department_id: number | null) {
  const [talent] = await readList<Talent>(POOL, 'users', {
    inclusions: ['talent.files'],
    filter: { department_id, talent_id: fields.entity_id },
  })
  const document = talent?.files?.find(({ path }) => path === key)
  return document && editFile({ ...fields, id: document.id })
}

export const usePostFile = () => {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useChange('add document', {
    mutationFn: (payload: NewDocument) => change<StoredFile>('post', 'file', payload, refusedBy.successFlag),
    makesOld: ABOUT_DOCUMENTS,
    show: ({ entity_id }, { data }) =>
      data?.id &&
      changeDocuments(
        ({ id }) => id === entity_id,
        (files) => [...files.filter(({ id }) => id !== data.id), data],
      ),
    subject: ({ key }) => key,
    find: (payload) => findDocument(payload, department_id),
  })
}

export const useEditFile = () =>
  useChange('edit document', {
    mutationFn: editFile,
    makesOld: ABOUT_DOCUMENTS,
    show: ({ id, ...payload }, { data }) =>
      changeDocument(id, (file) => [{ ...file, ...payload, ...data } as StoredFile]),
  })

export const useDeleteFile = () =>
  useChange('delete document', {
    mutationFn: (id: number) => remove(`file/${id}`),
    makesOld: ABOUT_DOCUMENTS,
    show: (id) => changeDocument(id, () => []),
  })

// Files: their bytes go to the storage by a signed address, their records belong to a person or a booking.
import { answer, bare, refusals, refuse } from '../frame/answers'
import { changes, flag, listOf, number, optional, record, stamp, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { randomText } from '../frame/secrets'
import { file, fileAddress } from '../present/people'
import type { StoredFile } from '../records/people'

const EXTENSIONS: { [type: string]: string } = {
  'application/pdf': 'pdf',
  'application/msword': 'doc',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': 'docx',
  'application/vnd.ms-excel': 'xls',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation': 'pptx',
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/gif': 'gif',
  'image/webp': 'webp',
  'image/heic': 'heic',
  'text/plain': 'txt',
  'text/csv': 'csv',
}

const withoutExtension = (name: string) => name.replace(/\.[^.]+$/, '')

/** What follows from the stored bytes alone. */
function storedAs(db: Database, key: string) {
  const stored = db.shared.storage.get(key)
  if (!stored?.bytes) throw refuse('key', 'A file is missing.', { success: false })
  return { path: key, type: EXTENSIONS[stored.type] ?? stored.type.split('/')[1] ?? '' }
}

/** The key, when its bytes have arrived; else the caller is refused. */
export const storedKey = (db: Database, key: string) => storedAs(db, key).path

/** The fields in which a form names its uploaded files. */
export const FILES = listOf(record({ key: text, name: text }))

/**
 * Makes these the files of a record ("bookings", "booking_proposals"). An upload that is only kept for the moment
 * moves there; what another record holds already stays there, and this one gets a file of its own.
 */
export function attachFiles(db: Database, entityType: string, entityId: number, sent: (typeof FILES)['empty']) {
  const keys = sent.map(({ key }) => storedKey(db, key))
  const isHere = (each: StoredFile) => each.entity_type === entityType && each.entity_id === entityId
  db.files.where((each) => isHere(each) && !keys.includes(each.path)).forEach(({ id }) => db.files.remove(id))
  sent.forEach(({ key, name }) => {
    const known = db.files.where(({ path }) => path === key)
    if (known.some(isHere)) return
    const owner = { entity_type: entityType, entity_id: entityId, is_temporary: false }
    const waiting = known.find(({ is_temporary }) => is_temporary)
    if (waiting) Object.assign(waiting, owner)
    else addFile(db, key, { name, ...owner })
  })
}

/** The record of stored bytes. */
export function addFile(
  db: Database,
  key: string,
  fields: Pick<StoredFile, 'entity_type' | 'entity_id'> & Partial<StoredFile>,
) {
  const { name = '' } = fields
  return db.files.add({
    name,
    is_viewable: true,
    is_temporary: false,
    expire_at: null,
    ...fields,
    display_name: fields.display_name || withoutExtension(name),
    ...storedAs(db, key),
  })
}

function requireOwner(call: Call, { entity_type, entity_id }: Pick<StoredFile, 'entity_type' | 'entity_id'>) {
  const booking =
    entity_type === 'bookings'
      ? call.db.bookings.find(entity_id)
      : call.db.bookings.find(call.db.proposals.find(entity_id)?.booking_id)
  if (entity_type === 'users') return call.requireManagerOf(call.db.users.get(entity_id))
  if (entity_type === 'booking_proposals' && call.db.proposals.find(entity_id)?.talent_id === call.caller.id) return
  if (booking?.created_by_id !== call.caller.id) call.requireManager(booking?.department_id)
}

const FILE = {
  key: text,
  name: text,
  display_name: text,
  is_viewable: flag,
  is_temporary: flag,
  expire_at: optional(stamp),
}

const saved = (db: Database, record: StoredFile) => answer(file(db, record), { success: true })

export const files = endpoints({
  'POST signed-storage-url': ({ db, body, origin }) => {
    const { content_type } = whole(body, { content_type: text })
    const [key, signature] = [randomText(), randomText()]
    db.shared.storage.set(key, { type: content_type, bytes: null, signature })
    const url = `${origin}/storage/upload/${key}?signature=${signature}`
    return bare({ status: 'success', message: '', data: {}, key, url })
  },

  'GET file': ({ db, query }) => {
    const path = query.get('path') ?? ''
    if (!db.shared.storage.get(path)?.bytes) throw refusals.notFound()
    return { url: fileAddress(path) }
  },

  'POST file': (call) => {
    const { db, caller, body } = call
    const { key, ...fields } = changes(body, FILE)
    const sent = whole(body, { entity_type: text, entity_id: number })
    const owner = sent.entity_type === 'users' && sent.entity_id ? db.users.find(sent.entity_id) : caller
    if (!owner) throw refuse('entity_id', 'This person is unknown.', { success: false })
    call.requireManagerOf(owner)
    return saved(db, addFile(db, key ?? '', { ...fields, entity_type: 'users', entity_id: owner.id }))
  },

  'PUT file/:id': (call) => {
    const record = call.db.files.get(call.params.id)
    requireOwner(call, record)
    const { key, ...fields } = changes(call.body, FILE)
    return saved(call.db, Object.assign(record, fields, key && storedAs(call.db, key)))
  },

  'DELETE file/:id': (call) => {
    requireOwner(call, call.db.files.get(call.params.id))
    call.db.files.remove(call.params.id)
  },
})

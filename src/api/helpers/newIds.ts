// Records that are made in a list have an id of the device until all of the list is saved: a text, where the server's are
// numbers.
import { mayBeDone } from '../client/failures'

type Id = number | string
type Listed = { id: Id | null }

const madeHere = new Map<Id, Id>()

/** New records of lists whose answer was lost: they may have been saved. */
let unanswered: Listed[] = []

let lastId = 0

/** The present time, but never the same twice: for what the server has yet to know. */
export function newId() {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId
}

/** Once the list was saved: the server answers its records in their order. */
export function rememberIds(sent: readonly Listed[], saved: readonly { id: Id }[]) {
  sent.forEach(({ id }, index) => {
    const record = saved[index]
    if (typeof id === 'string' && record) madeHere.set(record.id, id)
  })
}

/** Sends a list. Where its answer is lost, the new records are known by what they say once they are read. */
export async function sendList<Answer>(sent: readonly Listed[], send: () => Promise<Answer>) {
  const made = sent.filter(({ id }) => typeof id === 'string')
  unanswered = unanswered.filter(({ id }) => !made.some((record) => record.id === id))
  try {
    return await send()
  } catch (failure) {
    if (mayBeDone(failure)) unanswered.push(...made)
    throw failure
  }
}

const saysTheSame = (sent: object, read: object) => {
  const fields = Object.entries({ ...sent, id: undefined }).filter(([field, value]) => value != null && field in read)
  return fields.every(([field, value]) => String(value) === String(read[field as keyof typeof read]))
}

/** Stays the same when the record gets the server's id. */
export const keyOf = (id: Id) => madeHere.get(id) ?? id

/** The same for a record that was read, perhaps the first that is heard of it. */
export function keyOfRecord(record: { id: Id }) {
  const made = typeof record.id === 'number' && unanswered.find((sent) => saysTheSame(sent, record))
  if (made) {
    unanswered = unanswered.filter((sent) => sent !== made)
    rememberIds([made], [record])
  }
  return keyOf(record.id)
}

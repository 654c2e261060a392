// Records that are made in a list have an id of the device until all of the list is saved.
type Id = number | string

const madeHere = new Map<Id, Id>()

export const newId = () => `new-${Math.random().toString(36).slice(2)}`

/** Once the list was saved: the server answers its records in their order. */
export function rememberIds(sent: readonly { id: Id | null }[], saved: readonly { id: Id }[]) {
  sent.forEach(({ id }, index) => {
    const record = saved[index]
    if (typeof id === 'string' && record) madeHere.set(record.id, id)
  })
}

/** Stays the same when the record gets the server's id. */
export const keyOf = (id: Id) => madeHere.get(id) ?? id

import { useState } from 'react'
import { useFilledIn } from '@/api/helpers/filledIn'
import type { HolidayTypeForm } from '@/api/holidayTypes'

export type TypeId = HolidayTypeForm['id']
type Types = readonly HolidayTypeForm[]

/** What was done since the last save. It is laid over the types as they are by now, which others change too. */
type Edits = { changes: Readonly<Record<string, Partial<HolidayTypeForm>>>; added: Types; removed: readonly TypeId[] }

const NOTHING: Edits = { changes: {}, added: [], removed: [] }

function editedTypes(saved: Types, { changes, added, removed }: Edits): Types {
  const savedIds = new Set(saved.map(({ id }) => id))
  return [...saved, ...added.filter(({ id }) => !savedIds.has(id))]
    .filter(({ id }) => !removed.includes(id))
    .map((type) => ({ ...type, ...changes[String(type.id)] }))
}

/**
 * A department's leave types while somebody edits them. They are saved as a whole, and one that is missing gets deleted:
 * nobody may begin before the latest were read. A later reading that fails takes nobody's edits out of sight.
 */
export function useEditedTypes(saved: Types | undefined, isLatest: boolean) {
  const [edits, setEdits] = useState(NOTHING)
  useFilledIn(edits)
  const edit = (change: (current: Edits) => Partial<Edits>) =>
    setEdits((current) => ({ ...current, ...change(current) }))
  const isLoaded = saved !== undefined && (isLatest || edits !== NOTHING)
  return {
    types: isLoaded ? editedTypes(saved, edits) : [],
    /** The types to save, where these are saved by now. */
    over: (latest: Types) => editedTypes(latest, edits),
    isLoaded,
    /** The added types were saved: they have their ids now. All else stays as it is until it is saved too. */
    keep: (added: Types) => edit(() => ({ added })),
    reset: () => setEdits(NOTHING),
    /** The id is a text until the server has given one. */
    add: (fields: Omit<HolidayTypeForm, 'id'>) =>
      edit(({ added }) => ({
        added: [...added, { ...fields, id: `new-${Math.random().toString(36).slice(2)}` }],
      })),
    change: (id: TypeId, fields: Partial<HolidayTypeForm>) =>
      edit(({ changes }) => ({ changes: { ...changes, [String(id)]: { ...changes[String(id)], ...fields } } })),
    remove: (id: TypeId) => edit(({ removed }) => ({ removed: [...removed, id] })),
  }
}

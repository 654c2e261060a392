import { useState } from 'react'
import type { HolidayTypeForm } from '@/api/holidayTypes'

export type TypeId = HolidayTypeForm['id']
type Types = readonly HolidayTypeForm[]

/**
 * A department's leave types while somebody edits them. They are saved as a whole, and one that is missing gets deleted:
 * nobody may save before `isLoaded`. `saved` is undefined until then.
 */
export function useEditedTypes(saved: Types | undefined) {
  /** Null as long as nothing differs from what is saved. */
  const [edited, setEdited] = useState<Types | null>(null)
  const edit = (change: (types: Types) => Types) => setEdited((current) => change(current ?? saved ?? []))
  return {
    types: edited ?? saved ?? [],
    isLoaded: Boolean(edited ?? saved),
    replace: (types: Types) => setEdited(types),
    reset: () => setEdited(null),
    /** The id is a text until the server has given one. */
    add: (fields: Omit<HolidayTypeForm, 'id'>) =>
      edit((types) => [...types, { ...fields, id: `new-${Math.random().toString(36).slice(2)}` }]),
    change: (id: TypeId, fields: Partial<HolidayTypeForm>) =>
      edit((types) => types.map((type) => (type.id === id ? { ...type, ...fields } : type))),
    remove: (id: TypeId) => edit((types) => types.filter((type) => type.id !== id)),
  }
}

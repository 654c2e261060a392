import { newId } from '@/api/helpers/newIds'
import type { Editable } from '@/api/helpers/together'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import { useDraft } from '@/ui'

export type TypeId = HolidayTypeForm['id']
type Types = HolidayTypeForm[]

/** What a type grants is said by both. */
const GRANT = [['default_quota', 'unlimited']]

/**
 * A department's leave types while somebody edits them. They are saved as a whole, and one that is missing gets deleted:
 * nobody may begin before the latest were read. A later reading that fails takes nobody's edits out of sight.
 */
export function useEditedTypes<Data>(
  owner: string,
  query: Editable<Data> & { isSuccess: boolean },
  typesOf: (data: Data) => Types,
) {
  const formOf = (data: Data) => ({ types: typesOf(data) })
  const { form, isChanged, isSaving, change, drop, save } = useDraft(owner, query, formOf, GRANT)
  const isLoaded = form !== null && (query.isSuccess || isChanged)
  const edit = (next: (types: Types) => Types) => change(({ types }) => ({ types: next(types) }))
  return {
    types: isLoaded ? form.types : [],
    isLoaded,
    isSaving,
    drop: () => drop(),
    save: (send: (types: Types, latest: Data) => Promise<boolean>) => save(({ types }, latest) => send(types, latest)),
    add: (fields: Omit<HolidayTypeForm, 'id'>) => edit((types) => [...types, { ...fields, id: String(newId()) }]),
    change: (id: TypeId, fields: Partial<HolidayTypeForm>) =>
      edit((types) => types.map((type) => (type.id === id ? { ...type, ...fields } : type))),
    remove: (id: TypeId) => edit((types) => types.filter((type) => type.id !== id)),
  }
}

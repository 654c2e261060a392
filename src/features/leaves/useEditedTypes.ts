import { newId } from '@/api/helpers/newIds'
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
export function useEditedTypes(owner: string, saved: Types | undefined, isLatest: boolean) {
  const { form, isChanged, isSaving, change, drop, save } = useDraft(owner, saved && { types: saved }, GRANT)
  const isLoaded = form !== null && (isLatest || isChanged)
  const edit = (next: (types: Types) => Types) => change(({ types }) => ({ types: next(types) }))
  return {
    types: isLoaded ? form.types : [],
    isLoaded,
    isSaving,
    drop: () => drop(),
    /** `send` gets what lays the edits over the types as they are by now. */
    save: (send: (over: (latest: Types) => Types) => Promise<boolean>) =>
      save((over) => send((types) => over({ types }).types)),
    add: (fields: Omit<HolidayTypeForm, 'id'>) => edit((types) => [...types, { ...fields, id: String(newId()) }]),
    change: (id: TypeId, fields: Partial<HolidayTypeForm>) =>
      edit((types) => types.map((type) => (type.id === id ? { ...type, ...fields } : type))),
    remove: (id: TypeId) => edit((types) => types.filter((type) => type.id !== id)),
  }
}

/*
 * Holds the state behind the quota screen: the edited types from `useEditedTypes` and the dialog
 * in which one of them is typed. The dialog works on its own copy of name and amount, which
 * reaches the edited list only through `onSaveItem`. `onSave` then submits that list, and a
 * successful reload discards the edits.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import { useEditedTypes, type TypeId } from '../useEditedTypes'

/** What the dialog holds. It keeps its texts, so that the next type can begin like the last one. */
type Dialog = {
  visible: boolean
  /** Of the type that is changed; null for one that is added. */
  id: TypeId
  name: string
  amount: string
}

export function useLeavesQuota() {
  const { getActiveUser: user, getActiveDeptID } = useUserSettingsContext()
  const query = queries.holidays.useFetchHolidayTypes({}, { staleTime: 0, gcTime: 0 })
  const save = mutations.holidays.useUpdateHolidayTypes()
  const edited = useEditedTypes(String(getActiveDeptID), query, ({ list }) => list)
  const [dialog, setDialog] = useState<Dialog>({ visible: false, id: null, name: '', amount: '0' })
  // Merges into the current state rather than the rendered one, so several updates in a row don't
  // overwrite each other.
  const updateFormState = (fields: Partial<Dialog>) => setDialog((current) => ({ ...current, ...fields }))

  return {
    states: { types: edited.types, isLoaded: edited.isLoaded, isSaving: edited.isSaving, dialog },
    eventHandlers: {
      updateFormState,
      onAddItem: () => updateFormState({ visible: true, id: null }),
      // Replaces the whole dialog, so no text of an earlier type remains.
      onEditItem: ({ id, name, default_quota = '' }: HolidayTypeForm) =>
        setDialog({ visible: true, id, name, amount: String(default_quota) }),
      // An id means an existing type is changed, null that one is added. The amount goes into the
      // list as the text that was typed.
      onSaveItem() {
        const { id, name, amount: default_quota } = dialog
        if (id) edited.change(id, { name, default_quota })
        else edited.add({ name, default_quota })
        updateFormState({ visible: false })
      },
      // Only the edited list loses the type, and only after confirmation.
      async onRemoveItem({ id, name }: HolidayTypeForm) {
        if (await helpers.confirmDeletion(name)) edited.remove(id)
      },
      onSave: () =>
        edited.save((holiday_types) =>
          helpers.submit(
            save,
            { agency_id: user?.customer_agency?.id, holiday_types },
            {
              successTitle: 'brv_label_successfully_updated_holidays',
              errorTitle: 'brv_label_failed_to_update',
            },
          ),
        ),
    },
    apis: {
      query: {
        ...query,
        /** Whoever reads the types anew drops what they have changed. */
        async refetch() {
          // `refetch` reports a failure in its answer instead of throwing. The edits are dropped
          // only after a successful read, so a failed one costs the user nothing.
          const answer = await query.refetch()
          if (!answer.error) edited.drop()
          return answer
        },
      },
    },
  }
}

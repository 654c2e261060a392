/*
 * Holds the draft of a time in which a talent can't work, and saves or deletes it. The draft is
 * filled from the selected time or starts empty, and keeps its moments as dates, which become text
 * only when they are sent. Whether a time is selected decides between creating and updating. The
 * sheet is closed on success alone, so a failed request leaves the draft on the screen.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { departmentChoices } from '@/api/helpers/departmentChoices'
import { useFormState } from '@/api/helpers/filledIn'
import { format, toDate } from '@/api/helpers/time'
import type { UnavailableTime } from '@/api/unavailableTimes'

/**
 * Half past eight on 10 March 2027 becomes "2027-03-10 08:30". `save` doesn't check for null
 * itself: it relies on the button being disabled until both moments are picked.
 */
const sent = (date: Date | null) => format(date, 'YYYY-MM-DD HH:mm')

/**
 * Texts start as empty strings, so the inputs have a value from the beginning; the department and
 * the moments are null until chosen.
 */
const draftOf = (time?: UnavailableTime) => ({
  description: time?.description ?? '',
  unavailable_for: time?.unavailable_for ?? '',
  department_id: time?.department_id ?? null,
  from: time ? toDate(time.unavailable_from_date) : null,
  to: time ? toDate(time.unavailable_to_date) : null,
})

type Options = { talentId: number; selectedDetails?: UnavailableTime; close: () => void }

/** A time in which a talent can't work, being made or edited. */
export function useDetailsForm({ talentId, selectedDetails, close }: Options) {
  const today = helpers.useToday()
  const [form, setForm] = useFormState(() => draftOf(selectedDetails))
  const { currentUSer } = useUserSettingsContext()
  const create = mutations.unavailableTimes.useCreateUnavailableTime()
  const update = mutations.unavailableTimes.useUpdateUnavailableTime()
  const deletion = mutations.unavailableTimes.useDeleteUnavailableTime()
  // Looks for this time's id, so the deletion of another time doesn't make this sheet look busy.
  const isRemoving = helpers.useUnderway(deletion, 'answered').some((id) => id === selectedDetails?.id)

  const save = () => {
    const { department_id, description, unavailable_for, from, to } = form
    // The talent is the one whose tab is open, for an update too.
    const payload = {
      department_id,
      description,
      talent_id: talentId,
      unavailable_for,
      unavailable_from_date: sent(from),
      unavailable_to_date: sent(to),
    }
    if (!selectedDetails) {
      const outcome = { successTitle: 'Successfully added.', errorTitle: 'Failed to add.', onSuccess: close }
      return helpers.submit(create, { payload }, outcome)
    }
    // Besides the new values, the mutation gets the time as it was before the edit.
    return helpers.submit(
      update,
      { id: selectedDetails.id, payload, before: selectedDetails },
      { successTitle: 'brv_label_updated_successfully', errorTitle: 'Failed to edit.', onSuccess: close },
    )
  }

  return {
    states: { form, today, isRemoving },
    memos: {
      departments: departmentChoices(currentUSer).map(({ id, name }) => ({ value: id, label: `${name} (ID: ${id})` })),
    },
    eventHandlers: {
      // Builds on the current draft, so two changes right after each other both hold.
      change: (changes: Partial<typeof form>) => setForm((current) => ({ ...current, ...changes })),
      save,
      // Does nothing without a selected time, as there is no id to delete.
      remove: () =>
        selectedDetails &&
        helpers.submit(deletion, selectedDetails.id, {
          successTitle: 'brv_label_successfully_deleted',
          errorTitle: 'brv_label_failed_to_delete',
          onSuccess: close,
        }),
    },
  }
}

import { useState } from 'react'
import { isEqual } from '@/api/helpers/isEqual'

type Draft<Form> = {
  /** Whose record it is. */
  owner: string
  /** What the form was filled with. */
  filled: Form
  form: Form
  /** The form as it was saved: unless it was changed since, it follows the record again, which may say it otherwise. */
  saved?: Form
  /** Another number whenever it was filled anew: a key for controls that keep a value of their own. */
  filling: number
}

/**
 * A form that saves a whole record. It follows `stored`, which others change too, until the user changes something; from
 * then on it is the user's alone, until the record says the same.
 */
export function useDraft<Form extends object>(owner: string, stored: Form | undefined) {
  const [latest, setDraft] = useState<Draft<Form> | null>(null)
  const draft = latest?.owner === owner ? latest : null
  const filledWith = (form: Form, current: Draft<Form> | null) => ({
    owner,
    filled: form,
    form,
    filling: (current?.filling ?? 0) + 1,
  })
  /** What comes when somebody else's record is shown changes nothing. */
  const update = (next: (current: Draft<Form>) => Draft<Form>) =>
    setDraft((current) => (current?.owner === owner ? next(current) : current))

  if (stored && !isEqual(draft?.filled, stored)) {
    const isUntouched = !draft || draft.form === draft.saved || isEqual(draft.form, draft.filled)
    if (draft && isEqual(draft.form, stored)) setDraft({ ...draft, filled: stored })
    else if (isUntouched) setDraft(filledWith(stored, latest))
  }

  return {
    form: draft?.form ?? null,
    filling: draft?.filling,
    /** After the record was deleted. */
    fill: (form: Form) => update((current) => ({ ...current, form, saved: form, filling: current.filling + 1 })),
    /** After the form was saved as `sent`; `complete` adds what the answer tells. */
    settle: (sent: Form, complete = (form: Form) => form) =>
      update((current) => {
        const form = complete(current.form)
        return { ...current, form, saved: current.form === sent ? form : current.saved }
      }),
    change: (changeForm: (form: Form) => Form) => update((current) => ({ ...current, form: changeForm(current.form) })),
  }
}

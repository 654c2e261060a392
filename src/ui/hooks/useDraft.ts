import { replaceEqualDeep } from '@tanstack/react-query'
import { useState } from 'react'

type Draft<Form> = {
  /** Whose record it is. */
  owner: string
  /** What the form was filled with. */
  filled: Form
  form: Form
  /** Another number whenever it was filled anew: a key for controls that keep a value of their own. */
  filling: number
}

const isSame = (one: unknown, other: unknown) => replaceEqualDeep(one, other) === one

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

  if (stored && !isSame(draft?.filled, stored)) {
    if (!draft || isSame(draft.form, draft.filled)) setDraft(filledWith(stored, latest))
    else if (isSame(draft.form, stored)) setDraft({ ...draft, filled: stored })
  }

  return {
    form: draft?.form ?? null,
    filling: draft?.filling,
    fill: (form: Form) => update((current) => filledWith(form, current)),
    change: (changeForm: (form: Form) => Form) => update((current) => ({ ...current, form: changeForm(current.form) })),
  }
}

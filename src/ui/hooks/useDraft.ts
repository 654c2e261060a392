import { useState } from 'react'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isEqual } from '@/api/helpers/isEqual'

type Draft<Form> = {
  /** Whose record it is. */
  owner: string
  /** The record as it was read last. */
  read: Form
  /** The same with what was saved since: where the form says something else, the user has changed it. */
  saved: Form
  form: Form
  /** Another number whenever it was filled anew: a key for controls that keep a value of their own. */
  filling: number
}

const changesIn = <Form extends object>({ form, saved }: Draft<Form>) =>
  Object.fromEntries(
    Object.entries(form).filter(([field, value]) => !isEqual(saved[field as keyof Form], value)),
  ) as Partial<Form>

/**
 * A form that saves a whole record, which others change too. It follows `stored`, with what the user has changed laid
 * over it.
 */
export function useDraft<Form extends object>(owner: string, stored: Form | undefined) {
  const [latest, setDraft] = useState<Draft<Form> | null>(null)
  const draft = latest?.owner === owner ? latest : null
  const changes = draft ? changesIn(draft) : {}
  useFilledIn(changes)
  /** What comes when somebody else's record is shown changes nothing. */
  const update = (next: (current: Draft<Form>) => Partial<Draft<Form>>) =>
    setDraft((current) => (current?.owner === owner ? { ...current, ...next(current) } : current))

  if (stored && !isEqual(draft?.read, stored)) {
    const form = { ...stored, ...changes }
    const filling = (latest?.filling ?? 0) + (isEqual(draft?.form, form) ? 0 : 1)
    setDraft({ owner, read: stored, saved: stored, form, filling })
  }

  return {
    form: draft?.form ?? null,
    /** What the user has changed and not saved yet. */
    changes,
    filling: draft?.filling,
    /** After the record was deleted. */
    fill: (form: Form) => update(({ filling }) => ({ form, saved: form, filling: filling + 1 })),
    /** After these changes were saved; `given` is what the server has added. */
    settle: (sent: Partial<Form>, given: Partial<Form> = {}) =>
      update(({ form, saved }) => ({ saved: { ...saved, ...sent, ...given }, form: { ...form, ...given } })),
    change: (changeForm: (form: Form) => Form) => update(({ form }) => ({ form: changeForm(form) })),
  }
}

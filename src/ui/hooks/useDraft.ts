import { useState } from 'react'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isEqual } from '@/api/helpers/isEqual'
import { laidOver, type Together } from '@/api/helpers/laidOver'
import { readAgain } from '@/api/helpers/response'
import type { Editable } from '@/api/helpers/together'

type Draft<Form> = {
  /** Whose record it is. */
  owner: string
  /** The record as it was read last. */
  read: Form
  /** The same with what is being saved. */
  sent: Form | null
  form: Form
  /** Another number whenever it was filled anew: a key for controls that keep a value of their own. */
  filling: number
}

/**
 * A form that saves a whole record, which others change too. It follows what is read, with what the user has changed laid
 * over it.
 */
export function useDraft<Data, Form extends object>(
  owner: string,
  query: Editable<Data>,
  formOf: (data: Data) => Form,
  together?: Together,
) {
  const stored = query.data ? formOf(query.data) : undefined
  const [latest, setDraft] = useState<Draft<Form> | null>(null)
  const draft = latest?.owner === owner ? latest : null
  useFilledIn(draft !== null && !isEqual(draft.form, draft.read))
  /** What comes when somebody else's record is shown changes nothing. */
  const update = (next: (current: Draft<Form>) => Partial<Draft<Form>>) =>
    setDraft((current) => (current?.owner === owner ? { ...current, ...next(current) } : current))

  if (stored && !isEqual(draft?.read, stored)) {
    const { read, sent, form: edited } = draft ?? { read: stored, sent: null, form: stored }
    const saved = sent && laidOver(stored, read, sent, together)
    const form = laidOver(saved ?? stored, sent ?? read, edited, together)
    const filling = (latest?.filling ?? 0) + (isEqual(draft?.form, form) ? 0 : 1)
    setDraft({ owner, read: stored, sent: saved, form, filling })
  }

  return {
    form: draft?.form ?? null,
    isChanged: draft !== null && draft.form !== draft.read,
    filling: draft?.filling,
    isSaving: Boolean(draft?.sent),
    change: (changeForm: (form: Form) => Form) => update(({ form }) => ({ form: changeForm(form) })),
    /** Gives up what the user has changed; what came after `until` stays. */
    drop: (until?: Form) =>
      update(({ read, form }) => ({ form: until ? laidOver(read, until, form, together) : read })),
    /**
     * Reads the record again. `send` gets it as it is by now, with the user's changes laid over it, and answers whether that
     * was saved: then the query says so too. What is changed meanwhile stays, to be saved next.
     */
    async save(send: (form: Form, latest: Data) => Promise<boolean>) {
      if (!draft) return false
      const { read, form } = draft
      update(() => ({ sent: form }))
      const latest = await readAgain(query)
      const isSaved = latest !== null && (await send(laidOver(formOf(latest), read, form, together), latest))
      update((current) => ({
        sent: null,
        form: isSaved && current.sent ? laidOver(current.read, current.sent, current.form, together) : current.form,
      }))
      return isSaved
    },
  }
}

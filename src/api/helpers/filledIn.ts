// Forms that lose what was filled in when their page closes. Whatever leads the user away unasked asks here first.
import { createContext, use, useEffect, useState } from 'react'
import { t } from '@/i18n'
import { isEqual } from './isEqual'
import { confirmationModal } from './response'

/** Whether a page waits as it is, with the sheets above it, while the user is led to another tab. */
export const Waits = createContext(false)

/** The page on which a form is, where that page may close by itself. */
export const OnPage = createContext<symbol | null>(null)

/** The forms that were filled in. */
const filledIn = new Map<symbol, { waits: boolean; page: symbol | null }>()

/**
 * Tells that `form` is another one than at its opening, or than the `blank` one where it may come back filled in. Where
 * `useUnsent` keeps all of it there is nothing to lose.
 */
export function useFilledIn(form: unknown, blank = form) {
  const [opened] = useState({ form: blank })
  const waits = use(Waits)
  const page = use(OnPage)
  const isFilledIn = !isEqual(form, opened.form)
  useEffect(() => {
    if (!isFilledIn) return
    const key = Symbol()
    filledIn.set(key, { waits, page })
    return () => void filledIn.delete(key)
  }, [isFilledIn, waits, page])
}

/** The same for a sheet whose texts are kept by the page below it. */
export function FilledIn({ form }: { form: unknown }) {
  useFilledIn(form)
  return null
}

export const isPageFilledIn = (page: symbol) => [...filledIn.values()].some((form) => form.page === page)

let question: Promise<boolean> | null = null

/** Whether the pages above the tabs may close, or also the tabs: the user decides, if a form would be lost with them. */
export async function mayClose(pages: 'above tabs' | 'all') {
  if (![...filledIn.values()].some(({ waits }) => pages === 'all' || !waits)) return true
  question ??= confirmationModal({
    title: t('Leave this form?'),
    desc: t('What you have filled in will be lost.'),
    confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  }).finally(() => (question = null))
  return question
}

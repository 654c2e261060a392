// Forms that lose what was filled in when their page or sheet closes. Whatever closes these asks here first.
import { createContext, use, useEffect, useState } from 'react'
import { t } from '@/i18n'
import { sentSoFar } from '../client/sent'
import { isEqual } from './isEqual'
import { confirmationModal } from './response'

/** Whether a page waits as it is, with the sheets above it, while the user is led to another tab. */
export const Waits = createContext(false)

/** The page on which a form is, where that page may close by itself. */
export const OnPage = createContext<symbol | null>(null)

/** The sheet in which a form is. */
export const InSheet = createContext<symbol | null>(null)

type Place = {
  waits: boolean
  page: symbol | null
  sheet: symbol | null
  /** What was on its way before anything was filled in, and so is something else. */
  others: readonly Promise<unknown>[]
}

const underway = () => [...sentSoFar().unanswered.values()]

/** The places of the forms that were filled in. */
const filledIn = new Map<symbol, Place>()

/** An emptied field says no more than one that nobody has touched. */
const said = (form: unknown) => JSON.stringify(form, (_, value) => (value === '' ? undefined : (value ?? undefined)))

/**
 * Tells that `form` is another one than at its opening, or than the `blank` one where it may come back filled in. Where
 * `useUnsent` keeps all of it there is nothing to lose.
 */
export function useFilledIn(form: unknown, blank = form, sheet = use(InSheet)) {
  const [opened] = useState({ form: blank })
  const waits = use(Waits)
  const page = use(OnPage)
  const isFilledIn = !isEqual(form, opened.form) && said(form) !== said(opened.form)
  useEffect(() => {
    if (!isFilledIn) return
    const key = Symbol()
    filledIn.set(key, { waits, page, sheet, others: underway() })
    return () => void filledIn.delete(key)
  }, [isFilledIn, waits, page, sheet])
}

/** The same for a sheet whose texts are kept by the page below it. */
export function FilledIn({ form }: { form: unknown }) {
  useFilledIn(form, form, null)
  return null
}

const isAnyFilledIn = (isMeant: (place: Place) => boolean) => [...filledIn.values()].some(isMeant)

export const isPageFilledIn = (page: symbol) => isAnyFilledIn((place) => place.page === page)

let question: Promise<boolean> | null = null

const askToLeave = () =>
  (question ??= confirmationModal({
    title: t('Leave this form?'),
    desc: t('What you have filled in will be lost.'),
    confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  }).finally(() => (question = null)))

/** Whether the pages above the tabs may close, or also the tabs: the user decides, if a form would be lost with them. */
export const mayClose = async (pages: 'above tabs' | 'all') =>
  !isAnyFilledIn(({ waits }) => pages === 'all' || !waits) || askToLeave()

/** Closes a sheet for the user, who is asked first where a form would be lost. One that they are sending isn't. */
export async function leaveSheet(sheet: symbol, close: () => void) {
  const isBeingSent = ({ others }: Place) => underway().some((sending) => !others.includes(sending))
  if (!isAnyFilledIn((place) => place.sheet === sheet && !isBeingSent(place)) || (await askToLeave())) close()
}

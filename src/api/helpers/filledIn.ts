// Forms that lose what was filled in when their page or sheet closes. Whatever closes these asks here first.
import { createContext, use, useEffect, useState, useSyncExternalStore } from 'react'
import { t } from '@/i18n'
import { isEqual } from './isEqual'
import { confirmationModal } from './response'

/** Whether a page waits as it is, with the sheets above it, while the user is led to another tab. */
export const Waits = createContext(false)

/** The key of the page on which a form is. */
export const OnPage = createContext<string | null>(null)

/** The sheet in which a form is. */
export const InSheet = createContext<symbol | null>(null)

type Place = { page: string | null; sheet: symbol | null }
type Form = Place & { waits: boolean }

/** The forms that were filled in. */
let filledIn: readonly Form[] = []
const listeners = new Set<() => void>()

function keep(forms: readonly Form[]) {
  filledIn = forms
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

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
    const filled = { waits, page, sheet }
    keep([...filledIn, filled])
    return () => keep(filledIn.filter((other) => other !== filled))
  }, [isFilledIn, waits, page, sheet])
}

/** The same for a sheet whose texts are kept by the page below it. */
export function FilledIn({ form }: { form: unknown }) {
  useFilledIn(form, form, null)
  return null
}

/** `useState` for what the user fills in, which isn't lost unasked. */
export function useFormState<Held>(opened: Held | (() => Held)) {
  const state = useState(opened)
  useFilledIn(state[0])
  return state
}

export const useIsPageFilledIn = (page: string | null) =>
  useSyncExternalStore(subscribe, () => filledIn.some((form) => form.page === page))

/** Where something was pressed that isn't done yet. */
const pressed = new Set<Place>()

/** For controls: until what a press has begun is done, the form around it is being sent. */
export function usePressed() {
  const page = use(OnPage)
  const sheet = use(InSheet)
  return (doing: PromiseLike<unknown>) => {
    const place = { page, sheet }
    const end = () => pressed.delete(place)
    pressed.add(place)
    doing.then(end, end)
  }
}

/** What stands on a page may also be sent from a sheet above it. */
const isBeingSent = ({ page, sheet }: Place) =>
  [...pressed].some((place) => (sheet ? place.sheet === sheet : place.page === page))

let question: Promise<boolean> | null = null

const askToLeave = () =>
  (question ??= confirmationModal({
    title: t('Leave this form?'),
    desc: t('What you have filled in will be lost.'),
    confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  }).finally(() => (question = null)))

/** Whether these forms may go. The user decides, once: what they give up is asked for by nobody else. */
async function mayLose(forms: readonly Form[]) {
  if (!(await askToLeave())) return false
  keep(filledIn.filter((form) => !forms.includes(form)))
  return true
}

/**
 * Whether the pages above the tabs may close, or also the tabs: the user decides, if a form would be lost with them. Where all
 * close, the server changes: that ends what is being sent, too.
 */
export async function mayClose(pages: 'above tabs' | 'all') {
  const lost = filledIn.filter((form) => pages === 'all' || (!form.waits && !isBeingSent(form)))
  return !lost.length || mayLose(lost)
}

/** Closes a sheet or a page for the user, who is asked first where a form would be lost. One that they are sending isn't. */
export async function leaveForms(closing: symbol | string, close: () => void) {
  const lost = filledIn.filter((form) => (form.sheet === closing || form.page === closing) && !isBeingSent(form))
  if (!lost.length || (await mayLose(lost))) close()
}

// What this session has sent, for as long as somebody may send it again: until its answer is there, and the lists show it.
import { hashKey, useMutationState, type MutationKey } from '@tanstack/react-query'
import { useSyncExternalStore } from 'react'
import { t } from '@/i18n'
import { ask } from '@/platform/messages'
import { areGone, forgetJournal, untilShown, type note } from './journal'
import { queryClient } from './queryClient'

type Made = {
  name: string
  payload: unknown
  answer: unknown
  /** What makes it the same to a user. */
  subject: string
  change: ReturnType<typeof note>
}

export type IsNew = (record: { id: number }) => boolean

const nothing = () => ({
  /** What has no answer yet, by its name and payload. */
  unanswered: new Map<string, Promise<unknown>>(),
  /** What may have been made, though nobody has said so, and what tells its record from those that were there before. */
  lost: new Map<string, IsNew>(),
  /** What the server has done, and lists that take long don't show yet. */
  unshown: [] as readonly Made[],
})

let sent = nothing()

export const sentSoFar = () => sent

const listeners = new Set<() => void>()

function keep(ofSession: typeof sent, unshown: readonly Made[]) {
  ofSession.unshown = unshown
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

type Named<Payload> = { mutationKey: MutationKey; variables?: Payload }

/**
 * The payloads of all changes of this kind that are under way, whichever page has sent them: that the lists don't show yet,
 * or, where the answer tells enough, that have none. `isPending` knows those of its own component alone: a page that was left
 * and opened anew would offer them again.
 */
export function useUnderway<Payload>(
  { mutationKey }: Named<Payload>,
  until: 'shown' | 'answered' = 'shown',
): Payload[] {
  const unanswered = useMutationState({
    filters: { mutationKey, exact: true, status: 'pending' },
    select: ({ state }) => state.variables as Payload,
  })
  const unshown = useSyncExternalStore(subscribe, () => sent.unshown)
  if (until === 'answered') return unanswered
  const made = unshown.filter(({ name }) => name === mutationKey[0])
  return [...unanswered, ...made.map(({ payload }) => payload as Payload)]
}

/**
 * How long who has sent a change waits for the lists to show it, in milliseconds: on a bad connection that takes minutes,
 * and who hears of no success sends the same again.
 */
const MOMENT = 1000

/** Ends when the lists show it, and all that follows on it is done, or after a moment. Until they do, it is under way. */
export async function waitAMoment(made: Made, following: Promise<unknown>, isRecord: boolean) {
  const ofSession = sent
  let isShown = false
  // The list with a new record may lie behind the form in which it was made.
  const shown = untilShown(made.change, isRecord ? 'all' : 'active').then(() => void (isShown = true))
  const moment = new Promise((resolve) => setTimeout(resolve, MOMENT))
  // What couldn't be read isn't waited for either.
  await Promise.race([Promise.all([following, made.change.reading]), moment])
  if (isShown) return
  keep(ofSession, [...ofSession.unshown, made])
  const forget = () =>
    keep(
      ofSession,
      ofSession.unshown.filter((other) => other !== made),
    )
  shown.then(forget, forget)
}

const isGone = ({ answer, change }: Made) => {
  const { data } = (answer ?? {}) as { data?: Record<string, { id?: number } | null> }
  return areGone(
    change,
    Object.values(data ?? {}).map((record) => record?.id),
  )
}

/** Whether exactly this has made a record that the lists don't show yet. */
const isMade = (subject: string) => sent.unshown.some((made) => made.subject === subject && !isGone(made))

const isWanted = async (title: string, message: string) =>
  (await ask({
    title,
    message,
    buttons: [
      { text: t('brv_label_no'), value: 'no', style: 'cancel' },
      { text: t('brv_label_yes'), value: 'yes' },
    ],
  })) === 'yes'

/** Asks whoever would make the same record twice. `mayBeMade`: nobody can find out what became of the first. */
export async function mayMake(subject: string, mayBeMade: boolean) {
  if (isMade(subject)) return isWanted(t('You have just sent the same.'), t('Do you want to send it once more?'))
  if (!mayBeMade) return true
  return isWanted(t('Send it once more?'), t('It may have arrived all the same: please look first.'))
}

/** Sends nothing that is on its way, from whichever page: who sent it hears what comes of it, and here the answer is false. */
export async function once(name: string, payload: unknown, send: () => Promise<boolean>) {
  const { unanswered } = sent
  const key = hashKey([name, payload])
  const same = unanswered.get(key)
  if (same) return same.then(() => false)
  const sending = send().finally(() => {
    if (unanswered.get(key) === sending) unanswered.delete(key)
  })
  unanswered.set(key, sending)
  return sending
}

/** For who is quick: they undo a change before its moment is over, and do it again. */
export const mayRepeat = (name: string, payload: unknown) => void sent.unanswered.delete(hashKey([name, payload]))

/** For who has read that a record of that name is made, and makes another one on purpose: they aren't asked about it. */
export const forgetMade = (name: string) =>
  keep(
    sent,
    sent.unshown.filter((made) => made.name !== name),
  )

/** For another session, or another server: what was sent before is no matter of theirs. */
export function forgetSent() {
  sent = nothing()
  forgetJournal()
  keep(sent, [])
  queryClient.getMutationCache().clear()
}

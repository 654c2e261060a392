// What the user sends has a name. By this and its payload it is known, wherever the record is shown, until the lists show
// what became of it.
import {
  hashKey,
  useMutation,
  useMutationState,
  type MutationKey,
  type UseMutationOptions,
} from '@tanstack/react-query'
import { useRef, useSyncExternalStore } from 'react'
import { LostAnswer } from './failures'
import { areGone, forgetJournal, note, untilShown, type Change } from './journal'
import { queryClient } from './queryClient'

export type ChangeOptions<Answer, Failure, Payload, Before = unknown> = Omit<
  UseMutationOptions<Answer, Failure, Payload, Before>,
  'mutationKey' | 'mutationFn'
> & {
  mutationFn: (payload: Payload) => Promise<Answer>
  /**
   * The paths of all that shows it. That is read again however the change ends: where it was refused somebody else may have
   * been faster, and without an answer it may have been made all the same.
   */
  makesOld?: Change['makesOld']
  /** The rows of long lists that may be others now; all, unless given. */
  touches?: (payload: Payload) => Change['touches']
  /** Lays the answer over what the user may go on from before that is read: see `helpers/cache.ts`. */
  show?: (payload: Payload, answer: Answer) => unknown
  /** Whether it makes a record. Sent twice, that would be there twice: whoever does so too soon is asked. */
  makesRecord?: (payload: Payload) => boolean
  /** What makes two of them the same to a user; the whole payload, unless given. */
  subject?: (payload: Payload) => unknown
  /**
   * For who sends it again since its answer was lost: what the server would have answered, if it has done it all the same.
   * When this fails, nothing is sent.
   */
  find?: (payload: Payload) => Promise<Answer | undefined>
  /** Changes the record that was made, for who corrects their form before they send it again. */
  correct?: (made: Answer, payload: Payload) => Promise<Answer>
}

/** A `useMutation` that tells all who show the record. Whoever has sent it waits for them a moment only (`MOMENT`). */
export function useChange<Answer, Failure = Error, Payload = void, Before = unknown>(
  name: string,
  options: ChangeOptions<Answer, Failure, Payload, Before>,
) {
  const { mutationFn, makesOld, touches, show, subject, makesRecord, find, correct, onSuccess, onError, ...others } =
    options
  const mutationKey = [name]
  const keyOf = (payload: Payload) => hashKey([name, subject ? subject(payload) : payload])
  /** What this form has sent in vain. */
  const lostHere = useRef<Payload[]>([])

  async function findMade(payload: Payload) {
    if (!find || makesRecord?.(payload) === false) return undefined
    const made = sent.lost.has(keyOf(payload)) ? await find(payload) : undefined
    if (made || !correct) return made
    for (const earlier of lostHere.current) {
      const known = await find(earlier)
      if (known) return correct(known, payload)
    }
  }

  const findOrMake = async (payload: Payload) => (await findMade(payload)) ?? (await mutationFn(payload))

  const mutation = useMutation<Answer, Failure, Payload, Before>({
    ...others,
    mutationKey,
    async mutationFn(payload) {
      const { lost } = sent
      const key = keyOf(payload)
      try {
        const answer = await findOrMake(payload)
        lost.delete(key)
        lostHere.current = []
        return answer
      } catch (error) {
        if (error instanceof LostAnswer) {
          lost.add(key)
          lostHere.current.push(payload)
        }
        throw error
      }
    },
    onSuccess(answer, payload, ...rest) {
      const isRecord = makesRecord?.(payload) ?? false
      // Who is quick has undone it before the moment is over, and does it again.
      if (!isRecord) sent.unanswered.delete(hashKey([mutationKey, payload]))
      show?.(payload, answer)
      const following = Promise.resolve(onSuccess?.(answer, payload, ...rest))
      const change = note({ makesOld, touches: touches?.(payload) })
      return waitAMoment({ name, payload, answer, key: keyOf(payload), change }, following, isRecord)
    },
    onError(failure, payload, ...rest) {
      note({ makesOld, touches: touches?.(payload) })
      return onError?.(failure, payload, ...rest)
    },
  })
  return {
    ...mutation,
    mutationKey,
    /** Whether exactly this has made a record that the lists don't show yet. */
    isUnshown: (payload: Payload) =>
      Boolean(makesRecord?.(payload)) && sent.unshown.some((made) => made.key === keyOf(payload) && !isGone(made)),
    /** Whether its last answer was lost: it may be done all the same. */
    isLost: (payload: Payload) => sent.lost.has(keyOf(payload)),
  }
}

type Made = { name: string; payload: unknown; answer: unknown; key: string; change: ReturnType<typeof note> }

const nothing = () => ({
  /** What has no answer yet, by its name and payload. */
  unanswered: new Map<string, Promise<unknown>>(),
  /** What may have been done, since its last answer was lost. */
  lost: new Set<string>(),
  /** What the server has done, and lists that take long don't show yet. */
  unshown: [] as readonly Made[],
})

/** What was sent in this session. */
let sent = nothing()

type Records = { data?: Record<string, { id?: number } | null> } | undefined

const isGone = ({ answer, change }: Made) =>
  areGone(
    change,
    Object.values((answer as Records)?.data ?? {}).map((record) => record?.id),
  )

const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * How long who has sent a change waits for the lists to show it, in milliseconds: on a bad connection that takes minutes,
 * and who hears of no success sends the same again.
 */
const MOMENT = 1000

async function waitAMoment(made: Made, following: Promise<unknown>, isRecord: boolean) {
  const ofSession = sent
  let isShown = false
  // The list with a new record may lie behind the form in which it was made.
  const shown = untilShown(made.change, isRecord ? 'all' : 'active').then(() => void (isShown = true))
  const moment = new Promise((resolve) => setTimeout(resolve, MOMENT))
  // What couldn't be read isn't waited for either.
  await Promise.race([Promise.all([following, made.change.reading]), moment])
  if (isShown) return
  const keep = (unshown: readonly Made[]) => {
    ofSession.unshown = unshown
    tell()
  }
  keep([...ofSession.unshown, made])
  const forget = () => keep(ofSession.unshown.filter((other) => other !== made))
  shown.then(forget, forget)
}

type Named<Payload> = { mutationKey: MutationKey; variables?: Payload }

/** The payloads of all changes of this kind that have no answer yet, whichever page has sent them. */
export const useUnanswered = <Payload>({ mutationKey }: Named<Payload>) =>
  useMutationState({
    filters: { mutationKey, exact: true, status: 'pending' },
    select: ({ state }) => state.variables as Payload,
  })

/**
 * The payloads of all changes of this kind that have no answer yet, or that the lists don't show yet, whichever page has
 * sent them. `isPending` knows those of its own component alone: a page that was left and opened anew would offer them again.
 */
export function useUnderway<Payload>({ mutationKey }: Named<Payload>): Payload[] {
  const unanswered = useUnanswered<Payload>({ mutationKey })
  const unshown = useSyncExternalStore(subscribe, () => sent.unshown)
  const made = unshown.filter(({ name }) => name === mutationKey[0])
  return [...unanswered, ...made.map(({ payload }) => payload as Payload)]
}

/** For who has read that a record of that name is made, and makes another one on purpose: they aren't asked about it. */
export function forgetMade(name: string) {
  sent.unshown = sent.unshown.filter((made) => made.name !== name)
  tell()
}

export const changesUnanswered = () => sent.unanswered

/** For another session, or another server: what was sent before is no matter of theirs. */
export function forgetSent() {
  sent = nothing()
  forgetJournal()
  tell()
  queryClient.getMutationCache().clear()
}

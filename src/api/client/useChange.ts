// What the user sends has a name. By this and its payload it is known, wherever the record is shown, until the lists show
// what became of it.
import {
  hashKey,
  useMutation,
  useMutationState,
  type MutationKey,
  type Query,
  type UseMutationOptions,
} from '@tanstack/react-query'
import { useSyncExternalStore } from 'react'
import { queryClient } from './queryClient'

type ChangeOptions<Answer, Failure, Payload, Before> = Omit<
  UseMutationOptions<Answer, Failure, Payload, Before>,
  'mutationKey'
> & {
  /** Whether it makes a record. Sent twice, that would be there twice: whoever does so too soon is asked. */
  makesRecord?: (payload: Payload) => boolean
}

/**
 * A `useMutation` whose `onSuccess` answers the reading of all that shows the change (`makesStale`). Whoever has sent it
 * waits for that a moment only: on a bad connection it takes minutes, and who hears of no success sends the same again.
 */
export function useChange<Answer, Failure = Error, Payload = void, Before = unknown>(
  name: string,
  { makesRecord, onSuccess, ...options }: ChangeOptions<Answer, Failure, Payload, Before>,
) {
  const mutationKey = [name]
  const mutation = useMutation<Answer, Failure, Payload, Before>({
    ...options,
    mutationKey,
    onSuccess(answer, payload, ...rest) {
      const isRecord = makesRecord?.(payload)
      // Who is quick has undone it before the moment is over, and does it again.
      if (!isRecord) sent.unanswered.delete(hashKey([mutationKey, payload]))
      const reading = Promise.resolve(onSuccess?.(answer, payload, ...rest))
      return untilShown({ name, payload, answer }, reading, testForShown(isRecord))
    },
  })
  return { ...mutation, mutationKey, makesRecord }
}

type Made = { name: string; payload: unknown; answer: unknown }

/** What was sent in this session. */
let sent = {
  /** What has no answer yet, by its name and payload. */
  unanswered: new Map<string, Promise<unknown>>(),
  /** What the server has done, and lists that take long don't show yet. */
  unshown: [] as readonly Made[],
}

const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** How long who has sent a change waits for the lists to show it, in milliseconds. */
const MOMENT = 1000

const isKept = (query: Query) => queryClient.getQueryCache().get(query.queryHash) === query
const isOld = (query: Query) => isKept(query) && query.state.isInvalidated
const isList = ({ queryKey }: Query) => Array.isArray(queryKey[0])

/**
 * Tests whether what is in sight has been read again; what couldn't be is still old. The list with a new record may lie behind
 * the form in which it was made: then the first list that is seen again shows it.
 */
function testForShown(isRecord = false) {
  const old = queryClient.getQueryCache().findAll({ predicate: isOld })
  const inSight = old.filter((query) => query.isActive())
  const behind = isRecord && !inSight.some(isList) ? old.filter(isList) : []
  const isSeen = (query: Query) => !isOld(query) && (query.isActive() || !isKept(query))
  return () => !inSight.some(isOld) && (!behind.length || behind.some(isSeen))
}

const until = (isShown: () => boolean) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (!isShown()) return
      stop()
      resolve()
    }
    const stop = queryClient.getQueryCache().subscribe(check)
    check()
  })

async function untilShown(made: Made, reading: Promise<unknown>, isShown: () => boolean) {
  const ofSession = sent
  const moment = new Promise<false>((resolve) => setTimeout(resolve, MOMENT, false))
  if (await Promise.race([reading.then(isShown), moment])) return
  const keep = (unshown: readonly Made[]) => {
    ofSession.unshown = unshown
    tell()
  }
  keep([...ofSession.unshown, made])
  const forget = () => keep(ofSession.unshown.filter((other) => other !== made))
  reading.then(() => until(isShown)).then(forget, forget)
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

/** Whether the server has done exactly this, and the lists don't show it yet. */
export const isUnshown = ({ mutationKey }: { mutationKey: MutationKey }, payload: unknown) =>
  sent.unshown.some((made) => hashKey([made.name, made.payload]) === hashKey([...mutationKey, payload]))

type Records = { data?: Record<string, { id?: number } | null> } | undefined

/** These records, made by changes of that name, are gone: whoever makes the same anew isn't asked. */
export function forgetMade(name: string, ids: readonly number[]) {
  const isGone = ({ answer, ...made }: Made) =>
    made.name === name && Object.values((answer as Records)?.data ?? {}).some((record) => ids.includes(record?.id ?? 0))
  sent.unshown = sent.unshown.filter((made) => !isGone(made))
  tell()
}

export const changesUnanswered = () => sent.unanswered

/** For another session, or another server: what was sent before is no matter of theirs. */
export function forgetSent() {
  sent = { unanswered: new Map(), unshown: [] }
  tell()
  queryClient.getMutationCache().clear()
}

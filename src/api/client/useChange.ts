// What the user sends has a name. By this and its payload it is known, wherever the record is shown, until the lists show
// what became of it.
import { hashKey, useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { use, useEffect, useRef } from 'react'
import { loadedRecords } from '../helpers/cache'
import { mayBeDone } from './failures'
import { InSight } from './inSight'
import { note, type Change } from './journal'
import { mayMake, mayRepeat, once, sentSoFar, waitAMoment, type IsNew } from './sent'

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
  /** Lays the answer over what the user may go on from before that is read: see `helpers/cache.ts`. */
  show?: (payload: Payload, answer: Answer) => unknown
  /** Whether it makes a record. Sent twice, that would be there twice: whoever does so too soon is asked. */
  makesRecord?: (payload: Payload) => boolean
  /** What makes two of them the same to a user; the whole payload, unless given. */
  subject?: (payload: Payload) => unknown
  /**
   * For who sends it again since its answer was lost: what the server would have answered, if it has done it all the same.
   * When this fails, nothing is sent. An older record may say the same, but isn't `isNew`.
   */
  find?: (payload: Payload, isNew: IsNew) => Promise<Answer | undefined>
  /** Where the records that it makes are listed: by these `isNew` knows the older ones. */
  path?: string
  /**
   * Changes the record that was made, for who corrects their form before they send it again. The hook must then stand in that
   * form: on the page around it, the next record would be written over the one whose answer was lost.
   */
  correct?: (made: Answer, payload: Payload) => Promise<Answer>
}

/** The server counts its records up. So an older one is known by any that was made after it, also where no list has it. */
function newSinceNow(path?: string): IsNew {
  const known = path ? loadedRecords(path) : []
  return ({ id }) => !known.some((older) => older.id >= id)
}

/** A `useMutation` that tells all who show the record. Whoever has sent it waits for them a moment only. */
export function useChange<Answer, Failure = Error, Payload = void, Before = unknown>(
  name: string,
  options: ChangeOptions<Answer, Failure, Payload, Before>,
) {
  const { mutationFn, makesOld, show, subject, makesRecord, find, path, correct, onSuccess, onError, ...others } =
    options
  const subjectOf = (payload: Payload) => hashKey([name, subject ? subject(payload) : payload])
  const isRecord = (payload: Payload) => Boolean(makesRecord?.(payload))
  /** What this form has sent, and nobody knows whether it was made. */
  const lostHere = useRef<{ payload: Payload; isNew: IsNew }[]>([])

  /** What an earlier try has made after all, with what was corrected since. */
  async function findMade(payload: Payload) {
    if (!find || makesRecord?.(payload) === false) return undefined
    const isNew = sentSoFar().lost.get(subjectOf(payload))
    const made = isNew && (await find(payload, isNew))
    if (made || !correct) return made
    for (const earlier of lostHere.current) {
      const known = await find(earlier.payload, earlier.isNew)
      if (known) return correct(known, payload)
    }
  }

  const findOrMake = async (payload: Payload) => (await findMade(payload)) ?? (await mutationFn(payload))

  const mutation = useMutation<Answer, Failure, Payload, Before>({
    ...others,
    mutationKey: [name],
    async mutationFn(payload) {
      const { lost } = sentSoFar()
      const subject = subjectOf(payload)
      // Since the first try: any of them may have made it.
      const isNew = lostHere.current[0]?.isNew ?? lost.get(subject) ?? newSinceNow(path)
      try {
        const answer = await findOrMake(payload)
        lost.delete(subject)
        lostHere.current = []
        return answer
      } catch (error) {
        if (mayBeDone(error)) {
          lost.set(subject, isNew)
          lostHere.current.push({ payload, isNew })
        }
        throw error
      }
    },
    onSuccess(answer, payload, ...rest) {
      if (!isRecord(payload)) mayRepeat(name, payload)
      show?.(payload, answer)
      const following = Promise.resolve(onSuccess?.(answer, payload, ...rest))
      const change = note({ makesOld })
      return waitAMoment({ name, payload, answer, subject: subjectOf(payload), change }, following, isRecord(payload))
    },
    onError(failure, payload, ...rest) {
      note({ makesOld })
      return onError?.(failure, payload, ...rest)
    },
  })
  const isInSight = use(InSight)
  const isWatched = useRef(false)
  useEffect(() => {
    isWatched.current = isInSight
    return () => void (isWatched.current = false)
  }, [isInSight])
  return {
    ...mutation,
    mutationKey: [name],
    /** Whether the component that asks for it is still there, and in sight. */
    isWatched: () => isWatched.current,
    /** Runs `send` with it, but not twice: neither while it is on its way, nor unasked where it would make a second record. */
    once: (payload: Payload, send: () => Promise<boolean>) =>
      once(name, payload, async () => {
        const subject = subjectOf(payload)
        const mayBeMade = !find && (lostHere.current.length > 0 || sentSoFar().lost.has(subject))
        return (!isRecord(payload) || (await mayMake(subject, mayBeMade))) && send()
      }),
  }
}

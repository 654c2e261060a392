// A change whose answer was lost may have been made all the same: whoever sends it again looks first.
import { useRef } from 'react'
import { getAppMode } from './currentUser'
import { LostAnswer } from './failures'

/** The changes of this session whose last answer was lost. */
let lost = new Set<string>()

/** For the end of a session: nobody looks for what somebody else has sent. */
export const forgetLost = () => void (lost = new Set())

const keyOf = (subject: unknown) => JSON.stringify([getAppMode(), subject])

export const isUnanswered = (subject: unknown) => lost.has(keyOf(subject))

type Sending<Answer> = {
  send: () => Promise<Answer>
  /**
   * Answers what the server would have answered if the change has been made, else nothing. When it fails, nothing is
   * sent. Without it the caller asks the user, where `isUnanswered` says so.
   */
  find?: () => Promise<Answer | undefined>
}

/** `subject` tells the change from others. */
export async function sendOnce<Answer>(subject: unknown, { send, find }: Sending<Answer>) {
  const key = keyOf(subject)
  const ofThisSession = lost
  try {
    const made = ofThisSession.has(key) ? await find?.() : undefined
    const answer = made ?? (await send())
    ofThisSession.delete(key)
    return answer
  } catch (error) {
    if (error instanceof LostAnswer) ofThisSession.add(key)
    throw error
  }
}

type Making<Payload, Answer> = {
  make: (payload: Payload) => Promise<Answer>
  /** Answers what the server would have answered to it, if it has made the record. */
  find: (payload: Payload) => Promise<Answer | undefined>
  /** Changes the record that was made. */
  correct: (made: Answer, payload: Payload) => Promise<Answer>
}

/**
 * For a form that makes a record, and closes with that. Whoever corrects it after a lost answer gets no second record: what
 * the form has made is corrected.
 */
export function useMaking<Payload, Answer>(path: string, { make, find, correct }: Making<Payload, Answer>) {
  const unanswered = useRef<Payload[]>([])
  return async (payload: Payload) => {
    try {
      const answer = await sendOnce<Answer>([path, payload], {
        find: () => find(payload),
        async send() {
          let made: Answer | undefined
          for (const sent of unanswered.current) made ??= await find(sent)
          return made ? correct(made, payload) : make(payload)
        },
      })
      unanswered.current = []
      return answer
    } catch (error) {
      if (error instanceof LostAnswer) unanswered.current.push(payload)
      throw error
    }
  }
}

import { useState } from 'react'
import { helpers, type mutations } from '@/api'

/** How far the user's answer to a request has come. */
export type Progress = 'accept' | 'decline' | 'accepted' | 'declined'

const DONE = { accept: 'accepted', decline: 'declined' } as const

type Reply = ReturnType<typeof mutations.bookings.useReplyToPotentialBooking>

type Mark = {
  state: Progress
  /** When the answer came; given once only the list can tell more. */
  answeredAt?: number
}

/**
 * Keeps in mind which requests are being answered, by their ids, until `settle` has shown what came of it and the list,
 * last read at `readAt`, tells how they stand. Replies that another page has sent count too, until they are there.
 */
export function useProgress(reply: Reply, readAt: number, settle: (id: number) => Promise<unknown>) {
  const underway = helpers.useUnderway(reply)
  const [marks, setMarks] = useState<Record<number, Mark | undefined>>({})

  const follow = async (id: number, action: 'accept' | 'decline', send: () => Promise<boolean>) => {
    const mark = (next?: Mark) => setMarks((others) => ({ ...others, [id]: next }))
    mark({ state: action })
    const isDone = await send()
    if (!isDone) {
      mark()
      return false
    }
    const answeredAt = Date.now()
    mark({ state: DONE[action] })
    await settle(id)
    mark({ state: DONE[action], answeredAt })
    return true
  }

  const progress: Record<number, Progress | undefined> = {}
  for (const { booking_id, action } of underway) if (action !== 'forward') progress[booking_id] = action
  // What was answered here counts as under way until the lists show it, though the outcome is known.
  for (const [id, mark] of Object.entries(marks)) {
    if (mark && !(mark.answeredAt && mark.answeredAt <= readAt)) progress[Number(id)] = mark.state
  }
  return { progress, follow }
}

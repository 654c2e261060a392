import { useState } from 'react'
import { helpers, type mutations } from '@/api'

/** How far the user's answer to a request has come. */
export type Progress = 'accept' | 'decline' | 'accepted' | 'declined'

const DONE = { accept: 'accepted', decline: 'declined' } as const

type Reply = ReturnType<typeof mutations.bookings.useReplyToPotentialBooking>

/**
 * Keeps in mind which requests are being answered, by their ids, until `settle` has shown what came of it. Replies that
 * another page has sent count too, until they are there.
 */
export function useProgress(reply: Reply, settle: (id: number) => Promise<unknown>) {
  const underway = helpers.useUnderway(reply)
  const [progress, setProgress] = useState<Record<number, Progress | undefined>>({})

  const follow = async (id: number, action: 'accept' | 'decline', send: () => Promise<boolean>) => {
    const mark = (state?: Progress) => setProgress((others) => ({ ...others, [id]: state }))
    mark(action)
    const isDone = await send()
    if (isDone) {
      mark(DONE[action])
      await settle(id)
    }
    mark()
    return isDone
  }

  const sent: typeof progress = {}
  for (const { booking_id, action } of underway) if (action !== 'forward') sent[booking_id] = action
  return { progress: { ...progress, ...sent }, follow }
}

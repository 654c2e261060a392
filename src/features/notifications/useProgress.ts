import { useState } from 'react'

/** How far the user's answer to a request has come. */
export type Progress = 'accept' | 'decline' | 'accepted' | 'declined'

const DONE = { accept: 'accepted', decline: 'declined' } as const

/** Keeps in mind which requests are being answered, by their ids, until `settle` has shown what came of it. */
export function useProgress(settle: (id: number) => Promise<unknown>) {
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

  return { progress, follow }
}

import { useState } from 'react'

/** How far the user's answer to a request has come. */
export type Progress = 'accept' | 'decline' | 'accepted' | 'declined'

const DONE = { accept: 'accepted', decline: 'declined' } as const

/** Keeps in mind which requests are being answered, by their ids, until the list shows what came of it. */
export function useProgress(readAgain: () => Promise<unknown>) {
  const [progress, setProgress] = useState<Record<number, Progress | undefined>>({})

  const follow = async (id: number, action: 'accept' | 'decline', send: () => Promise<boolean>) => {
    const mark = (state?: Progress) => setProgress((others) => ({ ...others, [id]: state }))
    mark(action)
    const isDone = await send()
    if (isDone) {
      mark(DONE[action])
      await readAgain()
    }
    mark()
    return isDone
  }

  return { progress, follow }
}

import { useState } from 'react'

/** Tells while something is on the way that the user has asked for. */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false)
  function whileBusy<Answer>(work: Promise<Answer>) {
    setIsBusy(true)
    return work.finally(() => setIsBusy(false))
  }
  return { isBusy, whileBusy }
}

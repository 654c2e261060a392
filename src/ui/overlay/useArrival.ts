import { useEffect, useState } from 'react'

/** Whether something has been in sight for so many milliseconds. Until then a tap was meant for what was there before. */
export function useArrival(isInSight: boolean, milliseconds: number) {
  const [hasArrived, setHasArrived] = useState(false)
  useEffect(() => {
    if (!isInSight) return
    const timer = setTimeout(() => setHasArrived(true), milliseconds)
    return () => {
      clearTimeout(timer)
      setHasArrived(false)
    }
  }, [isInSight, milliseconds])
  return hasArrived
}

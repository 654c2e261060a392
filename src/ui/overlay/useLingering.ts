import { useEffect, useState } from 'react'

/** True while `isOpen`, and then for as long as the closing movement takes. */
export function useLingering(isOpen: boolean, duration: number) {
  const [lingers, setLingers] = useState(isOpen)
  if (isOpen && !lingers) setLingers(true)

  useEffect(() => {
    if (isOpen || !lingers) return
    const timer = setTimeout(() => setLingers(false), duration)
    return () => clearTimeout(timer)
  }, [isOpen, lingers, duration])

  return isOpen || lingers
}

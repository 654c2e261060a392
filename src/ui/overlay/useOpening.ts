import { useEffect, useState } from 'react'

/**
 * Counts openings: a number from 1 on while `isOpen` and for as long as the closing movement takes, otherwise 0. As a
 * key it makes content start anew, and lie on top, even when it is opened again on its way out.
 */
export function useOpening(isOpen: boolean, duration: number) {
  const [opening, setOpening] = useState(0)
  const [wasOpen, setWasOpen] = useState(false)
  const [isPresent, setIsPresent] = useState(false)

  if (isOpen !== wasOpen) {
    setWasOpen(isOpen)
    if (isOpen) {
      setOpening(opening + 1)
      setIsPresent(true)
    }
  }

  useEffect(() => {
    if (isOpen || !isPresent) return
    const timer = setTimeout(() => setIsPresent(false), duration)
    return () => clearTimeout(timer)
  }, [isOpen, isPresent, duration])

  return isPresent ? opening : 0
}

import { use, useState } from 'react'
import { createLock, type Press } from './lock'
import { RowAround } from './rowAround'

/** A control's lock. What is on its way in one row keeps no other from taking presses. */
export function useLock() {
  const [once] = useState(createLock)
  const { row, tell } = use(RowAround)
  return (work: () => unknown, { key, isRepeated }: Press = {}) => {
    const press = () => {
      const answer = work()
      tell?.(answer)
      return answer
    }
    once(press, { key: [row, key].join(), isRepeated })
  }
}

import { use, useState } from 'react'
import { usePressed } from '@/api/helpers/filledIn'
import { createLock, isPromise, type Press } from './lock'
import { RowAround } from './rowAround'

/** A control's lock. What is on its way in one row keeps no other from taking presses. */
export function useLock() {
  const [once] = useState(createLock)
  const { row, tell } = use(RowAround)
  const tellForm = usePressed()
  return (work: () => unknown, { key, isRepeated }: Press = {}) => {
    const press = () => {
      const answer = work()
      tell?.(answer)
      if (isPromise(answer)) tellForm(answer)
      return answer
    }
    once(press, { key: [row, key].join(), isRepeated })
  }
}

import { useEffect } from 'react'
import { helpers } from '@/api'
import { isOutOfReach } from '@/api/client/failures'

/** Whether a booking concerns the user no more. */
export function useIsGone({ error }: { error: unknown }) {
  const isGone = isOutOfReach(error)
  useListsAgain(isGone)
  return isGone
}

/** The list from which a booking was opened doesn't know yet that it is over: it is read again. */
export function useListsAgain(isOver: boolean) {
  useEffect(() => {
    if (isOver) void helpers.invalidate(/-bookings$/)
  }, [isOver])
}

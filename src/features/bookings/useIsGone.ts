import { useEffect } from 'react'
import { helpers } from '@/api'
import { isOutOfReach } from '@/api/client/failures'

/** Whether a booking concerns the user no more. The list from which it was opened doesn't know yet: it is read again. */
export function useIsGone({ error }: { error: unknown }) {
  const isGone = isOutOfReach(error)
  useEffect(() => {
    if (isGone) void helpers.invalidate(/-bookings$/)
  }, [isGone])
  return isGone
}

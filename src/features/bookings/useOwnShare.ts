import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { shareOfSupplier, shareOfTalent } from './share'

/** Tells what the user has of a booking: talents and suppliers often some of its shifts, customers all of it. */
export function useOwnShare() {
  const { isTalent, isSupplier, getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  return <Shown extends Booking>(booking: Shown) => {
    if (isTalent) return shareOfTalent(booking, getActiveUserID)
    return isSupplier ? shareOfSupplier(booking, getActiveDeptID) : booking
  }
}

/*
 * Fills the shared bookings screen with the user's own list, passing navigation and route params
 * through. The buttons for new bookings go in as its child, except for talents, who get none.
 */
import type { ScreenProps } from '@/app/routes'
import { useUserSettingsContext } from '@/api'
import { BookingsList } from '../components/BookingsList'
import { BookingsScreen } from '../components/BookingsScreen'
import { NewBookingButtons } from '../components/NewBookingButtons'

/** The user's bookings in the active department. */
export function Bookings({ navigation, route }: ScreenProps<'My Bookings'>) {
  const { isTalent } = useUserSettingsContext()
  return (
    <BookingsScreen navigation={navigation} params={route.params} List={BookingsList}>
      {isTalent ? null : <NewBookingButtons />}
    </BookingsScreen>
  )
}

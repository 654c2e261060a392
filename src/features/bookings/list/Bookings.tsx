/*
 * Puts the list of bookings into the frame of `BookingsScreen`, and adds the buttons for a new
 * booking unless the user is a talent, who gets nothing there.
 */
import { useUserSettingsContext } from '@/api'
import type { ScreenProps } from '@/app/routes'
import { BookingsList } from './BookingsList'
import { BookingsScreen } from './BookingsScreen'
import { NewBookingButtons } from './NewBookingButtons'

/** The user's bookings in the active department. */
export function Bookings({ navigation, route }: ScreenProps<'My Bookings'>) {
  const { isTalent } = useUserSettingsContext()
  return (
    <BookingsScreen navigation={navigation} params={route.params} List={BookingsList}>
      {isTalent ? null : <NewBookingButtons />}
    </BookingsScreen>
  )
}

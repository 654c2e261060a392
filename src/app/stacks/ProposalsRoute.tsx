/*
 * Wraps the list of proposals and the detail of one proposal in a single provider, so both screens
 * work on the same booking.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Provider } from '@/features/proposals/list/BookingProposalsContext'
import { HIDDEN, useHeaders } from '../headers'
import type { ProposalsRoutes as Params, ScreenProps } from '../routes'
import { screenLayout } from '../screen'
import * as screens from '../screens'
import { getProposedBookingID } from './proposedBooking'

const Stack = createNativeStackNavigator<Params>()

/** The proposals for one marketplace booking, opened on top of the tabs. */
export function ProposalsRoute({ route }: ScreenProps<'ProposalsRoute'>) {
  const { standard } = useHeaders()
  // The provider has to stay outside the navigator to outlive moves between the screens. Nested
  // params of { booking: { id: 7 } } give it 7, a bookingID beside them would win, and with
  // neither it gets 0.
  return (
    <Provider bookingID={getProposedBookingID(route.params)}>
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="BookingProposals" component={screens.BookingProposals} options={HIDDEN} />
        <Stack.Screen
          name="BookingProposalDetail"
          component={screens.BookingProposalDetail}
          getId={({ params }) => String(params.proposalID)}
          options={standard('brv_label_proposal_details', { back: 'goBack' })}
        />
      </Stack.Navigator>
    </Provider>
  )
}

import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { StatusBar } from 'react-native'
import { Provider } from '@/features/proposals/list/BookingProposalsContext'
import { HIDDEN, useHeaders } from '../headers'
import type { ProposalsRoutes as Params, ScreenProps } from '../routes'
import { screenLayout } from '../screen'
import * as screens from '../screens'

const Stack = createNativeStackNavigator<Params>()

/** The proposals for one marketplace booking, opened on top of the tabs. */
export function ProposalsRoute({ route }: ScreenProps<'ProposalsRoute'>) {
  const { standard } = useHeaders()
  // Those who open it name the booking in the one way or the other.
  const { bookingID, booking } = (route.params.params ?? {}) as Partial<Params['BookingProposals']>
  const id = bookingID ?? booking?.id ?? 0
  return (
    <Provider key={id} bookingID={id}>
      <StatusBar barStyle="dark-content" backgroundColor="#fff" />
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="BookingProposals" component={screens.BookingProposals} options={HIDDEN} />
        <Stack.Screen
          name="BookingProposalDetail"
          component={screens.BookingProposalDetail}
          options={standard('brv_label_proposal_details', { back: 'goBack' })}
        />
      </Stack.Navigator>
    </Provider>
  )
}

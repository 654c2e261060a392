import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { StatusBar } from 'react-native'
import { HIDDEN, useHeaders } from '../headers'
import type { ProposalsRoutes as Params } from '../routes'
import { screenLayout } from '../screen'
import * as screens from '../screens'

const Stack = createNativeStackNavigator<Params>()

/** The proposals for one marketplace booking, opened on top of the tabs. */
export function ProposalsRoute() {
  const { standard } = useHeaders()
  return (
    <>
      <StatusBar barStyle="dark-content" backgroundColor="#fff" />
      <Stack.Navigator screenLayout={screenLayout}>
        <Stack.Screen name="BookingProposals" component={screens.BookingProposals} options={HIDDEN} />
        <Stack.Screen
          name="BookingProposalDetail"
          component={screens.BookingProposalDetail}
          options={standard('brv_label_proposal_details', { back: 'goBack' })}
        />
      </Stack.Navigator>
    </>
  )
}

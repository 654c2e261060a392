import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { StyleSheet } from 'react-native'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { LineIcon } from '@/ui/controls/LineIcon'
import { Touchable } from '@/ui/controls/Touchable'
import { theme } from '@/ui/theme/theme'
import { HIDDEN, useHeaders } from '../headers'
import type { BookingFormRoutes as Params } from '../routes'
import { screenLayout } from '../screen'
import { BookingsForm } from '../screens'

const Stack = createNativeStackNavigator<Params>()

/** Leaves the whole form. Round, so that it stays readable over the pictures of the first step. */
function LeaveButton() {
  const t = useT()
  return (
    <Touchable onPress={() => navigate('Home')} accessibilityLabel={t('brv_label_back')} style={styles.circle}>
      <LineIcon name="chevron-left" size={23} color={theme.colors.palettes.blue5} />
    </Touchable>
  )
}

/** The steps of the booking form, opened on top of the tabs. */
export function BookingFormRoutes() {
  const { standard } = useHeaders()
  const step = standard('')
  return (
    <Stack.Navigator screenLayout={screenLayout}>
      <Stack.Screen
        name="BookingFormStep0"
        component={BookingsForm.BookingFormStep0}
        options={{ ...step, headerTransparent: true, headerStyle: undefined, headerLeft: () => <LeaveButton /> }}
      />
      <Stack.Screen name="BookingFormStep1" component={BookingsForm.BookingFormStep1} options={step} />
      <Stack.Screen name="BookingFormStep2" component={BookingsForm.BookingFormStep2} options={step} />
      <Stack.Screen name="BookingFormStep3" component={BookingsForm.BookingFormStep3} options={step} />
      <Stack.Screen name="BookingFormSuccess" component={BookingsForm.BookingFormSuccess} options={HIDDEN} />
      <Stack.Screen name="BookingFormTalentPool" component={BookingsForm.BookingFormTalentPool} />
    </Stack.Navigator>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
})

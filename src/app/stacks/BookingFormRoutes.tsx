import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Platform, StyleSheet } from 'react-native'
import { AsLeft, Provider, type Opening } from '@/features/booking-form'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { LineIcon } from '@/ui/controls/LineIcon'
import { Touchable } from '@/ui/controls/Touchable'
import { theme } from '@/ui/theme/theme'
import { HIDDEN, useHeaders } from '../headers'
import type { BookingFormRoutes as StepRoutes, ScreenProps } from '../routes'
import { screenLayout, type ScreenLayout } from '../screen'
import { BookingsForm } from '../screens'

const Stack = createNativeStackNavigator<StepRoutes>()

const stepLayout = (layout: ScreenLayout) => screenLayout({ ...layout, children: <AsLeft>{layout.children}</AsLeft> })

/** Leaves the whole form. Round, so that it stays readable over the pictures of the first step. */
function LeaveButton() {
  const t = useT()
  return (
    <Touchable onPress={() => navigate('Home')} accessibilityLabel={t('brv_label_back')} style={styles.circle}>
      <LineIcon name="chevron-left" size={23} color={theme.colors.palettes.blue5} />
    </Touchable>
  )
}

/** The scheduling board names the first screen, and hands it the day. */
const openingOf = (params: ScreenProps<'BookingsForm'>['route']['params']): Opening =>
  params && 'screen' in params ? { shift: params.params?.routeData } : { ...params }

/** The steps of the booking form, opened on top of the tabs. They share one form, which ends with them. */
export function BookingFormRoutes({ route: { params } }: ScreenProps<'BookingsForm'>) {
  const { t, standard } = useHeaders()
  const opening = openingOf(params)
  const step = (title: string) => ({ ...standard('', { back: 'goBack', size: 'size4', isWhite: true }), title })
  return (
    <Provider opening={opening}>
      <Stack.Navigator screenLayout={stepLayout}>
        <Stack.Screen
          name="BookingFormStep0"
          component={BookingsForm.BookingFormStep0}
          options={{
            ...standard(''),
            headerTransparent: true,
            headerStyle: undefined,
            headerLeft: () => <LeaveButton />,
          }}
        />
        <Stack.Screen
          name="BookingFormStep1"
          component={BookingsForm.BookingFormStep1}
          // A shift of the scheduling board needs no further steps.
          options={step(`${opening.shift ? '' : '1/3 '}${t('brv_label_booking_form')}`)}
        />
        <Stack.Screen
          name="BookingFormStep2"
          component={BookingsForm.BookingFormStep2}
          options={step(`2/3 ${t('brv_label_confirmation_fills')}`)}
        />
        <Stack.Screen
          name="BookingFormStep3"
          component={BookingsForm.BookingFormStep3}
          options={step(`3/3 ${t('brv_label_review')}`)}
        />
        <Stack.Screen
          name="BookingFormSuccess"
          component={BookingsForm.BookingFormSuccess}
          // A swipe would lead back to the review of what is booked already.
          options={{ ...HIDDEN, gestureEnabled: false }}
        />
        <Stack.Screen
          name="BookingFormTalentPool"
          component={BookingsForm.BookingFormTalentPool}
          options={step(t('brv_label_talent_pools'))}
        />
      </Stack.Navigator>
    </Provider>
  )
}

const styles = StyleSheet.create({
  circle: {
    // Phones' headers keep a distance of their own; the browser's has none.
    marginLeft: Platform.OS === 'web' ? 12 : 0,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
})

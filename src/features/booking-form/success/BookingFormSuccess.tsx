/*
 * Tells the user that a booking is made or updated, and leads on to another booking or to the list
 * of bookings. The route's `isEdit` picks the texts and also how another booking is begun. On
 * arrival the filled form is settled through the form context, which this screen shares with the
 * steps before it. Removal of the screen is intercepted: going back leads to Home, while any other
 * action is dispatched again.
 */
import { usePreventRemove } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { forgetMade } from '@/api/client/sent'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { navigate, replace } from '@/platform/navigation'
import { Button, globalStyles, LineIcon, Page, Text, theme } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'

export function BookingFormSuccess({ route, navigation }: ScreenProps<'BookingFormSuccess'>) {
  const t = useT()
  const { activeBookingTab, settle, startAnew } = useBookingFormContext()
  const { getActiveDeptID, updateUserSettings } = useUserSettingsContext()
  // Opened without params, it speaks of a new booking.
  const isEdit = route.params?.isEdit ?? false

  // The effect event calls the `settle` of the latest render without being a dependency, so the
  // effect runs on mount and not again when the context hands out a new function.
  const settleNow = useEffectEvent(settle)
  useEffect(() => settleNow(), [])

  // Back, also the browser's, would lead to the review of what is booked already.
  usePreventRemove(true, ({ data: { action } }) =>
    action.type === 'GO_BACK' ? navigate('Home') : navigation.dispatch(action),
  )

  // After an edit the form screen is opened afresh on the same tab; after a new booking the form
  // in the context is reused.
  const makeAnother = () => {
    // They have read that the first one is made, and may need two for one shift.
    forgetMade('book')
    // The form would go on changing that booking.
    if (isEdit) return replace('BookingsForm', { activeBookingTab })
    // The context outlives this screen's steps, so its form is started anew before the first step
    // is opened.
    startAnew()
    navigate('BookingFormStep0')
  }
  // Navigation does not wait for the setting to be updated.
  const showBookings = () => {
    // A form that has outlived its session may be for another department than the active one.
    void updateUserSettings('department_id', getActiveDeptID)
    navigate('My Bookings', { tab: 'active' })
  }

  return (
    <Page contentContainerStyle={styles.page}>
      <View style={styles.ring}>
        <View style={styles.disc}>
          <LineIcon name="check" size={64} stroke={3} color={theme.colors.palettes.white} />
        </View>
      </View>
      <View style={globalStyles.gap4}>
        <Text size="size3" weight="bold" color="default" align="center" text={t('brv_label_success_exclamation')} />
        <Text
          size="size4"
          weight="bold"
          color="default"
          align="center"
          text={t(isEdit ? 'brv_label_your_booking_now_updated' : 'brv_label_your_booking_now_made')}
        />
      </View>
      <Text
        size="size5"
        color="light"
        align="center"
        text={t(isEdit ? 'brv_label_success_update_booking_msg' : 'brv_label_success_booking_msg')}
      />
      <View style={styles.buttons}>
        <Button newDesignStytem title={t('brv_label_make_another_booking')} onPress={makeAnother} />
        <Button newDesignStytem type="outline" title={t('brv_label_go_to_my_bookings_list')} onPress={showBookings} />
      </View>
    </Page>
  )
}

const { green2, green3 } = theme.colors.palettes

/**
 * Each radius is at least half the box, which makes circles: an icon of 64 with 28 around it is
 * 120 wide, for a radius of 60, and 20 more on each side make 160, for which 90 is more than
 * enough.
 */
const styles = {
  page: { flexGrow: 1, justifyContent: 'center', padding: 24, gap: 24 },
  ring: { alignSelf: 'center', padding: 20, borderRadius: 90, backgroundColor: green2 },
  disc: { padding: 28, borderRadius: 60, backgroundColor: green3 },
  buttons: { gap: 12 },
} satisfies Record<string, ViewStyle>

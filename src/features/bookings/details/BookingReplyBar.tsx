import { useState } from 'react'
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { ask } from '@/platform/messages'
import { BarButton, globalStyles } from '@/ui'
import { isGroupBooking } from '../rules'

/** Each may answer a promise: until that is settled, its button is busy and the other one out of use. */
export type ReplyHandlers = {
  onIgnore?: (booking: Booking) => unknown
  onAccept?: (booking: Booking) => unknown
  /** A supplier's; it chooses a talent next. */
  onAssignButtonPress?: (booking: Booking) => unknown
}

const IGNORE = {
  one: 'brv_label_ignore',
  all: 'brv_label_ignore_all',
  title: 'brv_label_ignore_all_bookings_title',
  message: 'brv_label_ignore_all_bookings_msg',
}
const ACCEPT = {
  one: 'brv_label_accept',
  all: 'brv_label_accept_all',
  title: 'brv_label_accept_all_group_booking_title',
  message: 'brv_label_accept_all_group_booking_msg',
}

/** Answers a request for a booking; for one of a group it answers them all, and asks before it does. */
export function BookingReplyBar({
  booking,
  onIgnore,
  onAccept,
  onAssignButtonPress,
}: ReplyHandlers & { booking: Booking }) {
  const t = useT()
  const { isSupplier } = useUserSettingsContext()
  const isGroup = isGroupBooking(booking)
  const [running, setRunning] = useState<typeof IGNORE>()

  const reply = async (kind: typeof IGNORE, send: ReplyHandlers['onIgnore']) => {
    const { all, title, message } = kind
    const buttons = [
      { text: t('brv_label_cancel'), value: 'cancel', style: 'cancel' as const },
      { text: t(all), value: 'all' },
    ]
    const answer = isGroup ? await ask({ title: t(title), message: t(message), buttons }) : 'all'
    if (answer !== 'all') return
    setRunning(kind)
    await Promise.resolve(send?.(booking)).finally(() => setRunning(undefined))
  }

  return (
    <View style={[globalStyles.bottomButtonsContainer, globalStyles.gap8]}>
      <BarButton
        title={t(isGroup ? IGNORE.all : IGNORE.one)}
        loading={running === IGNORE}
        disabled={Boolean(running)}
        onPress={() => reply(IGNORE, onIgnore)}
      />
      {isSupplier ? (
        <BarButton
          isFilled
          title={t(isGroup ? 'brv_label_assign_all' : 'brv_label_assign')}
          disabled={Boolean(running)}
          onPress={() => onAssignButtonPress?.(booking)}
        />
      ) : (
        <BarButton
          isFilled
          title={t(isGroup ? ACCEPT.all : ACCEPT.one)}
          loading={running === ACCEPT}
          disabled={Boolean(running)}
          onPress={() => reply(ACCEPT, onAccept)}
        />
      )}
    </View>
  )
}

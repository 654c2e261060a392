import { useState } from 'react'
import { helpers, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { IN_PROGRESS, PENDING } from '@/api/constants/bookings'
import { useT } from '@/i18n'
import { BarButton, Footer, Text } from '@/ui'
import { assignmentsOf, isGroupBooking } from '../rules'

/** Each may answer a promise: until that is settled, its button is busy and the other one out of use. */
export type ReplyHandlers = {
  onIgnore?: (booking: Booking) => unknown
  onAccept?: (booking: Booking) => unknown
  /** A supplier's; it chooses a talent next. */
  onAssignButtonPress?: (booking: Booking) => unknown
  /** The booking has its answer, or gets it: no button is of use any more. */
  isAnswered?: boolean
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

type BookingReplyBarProps = ReplyHandlers & { booking: Booking }

/** Answers a request for a booking; for one of a group it answers them all, and asks before it does. */
export function BookingReplyBar(props: BookingReplyBarProps) {
  const { booking, onIgnore, onAccept, onAssignButtonPress, isAnswered = false } = props
  const t = useT()
  const { isSupplier, getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  const isGroup = isGroupBooking(booking)
  const [running, setRunning] = useState<typeof IGNORE>()
  const isOutOfUse = isAnswered || Boolean(running)
  // Of a group there may be other days to answer.
  const isOver = !isGroup && !isOutOfUse && ![PENDING, IN_PROGRESS].includes(booking.status_id)
  // Whoever has got it without learning it, since the answer was lost, reads so by asking once more.
  const isOurs = assignmentsOf(booking).some(({ talent_id, external_department }) =>
    isSupplier ? external_department?.id === getActiveDeptID : talent_id === getActiveUserID,
  )

  const askAboutAll = ({ all, title, message }: typeof IGNORE) =>
    helpers.confirmationModal({
      title: t(title),
      desc: t(message),
      confirm_button: { text: t(all) },
      decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })

  const reply = async (kind: typeof IGNORE, send: ReplyHandlers['onIgnore']) => {
    if (isGroup && !(await askAboutAll(kind))) return
    setRunning(kind)
    await Promise.resolve(send?.(booking)).finally(() => setRunning(undefined))
  }

  if (isOver && !isOurs) {
    return (
      <Footer>
        <Text size="size6" weight="bold" color="default" align="center" text={t('brv_label_nobody_is_sought')} />
      </Footer>
    )
  }
  return (
    <Footer>
      <BarButton
        title={t(isGroup ? IGNORE.all : IGNORE.one)}
        loading={running === IGNORE}
        disabled={isOutOfUse}
        onPress={() => reply(IGNORE, onIgnore)}
      />
      {isSupplier ? (
        <BarButton
          isFilled
          title={t(isGroup ? 'brv_label_assign_all' : 'brv_label_assign')}
          disabled={isOutOfUse}
          onPress={() => onAssignButtonPress?.(booking)}
        />
      ) : (
        <BarButton
          isFilled
          title={t(isGroup ? ACCEPT.all : ACCEPT.one)}
          loading={running === ACCEPT}
          disabled={isOutOfUse}
          onPress={() => reply(ACCEPT, onAccept)}
        />
      )}
    </Footer>
  )
}

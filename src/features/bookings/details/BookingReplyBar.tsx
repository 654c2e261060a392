import { useState } from 'react'
import { helpers, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { BarButton, Footer, globalStyles, Text } from '@/ui'
import { assignmentsOf, isBookingOff, isBookingOpen, isGroupBooking } from '../rules'
import { useListsAgain } from '../useIsGone'
import { namesOf } from './preview/rules'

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
  const { isSupplier } = useUserSettingsContext()
  const isGroup = isGroupBooking(booking)
  const [running, setRunning] = useState<typeof IGNORE>()
  const isOutOfUse = isAnswered || Boolean(running)
  const isOver = !isOutOfUse && ![booking, ...(booking.booking_group?.bookings ?? [])].some(isBookingOpen)
  useListsAgain(isOver)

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

  if (isOver) return <Outcome booking={booking} />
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

/** Whoever comes too late reads so, or who has it: a colleague was faster, or the answer to one's own reply was lost. */
function Outcome({ booking }: { booking: Booking }) {
  const t = useT()
  const { isSupplier, getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  const own = assignmentsOf(booking).filter(({ talent_id, external_department }) =>
    isSupplier ? external_department?.id === getActiveDeptID : talent_id === getActiveUserID,
  )
  const place = { department: booking.department?.name, service: t(booking.service?.name ?? '') }
  const key = isSupplier
    ? 'brv_label_talent_assign_to_department'
    : 'brv_label_you_are_assigned_to_customer_dept_booking_for_service_name'
  const text =
    own.length && !isBookingOff(booking)
      ? t(key, {
          talent: namesOf(own.map(({ talent }) => talent)),
          department: place.department,
          dept_name: place.department,
          servicename: place.service,
          service_name: place.service,
        })
      : t('brv_label_nobody_is_sought')
  return <Verdict text={text} />
}

/** In place of buttons. */
export const Verdict = ({ text }: { text: string }) => (
  <Footer>
    <Text size="size6" weight="bold" color="default" align="center" text={text} style={globalStyles.flex1} />
  </Footer>
)

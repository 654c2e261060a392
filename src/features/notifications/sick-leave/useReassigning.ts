import { useState, type ComponentProps } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { Notification } from '@/api/notifications'
import type { AssignTalentSheet } from '@/features/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { SheetReference } from '@/ui'
import { isActionNeeded } from '../message'

type Handlers = Required<Pick<ComponentProps<typeof AssignTalentSheet<{ id?: number }>>, 'onAssign' | 'onSendRequest'>>

/** So long the toast waits for the sheet to close. */
const CLOSING = 500

/** Gives the notification's booking to a talent, or asks some. */
export function useReassigning(notification: Notification | null, sheet: { current: SheetReference | null }) {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const reply = mutations.bookings.useReplyToPotentialBooking()
  const actioned = mutations.notifications.useMarkAsActioned()
  const [asked, setAsked] = useState({ id: notification?.id, talents: {} as Record<number, boolean> })
  // Each is about another booking.
  if (asked.id !== notification?.id) setAsked({ id: notification?.id, talents: {} })

  const { booking_id, service_id, service_name } = notification?.data ?? {}

  const send = (payload: Parameters<typeof reply.mutateAsync>[0], message: string) => {
    const close = sheet.current?.rememberOpening()
    return helpers.submit(
      reply,
      { same_talent: true, department_id, ...payload },
      {
        onSuccess() {
          const ids = payload.talent_ids ?? [payload.talent_id]
          const talents = Object.fromEntries(ids.map((id) => [id, true]))
          // By then the user may choose for another booking.
          setAsked((current) =>
            current.id === notification?.id ? { ...current, talents: { ...current.talents, ...talents } } : current,
          )
          close?.()
          if (notification && isActionNeeded(notification)) actioned.mutate(notification.id)
          setTimeout(() => showToast({ type: 'success', text1: t('brv_label_success'), text2: message }), CLOSING)
        },
        onError(refusal) {
          const reasons = refusal.data?.reasons ?? []
          if (reasons.length) showToast({ type: 'warningBox', text1: t('brv_label_reason'), props: { reasons } })
          else helpers.handleResponse().onError(refusal)
        },
      },
    )
  }

  const onAssign: Handlers['onAssign'] = ({ booking_id, talent_id, item }) =>
    send(
      { booking_id, action: 'accept', talent_id },
      t('brv_label_talent_name_assigned_to_booking_id', { talent_name: item.name, booking_id }),
    )

  const onSendRequest: Handlers['onSendRequest'] = ({ booking_id, talent_ids, item }) =>
    send(
      { booking_id, action: 'forward', talent_ids },
      item
        ? `${t('brv_label_booking_request_sent_to_talent', { talent_name: item.name })}.`
        : t('brv_label_booking_request_sent_to_all_talent', { no: talent_ids.length }),
    )

  return {
    states: {
      booking: { id: booking_id, service: { id: service_id, name: service_name } },
      requestsSentTo: asked.talents,
      isLoading: reply.isPending,
    },
    eventHandlers: { onAssign, onSendRequest },
  }
}

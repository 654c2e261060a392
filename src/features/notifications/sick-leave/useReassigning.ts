/*
 * Gives the booking of a sick talent to somebody, or asks several talents whether they want it.
 * Both handlers go through `send`, which on success remembers who was asked, closes the sheet and
 * marks the notification. On a refusal it tells the reasons and reads the booking again; if that
 * was settled or moved meanwhile, the review replaces the sheet. The sheet may show another
 * notification by the time an answer arrives, so ids are compared before anything is closed or
 * remembered.
 */
import { useState, type ComponentProps } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { readBooking, timesOf } from '@/api/bookingRequests'
import { isOutOfReach } from '@/api/client/failures'
import { meansSame } from '@/api/helpers/isEqual'
import type { Notification } from '@/api/notifications'
import type { AssignTalentSheet } from '@/features/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { useSheet } from '@/ui'
import { isActionNeeded } from '../message'
import { askedTalents, describeRefusal } from '../outcomes'
import { isReplaced } from './rules'

/**
 * `Required` removes the optionality of both props, which lets the handlers below take their
 * parameter types from them.
 */
type Handlers = Required<Pick<ComponentProps<typeof AssignTalentSheet<{ id?: number }>>, 'onAssign' | 'onSendRequest'>>

/** With the times of its booking as the user has seen them. */
export type Reassigned = Notification & { times?: ReturnType<typeof timesOf> }

/** Gives the notification's booking to a talent, or asks some. `review` shows the notification again. */
export function useReassigning(
  { item: notification, showing, close }: ReturnType<typeof useSheet<Reassigned>>,
  review: () => void,
) {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const reply = mutations.bookings.useReplyToPotentialBooking()
  const actioned = mutations.notifications.useMarkAsActioned()
  // Reset while rendering, not in an effect, so the talents asked for one booking don't show up
  // for the next. The comparison of ids keeps this from looping.
  const [asked, setAsked] = useState({ id: notification?.id, talents: {} as Record<number, boolean> })
  // Each is about another booking.
  if (asked.id !== notification?.id) setAsked({ id: notification?.id, talents: {} })

  const { booking_id, service_id, service_name } = notification?.data ?? {}
  // A reply about another booking doesn't make this one look busy.
  const isReplying = helpers.useUnderway(reply, 'answered').some((sent) => sent.booking_id === booking_id)

  /** Others may have settled it, or moved the booking: the notification says so. */
  const leaveIfChanged = async () => {
    if (!notification || !booking_id) return
    const { times } = notification
    const include = 'timeslots,booking_group.bookings,assigned_booking_talents.talent'
    // If the reading fails, `isOutOfReach` judges the error: a booking out of reach counts as
    // changed, while any other failure leaves the sheet as it is. Without known times, just a
    // replacement counts.
    const isChanged = await readBooking({ booking_id, department_id }, include).then(
      (latest) => isReplaced(latest, notification) || Boolean(times && !meansSame(times, timesOf(latest))),
      isOutOfReach,
    )
    // Asked again after the reading, during which the user may have closed the sheet or turned to
    // another notification.
    if (!isChanged || showing()?.id !== notification.id) return
    close()
    review()
  }

  // The payload is spread last, so it can override `same_talent` and the department.
  const send = (payload: Parameters<typeof reply.mutateAsync>[0], told: Parameters<typeof helpers.submit>[2]) => {
    return helpers.submit(
      reply,
      { same_talent: true, department_id, ...payload },
      {
        ...told,
        onSuccess() {
          // Assigning names one talent, asking names a list. The ids 3 and 4 become `{ 3: true, 4:
          // true }`, which is merged into those asked before.
          const ids = payload.talent_ids ?? [payload.talent_id]
          const talents = Object.fromEntries(ids.map((id) => [id, true]))
          // By then the user may choose for another booking.
          setAsked((current) =>
            current.id === notification?.id ? { ...current, talents: { ...current.talents, ...talents } } : current,
          )
          if (showing()?.id === notification?.id) close()
          // A notification that needs no action is left alone.
          if (notification && isActionNeeded(notification)) actioned.mutate(notification.id)
        },
        onError(refusal) {
          const { title, reasons } = describeRefusal(refusal, t)
          showToast({ type: 'warningBox', text1: title, props: { reasons } })
          void leaveIfChanged()
        },
      },
    )
  }

  // Sends the times the user has seen along with the acceptance, so it refers to the booking as it
  // was shown.
  const onAssign: Handlers['onAssign'] = ({ booking_id, talent_id, item }) =>
    send(
      { booking_id, action: 'accept', talent_id, times: notification?.times },
      {
        successTitle: 'brv_label_success',
        successMsg: 'brv_label_talent_name_assigned_to_booking_id',
        successMsgParams: { talent_name: item.name, booking_id },
      },
    )

  // Talents are asked without those times.
  const onSendRequest: Handlers['onSendRequest'] = ({ booking_id, talent_ids, item }) =>
    send({ booking_id, action: 'forward', talent_ids }, askedTalents({ talent_ids, item }))

  return {
    states: {
      booking: { id: booking_id, service: { id: service_id, name: service_name } },
      requestsSentTo: asked.talents,
      isLoading: isReplying,
    },
    eventHandlers: { onAssign, onSendRequest },
  }
}

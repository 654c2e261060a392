import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import { timesOf } from '@/api/bookingRequests'
import type { Booking } from '@/api/bookings'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { mayIgnore } from '../mayIgnore'
import { askedTalents } from '../outcomes'
import { useProgress } from '../useProgress'
import { differingShifts, getPeriod } from './rules'

/** A request of which only the id may be known yet. */
export type Requested = Pick<Booking, 'id'> & Partial<Booking>

export const isWhole = (booking: Requested): booking is Booking => 'start_date' in booking

type RepliesOptions = {
  /** When the requests were read last. */
  readAt: number
  readAgain: () => Promise<unknown>
  /** Leaves the booking, a moment after it has its answer. */
  onAnswered: (id: number) => void
  /** Shows why a reply was refused. */
  onRefused: (booking: Requested, refusal: BookingRefusal) => void
}

type Reply = Parameters<ReturnType<typeof mutations.bookings.useReplyToPotentialBooking>['mutateAsync']>[0]
type Outcome = Parameters<typeof helpers.submit>[2]

/** How long an answered booking stays in sight. */
const LAST_LOOK = 1000
/** How long its sheet takes to go. */
const CLOSING = 400
const sleep = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** What talents and suppliers answer to requests for bookings. */
export function useReplies({ readAt, readAgain, onAnswered, onRefused }: RepliesOptions) {
  const t = useT()
  const { isSupplier, getActiveUserID, getActiveDeptID: department_id } = useUserSettingsContext()
  const reply = mutations.bookings.useReplyToPotentialBooking()
  const { progress: replied, follow } = useProgress(reply, readAt, async (id) => {
    const reading = readAgain()
    await sleep(LAST_LOOK)
    onAnswered(id)
    await Promise.all([reading, sleep(CLOSING)])
  })
  // A proposal is a yes, too.
  const proposed = helpers.useUnderway(mutations.proposals.useSubmitTalentProposal())
  const progress: typeof replied = {
    ...Object.fromEntries(proposed.map(({ bookingID }) => [bookingID, 'accept'])),
    ...replied,
  }
  const [requestsSentTo, setRequestsSentTo] = useState<Record<number, Record<number, boolean>>>({})

  const send = (booking: Requested, answer: Omit<Reply, 'booking_id' | 'department_id'>, outcome: Outcome) =>
    helpers.submit(
      reply,
      { ...answer, booking_id: booking.id, department_id },
      { successTitle: 'brv_label_success', ...outcome, onError: (refusal) => onRefused(booking, refusal) },
    )

  const placeOf = ({ department, service }: Requested) => ({
    department: department?.name,
    service: t(service?.name ?? ''),
  })

  const answer = (action: 'accept' | 'decline') => async (booking: Booking) => {
    const { id } = booking
    const { department: dept_name, service: service_name } = placeOf(booking)
    const who = isSupplier ? { supplier_id: getActiveUserID } : { talent_id: getActiveUserID }
    const outcome =
      action === 'accept'
        ? {
            // Two bookings of one ward read alike but for their start.
            successMsg: [
              t('brv_label_you_are_assigned_to_customer_dept_booking_for_service_name', { dept_name, service_name }),
              getPeriod(booking, Boolean(booking.booking_group_id)).start,
            ].join(', '),
          }
        : { successMsg: 'brv_label_successfully_declined_booking_id', successMsgParams: { id } }
    const times = action === 'accept' ? timesOf(booking) : undefined
    await follow(id, action, async () => {
      const isSure = action === 'accept' || !isSupplier || (await mayIgnore(booking, department_id))
      return isSure && send(booking, { action, ...who, times }, outcome)
    })
  }

  return {
    progress,
    /** Of each booking the talents who have been asked since its sheet was opened. */
    requestsSentTo,
    accept: answer('accept'),
    ignore: answer('decline'),

    /** Asks one talent, or without an `item` all of them. */
    forward: (booking: Requested, { talent_ids, item }: { talent_ids: number[]; item?: Talent }) =>
      send(
        booking,
        { action: 'forward', talent_ids, same_talent: true },
        {
          ...askedTalents({ talent_ids, item }),
          onSuccess: () =>
            setRequestsSentTo((all) => ({
              ...all,
              [booking.id]: { ...all[booking.id], ...Object.fromEntries(talent_ids.map((id) => [id, true])) },
            })),
        },
      ),

    /** A series is given whole, and can't be taken back: who gives it is asked first. */
    async assign(booking: Requested, talent: { id: number; name: string }, close: () => boolean) {
      const { department, service: servicename } = placeOf(booking)
      const shifts = isWhole(booking) ? differingShifts(booking) : []
      const isSure =
        !booking.booking_group_id ||
        (await helpers.confirmationModal({
          title: t('brv_label_assign_group_booking_to_talent'),
          about: talent.name,
          desc: [t('brv_label_sure_assign_group_booking_to_talent'), ...shifts].join('\n'),
          confirm_button: { text: t('brv_label_assign_all') },
          decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
          order: ['decline_button', 'confirm_button'],
        }))
      if (!isSure) return
      let isAwaited = false
      await send(
        booking,
        {
          action: 'accept',
          talent_id: talent.id,
          same_talent: true,
          times: isWhole(booking) ? timesOf(booking) : undefined,
        },
        {
          successMsg: 'brv_label_talent_assign_to_department',
          successMsgParams: { talent: talent.name, department, servicename },
          onSuccess: () => void (isAwaited = close()),
          // Who has gone on to the next request stays there.
          goOn: () => isAwaited && navigate('My Bookings'),
        },
      )
    },

    forgetSent: () => setRequestsSentTo({}),
  }
}

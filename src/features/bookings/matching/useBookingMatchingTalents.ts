/*
 * Joins the query for one booking with two mutations, so that a page can send its request again or
 * assign somebody to it. The fetched booking feeds the batch rows, the `times` of an answer and
 * the test whether it is taken. What is under way is read from the mutations and narrowed to this
 * booking. `handleAssignBooking` takes its row from the `assigning` sheet and does nothing while
 * that holds none. Reasons for a refusal are kept by recipient until a successful refresh or
 * assignment empties them.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { timesOf } from '@/api/bookingRequests'
import type { Booking } from '@/api/bookings'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useSheet } from '@/ui'
import { calendarEntries } from '../calendarEntries'
import { assignmentsOf, isBookingOpen } from '../rules'
import { isToAll, parseBatches, recipientKey, resendBody, type BatchRow, type SendOption } from './rules'

/** Nobody else is wanted, or each of its shifts has somebody. */
const isTaken = (booking: Booking) =>
  assignmentsOf(booking).length > 0 &&
  (!isBookingOpen(booking) || calendarEntries(booking).every(({ talent_id }) => talent_id))

/** To whom a booking goes, and what its owner can do about it: send it once more, or assign it. */
export function useBookingMatchingTalents(bookingId: number) {
  const t = useT()
  const { getActiveDeptID } = useUserSettingsContext()
  // Stale at once and fetched anew on mount: a cached booking could still lack a talent who was
  // assigned in the meantime.
  const query = queries.bookings.useFetchBookingItem({ id: bookingId }, { staleTime: 0, refetchOnMount: 'always' })
  const activeBooking = query.data?.booking
  const [errors, setErrors] = useState<Record<string, string[]>>({})
  const assigning = useSheet<BatchRow>()
  const resend = mutations.bookings.useResendRequestToTalent()
  // Requests under way may be about another booking, so they are narrowed by the `id` that they
  // were sent with.
  const asked = helpers.useUnderway(resend).filter(({ id }) => id === bookingId)
  const reply = mutations.bookings.useReplyToPotentialBooking()
  const isReplying = helpers.useUnderway(reply).some(({ booking_id }) => booking_id === bookingId)

  const refreshData = async () => {
    // `refetch` resolves with its error instead of throwing. After a failure the function ends
    // here, so the reasons on the page stay; they are cleared only once a newer booking is there.
    const { error } = await query.refetch()
    if (error) return showToast({ type: 'error', text1: messageOf(error) })
    showToast({ type: 'success', text1: t('brv_label_list_refreshed') })
    setErrors({})
  }

  const assign = async (row: BatchRow) => {
    const recipient = recipientKey(row)
    // Merges into the latest state, so that reasons of other recipients survive. An empty list
    // leaves its key in place: test the length, not whether the key exists.
    const keepReasons = (reasons: string[]) => setErrors((all) => ({ ...all, [recipient]: reasons }))
    const answer = {
      booking_id: bookingId,
      action: 'accept' as const,
      talent_id: row.provider_id,
      same_talent: true,
      department_id: getActiveDeptID,
      times: activeBooking && timesOf(activeBooking),
    }
    await helpers.submit(reply, answer, {
      successTitle: 'brv_label_talent_assign_to_department',
      successTitleParams: {
        talent: row.provider_name,
        department: activeBooking?.department?.name,
        servicename: t(activeBooking?.service?.slug ?? ''),
      },
      toastProps: { text1Props: { numberOfLines: 4 } },
      onSuccess: () => keepReasons([]),
      // Reasons that come with a refusal are kept for the recipient's row; without any, the
      // refusal goes to the common handler instead.
      onError(refusal) {
        const reasons = refusal.data?.reasons ?? []
        if (reasons.length) keepReasons(reasons)
        else helpers.handleResponse().onError(refusal)
      },
    })
  }

  return {
    states: {
      isAssigning: isReplying,
      /** The requests that the page doesn't show yet. */
      asked,
      isSendingToAll: asked.some(isToAll),
      activeBooking,
      allBatches: parseBatches(activeBooking, t),
      // Until the booking is there with its talent, it could be assigned once more.
      isBookingAssigned: Boolean(activeBooking && isTaken(activeBooking)) || (reply.isSuccess && isReplying),
      /** Why assignments were refused, by `recipientKey`. */
      errors,
    },
    events: {
      /** Answers whether it was sent. */
      handleSendRequest: (option: SendOption, row: BatchRow) =>
        helpers.submit(resend, resendBody(bookingId, option, row)),
      handleSendRequestToAll: (option: SendOption) => helpers.submit(resend, resendBody(bookingId, option)),
      handleAssignBooking: async () => assigning.item && assign(assigning.item),
      refreshData,
    },
    apis: { refetch: query.refetch, query },
    refs: { assigning },
  }
}

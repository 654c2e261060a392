import { useRef, useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { SheetReference } from '@/ui'
import { firstAssignment, isGroupBooking } from '../rules'
import { parseBatches, recipientKey, resendBody, type BatchRow, type SendOption } from './rules'

/** To whom a booking goes, and what its owner can do about it: send it once more, or assign it. */
export function useBookingMatchingTalents(bookingId: number) {
  const t = useT()
  const { getActiveDeptID } = useUserSettingsContext()
  const query = queries.bookings.useFetchBookingItem({ id: bookingId }, { staleTime: 0, refetchOnMount: 'always' })
  const activeBooking = query.data?.booking
  const [errors, setErrors] = useState<Record<string, string[]>>({})
  const [rowToAssign, setRowToAssign] = useState<BatchRow>()
  const assignTalentSheetRef = useRef<SheetReference>(null)
  const { mutateAsync: send } = mutations.bookings.useResendRequestToTalent()
  const sendToAll = mutations.bookings.useResendRequestToTalent()
  const reply = mutations.bookings.useReplyToPotentialBooking()

  const refreshData = async () => {
    const { error } = await query.refetch()
    if (error) return showToast({ type: 'error', text1: messageOf(error) })
    showToast({ type: 'success', text1: t('brv_label_list_refreshed') })
    setErrors({})
  }

  const closeSheet = () => assignTalentSheetRef.current?.close()
  const keepReasons = (row: BatchRow, reasons: string[]) =>
    setErrors((all) => ({ ...all, [recipientKey(row)]: reasons }))

  const handleAssigned = async (row: BatchRow) => {
    keepReasons(row, [])
    const text1 = t('brv_label_talent_assign_to_department', {
      talent: row.provider_name,
      department: activeBooking?.department?.name,
      servicename: t(activeBooking?.service?.slug ?? ''),
    })
    showToast({ type: 'success', text1, text1Props: { numberOfLines: 4 } })
    // The change itself has the booking read anew: this waits for it.
    await query.refetch({ cancelRefetch: false })
    closeSheet()
  }

  const handleRefused = (row: BatchRow, refusal: BookingRefusal) => {
    const reasons = refusal.data?.reasons ?? []
    if (reasons.length) keepReasons(row, reasons)
    else helpers.handleResponse().onError(refusal)
    closeSheet()
  }

  return {
    states: {
      isSendingToAll: sendToAll.isPending,
      // Until the booking is there with its talent, it could be assigned once more.
      isAssigning: reply.isPending || (reply.isSuccess && query.isFetching),
      activeBooking,
      rowToAssign,
      allBatches: parseBatches(activeBooking, t),
      isGroupBooking: isGroupBooking(activeBooking),
      isBookingAssigned: Boolean(firstAssignment(activeBooking)),
      /** Why assignments were refused, by `recipientKey`. */
      errors,
    },
    events: {
      /** Answers whether it was sent. A failure is told by the request itself. */
      handleSendRequest: (option: SendOption, row: BatchRow) =>
        send(resendBody(bookingId, option, row)).then(
          () => true,
          () => false,
        ),
      handleSendRequestToAll: (option: SendOption) => sendToAll.mutate(resendBody(bookingId, option)),
      toggleAssignTalentSheet: (row: BatchRow) => {
        setRowToAssign(row)
        assignTalentSheetRef.current?.open()
      },
      handleAssignBooking: () =>
        rowToAssign &&
        reply
          .mutateAsync({
            booking_id: bookingId,
            action: 'accept',
            talent_id: rowToAssign.provider_id,
            same_talent: true,
            department_id: getActiveDeptID,
          })
          .then(
            () => handleAssigned(rowToAssign),
            (refusal: BookingRefusal) => handleRefused(rowToAssign, refusal),
          ),
      refreshData,
    },
    apis: {
      refetch: query.refetch,
      query: { isFetching: query.isFetching || sendToAll.isPending, error: query.error, refetch: query.refetch },
    },
    refs: { assignTalentSheetRef },
  }
}

import { useEffect } from 'react'
import { mutations, queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { CANCELLED } from '@/api/constants/bookings'
import { isBefore, now } from '@/api/helpers/time'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import { shiftsOfTalent } from './cards'
import { holderOf, isRequestAssigned, isRequestOpen, withoutEarlier } from './rules'
import type { ChangeRequestProps } from './useBookingChangeRequests'

/** Finds the request to show among those of the booking. */
type Finder = (booking: Booking | undefined) => BookingChangeRequest | undefined

/** The request that a page is about, with its shift. Where it no longer exists, the user is told and taken back. */
export function useChangeRequest(props: ChangeRequestProps, findIn?: Finder) {
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const { booking_id = 0 } = props
  const whole = queries.bookings.useShowQuery({ booking_id }, { enabled: booking_id > 0, ...READ_OFTEN })
  const found = findIn?.(whole.data)
  const id = found?.id ?? props.booking_change_request_id ?? 0
  const details = queries.shiftsChangeService.useGetShiftRequestsDetailsQuery(
    { id },
    { enabled: id > 0, ...READ_OFTEN },
  )

  const isGone = (details.error as { status?: string } | null)?.status === 'fail'
  useEffect(() => {
    if (!isGone) return
    showToast({ type: 'error', text1: t('brv_label_error'), text2: t('brv_label_no_data_found') })
    goBack()
  }, [isGone, t])

  // The booking knows its requests, though not all of what belongs to them.
  const request = details.data ?? found
  const holderId = request ? holderOf(request) : getActiveUserID
  const data = whole.data && request ? withoutEarlier(whole.data, request, holderId) : whole.data
  const booking = data ?? request?.booking
  const shift = shiftsOfTalent({ ...whole, data }, holderId, request?.booking)
  const hasBegun = Boolean(shift.from && isBefore(shift.from, now()))
  const isTooLate = hasBegun && request && !isRequestAssigned(request)
  const isOver = Boolean(request && (!isRequestOpen(request) || isTooLate || booking?.status_id === CANCELLED))
  mutations.notifications.useSettledNotification(props.notification_id, isOver)
  return {
    request,
    booking,
    /** All that changes hands, for a `ShiftItem`. */
    shift,
    /** Then nobody takes it over any more. */
    hasBegun,
    isLoading: whole.isLoading || details.isLoading,
    query: {
      data: request,
      isFetching: whole.isFetching || details.isFetching,
      error: details.error ?? (booking ? null : whole.error),
      refetch: () => Promise.all([whole.refetch(), ...(id > 0 ? [details.refetch()] : [])]),
    },
  }
}

export type LoadedChangeRequest = ReturnType<typeof useChangeRequest>

/*
 * Runs the sheet of one booking: it finds the record to show, works out what the viewer may do
 * with it and offers handlers that close the sheet and lead on. `useShownBooking` settles which
 * record that is, and the actions and labels are derived from it. What is merely known from a
 * preview is passed on for display and never decides an action.
 */
import { useRef, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import type { SheetReference } from '@/ui'
import { feedbackLabels, type ShownBooking } from '../rules'
import { useBooking } from '../useBooking'
import type { BookingsListItemInfoProps } from './BookingsListItemInfo'
import { bookingActions } from './rules'
import { useBookingCancelling } from './useBookingCancelling'

/** A booking with the place from which it was opened. */
export const withPlace = (booking: Booking, isSubBooking = false): ShownBooking => ({
  ...booking,
  is_group_child: isSubBooking,
  isSubBooking,
})

/** Asks the server each time the sheet opens. Until there is a good answer, it shows what the opener knows. */
function useShownBooking({ itemId, booking, preview, isSubBooking, onClose }: BookingsListItemInfoProps) {
  // Follows the sheet through `onOpen` and `onClose`. While it is false the query is off, so
  // mounting the hook sends no request.
  const [isOpen, setIsOpen] = useState(false)
  // With a stale time of 0 a cached record counts as old at once, so enabling the query again
  // reads it anew. A booking given by the caller needs no request.
  const query = queries.bookings.useFetchBookingItem(
    { id: itemId },
    { enabled: isOpen && !booking && Boolean(itemId), staleTime: 0 },
  )
  // A failed query can still hold data from an earlier read; checking the error first keeps that
  // from being shown as the record.
  const record = booking ?? (query.error ? undefined : query.data?.booking)
  // A preview of another booking is dropped: if `itemId` is already 8 while the preview has id 7,
  // nothing is known.
  const known = preview && preview.id === itemId ? preview : undefined
  return {
    booking: record && withPlace(record, isSubBooking),
    known: known && withPlace(known, isSubBooking),
    query,
    isSettled: Boolean(record) && !query.isFetching,
    // There is nothing to ask for again when the caller gave the booking.
    reload: () => void (booking || query.refetch()),
    onOpen: () => setIsOpen(true),
    onClose() {
      setIsOpen(false)
      onClose?.()
    },
  }
}

export function useBookingsListItemInfo(props: BookingsListItemInfoProps) {
  const { reference, onDeleteSuccess } = props
  const t = useT()
  const user = useUserSettingsContext()
  const ownSheet = useRef<SheetReference>(null)
  // A caller with its own reference can control the sheet from outside; otherwise the hook's own
  // serves.
  const sheet = reference ?? ownSheet
  const shown = useShownBooking(props)
  const { booking } = shown
  const { memos, events } = useBooking(booking)

  const isOwner = events.isBookingOwner(booking)
  const actions = bookingActions(booking, {
    role: user.getActiveRole,
    isOwner,
    isAuthor: memos.isBookingAuthor,
    isDepartmentAdmin: events.isBookingDepartmentAdmin(booking),
  })
  const labels = feedbackLabels({
    isSupplier: user.isSupplier,
    isTalent: user.isTalent || Boolean(props.isTalent),
    isBookingAuthor: memos.isBookingAuthor,
  })
  const author = { department_name: memos.getBookingAuthorName }

  const close = () => sheet.current?.close()

  const openForm = (actionType: 'edit' | 'duplicate') => {
    close()
    navigate('BookingsForm', { actionType, bookingId: booking?.id, isEdit: actionType === 'edit' })
  }

  const openMatchingResources = () => {
    close()
    if (booking) navigate('BookingsMatchingTalents', { bookingId: booking.id })
  }

  // The sheet closes even without a record, but only a loaded one leads to the next screen, which
  // gets the whole booking along with its id.
  const openProposals = () => {
    close()
    if (!booking) return
    navigate('ProposalsRoute', { screen: 'BookingProposals', params: { bookingID: booking.id, booking } })
  }

  // `onDeleteSuccess` is told first, then the sheet closes.
  const { isCancelling, cancelBooking, cancelGroup } = useBookingCancelling(booking, () => {
    onDeleteSuccess?.()
    close()
  })

  return {
    states: { ...shown, isCancelling },
    memos: {
      ...memos,
      isOwner,
      isTalentRole: user.isTalent,
      actions,
      feedbackTitle: t(labels.button, author),
      feedbackHeading: t(labels.heading, author),
    },
    eventHandlers: { openForm, openMatchingResources, openProposals, cancelBooking, cancelGroup },
    refs: { sheet },
  }
}

export type BookingSheet = ReturnType<typeof useBookingsListItemInfo>

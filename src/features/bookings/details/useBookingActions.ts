/*
 * Gathers what a booking sheet needs to offer its actions: what is allowed, how feedback is worded
 * and what each press does. The viewer's standing is worked out once and used twice, for the
 * allowed actions and for choosing what goes with a group, so both follow the same rights.
 * Handlers that lead to another page close the sheet first, while the cancelling ones leave the
 * closing to the callback given to `useCancelling`.
 */
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { openForm, openMatchingResources, openProposals } from '../pages'
import { feedbackLabels, type ShownBooking } from '../rules'
import { useBooking } from '../useBooking'
import { useCancelling } from '../useCancelling'
import { bookingActions, cancelledWithGroup } from './rules'

type Sheet = {
  close: () => void
  /** The viewer rates the customer, whatever the active role. */
  isTalent?: boolean
  onDeleteSuccess?: () => void
}

/** What the viewer may do with the booking of a sheet. */
export function useBookingActions(booking: ShownBooking, { close, isTalent = false, onDeleteSuccess }: Sheet) {
  const t = useT()
  const user = useUserSettingsContext()
  const { memos, events } = useBooking(booking)
  const isOwner = events.isBookingOwner(booking)

  // Either the active role or the sheet's own flag is enough for the talent's wording.
  const labels = feedbackLabels({
    isSupplier: user.isSupplier,
    isTalent: user.isTalent || isTalent,
    isBookingAuthor: memos.isBookingAuthor,
  })
  const viewer = {
    role: user.getActiveRole,
    isOwner,
    isAuthor: memos.isBookingAuthor,
    isDepartmentAdmin: events.isBookingDepartmentAdmin(booking),
  }
  const author = { department_name: memos.getBookingAuthorName }

  const { isCancelling, cancelBooking, cancelGroup } = useCancelling('sheet', () => {
    onDeleteSuccess?.()
    close()
  })

  // Returns a handler instead of acting at once. The sheet is told to close before the next page
  // opens, so that it isn't left over it.
  const leaveFor = (open: () => void) => () => {
    close()
    open()
  }

  return {
    states: { isCancelling: isCancelling(booking.id) },
    memos: {
      isOwner,
      isTalentRole: user.isTalent,
      allowed: bookingActions(booking, viewer),
      feedbackTitle: t(labels.button, author),
      feedbackHeading: t(labels.heading, author),
    },
    eventHandlers: {
      matchingResources: leaveFor(() => openMatchingResources(booking.id)),
      proposals: leaveFor(() => openProposals(booking)),
      duplicate: leaveFor(() => openForm('duplicate', booking.id)),
      edit: leaveFor(() => openForm('edit', booking.id)),
      cancel: () => cancelBooking(booking),
      // Does nothing without a group id. The list passed along holds just the bookings this viewer
      // may cancel, which can be fewer than the group has.
      cancelGroup: () =>
        booking.booking_group_id && cancelGroup(booking.booking_group_id, cancelledWithGroup(booking, viewer)),
    },
  }
}

export type BookingActions = ReturnType<typeof useBookingActions>

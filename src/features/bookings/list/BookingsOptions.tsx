/*
 * Wraps its children in a popup menu of what can be done with a booking. The menu reports the id
 * of the pressed option, and the handler under the same id in actions then calls back to the
 * parent, opens another page or starts cancelling. Whether the booking is settled or completed
 * decides which options are hidden.
 */
import type { ReactNode } from 'react'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { PopupMenu, type MenuOption } from '@/ui'
import { openForm, openMatchingResources } from '../pages'
import { isBookingCompleted, isBookingSettled } from '../rules'
import { useCancelling } from '../useCancelling'

type BookingsOptionsProps = {
  bookingItem: Booking
  /**
   * Without it the details option is still listed, but pressing it does nothing.
   */
  onPressView?: (booking: Booking) => void
  onGiveRating?: (booking: Booking) => void
  /** The booking was cancelled. */
  onDeleteSuccess?: () => void
  /** The control from which it opens. */
  children: ReactNode
}

/** What can be done with a booking, as a menu for a row. */
export function BookingsOptions({ bookingItem, children, ...handlers }: BookingsOptionsProps) {
  const t = useT()
  const { cancelBooking } = useCancelling('menu', handlers.onDeleteSuccess)
  const { id: bookingId } = bookingItem

  // The keys double as option ids. The option helper below accepts no other id, so an option that
  // has no handler here doesn't compile.
  const actions = {
    details: () => handlers.onPressView?.(bookingItem),
    'matching-talents': () => openMatchingResources(bookingId),
    'duplicate-booking': () => openForm('duplicate', bookingId),
    'edit-booking': () => openForm('edit', bookingId),
    'cancel-booking': () => cancelBooking(bookingItem),
    'give-feedback': () => handlers.onGiveRating?.(bookingItem),
  }

  // A settled booking loses matching, editing and cancelling; details and duplicating stay
  // whatever its state.
  const [settled, completed] = [isBookingSettled(bookingItem), isBookingCompleted(bookingItem)]
  const option = (id: keyof typeof actions, title: string, attributes: MenuOption['attributes'] = {}) => ({
    id,
    title: t(title),
    attributes,
  })
  const options = [
    option('details', 'brv_label_details'),
    option('matching-talents', 'brv_label_matching_resources', { hidden: settled }),
    option('duplicate-booking', 'brv_label_duplicate'),
    option('edit-booking', 'brv_label_edit_booking', { hidden: settled }),
    option('cancel-booking', 'brv_label_cancel_booking', { hidden: settled, destructive: true }),
    option('give-feedback', 'brv_label_give_feedback_to_talent', { hidden: !completed, destructive: true }),
  ]

  return (
    <PopupMenu options={options} onPressView={(id) => actions[id]()}>
      {children}
    </PopupMenu>
  )
}

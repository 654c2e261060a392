import type { AssignedTalent, Booking } from '@/api/bookings'

/** A booking as a screen shows it: one that was opened from inside its group carries both flags. */
export type ShownBooking = Booking & {
  is_group_child?: boolean
  isSubBooking?: boolean
  /** Given where the booking stands for its group in a list: those of the group that belong there. */
  listed?: readonly Booking[]
}

/** What the rules take: a record, what a form or a list knows of one, or nothing yet. */
export type GivenBooking = Partial<ShownBooking> | null | undefined

/** Who has the booking, once for each shift. Some records send the first one alone. */
export const assignmentsOf = (booking: GivenBooking): readonly AssignedTalent[] =>
  booking?.assigned_booking_talents ?? (booking?.assigned_booking_talent ? [booking.assigned_booking_talent] : [])

/** Of several talents any will do: whoever is meant in particular has a share of the booking, or an entry. */
export const firstAssignment = (booking: GivenBooking): AssignedTalent | undefined => assignmentsOf(booking)[0]

/** Two missing ids are not the same. */
export const isSameId = (id: number | null | undefined, other: number | null | undefined) =>
  typeof id === 'number' && id === other

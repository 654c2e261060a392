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

/** Lists send all assignments, single records the first one too. */
export const firstAssignment = (booking: GivenBooking): AssignedTalent | undefined =>
  booking?.assigned_booking_talent ?? booking?.assigned_booking_talents?.[0]

/** Two missing ids are not the same. */
export const isSameId = (id: number | null | undefined, other: number | null | undefined) =>
  typeof id === 'number' && id === other

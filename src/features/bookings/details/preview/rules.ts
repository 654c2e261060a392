// A booking's shifts on a calendar, and what is known of each.
import type { Booking } from '@/api/bookings'
import { BOOKING_STATUS, PENDING } from '@/api/constants/bookings'
import { sortTimeslots } from '@/api/helpers/timeslots'
import { theme } from '@/ui'
import {
  assignmentsOf,
  daysOf,
  getBookingStatus,
  getBookingTimeslotsFn,
  toPreviewEvent,
  type GivenBooking,
  type PreviewEvent,
  type TimeslotEvent,
} from '../../rules'
import { asTaken } from '../../share'

/** A timeslot, or a stretch of time. Of a group each is a `booking` with a status and a talent of its own. */
export type Shift = PreviewEvent & Partial<TimeslotEvent> & { booking?: Booking }

type Period = Pick<Booking, 'start_date' | 'end_date'>

/** A record, or what the booking form has so far: it keeps its shifts in `bookings`. */
export type BookingWithShifts = (NonNullable<GivenBooking> & { bookings?: readonly Period[] }) | null | undefined

const inRuns = (shifts: Shift[]) => sortTimeslots(shifts[0], shifts)

export const shiftsOfGroup = (bookings: readonly Booking[]) =>
  inRuns(bookings.map((booking) => ({ ...toPreviewEvent(booking), booking })))

/** The days of a series, or the shifts of a booking. */
export function getShifts(booking: BookingWithShifts): Shift[] {
  const days = daysOf(booking)
  if (days.length && !booking?.accepts_proposals) return shiftsOfGroup(days)
  return booking?.timeslots?.length
    ? getBookingTimeslotsFn(booking)
    : inRuns((booking?.bookings ?? []).map(toPreviewEvent))
}

export const getStatusOfShifts = (booking: GivenBooking) => BOOKING_STATUS[getBookingStatus(booking)]

const isAssigned = (booking: GivenBooking) => getStatusOfShifts(booking) !== PENDING

export function getShiftColor({ color, booking: own }: Shift, booking: GivenBooking) {
  const { palettes, background } = theme.colors
  return color ?? (isAssigned(own ?? booking) ? palettes.green2 : background.dark)
}

export const namesOf = (people: readonly ({ name: string } | null | undefined)[]) =>
  [...new Set(people.flatMap((each) => each?.name ?? []))].join(', ')

/** Who has a shift, and its status. A day of a group is a booking, which several may share. */
export function tellShift(shift: Shift, whole: GivenBooking) {
  const booking = shift.booking ?? whole
  const isToldSingly = Boolean(shift.id) && booking?.timeslots?.some(({ talent_id }) => talent_id)
  if (isToldSingly) return { shift, status: getStatusOfShifts(shift.is_assigned ? asTaken(booking ?? {}) : booking) }
  const assignments = assignmentsOf(booking)
  const filled_by = {
    talent: namesOf(assignments.map(({ talent }) => talent)),
    supplier: namesOf(assignments.map(({ external_department }) => external_department)),
  }
  return { shift: { ...shift, is_assigned: isAssigned(booking), filled_by }, status: getStatusOfShifts(booking) }
}

import type { Booking } from '@/api/bookings'
import { spanOf } from '@/api/helpers/time'
import { seeksProposals, withOpenGroup } from '@/features/bookings'

/**
 * What a request asks for: of a group, and of a booking that several share, the days that still look for somebody. Where
 * proposals are sought, talents also see what is filled.
 */
export function openPart<Shown extends Booking>(booking: Shown): Shown {
  const { timeslots = [] } = booking
  const open = timeslots.filter(({ talent_id }) => !talent_id)
  const isShared = open.length > 0 && open.length < timeslots.length && !seeksProposals(booking)
  return withOpenGroup(isShared ? { ...booking, ...spanOf(open), timeslots: open } : booking)
}

/** From when to when. One that stands for its group asks for all of that. */
export function openSpan(booking: Booking, isGroup = Boolean(booking.booking_group_id)) {
  const { start_date, end_date, first_start_date, last_end_date } = openPart(booking)
  return isGroup ? { start_date: first_start_date, end_date: last_end_date } : { start_date, end_date }
}

// The timeslots of a booking, and what follows from them.
import { refuse } from '../frame/answers'
import type { Database } from '../frame/database'
import type { Span } from '../frame/time'
import type { Booking, Timeslot } from '../records/bookings'
import { bookedMinutes, openSlot } from './new-booking'

/**
 * The slots for these times. Known ones keep their number and whoever has them; open ones take a new time where theirs
 * is gone, taken ones only if they may.
 */
export function slotsFor(db: Database, known: Timeslot[], spans: Span[], mayMoveTaken = false): Timeslot[] {
  const left = [...known]
  const take = (isWanted: (slot: Timeslot) => boolean) => {
    const index = left.findIndex(isWanted)
    return index < 0 ? undefined : left.splice(index, 1)[0]
  }
  const unmoved = spans.map(({ start_date, end_date }) =>
    take((slot) => slot.start_date === start_date && slot.end_date === end_date),
  )
  const slots = spans.map((span, index) => {
    const slot = unmoved[index] ?? take(({ talent_id }) => mayMoveTaken || !talent_id)
    return slot ? { ...slot, ...span } : openSlot(db, span)
  })
  if (left.some(({ talent_id }) => talent_id)) throw refuse('timeslots', 'This timeslot is filled.')
  return slots
}

/** What a booking with these slots has besides them. */
export function scheduleOf(timeslots: Timeslot[], breaks: Booking['booking_breaks']) {
  const starts = timeslots.map(({ start_date }) => start_date).sort()
  const ends = timeslots.map(({ end_date }) => end_date).sort()
  return {
    timeslots,
    start_date: starts[0] ?? '',
    end_date: ends.at(-1) ?? '',
    booked_minutes: bookedMinutes(timeslots, breaks),
  }
}

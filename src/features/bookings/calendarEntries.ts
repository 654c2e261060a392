// A booking is its shifts: each with its own times, and perhaps its own talent. `share.ts` has the booking as it is for
// who has some of them.
import type { Booking, Person } from '@/api/bookings'
import { byStart } from '@/api/helpers/time'
import { firstAssignment } from './rules/record'

/** One shift of a booking, as it stands in a calendar. */
export type CalendarEntry = {
  /** Tells it from all others: one booking has several. */
  key: string
  booking: Booking
  start_date: string
  end_date: string
  /** Who has it, if anybody. */
  talent_id?: number
  talent?: Person
}

/** The booking as a single entry, from its start to its end. */
function wholeOf(booking: Booking): CalendarEntry {
  const { id, start_date, end_date } = booking
  const first = firstAssignment(booking)
  return { key: String(id), booking, start_date, end_date, talent_id: first?.talent_id, talent: first?.talent }
}

/**
 * What a booking looks like in every calendar: each of its shifts with its own times and its own talent. It is a single
 * entry where its shifts weren't asked for, or don't say which of them its talent has.
 */
export function calendarEntries(booking: Booking): CalendarEntry[] {
  const { id, timeslots = [], assigned_booking_talents = [] } = booking
  const isKnown = timeslots.length > 0 && (!firstAssignment(booking) || timeslots.some(({ talent_id }) => talent_id))
  if (!isKnown) return [wholeOf(booking)]
  return timeslots.map((slot) => ({
    key: `${id}-${slot.id}`,
    booking,
    start_date: slot.start_date,
    end_date: slot.end_date,
    talent_id: slot.talent_id ?? undefined,
    talent: slot.talent ?? assigned_booking_talents.find(({ talent_id }) => talent_id === slot.talent_id)?.talent,
  }))
}

/** The shifts that this talent has in the booking, the first one first: the whole of it, where none of them says so. */
export function entriesOfTalent(booking: Booking, talentId: number | undefined) {
  const own = calendarEntries(booking).filter(({ talent_id }) => talent_id && talent_id === talentId)
  return own.length ? own.sort(byStart) : [wholeOf(booking)]
}

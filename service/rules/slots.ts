// The timeslots of a booking, and what follows from them.
import { refuse } from '../frame/answers'
import type { Database } from '../frame/database'
import { addDays, at, dayOf, daysBetween, timeOf, type Span, type Stamp } from '../frame/time'
import type { Booking, Timeslot } from '../records/bookings'
import { bookedMinutes, openSlot } from './new-booking'

const byStart = (one: Span, other: Span) => (one.start_date < other.start_date ? -1 : 1)

/** By how many days the shifts have moved; 0 unless all of them have, by as many. */
function daysMoved(known: Span[], spans: Span[]) {
  const next = [...spans].sort(byStart)
  const days = [...known]
    .sort(byStart)
    .map(({ start_date }, index) => daysBetween(start_date, next[index]?.start_date ?? start_date))
  return known.length === spans.length && new Set(days).size === 1 ? (days[0] ?? 0) : 0
}

/**
 * The slots for these times. Known ones keep their number and whoever has them: first where the times are the same, then
 * on the same day. Others take a new day, taken ones only if they may; all may move together, or all but those that have
 * begun.
 */
export function slotsFor(db: Database, known: Timeslot[], spans: Span[], mayMoveTaken = false): Timeslot[] {
  const isAt = (slot: Span) => (span: Span) => slot.start_date === span.start_date && slot.end_date === span.end_date
  const worked = known.filter((slot) => slot.talent_id && slot.start_date < db.now && spans.some(isAt(slot)))
  if (worked.length) {
    const left = known.filter((slot) => !worked.includes(slot))
    const others = spans.filter((span) => !worked.some(isAt(span)))
    return [...worked, ...slotsFor(db, left, others, mayMoveTaken)]
  }
  const days = daysMoved(known, spans)
  const left = [...known]
  const take = (isWanted: (slot: Timeslot) => boolean) => {
    const index = left.findIndex(isWanted)
    return index < 0 ? undefined : left.splice(index, 1)[0]
  }
  const moved = (stamp: Stamp) => at(addDays(dayOf(stamp), days), timeOf(stamp))
  const isSame = (slot: Span, span: Span) =>
    moved(slot.start_date) === span.start_date && moved(slot.end_date) === span.end_date
  const isSameDay = (slot: Span, span: Span) => dayOf(moved(slot.start_date)) === dayOf(span.start_date)

  const same = spans.map((span) => take((slot) => isSame(slot, span)))
  const ofDay = spans.map((span, index) => same[index] ?? take((slot) => isSameDay(slot, span)))
  const slots = spans.map((span, index) => {
    const slot = ofDay[index] ?? take(({ talent_id }) => mayMoveTaken || !talent_id)
    return slot ? { ...slot, ...span } : openSlot(db, span)
  })
  if (left.some(({ talent_id }) => talent_id)) throw refuse('timeslots', 'This timeslot is filled.')
  return slots
}

export const spanOf = (timeslots: Timeslot[]): Span => ({
  start_date: timeslots.map(({ start_date }) => start_date).sort()[0] ?? '',
  end_date:
    timeslots
      .map(({ end_date }) => end_date)
      .sort()
      .at(-1) ?? '',
})

/** What a booking with these slots has besides them. */
export const scheduleOf = (timeslots: Timeslot[], breaks: Booking['booking_breaks']) => ({
  timeslots,
  ...spanOf(timeslots),
  booked_minutes: bookedMinutes(timeslots, breaks),
})

/** From the first to the last shift that the talent has in the booking; the whole of it, where they have none. */
export function spanOfTalent({ timeslots, start_date, end_date }: Booking, talentId: number): Span {
  const own = timeslots.filter(({ talent_id }) => talent_id === talentId)
  return own.length ? spanOf(own) : { start_date, end_date }
}

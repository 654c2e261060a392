import type { Booking, Person, Timeslot } from '@/api/bookings'
import { ASSIGNED, BOOKING_STATUS_BY_ID, IN_PROGRESS, INTERVIEWING, PENDING } from '@/api/constants/bookings'
import { byStart, spanOf } from '@/api/helpers/time'
import { firstAssignment, isSameId, type GivenBooking } from './rules/record'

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

type Given = NonNullable<GivenBooking>

/** It looks for somebody, but whoever has a shift of it already doesn't wait. */
const SEARCHING = [PENDING, IN_PROGRESS, INTERVIEWING]
const SETTLED = { status_id: ASSIGNED, status: { id: ASSIGNED, key: BOOKING_STATUS_BY_ID[ASSIGNED] ?? '' } }

/** The booking as it is for those who have these of its shifts; as it stands for who has none, or all. */
function shareOf<Shown extends Given>(booking: Shown, own: Timeslot[] = []): Shown {
  if (!own.length || own.length === booking.timeslots?.length) return booking
  const assignments = booking.assigned_booking_talents?.filter(({ talent_id }) =>
    own.some((slot) => slot.talent_id === talent_id),
  )
  return {
    ...booking,
    ...spanOf(own),
    ...(SEARCHING.includes(booking.status_id ?? 0) && SETTLED),
    timeslots: own,
    assigned_timeslots: own,
    assigned_booking_talent: assignments?.[0],
    assigned_booking_talents: assignments,
  }
}

/** What a talent has of a booking: its times, status and people are theirs, whatever colleagues have of it. */
export const shareOfTalent = <Shown extends Given>(booking: Shown, talentId: number | undefined) =>
  shareOf(
    booking,
    booking.timeslots?.filter(({ talent_id }) => talent_id && talent_id === talentId),
  )

/** The same for a supplier that sends talents. One that made the booking for its customer has all of it. */
export const shareOfSupplier = <Shown extends Given>(booking: Shown, departmentId: number | null) =>
  isSameId(departmentId, booking.middleman_department_id)
    ? booking
    : shareOf(
        booking,
        booking.assigned_timeslots?.filter(({ external_department }) =>
          isSameId(departmentId, external_department?.id),
        ),
      )

// What of a booking concerns somebody who has some of its shifts: their times, status and people, whatever others have of
// it. What can be done with the booking follows from the whole of it.
import type { Timeslot } from '@/api/bookings'
import { ASSIGNED, BOOKING_STATUS_BY_ID, COMPLETED, EXPIRED, OPEN_STATUSES, STARTED } from '@/api/constants/bookings'
import { TALENT } from '@/api/constants/users'
import { spanOf } from '@/api/helpers/time'
import type { CalendarEntry } from './calendarEntries'
import { isSameId, withDays, type GivenBooking } from './rules'

type Given = NonNullable<GivenBooking>

/** The shifts of a booking that are theirs. */
type Own = (booking: Given) => Timeslot[] | undefined

/** The booking with this status instead of one of the others. */
const showAs =
  (id: number, ...others: number[]) =>
  <Shown extends Given>(booking: Shown): Shown =>
    others.includes(booking.status_id ?? 0)
      ? { ...booking, status_id: id, status: { id, key: BOOKING_STATUS_BY_ID[id] ?? '' } }
      : booking

/** The booking for whoever has a shift of it: it may still look for others, but they don't wait. */
export const asTaken = showAs(ASSIGNED, ...OPEN_STATUSES)

/** For whoever applied for it, or gave it away, once others have it all. */
const asMissed = showAs(EXPIRED, ASSIGNED, STARTED, COMPLETED)

/** Whoever has all of its shifts has the whole booking, as does everybody where it doesn't say whose they are. */
function ofShifts<Shown extends Given>(whole: Shown, own: Timeslot[] = []): Shown {
  const booking = own.some(({ talent_id }) => talent_id) ? asTaken(whole) : whole
  if (!own.length || own.length === booking.timeslots?.length) return booking
  const isTheirs = ({ talent_id }: { talent_id?: number | null }) => own.some((slot) => slot.talent_id === talent_id)
  const assignments = booking.assigned_booking_talents?.filter(isTheirs)
  return {
    ...booking,
    ...spanOf(own),
    timeslots: own,
    assigned_timeslots: booking.assigned_timeslots?.filter(({ id }) => own.some((slot) => slot.id === id)),
    timeslots_count: own.length,
    assigned_timeslots_count: own.filter(({ talent_id }) => talent_id).length,
    assigned_booking_talent: assignments?.[0],
    assigned_booking_talents: assignments,
    feedbacks: booking.feedbacks?.filter(
      ({ review_to_type, review_to_id }) => review_to_type !== TALENT || isTheirs({ talent_id: review_to_id }),
    ),
  }
}

/** Of a series they have some days, and of these perhaps some shifts. */
function shareOf<Shown extends Given>(booking: Shown, ownOf: Own): Shown {
  const days = booking.booking_group?.bookings?.filter((day) => ownOf(day)?.length)
  const shares = days?.map((day) => ofShifts(day, ownOf(day)))
  return ofShifts(withDays(booking, shares), ownOf(booking))
}

/** Who has a shift of it or of its series, as far as the record tells. */
const holdersOf = ({ booking_group, ...booking }: Given) =>
  [booking, ...(booking_group?.bookings ?? [])]
    .flatMap(({ timeslots = [], assigned_booking_talents = [] }) => [...timeslots, ...assigned_booking_talents])
    .flatMap(({ talent_id }) => talent_id ?? [])

/** What a talent has of a booking. Where only others have it, that is its times. */
export function shareOfTalent<Shown extends Given>(booking: Shown, talentId: number | undefined): Shown {
  const holders = holdersOf(booking)
  if (talentId && holders.length && !holders.includes(talentId)) {
    return { ...asMissed(booking), assigned_booking_talent: undefined, assigned_booking_talents: [] }
  }
  return shareOf(booking, ({ timeslots }) => timeslots?.filter(({ talent_id }) => talent_id && talent_id === talentId))
}

/** What a supplier has of it through its talents. One that made the booking for its customer has all of it. */
export const shareOfSupplier = <Shown extends Given>(booking: Shown, departmentId: number | null) =>
  isSameId(departmentId, booking.middleman_department_id)
    ? booking
    : shareOf(booking, ({ assigned_timeslots }) =>
        assigned_timeslots?.filter(({ external_department }) => isSameId(departmentId, external_department?.id)),
      )

/** What belongs to a shift that was pressed: all that its talent has of that booking, or all that is still open. */
export const shareOfEntry = <Shown extends Given>(booking: Shown, { talent_id }: Pick<CalendarEntry, 'talent_id'>) =>
  ofShifts(
    booking,
    booking.timeslots?.filter((slot) => (slot.talent_id ?? undefined) === talent_id),
  )

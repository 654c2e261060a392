// Lays what was changed over all that the cache holds of a booking, until it has been read again: nobody goes on from what
// is no longer so.
import type { Booking, Person, Timeslot } from './bookings'
import { note, pathOf } from './client/journal'
import type { ParamOptions } from './client/params'
import { ASSIGNED, BOOKING_STATUS_BY_ID, CANCELLED, PENDING } from './constants/bookings'
import { CUSTOMER, TALENT } from './constants/users'
import type { Feedback } from './ratings'

/** Under these names answers hold bookings, or what holds them. */
const HOLDERS = ['pages', 'data', 'bookings', 'booking', 'booking_group']

type Change = (booking: Booking) => Booking | null

const isBooking = (value: object): value is Booking => 'service_id' in value && 'customer_id' in value

/** What nothing changes in stays the very same: a thousand bookings are held against each other in no time. */
function changeIn(value: unknown, change: Change): unknown {
  if (!value || typeof value !== 'object') return value
  if (Array.isArray(value)) {
    const changed = value.map((each) => changeIn(each, change))
    return changed.every((each, index) => each === value[index]) ? value : changed.filter((each) => each !== null)
  }
  const known = value as Record<string, unknown>
  const changed = HOLDERS.map((name) => [name, changeIn(known[name], change)] as const)
  const parts = changed.filter(([name, part]) => part !== known[name])
  const whole = parts.length ? { ...value, ...Object.fromEntries(parts) } : value
  return isBooking(whole) ? change(whole) : whole
}

/**
 * `role`: for which a record was read; it is the last part of its key. `userId`: whose list it stands in. `hasGroups`: there
 * a group is one row, which has the id of its first booking.
 */
type Reader = { role: unknown; userId?: unknown; hasGroups: boolean }

/** Shows all bookings, wherever they stand, as they are by now. */
export const changeBookings = (
  change: (booking: Booking, reader: Reader) => Booking | null,
  gone: readonly number[] = [],
) =>
  void note({
    show(data, key) {
      const path = pathOf(key)
      if (!/\bbookings\b/.test(path)) return data
      const [, , params] = [key[0]].flat() as [string, string?, ParamOptions?]
      const hasGroups = Boolean(params) && /^(active|historic)-bookings$/.test(path)
      const reader = { role: key.at(-1), userId: params?.extraParams?.user_id, hasGroups }
      return changeIn(data, (booking) => change(booking, reader))
    },
    gone: { path: 'bookings', ids: gone },
  })

const withStatus = (booking: Booking, id: number): Booking => ({
  ...booking,
  status_id: id,
  status: { id, key: BOOKING_STATUS_BY_ID[id] ?? '' },
})

export const showCancelled = (ids: readonly number[]) =>
  changeBookings((booking) => (ids.includes(booking.id) ? withStatus(booking, CANCELLED) : booking), ids)

/** An edited booking has its new times. Of several shifts nobody knows yet which has moved where: those are read. */
export const showMoved = ({ id, start_date, end_date, booked_minutes }: Booking) =>
  changeBookings((booking) => {
    if (booking.id !== id) return booking
    const { timeslots } = booking
    const moved = { ...booking, start_date, end_date, booked_minutes }
    if (timeslots?.length !== 1) return moved
    const shift = { start_date, end_date, timeslot_in_minutes: booked_minutes }
    return { ...moved, timeslots: timeslots.map((slot) => ({ ...slot, ...shift })) }
  })

/**
 * Its customer sees at once that a booking has got somebody. A series is read first: which of its days the talent has got
 * isn't known.
 */
export const showAssigned = (bookingId: number, talentId: number) =>
  changeBookings((booking, { role }) => {
    const isGiven = booking.id === bookingId && booking.status_id === PENDING && !booking.booking_group_id
    if (!isGiven || role !== CUSTOMER) return booking
    const timeslots = booking.timeslots?.map((slot) => (slot.talent_id ? slot : { ...slot, talent_id: talentId }))
    return { ...withStatus(booking, ASSIGNED), timeslots }
  })

/** Only what nobody has can be cancelled by itself. */
export const showWithoutTimeslot = (bookingId: number, timeslotId: number) =>
  changeBookings((booking) =>
    booking.id === bookingId && booking.timeslots?.some(({ id }) => id === timeslotId)
      ? {
          ...booking,
          timeslots: booking.timeslots.filter(({ id }) => id !== timeslotId),
          timeslots_count: booking.timeslots_count - 1,
        }
      : booking,
  )

/** The same booking after somebody has got some of its shifts, or lost them. */
function withTalents(booking: Booking, change: (slot: Timeslot) => Timeslot): Booking {
  if (!booking.timeslots) return booking
  const timeslots = booking.timeslots.map(change)
  return { ...booking, timeslots, assigned_timeslots_count: timeslots.filter(({ talent_id }) => talent_id).length }
}

type Hiring = { booking_id: number; talent: Person; timeslot_ids: number[]; close_hiring: boolean }

/** Whoever hires next, or stops hiring, reads how many shifts are filled. */
export const showHired = ({ booking_id, talent, timeslot_ids, close_hiring }: Hiring) =>
  changeBookings((booking) => {
    if (booking.id !== booking_id) return booking
    const hired = withTalents(booking, (slot) =>
      timeslot_ids.includes(slot.id) ? { ...slot, talent_id: talent.id, talent } : slot,
    )
    const isFilled = hired.timeslots?.every(({ talent_id }) => talent_id)
    return close_hiring || isFilled ? withStatus(hired, ASSIGNED) : hired
  })

/**
 * In the lists of the talent who was taken off, the booking is gone; in others it looks for somebody again. A group goes on
 * with its other days.
 */
export const showWithoutTalent = (bookingId: number, talentId: number) =>
  changeBookings((booking, { role, userId, hasGroups }) => {
    if (booking.id !== bookingId || (hasGroups && booking.booking_group_id)) return booking
    if (role === TALENT || userId === talentId) return null
    const isTheirs = ({ talent_id }: { talent_id: number | null }) => talent_id === talentId
    const assignments = booking.assigned_booking_talents?.filter((each) => !isTheirs(each))
    return {
      ...withTalents(withStatus(booking, PENDING), (slot) =>
        isTheirs(slot) ? { ...slot, talent_id: null, talent: null } : slot,
      ),
      assigned_timeslots: booking.assigned_timeslots?.filter((slot) => !isTheirs(slot)),
      assigned_booking_talents: assignments,
      assigned_booking_talent: assignments?.[0],
    }
  })

export const showFeedback = (bookingId: number, feedback: Feedback) =>
  changeBookings((booking) => {
    if (booking.id !== bookingId) return booking
    const isSame = ({ review_from_type, review_to_type }: Feedback) =>
      review_from_type === feedback.review_from_type && review_to_type === feedback.review_to_type
    const others = (booking.feedbacks ?? []).filter((known) => !isSame(known))
    return { ...booking, feedbacks: [...others, feedback] }
  })

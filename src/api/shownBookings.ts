// Lays what was changed over all that the cache holds of a booking, until it has been read again: nobody goes on from what
// is no longer so.
import type { Booking } from './bookings'
import type { ParamOptions } from './client/params'
import { queryClient } from './client/queryClient'
import { forgetMade } from './client/useChange'
import { BOOKING_STATUS_BY_ID, CANCELLED, PENDING } from './constants/bookings'
import { TALENT } from './constants/users'
import type { Feedback } from './ratings'

/** Under these names answers hold bookings, or what holds them. */
const HOLDERS = new Set(['pages', 'data', 'bookings', 'booking', 'booking_group'])

type Change = (booking: Booking) => Booking | null

const isBooking = (value: object): value is Booking => 'service_id' in value && 'customer_id' in value

/** What nothing changes in stays the very same: all else would be drawn again. */
function changeIn(value: unknown, change: Change): unknown {
  if (!value || typeof value !== 'object') return value
  if (Array.isArray(value)) {
    const changed = value.map((each) => changeIn(each, change))
    return changed.every((each, index) => each === value[index]) ? value : changed.filter((each) => each !== null)
  }
  const parts = Object.entries(value).flatMap(([name, part]) => {
    const changed = HOLDERS.has(name) ? changeIn(part, change) : part
    return changed === part ? [] : [[name, changed]]
  })
  const whole = parts.length ? { ...value, ...Object.fromEntries(parts) } : value
  return isBooking(whole) ? change(whole) : whole
}

/** `role`: for which a record was read; it is the last part of its key. `userId`: whose list it stands in. */
type Reader = { role: unknown; userId?: unknown }

function changeShown(change: (booking: Booking, reader: Reader) => Booking | null) {
  for (const { queryKey, state } of queryClient.getQueryCache().findAll()) {
    const [path, , params] = [queryKey[0]].flat() as [string, string?, ParamOptions?]
    if (!/\bbookings\b/.test(path)) continue
    const reader = { role: queryKey.at(-1), userId: params?.extraParams?.user_id }
    const changed = changeIn(state.data, (booking) => change(booking, reader))
    if (changed !== state.data) queryClient.setQueryData(queryKey, changed)
  }
}

const withStatus = (booking: Booking, id: number): Booking => ({
  ...booking,
  status_id: id,
  status: { id, key: BOOKING_STATUS_BY_ID[id] ?? '' },
})

export function showCancelled(ids: readonly number[]) {
  changeShown((booking) => (ids.includes(booking.id) ? withStatus(booking, CANCELLED) : booking))
  forgetMade('book', ids)
}

/** Only what nobody has can be cancelled by itself. */
export const showWithoutTimeslot = (bookingId: number, timeslotId: number) =>
  changeShown((booking) =>
    booking.id === bookingId && booking.timeslots?.some(({ id }) => id === timeslotId)
      ? {
          ...booking,
          timeslots: booking.timeslots.filter(({ id }) => id !== timeslotId),
          timeslots_count: booking.timeslots_count - 1,
        }
      : booking,
  )

/** In the lists of the talent who was taken off, the booking is gone; in others it looks for somebody again. */
export const showWithoutTalent = (bookingId: number, talentId: number) =>
  changeShown((booking, { role, userId }) => {
    if (booking.id !== bookingId) return booking
    if (role === TALENT || userId === talentId) return null
    const isTheirs = ({ talent_id }: { talent_id: number | null }) => talent_id === talentId
    const assignments = booking.assigned_booking_talents?.filter((each) => !isTheirs(each))
    return {
      ...withStatus(booking, PENDING),
      timeslots: booking.timeslots?.map((slot) => (isTheirs(slot) ? { ...slot, talent_id: null, talent: null } : slot)),
      assigned_timeslots: booking.assigned_timeslots?.filter((slot) => !isTheirs(slot)),
      assigned_booking_talents: assignments,
      assigned_booking_talent: assignments?.[0],
    }
  })

export const showFeedback = (bookingId: number, feedback: Feedback) =>
  changeShown((booking) =>
    booking.id === bookingId ? { ...booking, feedbacks: [...(booking.feedbacks ?? []), feedback] } : booking,
  )

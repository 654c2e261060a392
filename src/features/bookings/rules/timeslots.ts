// A booking's timeslots as entries of a calendar.
import type { Timeslot } from '@/api/bookings'
import { toDate } from '@/api/helpers/time'
import { sortTimeslots } from '@/api/helpers/timeslots'
import { theme } from '@/ui'
import type { GivenBooking } from './record'

/** A stretch of time that a preview shows. */
export type PreviewEvent = { start: Date; end: Date; startTime: Date; endTime: Date }

/**
 * Extends the bare stretch of time with what a calendar needs to draw a slot and to say who has
 * it.
 */
export type TimeslotEvent = PreviewEvent & {
  id: number
  color: string
  timed: boolean
  is_assigned: boolean
  is_filled: boolean
  /** Names. */
  filled_by: { talent?: string; supplier?: string }
}

/**
 * Matches by id against the booking's assigned timeslots and doesn't look at the timeslot's own
 * talent. Without a booking or a list, the slot counts as open.
 */
export function checkIfSlotAssigned(timeslot: Pick<Timeslot, 'id'>, booking: GivenBooking) {
  const slot = booking?.assigned_timeslots?.find(({ id }) => id === timeslot.id)
  return { isSlotAssigned: Boolean(slot), slot }
}

export function toPreviewEvent({ start_date, end_date }: Pick<Timeslot, 'start_date' | 'end_date'>): PreviewEvent {
  const [start, end] = [toDate(start_date), toDate(end_date)]
  // Both pairs share the same Date objects, so changing `start` in place would change `startTime`
  // too.
  return { start, end, startTime: start, endTime: end }
}

function toTimeslotEvent(timeslot: Timeslot, booking: GivenBooking): TimeslotEvent {
  // An open slot has no `slot`, which leaves both names in `filled_by` undefined.
  const { isSlotAssigned, slot } = checkIfSlotAssigned(timeslot, booking)
  const { palettes, background } = theme.colors
  return {
    ...toPreviewEvent(timeslot),
    id: timeslot.id,
    color: isSlotAssigned ? palettes.green2 : background.dark,
    timed: false,
    is_assigned: isSlotAssigned,
    is_filled: isSlotAssigned,
    filled_by: { talent: slot?.talent?.name, supplier: slot?.external_department?.name },
  }
}

/** In runs without overlaps. */
export function getBookingTimeslotsFn(booking: GivenBooking) {
  const events = (booking?.timeslots ?? []).map((timeslot) => toTimeslotEvent(timeslot, booking))
  // Without timeslots the first argument is undefined, so sortTimeslots must cope with an empty
  // list.
  return sortTimeslots(events[0], events)
}

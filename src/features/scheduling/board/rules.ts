// What stands where on the scheduling board.
import type { Booking } from '@/api/bookings'
import { ASSIGNED, CANCELLED, COMPLETED, EXPIRED, PENDING } from '@/api/constants/bookings'
import { add, dayOf, format, isAfter } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import type { Talent } from '@/api/users'

/** The bookings without a talent, or one talent of the department's pool with what they have in the week. */
export type BoardRow = (Talent | { id: 'unassigned'; name: string }) & {
  bookings: Booking[]
  holidays: HolidayRequest[]
}

export type BoardEvent = {
  startTime: string
  endTime: string
  /** The days on which it stands. */
  firstDay: string
  lastDay: string
  /** The shift; leave has none. */
  booking?: Booking
  /** Of the leave. */
  leaveType?: string
}

function groupBy<Item>(items: readonly Item[], idOf: (item: Item) => number | undefined) {
  const groups = new Map<number | undefined, Item[]>()
  items.forEach((item) => groups.set(idOf(item), [...(groups.get(idOf(item)) ?? []), item]))
  return groups
}

/** A booking stands beside its first talent, and while it is pending, above all of them too. */
export function boardRows(
  talents: readonly Talent[],
  bookings: readonly Booking[],
  holidays: readonly HolidayRequest[],
): BoardRow[] {
  const bookingsOf = groupBy(bookings, ({ assigned_booking_talents }) => assigned_booking_talents?.[0]?.talent_id)
  const holidaysOf = groupBy(holidays, ({ requester }) => requester?.id)
  return [
    {
      id: 'unassigned',
      name: 'Unassigned',
      bookings: bookings.filter(({ status_id }) => status_id === PENDING),
      holidays: [],
    },
    ...talents.map((talent) => ({
      ...talent,
      bookings: bookingsOf.get(talent.id) ?? [],
      holidays: holidaysOf.get(talent.id) ?? [],
    })),
  ]
}

/** An end at midnight belongs to the day before. */
const lastDayOf = (start: string, end: string) => dayOf(isAfter(end, start) ? add(end, -1, 'minutes') : start)

const timesOf = (start: string, end: string) => ({
  startTime: format(start, 'HH:mm'),
  endTime: format(end, 'HH:mm'),
  firstDay: dayOf(start),
  lastDay: lastDayOf(start, end),
})

/** A shift past midnight stays on its first day; what lasts longer than a day stands on each. */
function bookingEvent(booking: Booking): BoardEvent {
  const times = timesOf(booking.start_date, booking.end_date)
  const isLong = isAfter(booking.end_date, add(booking.start_date, 1, 'days'))
  return { ...times, lastDay: isLong ? times.lastDay : times.firstDay, booking }
}

const holidayEvent = ({ request_from_date, request_to_date, holiday_type }: HolidayRequest): BoardEvent => ({
  ...timesOf(request_from_date, request_to_date),
  leaveType: holiday_type?.name,
})

export const eventsOf = ({ bookings, holidays }: Pick<BoardRow, 'bookings' | 'holidays'>) => [
  ...bookings.map(bookingEvent),
  ...holidays.map(holidayEvent),
]

export const extractEventFromDate = (events: readonly BoardEvent[], day: string) =>
  events.filter(({ firstDay, lastDay }) => firstDay <= day && day <= lastDay)

/** What the sheet of a booking offers. */
export function boardActions({ status_id }: Pick<Booking, 'status_id'>) {
  const isCompleted = status_id === COMPLETED
  const isOver = status_id === CANCELLED || status_id === EXPIRED
  const isOpen = !isCompleted && !isOver
  return {
    matchingResources: isOpen,
    print: isOver,
    feedback: isCompleted,
    duplicate: true,
    edit: status_id === PENDING,
    cancel: isOpen,
  }
}

/** Whether the sheet tells of the talent. */
export const showsTalent = ({ status_id }: Pick<Booking, 'status_id'>) =>
  status_id === ASSIGNED || status_id === COMPLETED

/** The key of what kind of booking it is. */
export function typeKey(booking: Booking) {
  const { is_urgent, is_repeat_timeslot, is_single_timeslot, booking_group } = booking
  if (is_urgent) return 'brv_label_urgent'
  if (is_repeat_timeslot) return is_single_timeslot ? 'brv_label_normal_repeat' : 'brv_label_normal_group'
  const isGroup = !is_single_timeslot && (booking_group?.bookings?.length ?? 0) > 1
  return isGroup ? 'brv_label_normal_group' : 'brv_label_normal'
}

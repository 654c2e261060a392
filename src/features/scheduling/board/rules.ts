// What stands where on the scheduling board.
import type { Booking } from '@/api/bookings'
import { ASSIGNED, CANCELLED, COMPLETED, EXPIRED, PENDING } from '@/api/constants/bookings'
import {
  add,
  countDaysOfLeave,
  dayOf,
  format,
  hasDailyHours,
  isOnSeveralDays,
  lastDayOf,
  type Time,
} from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import type { Talent } from '@/api/users'
import { calendarEntries, type CalendarEntry } from '@/features/bookings'

/** What has no talent yet, or one who works for the department, with what they have in the week. */
export type BoardRow = (Pick<Talent, 'id' | 'name' | 'avatar_url'> | { id: 'unassigned'; name: string }) & {
  shifts: CalendarEntry[]
  holidays: HolidayRequest[]
}

export type BoardEvent = {
  startTime: string
  endTime: string
  /** The days on which it stands. */
  firstDay: string
  lastDay: string
  /** Leave has none. */
  shift?: CalendarEntry
  /** Of the leave. */
  leaveType?: string
}

function groupBy<Item>(items: readonly Item[], idOf: (item: Item) => number | undefined) {
  const groups = new Map<number | undefined, Item[]>()
  for (const item of items) {
    const group = groups.get(idOf(item))
    if (group) group.push(item)
    else groups.set(idOf(item), [item])
  }
  return groups
}

/** By their texts alone, which is fast: the bookings of a week may have shifts of a whole year. */
const isNear = ({ start_date, end_date }: CalendarEntry, first = '', last = first) =>
  start_date.slice(0, last.length) <= last && end_date >= first

/**
 * A shift stands beside whoever has it, and above all of them while somebody is still looked for. Below the talents of the
 * pool are those who come from elsewhere: a supplier sends them, say.
 */
export function boardRows(
  days: readonly string[],
  talents: readonly Talent[],
  bookings: readonly Booking[],
  holidays: readonly HolidayRequest[],
): BoardRow[] {
  // One that was just cancelled is in the list until that is read again.
  const kept = bookings.filter(({ status_id }) => status_id !== CANCELLED)
  const shifts = kept.flatMap(calendarEntries).filter((shift) => isNear(shift, days[0], days.at(-1)))
  const shiftsOf = groupBy(shifts, ({ talent_id }) => talent_id)
  const holidaysOf = groupBy(holidays, ({ requester }) => requester?.id)
  const rowOf = <Row extends { id: number }>(person: Row) => ({
    ...person,
    shifts: shiftsOf.get(person.id) ?? [],
    holidays: holidaysOf.get(person.id) ?? [],
  })
  const open = shiftsOf.get(undefined) ?? []
  const isInWeek = (shifts: CalendarEntry[]) =>
    eventsOf({ shifts, holidays: [] }).some((event) => touches(event, days[0], days.at(-1)))
  const pool = new Set(talents.map(({ id }) => id))
  const others = [...shiftsOf]
    .flatMap(([id, shifts]) => (id && !pool.has(id) && isInWeek(shifts) ? personOf(id, shifts) : []))
    .sort((one, other) => one.id - other.id)
  return [
    {
      id: 'unassigned',
      name: 'Unassigned',
      shifts: open.filter(({ booking }) => booking.status_id === PENDING),
      holidays: [],
    },
    ...[...talents, ...others].map(rowOf),
  ]
}

const personOf = (id: number, shifts: readonly CalendarEntry[]) =>
  shifts.find(({ talent }) => talent)?.talent ?? { id, name: `Talent # ${id}` }

const timesOf = (start: Time, end: Time) => ({
  startTime: format(start, 'HH:mm'),
  endTime: format(end, 'HH:mm'),
  firstDay: dayOf(start),
  lastDay: dayOf(start),
})

/**
 * What goes on past midnight stays on its first day; what lasts longer than a day stands on each, with its hours there. The
 * days between end with `midnight`.
 */
function eventsBetween(start: Time, end: Time, midnight: string, known: Partial<BoardEvent>): BoardEvent[] {
  const whole = { ...timesOf(start, end), ...known }
  if (!isOnSeveralDays(start, end)) return [whole]
  const last = lastDayOf(start, end)
  const between = { firstDay: dayOf(add(start, 1, 'days')), lastDay: dayOf(add(last, -1, 'days')) }
  const endTime = last === dayOf(end) ? whole.endTime : midnight
  return [
    { ...whole, endTime: midnight },
    { ...whole, ...between, startTime: '00:00', endTime: midnight },
    { ...whole, firstDay: last, lastDay: last, startTime: '00:00', endTime },
  ]
}

const shiftEvents = (shift: CalendarEntry) => eventsBetween(shift.start_date, shift.end_date, '24:00', { shift })

function leaveEvents({ request_from_date: from, request_to_date: to, holiday_type }: HolidayRequest): BoardEvent[] {
  const leaveType = holiday_type?.name
  if (!hasDailyHours(from, to)) return eventsBetween(from, to, '23:59', { leaveType })
  const lastDay = dayOf(add(from, countDaysOfLeave(from, to) - 1, 'days'))
  return [{ ...timesOf(from, to), lastDay, leaveType }]
}

export const eventsOf = ({ shifts, holidays }: Pick<BoardRow, 'shifts' | 'holidays'>) => [
  ...shifts.flatMap(shiftEvents),
  ...holidays.flatMap(leaveEvents),
]

const touches = ({ firstDay, lastDay }: BoardEvent, from = '', to = from) => firstDay <= to && from <= lastDay

export const extractEventFromDate = (events: readonly BoardEvent[], day: string) =>
  events.filter((event) => touches(event, day))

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

/** Whether the sheet tells of the talents. */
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

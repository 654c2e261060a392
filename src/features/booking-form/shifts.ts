// Which shifts the booking in the form has. The server reckons those of a new one; a stored one keeps its own.
import type { Booking } from '@/api/bookings'
import { CANCELLED, EXPIRED, REJECTED, WITHDRAWN } from '@/api/constants/bookings'
import {
  add,
  byStart,
  combineDateAndTime,
  dayOf,
  difference,
  isBefore,
  isOnSeveralDays,
  now,
  spanOf,
  splitDateAndTime,
} from '@/api/helpers/time'
import { uniqueById } from '@/api/helpers/uniqueById'
import {
  isAssigned,
  isOneOfSeries,
  type BookingForm,
  type Exceptions,
  type RepeatOptions,
  type Shift,
  type Span,
} from './form'
import { followStart, readRepetition } from './repetition/rules'

export const timeOf = (stamp: string) => splitDateAndTime(stamp).time
export const later = (stamp: string, days: number) => combineDateAndTime(dayOf(add(stamp, days, 'days')), timeOf(stamp))
export const daysBetween = (from: string, to: string) => difference(dayOf(from), dayOf(to), 'days')

/** By as many days, at the same times on the clock. */
const move = <Moved extends Span>(span: Moved, days: number): Moved => ({
  ...span,
  start_date: later(span.start_date, days),
  end_date: later(span.end_date, days),
})

function shiftsIn({ timeslots, start_date, end_date }: Booking): Shift[] {
  const slots = timeslots?.length ? timeslots : [{ id: 0, start_date, end_date }]
  return slots.map((slot) => ({ ...spanOf([slot]), id: String(slot.id) })).sort(byStart)
}

/** Where these shifts keep to times of their own. */
export const exceptionsTo = (schedule: Span, shifts: readonly Shift[]): Exceptions =>
  Object.fromEntries(
    shifts.map(({ id, ...shift }) => {
      const [start, end] = [timeOf(shift.start_date), timeOf(shift.end_date)]
      const isOther = { start: start !== timeOf(schedule.start_date), end: end !== timeOf(schedule.end_date) }
      return [id, { ...(isOther.start && { start }), ...(isOther.end && { end }) }]
    }),
  )

/**
 * Without those of days that were left out since: who chooses such a day again means it. So does who was left with nothing
 * but cancelled ones, which then count again.
 */
export function exceptionsIn(form: BookingForm) {
  const { exceptions, bookings, start_date, end_date, is_single_timeslot, repeat_options } = form
  const last = (is_single_timeslot && repeat_options?.repeat_until) || end_date
  const isChosen = (id: string) => !id.includes('-') || (id >= dayOf(start_date) && id <= dayOf(last))
  const countsAgain = (id: string) => exceptions[id] === null && bookings?.some((shift) => shift.id === id)
  return Object.fromEntries(Object.entries(exceptions).filter(([id]) => isChosen(id) && !countsAgain(id)))
}

/** When a stored booking takes place, as the form says it. */
export function scheduleIn(booking: Booking): Span & Pick<BookingForm, 'exceptions'> {
  const shifts = shiftsIn(booking)
  // Of a single one that repeats, the first shift.
  const span = spanOf(booking.is_single_timeslot ? shifts.slice(0, 1) : shifts)
  return { ...span, exceptions: exceptionsTo(span, shifts) }
}

const isLive = ({ status_id }: Booking) => ![CANCELLED, EXPIRED, REJECTED, WITHDRAWN].includes(status_id)

/** A single booking of which the days are chosen together with the times. */
const hasExactEnd = (form: BookingForm) => form.is_single_timeslot && !isAssigned(form)

/** Where others lie ahead, what is chosen holds for them alone: work that has begun stays where it is. */
export function begunIn(stored: Booking): Shift[] {
  const shifts = shiftsIn(stored)
  const taken = stored.timeslots?.filter(({ talent_id }) => talent_id).map(({ id }) => String(id))
  const begun = shifts.filter(({ id, start_date }) => taken?.includes(id) && isBefore(start_date, now()))
  return begun.length < shifts.length ? begun : []
}

/** Days on which other bookings of its series have a shift, or one of its own has begun. */
function takenDays(stored: Booking) {
  const others = (stored.booking_group?.bookings ?? []).filter((other) => other.id !== stored.id && isLive(other))
  return [...others, ...begunIn(stored)].map(({ start_date }) => dayOf(start_date))
}

const REPETITION = ['repeat_frequency', 'repeat_interval', 'repeat_until', 'days_pattern'] as const

function repeatsOtherwise(form: BookingForm, { repeat_options }: Booking) {
  // That of a series isn't changed with one of its bookings.
  if (!form.is_repeat_timeslot || isOneOfSeries(form)) return false
  const known = repeat_options ? followStart(readRepetition(repeat_options), form.start_date) : null
  const textOf = (options: RepeatOptions | null) => REPETITION.map((name) => String(options?.[name] ?? '')).join()
  return textOf(known) !== textOf(form.repeat_options)
}

const isOfOtherKind = (form: BookingForm, stored: Booking) =>
  form.is_urgent !== stored.is_urgent ||
  form.is_single_timeslot !== stored.is_single_timeslot ||
  form.is_repeat_timeslot !== stored.is_repeat_timeslot ||
  repeatsOtherwise(form, stored)

/** Daily shifts over midnight begin on all days but the last. */
const isNightly = ({ start_date, end_date }: Span) => timeOf(end_date) <= timeOf(start_date)

function isWithin({ start_date }: Span, days: Span) {
  const last = isNightly(days) ? later(days.end_date, -1) : days.end_date
  return dayOf(start_date) >= dayOf(days.start_date) && dayOf(start_date) <= dayOf(last)
}

/** The stored shifts on the days that are chosen now, with what the server reckons for those that are new. */
function keptShifts(form: BookingForm, stored: Booking, reckoned?: Shift[]) {
  const shifts = shiftsIn(stored)
  const known = scheduleIn(stored)
  if (hasExactEnd(form)) {
    const { start_date, end_date } = form
    return shifts.map((shift) =>
      move({ id: shift.id, start_date, end_date }, daysBetween(known.start_date, shift.start_date)),
    )
  }
  const days = daysBetween(known.start_date, form.start_date)
  if (days === daysBetween(known.end_date, form.end_date)) return shifts.map((shift) => move(shift, days))

  const staying = shifts.filter((shift) => isWithin(shift, form))
  if (staying.length && days >= 0 && dayOf(form.end_date) <= dayOf(known.end_date)) return staying
  if (!reckoned) return null
  const kept = [...staying, ...reckoned.filter((shift) => !isWithin(shift, known))]
  // Who chooses nothing but days between the shifts means these days.
  return kept.length ? kept : reckoned
}

const endsOnAnotherDay = ({ start_date, end_date }: Span) => dayOf(start_date) !== dayOf(end_date)

const hasNights = (stored: Booking | null) => Boolean(stored && shiftsIn(stored).some(endsOnAnotherDay))

/** Nights that are no single bookings come from elsewhere, as one of the marketplace's many shifts: they stay nights. */
export const hasPlainNights = (stored: Booking | null) => hasNights(stored) && !stored?.is_single_timeslot

type Times = { start: string; end: string }

/** At other times of day. One of up to a day never grows beyond that, and only a night ends on the day after. */
export function retime<Timed extends Span>(span: Timed, { start, end }: Times, mayBeNight: boolean): Timed {
  const start_date = combineDateAndTime(span.start_date, start)
  const sameDay = combineDateAndTime(span.start_date, end)
  if (isOnSeveralDays(span.start_date, span.end_date)) {
    return { ...span, start_date, end_date: combineDateAndTime(span.end_date, end) }
  }
  return { ...span, start_date, end_date: mayBeNight && sameDay <= start_date ? later(sameDay, 1) : sameDay }
}

/** The shift at the times of the schedule, or at its own. */
function atItsTimes(shift: Shift, { start_date, end_date, exceptions }: BookingForm, mayBeNight: boolean) {
  const own = exceptions[shift.id]
  const isNight = endsOnAnotherDay(shift) || Boolean(own?.start ?? own?.end)
  return retime(shift, { start: timeOf(start_date), end: timeOf(end_date), ...own }, mayBeNight && isNight)
}

/** What the server has reckoned. */
export const slotsIn = ({ data }: { data?: { booking_timeslots?: Span[] } | null }) => data?.booking_timeslots ?? []

/** The shifts on the chosen days; null while the server has to reckon them. */
function chosenShifts(form: BookingForm, stored: Booking | null, slots?: readonly Span[]): Shift[] | null {
  const isOne = form.is_single_timeslot && !form.is_repeat_timeslot
  const taken = stored ? takenDays(stored) : []
  const reckoned = slots
    ?.filter((slot) => !taken.includes(dayOf(slot.start_date)))
    .map((slot) => ({ ...slot, id: isOne ? 'single' : dayOf(slot.start_date) }))
  return (stored && !isOfOtherKind(form, stored) ? keptShifts(form, stored, reckoned) : reckoned) ?? null
}

/**
 * The shifts of the form, the first one first; null while the server has to reckon them. `stored` is the booking that
 * is changed, if it is one: it keeps its shifts, unless another kind of schedule or another repetition is chosen.
 */
export function shiftsOf(form: BookingForm, stored: Booking | null, slots?: readonly Span[]): Shift[] | null {
  const { is_urgent, start_date, end_date, exceptions } = form
  if (is_urgent) return [{ id: 'urgent', start_date, end_date }]
  const chosen = chosenShifts(form, stored, slots)
  if (!chosen) return null
  const begun = stored ? begunIn(stored) : []
  const mayBeNight = form.is_single_timeslot || hasNights(stored)
  const shifts = uniqueById([...begun, ...chosen])
    .map((shift) => atItsTimes(shift, begun.includes(shift) ? { ...form, ...spanOf([shift]) } : form, mayBeNight))
    .sort(byStart)
  const left = shifts.filter(({ id }) => exceptions[id] !== null)
  // Cancelled days are meant again once nothing else is chosen.
  return left.length ? left : shifts
}

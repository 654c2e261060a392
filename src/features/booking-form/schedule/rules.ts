// When a booking takes place. Each function answers what changes in the form, or a problem as the key of a text.
import type { Booking } from '@/api/bookings'
import {
  add,
  dayOf,
  difference,
  endOf,
  format,
  isAfter,
  isBefore,
  isSame,
  listDays,
  withTime,
  type Time,
} from '@/api/helpers/time'
import type { Schedule } from '@/api/timeslots'
import {
  firstTimes,
  isAssigned,
  isOneOfSeries,
  NO_REPETITION,
  toStamp,
  type BookingForm,
  type FormPool,
  type PoolId,
} from '../form'
import { followStart } from '../repetition/rules'
import { exceptionsIn } from '../shifts'

type Changes = Partial<BookingForm>
export type Outcome = { changes: Changes } | { problem: string } | { isOverMidnight: true }

export const END_TIME = 'brv_label_please_ensure_end_time_is_greater_than_start_time'
const END_DATE = 'brv_label_please_ensure_end_date_is_greater_than_start_date'

const timeOf = (time: Time) => format(time, 'HH:mm')

/** A monthly repetition keeps to the day of the start, and what was done to single shifts to days that are chosen. */
export function reschedule(form: BookingForm, changes: Changes): Changes {
  const { start_date, repeat_options } = { ...form, ...changes }
  return {
    ...changes,
    repeat_options: repeat_options && followStart(repeat_options, start_date),
    exceptions: exceptionsIn(form),
  }
}

/** Within the hour, for four hours; or from now until then, if the day lasts that long. */
export function toggleUrgent(form: BookingForm, is_urgent: boolean, now: Date): Changes {
  if (is_urgent) {
    return { is_urgent, start_date: toStamp(add(now, 1, 'hours')), end_date: toStamp(add(now, 5, 'hours')) }
  }
  const { start_date, end_date } = firstTimes(now)
  const isLaterToday = form.start_date > start_date && isSame(form.start_date, now, 'day')
  return { is_urgent, start_date, end_date: isLaterToday ? form.start_date : end_date }
}

/** Daily shifts end on the day on which they begin. */
const withinDay = (form: BookingForm, end: Time) =>
  !form.is_single_timeslot && timeOf(end) < timeOf(form.start_date) ? endOf(end, 'day') : end

/** `staysNight`: of a stored booking with nights (`hasPlainNights`). */
export function toggleKind(
  form: BookingForm,
  kind: Pick<Changes, 'is_single_timeslot' | 'is_repeat_timeslot'>,
  staysNight: boolean,
): Changes {
  const end_date = staysNight ? form.end_date : toStamp(withinDay({ ...form, ...kind }, form.end_date))
  const repeat_options = form.repeat_options ?? (kind.is_repeat_timeslot ? NO_REPETITION : null)
  return { ...kind, end_date, repeat_options }
}

/** The end time of daily shifts, of an urgent booking or of one that a talent has. Nights end on the next morning as before. */
export function changeEndTime(form: BookingForm, end: Date, staysNight: boolean): Outcome {
  const changes = { end_date: toStamp(end) }
  if (form.is_urgent || isAssigned(form)) return isAfter(end, form.start_date) ? { changes } : { problem: END_TIME }
  if (timeOf(end) > timeOf(form.start_date) || staysNight) return { changes }
  // One of a series can't become several nights: how they repeat is up to the series.
  const isRepeated = form.is_repeat_timeslot || (isOneOfSeries(form) && daysIn(form).length > 1)
  return isRepeated ? { problem: END_TIME } : { isOverMidnight: true }
}

/** On which days daily shifts take place. */
export const daysIn = ({ start_date, end_date, exceptions }: BookingForm) =>
  listDays(start_date, end_date).filter((day) => exceptions[day] !== null)

/** A night where days were, if the answer to the question is yes. Of several days each becomes a night. */
export function becomeSingle({ start_date, end_date }: BookingForm, end: Time): Changes {
  const repeat_until = dayOf(end_date)
  return {
    is_single_timeslot: true,
    end_date: toStamp(withTime(add(start_date, 1, 'days'), end)),
    ...(repeat_until > dayOf(start_date) && {
      is_repeat_timeslot: true,
      repeat_options: { ...NO_REPETITION, repeat_until },
    }),
  }
}

/** The end of a single booking, of whatever day. */
export const changeEnd = (form: BookingForm, end: Date): Outcome =>
  isBefore(end, form.start_date) ? { problem: END_DATE } : { changes: { end_date: toStamp(end) } }

/** From one day to another, at the times of day that are chosen. A stored booking may have nights: they stay so. */
export function changeDays(form: BookingForm, first: string, last: string): Changes {
  const start = withTime(first, form.start_date)
  const end = withTime(last, form.end_date)
  const stored = isAfter(end, start) ? end : add(end, 1, 'days')
  return { start_date: toStamp(start), end_date: toStamp(form.isEdit ? stored : withinDay(form, end)) }
}

/** A booking that a talent has keeps its length, over midnight too. `from`: the day that moves there, if not the first. */
export function moveTo({ start_date, end_date }: BookingForm, day: Date, from = start_date): Changes {
  const days = difference(dayOf(from), dayOf(day), 'days')
  return { start_date: toStamp(add(start_date, days, 'days')), end_date: toStamp(add(end_date, days, 'days')) }
}

/** What the server reckons the shifts from. A single booking of a series is repeated by the series alone. */
export function scheduleOf(form: BookingForm): Schedule {
  const { start_date, end_date, is_single_timeslot } = form
  const is_repeat_timeslot = form.is_repeat_timeslot && !(is_single_timeslot && isOneOfSeries(form))
  const options = form.repeat_options ?? NO_REPETITION
  const repeat_until = is_single_timeslot && is_repeat_timeslot ? options.repeat_until : null
  return {
    start_date,
    end_date,
    is_single_timeslot,
    is_repeat_timeslot,
    parallel_timeslots_count: 1,
    repeat_options: { ...options, repeat_until },
  }
}

/** The booking, or a shift of it, ends before it begins. */
export const isBackwards = (form: BookingForm) =>
  [form, ...(form.bookings ?? [])].some(({ start_date, end_date }) => end_date <= start_date)

const NO_SHIFT = 'brv_label_atleast_one_booking_is_necessary'
const NO_SUCH_DAY = 'The booking repeats on none of the chosen dates.'
const IS_OVER = "Days that have passed can't be booked."

/** What is wrong with the shifts that were chosen, or null. The booking that is `changed` may keep days that are over. */
export function shiftsProblem(form: BookingForm, changed: Booking | null, today: string) {
  const shifts = form.bookings ?? []
  if (!shifts.length) return form.is_repeat_timeslot ? NO_SUCH_DAY : NO_SHIFT
  if (isBackwards(form)) return END_TIME
  const known = [changed, ...(changed?.timeslots ?? [])].map((span) => dayOf(span?.start_date))
  const days = shifts.map(({ start_date }) => dayOf(start_date))
  return days.some((day) => day < today && !known.includes(day)) ? IS_OVER : null
}

const isForPools = (form: BookingForm) => !isAssigned(form) && form.isRemoveAssignment && !form.force_assign

const offeredPools = ({ pools_config }: BookingForm, isMarketplace: boolean) =>
  pools_config.order.filter((id) => isMarketplace || id !== 'marketplace_pool')

/** Somebody gets the booking, or the user said that nobody shall. */
export const isForSomebody = (form: BookingForm, isMarketplace: boolean) =>
  !isForPools(form) || offeredPools(form, isMarketplace).length > 0

/** Whether nobody would hear of the booking: all pools that are asked are empty. One without a list is full. */
export function areAllEmpty(form: BookingForm, isMarketplace: boolean) {
  const isEmpty = (id: PoolId) => {
    const pool = (form as Record<PoolId, unknown>)[id] ?? form.recipient_pools.find((each) => each.id === Number(id))
    const { talents, suppliers } = (pool ?? {}) as Partial<FormPool>
    return (talents ?? suppliers)?.length === 0
  }
  return isForPools(form) && offeredPools(form, isMarketplace).every(isEmpty)
}

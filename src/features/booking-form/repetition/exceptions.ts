// What is done to single shifts in the preview: it becomes exceptions to the schedule.
import { combineDateAndTime, dayOf } from '@/api/helpers/time'
import type { BookingForm, Shift, Span } from '../form'
import { exceptionsTo, retime, timeOf } from '../shifts'

type Changes = Pick<BookingForm, 'exceptions'> & Partial<Span>

/** Without that shift. The booking then begins and ends with those that are left; null where none would be. */
export function cancelShift(form: BookingForm, shifts: readonly Shift[], id: string): Changes | null {
  const cancelled = shifts.find((shift) => shift.id === id)
  const left = shifts.filter((shift) => shift.id !== id)
  // A single booking that repeats has the times of its first shift.
  const [first, last] = [left[0], form.is_single_timeslot ? left[0] : left.at(-1)]
  if (!cancelled || !first || !last) return null
  const isFirst = dayOf(cancelled.start_date) === dayOf(form.start_date)
  const isLast = dayOf(cancelled.end_date) === dayOf(form.end_date)
  // The days of a stored booking tell how far its shifts have moved: they stay.
  const follow = (known: string, next: string) => (form.isEdit ? combineDateAndTime(known, timeOf(next)) : next)
  const schedule = {
    start_date: isFirst ? follow(form.start_date, first.start_date) : form.start_date,
    end_date: isLast ? follow(form.end_date, last.end_date) : form.end_date,
  }
  return { ...schedule, exceptions: { ...form.exceptions, ...exceptionsTo(schedule, left), [id]: null } }
}

/** Whether the shift, with the times that were chosen for it, ends on the day after. */
export const isOverMidnight = ({ start_date, end_date }: Shift) => end_date <= start_date

/** The schedule at the times of that shift, on its own days. */
function scheduleAt({ start_date, end_date, is_single_timeslot }: BookingForm, edited: Span): Span {
  const [start, end] = [timeOf(edited.start_date), timeOf(edited.end_date)]
  if (is_single_timeslot) return retime({ start_date, end_date }, { start, end }, true)
  return { start_date: combineDateAndTime(start_date, start), end_date: combineDateAndTime(end_date, end) }
}

/** Changes one shift, or the times of day of all. */
export function changeShift(form: BookingForm, shifts: readonly Shift[], edited: Shift, isForAll: boolean): Changes {
  const isOne = !isForAll && shifts.length > 1
  const changed = isOne ? exceptionsTo(form, [edited]) : Object.fromEntries(shifts.map(({ id }) => [id, {}]))
  return { ...(!isOne && scheduleAt(form, edited)), exceptions: { ...form.exceptions, ...changed } }
}

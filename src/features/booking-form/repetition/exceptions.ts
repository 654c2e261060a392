// What is done to single shifts in the preview: it becomes exceptions to the schedule.
import { combineDateAndTime, dayOf } from '@/api/helpers/time'
import type { BookingForm, Shift, Span } from '../form'
import { exceptionsTo, retime, timeOf } from '../shifts'

type Changes = Pick<BookingForm, 'exceptions'> & Partial<Span>

/** Without that shift. The booking then begins and ends with those that are left; null where none would be. */
export function cancelShift(form: BookingForm, shifts: readonly Shift[], id: string): Changes | null {
  const cancelled = shifts.find((shift) => shift.id === id)
  const left = shifts.filter((shift) => shift.id !== id)
  const [first, last] = [left[0], form.is_single_timeslot ? left[0] : left.at(-1)]
  if (!cancelled || !first || !last) return null
  const isFirst = form.is_single_timeslot || dayOf(cancelled.start_date) === dayOf(form.start_date)
  const isLast = form.is_single_timeslot || dayOf(cancelled.end_date) === dayOf(form.end_date)
  // The days of a stored booking tell how far its shifts have moved: they stay.
  const follow = (known: string, next: string) => (form.isEdit ? combineDateAndTime(dayOf(known), timeOf(next)) : next)
  const schedule = {
    start_date: isFirst ? follow(form.start_date, first.start_date) : form.start_date,
    end_date: isLast ? follow(form.end_date, last.end_date) : form.end_date,
  }
  return { ...schedule, exceptions: { ...form.exceptions, ...exceptionsTo(schedule, left), [id]: null } }
}

/** Whether the shift, with the times that were chosen for it, ends on the day after. */
export const isOverMidnight = ({ start_date, end_date }: Shift) => end_date <= start_date

/** Changes one shift, or the times of day of all. */
export function changeShift(form: BookingForm, shifts: readonly Shift[], edited: Shift, isForAll: boolean): Changes {
  if (!isForAll && shifts.length > 1) {
    return { exceptions: { ...form.exceptions, ...exceptionsTo(form, [edited]) } }
  }
  const { start_date, end_date } = form
  const times = { start: timeOf(edited.start_date), end: timeOf(edited.end_date) }
  const schedule = retime({ start_date, end_date }, times, form.is_single_timeslot)
  return { ...schedule, exceptions: { ...form.exceptions, ...Object.fromEntries(shifts.map(({ id }) => [id, {}])) } }
}

// How long shifts, breaks and leave last, by the real clock: the night in which the clocks change has an hour less or
// more. Whoever shows, compares or pays hours takes them from here.
import type { t } from '@/i18n'
import { DAY, MINUTE } from './clock/wall'
import { toDate, type Time } from './time'

type Shift = { start_date: Time; end_date: Time }
type Minutes = number | null | undefined

/** Times are read without their seconds, so those don't count. */
const minuteOf = (time: Time) => Math.floor(toDate(time).getTime() / MINUTE)

/** Whole ones. Negative when the end comes first, NaN where a time can't be read. */
export const minutesBetween = (from: Time, to: Time) => minuteOf(to) - minuteOf(from)

/** What is unknown counts as nothing. */
export const sumOf = (minutes: readonly Minutes[]) => minutes.reduce<number>((sum, each) => sum + (each || 0), 0)

/** From the start to the end of each. */
export const minutesWithBreaks = (shifts: readonly Shift[]) =>
  sumOf(shifts.map(({ start_date, end_date }) => minutesBetween(start_date, end_date)))

/** Working time: the breaks of a booking are taken in each of its shifts. */
export const minutesWithoutBreaks = (shift: Shift, breaks: readonly { minutes: Minutes }[]) =>
  minutesBetween(shift.start_date, shift.end_date) - sumOf(breaks.map(({ minutes }) => minutes))

/** What ends before it begins is a night on one date. */
export const lengthOf = (minutes: number) => (minutes < 0 ? minutes + DAY / MINUTE : minutes)

/** "7.50" */
export const decimalHours = (minutes: number) => (minutes / 60).toFixed(2)

/** 7.5 */
export const roundedHours = (minutes: number) => Number(decimalHours(lengthOf(minutes)))

/** "1 hour", "7.5 hours" */
export const hoursText = (hours: number, translate: typeof t) =>
  `${hours} ${translate(hours > 1 ? 'brv_label_hours' : 'brv_label_hour')}`

/** "1 hr", "7.5 hrs" */
export const shortHoursText = (hours: number, translate: typeof t) =>
  `${hours} ${translate(hours > 1 ? 'brv_label_hrs' : 'brv_label_hr')}`

/** "7 hrs 05 mins", "1 hr", "45 mins"; nothing for no time. */
export function hoursAndMinutes(length: number, translate: typeof t) {
  const total = lengthOf(length)
  const [hours, minutes] = [Math.floor(total / 60), total % 60]
  const texts = [
    hours && shortHoursText(hours, translate),
    minutes && `${String(minutes).padStart(2, '0')} ${translate(minutes > 1 ? 'brv_label_mins' : 'brv_label_min')}`,
  ]
  return texts.filter(Boolean).join(' ')
}

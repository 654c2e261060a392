import { DAY, HOUR, MINUTE } from './clock/wall'
import { add, difference, isValid, now, toDate, type Time } from './time'

const DAYS_IN_MONTH = 30.436875

/** Whole months of the calendar, and what is left over as a part of an average one. */
function monthsBetween(from: Date, to: Date) {
  const whole = difference(from, to, 'months')
  return whole + (to.getTime() - add(from, whole, 'months').getTime()) / DAY / DAYS_IN_MONTH
}

/** How far apart the two are, in the unit that suits: 3, "d" and "3 days". */
function roundedSpan(time: Date, present: Date) {
  const span = Math.abs(present.getTime() - time.getTime())
  const months = time < present ? monthsBetween(time, present) : monthsBetween(present, time)
  // Each unit serves until its rounded count reaches the limit.
  const units = [
    { count: span / MINUTE, limit: 45, letter: 'm', one: 'a minute', many: 'minutes' },
    { count: span / HOUR, limit: 22, letter: 'h', one: 'an hour', many: 'hours' },
    { count: span / DAY, limit: 26, letter: 'd', one: 'a day', many: 'days' },
    { count: months, limit: 11, letter: 'M', one: 'a month', many: 'months' },
  ]
  const years = { count: months / 12, letter: '', one: 'a year', many: 'years' }
  const unit = units.find(({ count, limit }) => Math.round(count) < limit) ?? years
  const count = Math.max(Math.round(unit.count), 1)
  return { count, letter: unit.letter, words: count === 1 ? unit.one : `${count} ${unit.many}` }
}

/** A short age: "Now", "5m", "1h", "3d", "2M". Longer ones, and times to come, are put in words: "2 years ago". */
export function getTimeAgo(timestamp: Time, zone?: string) {
  const [time, present] = [toDate(timestamp, undefined, zone), now()]
  const span = Math.abs(present.getTime() - time.getTime())
  if (Number.isNaN(span)) return ''
  if (span < 44_500) return 'Now'
  const { count, letter, words } = roundedSpan(time, present)
  if (time > present) return `in ${words}`
  return letter ? `${count}${letter}` : `${words} ago`
}

/** "3 days"; nothing without a time. */
export const getAge = (timestamp: Time) => (isValid(timestamp) ? roundedSpan(toDate(timestamp), now()).words : '')

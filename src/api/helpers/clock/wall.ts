// Reckoning with what a clock on the wall shows, where every day has 24 hours.
export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** The milliseconds at which a clock in UTC would show the same. */
export type Wall = number
export type Period = 'day' | 'week' | 'month' | 'year'

/** NaN where a part is out of range, such as 31 February or a year before 100. */
export function wallOf(year: number, month: number, day: number, hour = 0, minute = 0, second = 0, ms = 0): Wall {
  const date = new Date(Date.UTC(year, month - 1, day))
  const isDay = date.getUTCFullYear() === year && date.getUTCMonth() === month - 1
  return isDay && hour < 24 && minute < 60 && second < 60 ? date.setUTCHours(hour, minute, second, ms) : NaN
}

/** Keeps the day of the month, or takes the last day of a shorter one. */
export function addMonths(wall: Wall, count: number): Wall {
  const date = new Date(wall)
  const day = date.getUTCDate()
  date.setUTCMonth(date.getUTCMonth() + count)
  return date.getUTCDate() === day ? date.getTime() : date.setUTCDate(0)
}

/** Whole months, cut toward zero. */
export function monthsBetween(from: Wall, to: Wall): number {
  if (to < from) return -monthsBetween(to, from)
  const [first, last] = [new Date(from), new Date(to)]
  const months = (last.getUTCFullYear() - first.getUTCFullYear()) * 12 + last.getUTCMonth() - first.getUTCMonth()
  return addMonths(from, months) > to ? months - 1 : months
}

/** Weeks begin on Monday. */
export function startOfPeriod(wall: Wall, period: Period): Wall {
  const day = Math.floor(wall / DAY) * DAY
  const date = new Date(day)
  if (period === 'week') return day - ((date.getUTCDay() + 6) % 7) * DAY
  if (period === 'month') return date.setUTCDate(1)
  if (period === 'year') return date.setUTCMonth(0, 1)
  return day
}

export function startOfNextPeriod(wall: Wall, period: Period): Wall {
  const start = startOfPeriod(wall, period)
  if (period === 'day') return start + DAY
  if (period === 'week') return start + 7 * DAY
  return addMonths(start, period === 'month' ? 1 : 12)
}

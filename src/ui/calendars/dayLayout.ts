// Places a day's entries on its hours: overlapping ones stand side by side.
import { dayOf, format, lastDayOf, type Time } from '@/api/helpers/time'

/** In minutes since midnight, by the clock on the wall. */
export type Span = { from: number; to: number }

const DAY = 24 * 60
/** Anything shorter is drawn as long as this, or it could be neither read nor hit. */
const SHORTEST = 30

/** Tells each span its column, and how many columns it shares the day's width with. */
export function sideBySide<Entry extends Span>(spans: readonly Entry[]) {
  const sorted = [...spans].sort((a, b) => a.from - b.from || b.to - a.to)
  /** Spans that overlap each other, directly or through others, share their columns. */
  const groups: { entries: (Entry & { column: number })[]; columnEnds: number[] }[] = []
  for (const span of sorted) {
    const current = groups.at(-1)
    const group =
      current && span.from < Math.max(...current.columnEnds) ? current : { entries: [], columnEnds: [] as number[] }
    if (group !== current) groups.push(group)
    const free = group.columnEnds.findIndex((end) => end <= span.from)
    const column = free < 0 ? group.columnEnds.length : free
    group.columnEnds[column] = span.to
    group.entries.push({ ...span, column })
  }
  return groups.flatMap(({ entries, columnEnds }) => entries.map((entry) => ({ ...entry, columns: columnEnds.length })))
}

export function minutesOf(time: Time) {
  const [hours = 0, minutes = 0] = format(time, 'HH:mm').split(':').map(Number)
  return hours * 60 + minutes
}

/** For each day the entries on it. One that lasts over midnight is on both days. */
export function layOutDays<Entry extends { startDate: Time; endDate: Time }>(
  entries: readonly Entry[],
  days: readonly string[],
) {
  const timed = entries.map((entry) => ({
    entry,
    firstDay: dayOf(entry.startDate),
    lastDay: lastDayOf(entry.startDate, entry.endDate),
    start: minutesOf(entry.startDate),
    end: minutesOf(entry.endDate) || DAY,
  }))
  return days.map((day) => {
    const ofDay = timed.filter(({ firstDay, lastDay }) => firstDay && firstDay <= day && day <= lastDay)
    return sideBySide(
      ofDay.map(({ entry, firstDay, lastDay, start, end }) => {
        const from = Math.min(firstDay === day ? start : 0, DAY - SHORTEST)
        return { entry, from, to: Math.max(lastDay === day ? end : DAY, from + SHORTEST) }
      }),
    )
  })
}

import type { Database } from '../frame/database'
import { addDays, at, mondayOf, type Day } from '../frame/time'

/** T: today. W, L, N: Monday of this, the last and the next week. */
export type Anchor = 'T' | 'W' | 'L' | 'N'

export type Calendar = ReturnType<typeof calendarOf>

export function calendarOf(db: Database) {
  const monday = mondayOf(db.today)
  const anchors: { [Name in Anchor]: Day } = { T: db.today, W: monday, L: addDays(monday, -7), N: addDays(monday, 7) }
  const day = (anchor: Anchor, plus = 0) => addDays(anchors[anchor], plus)
  return {
    day,
    /** A shift on that day, or until a later one. */
    span: (anchor: Anchor, plus = 0, from = '08:00', to = '16:00', lastPlus = plus) => ({
      start_date: at(day(anchor, plus), from),
      end_date: at(day(anchor, lastPlus), to),
    }),
  }
}

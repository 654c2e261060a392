import { minutesBetween } from './hours'
import { dayOf, type Time } from './time'

/** A time sheet, as far as it says when the work was done. */
export type Recorded = { id: number; date: string; check_in_time: string | null }

/** A night that begins late is still the nearest one. Hours alone say no more than their day. */
const distance = (start: Time, { date, check_in_time }: Recorded) =>
  Math.abs(check_in_time ? minutesBetween(start, check_in_time) : minutesBetween(dayOf(start), dayOf(date)))

/** Which of a talent's shifts in a booking each of their time sheets for it records, by the sheet's id. */
export function recordedShifts<Shift extends { start_date: Time }>(shifts: Shift[], sheets: Recorded[]) {
  const recorded = new Map<number, Shift>()
  // Hours alone take what the others leave: two shifts on one day are two sheets.
  const inTurn = [...sheets].sort(
    (one, other) => Number(!one.check_in_time) - Number(!other.check_in_time) || one.id - other.id,
  )
  for (const sheet of inTurn) {
    const taken = new Set(recorded.values())
    const [nearest] = [...shifts].sort(
      (one, other) =>
        distance(one.start_date, sheet) - distance(other.start_date, sheet) ||
        Number(taken.has(one)) - Number(taken.has(other)),
    )
    if (nearest) recorded.set(sheet.id, nearest)
  }
  return recorded
}

import { dayOf, toDate, type Time } from './time'

/** A time sheet, as far as it says when the work was done. */
export type Recorded = { id: number; date: string; check_in_time: string | null }

const momentOf = (time: Time) => toDate(time).getTime()

/** Which of a talent's shifts in a booking each of their time sheets for it records, by the sheet's id. */
export function recordedShifts<Shift extends { start_date: Time }>(shifts: Shift[], sheets: Recorded[]) {
  const recorded = new Map<number, Shift>()
  const taken = new Set<Shift>()
  // A year of shifts has as many sheets: each time is read once.
  const starts = shifts.map((shift) => ({
    shift,
    time: momentOf(shift.start_date),
    day: momentOf(dayOf(shift.start_date)),
  }))
  // Hours alone take what the others leave: two shifts on one day are two sheets.
  const inTurn = [...sheets].sort(
    (one, other) => Number(!one.check_in_time) - Number(!other.check_in_time) || one.id - other.id,
  )
  for (const { id, date, check_in_time } of inTurn) {
    // A night that begins late is still the nearest one. Hours alone say no more than their day.
    const begun = momentOf(check_in_time || dayOf(date))
    const distance = ({ time, day }: (typeof starts)[number]) => Math.abs(begun - (check_in_time ? time : day))
    const [nearest] = [...starts].sort(
      (one, other) => distance(one) - distance(other) || Number(taken.has(one.shift)) - Number(taken.has(other.shift)),
    )
    if (!nearest) continue
    recorded.set(id, nearest.shift)
    taken.add(nearest.shift)
  }
  return recorded
}

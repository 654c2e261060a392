import { dayOf, endOf, format, startOf, type Time } from '@/api/helpers/time'
import type { Counts, LeaveDayEntry, LeaveMonth } from '@/api/leaves'

/** The first and the last day of some whole months, "YYYY-MM-DD"; without them the whole year counts. */
export type MonthRange = { startDate: string | null; endDate: string | null }

export const WHOLE_YEAR: MonthRange = { startDate: null, endDate: null }

export function periodOf(year: number, { startDate, endDate }: MonthRange) {
  return startDate && endDate ? { start: startDate, end: endDate } : { start: `${year}-01-01`, end: `${year}-12-31` }
}

/** From the earlier month's first day to the later one's last, in whichever order they were chosen. */
export function rangeOfMonths(one: Time, other: Time): MonthRange {
  if (!one || !other) return WHOLE_YEAR
  const [first = one, last = other] = [dayOf(one), dayOf(other)].sort()
  return { startDate: dayOf(startOf(first, 'month')), endDate: dayOf(endOf(last, 'month')) }
}

/** "May", or "May 2025" where another year is shown. */
export const monthName = (date: Time, shownYear: number) =>
  format(date, format(date, 'YYYY') === String(shownYear) ? 'MMMM' : 'MMMM YYYY')

/** A month is known by its first day. */
export const firstDayOf = ({ year, val }: LeaveMonth) => `${year}-${val}-01`

/** Which leave is shown: both kinds, sick leave or vacation, of everybody while no talent is selected. */
export type LeaveFilter = { leavesType: number; selectedTalents: readonly number[] }

export const KINDS = [
  { label: 'brv_label_both', color: 'dark4', includes: () => true },
  { label: 'brv_label_sick', color: 'red3', includes: (leave: LeaveDayEntry) => leave.isSickLeave },
  { label: 'brv_label_vacation', color: 'green3', includes: (leave: LeaveDayEntry) => leave.isVacationLeave },
] as const

const ofSelected = (leaves: readonly LeaveDayEntry[], selected: readonly number[]) =>
  selected.length ? leaves.filter(({ user }) => selected.includes(user.id)) : leaves

export const shownLeaves = (leaves: readonly LeaveDayEntry[], { leavesType, selectedTalents }: LeaveFilter) =>
  ofSelected(leaves, selectedTalents).filter((leave) => KINDS[leavesType]?.includes(leave))

/** Two talents away on one day make two. */
export function getLeavesTypeCount(leaves: readonly LeaveDayEntry[], selectedTalents: readonly number[]): Counts {
  const counted = ofSelected(leaves, selectedTalents)
  return {
    sick: counted.filter(({ isSickLeave }) => isSickLeave).length,
    vacation: counted.filter(({ isVacationLeave }) => isVacationLeave).length,
  }
}

/** A day's number tells who is away, whatever the filter. */
export function dateClass(leaves: readonly LeaveDayEntry[]) {
  const isSick = leaves.some(({ isSickLeave }) => isSickLeave)
  const isVacation = leaves.some(({ isVacationLeave }) => isVacationLeave)
  if (isSick) return isVacation ? 'blue3' : 'red3'
  return isVacation ? 'green3' : 'default'
}

const MOST_DOTS = 9
const DOTS_BESIDE_NUMBER = 5

/** The leaves that get a dot, and how many more there are. */
export const dotsOf = <Leave>(leaves: readonly Leave[]) =>
  leaves.length > MOST_DOTS
    ? { dots: leaves.slice(0, DOTS_BESIDE_NUMBER), more: leaves.length - DOTS_BESIDE_NUMBER }
    : { dots: leaves, more: 0 }

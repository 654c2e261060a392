// The shifts that a talent's time is recorded for, and which time sheet records which of them.
import type { Booking } from '@/api/bookings'
import { CANCELLED, EXPIRED, REJECTED, WITHDRAWN } from '@/api/constants/bookings'
import type { DepartmentName } from '@/api/departments'
import { minutesBetween } from '@/api/helpers/hours'
import { recordedShifts, type Recorded } from '@/api/helpers/recordedShifts'
import { add, isBefore, isSame, type Time } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import { entriesOfTalent, type CalendarEntry } from '@/features/bookings'

type Sheet = Recorded & Pick<Timesheet, 'booking_id'>

/** The keys of shifts that stay though they have a time sheet. */
export type Kept = readonly string[]

/** Nobody works them. */
const OFF = [CANCELLED, EXPIRED, REJECTED, WITHDRAWN]

function openShiftsOf(booking: Booking, sheets: Sheet[], talentId: number | undefined, kept: Kept) {
  const shifts = entriesOfTalent(booking, talentId)
  const own = sheets.filter(({ booking_id }) => booking_id === booking.id)
  const taken = new Set(recordedShifts(shifts, own).values())
  return shifts.filter((shift) => !taken.has(shift) || kept.includes(shift.key))
}

/** The talent's shifts in these bookings that have no time sheet yet, the first one first. */
export const openShifts = (bookings: Booking[], sheets: Sheet[], talentId: number | undefined, kept: Kept = []) =>
  bookings
    .filter(({ status_id }) => !OFF.includes(status_id))
    .flatMap((booking) => openShiftsOf(booking, sheets, talentId, kept))
    .sort((one, other) => minutesBetween(other.start_date, one.start_date))

/** The shift of its booking that a time sheet records, beside the talent's other sheets. */
export function shiftOfSheet(sheet: Timesheet, booking: Booking, sheets: Timesheet[]) {
  const others = sheets.filter(({ id, booking_id }) => id !== sheet.id && booking_id === booking.id)
  return recordedShifts(entriesOfTalent(booking, sheet.talent_id), [...others, sheet]).get(sheet.id)
}

/** Those that run or begin within the hour; where none does, the next one of today; else today's that are over. */
function shiftsOfNow(shifts: CalendarEntry[], now: Time) {
  const soon = add(now, 1, 'hours')
  const current = shifts.filter(({ start_date, end_date }) => !isBefore(soon, start_date) && isBefore(now, end_date))
  const today = shifts.filter(({ start_date }) => isSame(start_date, now, 'day'))
  const next = today.filter(({ start_date }) => isBefore(now, start_date)).slice(0, 1)
  return [current, next, today].find(({ length }) => length) ?? []
}

/** For who begins to work: those of now come first. `only` is the one that needs no choice; of `several` one is to be chosen. */
export function nowFirst(shifts: CalendarEntry[], now: Time) {
  const ofNow = shiftsOfNow(shifts, now)
  const others = shifts.filter((shift) => !ofNow.includes(shift))
  return { shifts: [...ofNow, ...others], only: ofNow.length === 1 ? ofNow[0] : undefined, several: ofNow.length > 1 }
}

/** Among the talent's other departments, the one that has a shift of now, unless the active one has such a shift, too. */
export function wardOfNow(shifts: CalendarEntry[], others: DepartmentName[], now: Time) {
  const wards = shiftsOfNow(shifts, now).map(({ booking }) => others.find(({ id }) => id === booking.department_id))
  return wards.includes(undefined) ? undefined : wards[0]
}

// The shifts that a talent's time is recorded for, and which time sheet records which of them.
import type { Booking } from '@/api/bookings'
import { CANCELLED, EXPIRED, REJECTED, WITHDRAWN } from '@/api/constants/bookings'
import { minutesBetween } from '@/api/helpers/hours'
import { dayOf, isBefore, isSame, type Time } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import { entriesOfTalent, type CalendarEntry } from '@/features/bookings'

type Sheet = Pick<Timesheet, 'id' | 'date' | 'check_in_time' | 'booking_id'>

/** Nobody works them. */
const OFF = [CANCELLED, EXPIRED, REJECTED, WITHDRAWN]

/** Where a night begins late, that is still the nearest one. Hours alone say no more than their day. */
const distance = (shift: CalendarEntry, { date, check_in_time }: Sheet) =>
  Math.abs(
    check_in_time
      ? minutesBetween(shift.start_date, check_in_time)
      : minutesBetween(dayOf(shift.start_date), dayOf(date)),
  )

/** The shift of the booking that each of these sheets records, by the sheet's id. */
export function recordedShifts(booking: Booking, sheets: Sheet[], talentId: number | undefined) {
  const shifts = entriesOfTalent(booking, talentId)
  const recorded = new Map<number, CalendarEntry>()
  const own = sheets.filter(({ booking_id }) => booking_id === booking.id)
  // Hours alone take what the others leave: two shifts on one day are two sheets.
  own.sort((one, other) => Number(!one.check_in_time) - Number(!other.check_in_time) || one.id - other.id)
  for (const sheet of own) {
    const taken = [...recorded.values()]
    const [nearest] = [...shifts].sort(
      (one, other) =>
        distance(one, sheet) - distance(other, sheet) || Number(taken.includes(one)) - Number(taken.includes(other)),
    )
    if (nearest) recorded.set(sheet.id, nearest)
  }
  return recorded
}

/** The talent's shifts in these bookings that have no time sheet yet, the first one first. */
export const openShifts = (bookings: Booking[], sheets: Sheet[], talentId: number | undefined) =>
  bookings
    .filter(({ status_id }) => !OFF.includes(status_id))
    .flatMap((booking) => {
      const recorded = [...recordedShifts(booking, sheets, talentId).values()]
      return entriesOfTalent(booking, talentId).filter(({ key }) => !recorded.some((shift) => shift.key === key))
    })
    .sort((one, other) => minutesBetween(other.start_date, one.start_date))

/** Today's shifts, and last night's that still runs. */
const isOfNow = ({ start_date, end_date }: CalendarEntry, now: Time) =>
  isSame(start_date, now, 'day') || (isBefore(start_date, now) && isBefore(now, end_date))

/** For who begins to work: those of now come first, and `only` is the one that needs no choice. */
export function nowFirst(shifts: CalendarEntry[], now: Time) {
  const ofNow = shifts.filter((shift) => isOfNow(shift, now))
  const others = shifts.filter((shift) => !ofNow.includes(shift))
  return { shifts: [...ofNow, ...others], only: ofNow.length === 1 ? ofNow[0] : undefined }
}

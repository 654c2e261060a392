// Who works today and how far each one has got, as one list.
import { ASSIGNED, BOOKING_STATUSES } from '@/api/constants/bookings'
import { isAfter, isBefore, type Time } from '@/api/helpers/time'
import type { WorkingBooking, WorkingLeave, WorkingSheet, WorkingTalents } from '@/api/users'
import { theme } from '@/ui'
import { timeOn } from '../rules'

const { green3, blue3, gray3, red3 } = theme.colors.palettes

export type WorkingRow = {
  id: string
  name: string
  avatar: string
  color: string
  /** "08:00", with its day where that is another one, or a key. */
  start: string
  /** Missing as long as nobody knows. */
  end?: string
  /** A key, or a text. */
  title: string
  /** What the title counts. */
  no?: number
}

type Progress = Omit<WorkingRow, 'id' | 'name' | 'avatar'>

/** "08:00" of a time of day. */
const short = (time: string | null) => (time ?? '').slice(0, 5)

const currentBreak = ({ time_sheet_breaks: breaks = [] }: WorkingSheet, now: Time) =>
  breaks.find(({ to }) => !to) ?? breaks.find(({ from, to }) => isAfter(now, from) && isBefore(now, to))

/** The last thing that is known counts: time entered by hand, then the clock, then the booking. */
function progressOf(sheet: WorkingSheet, now: Time): Progress {
  const pause = currentBreak(sheet, now)
  if (pause) {
    return {
      color: blue3,
      title: 'brv_label_on_break',
      start: timeOn(now, pause.from),
      end: timeOn(now, pause.to) || undefined,
    }
  }
  const { check_in_time, check_out_time, actual_check_in_time, actual_check_out_time, hours } = sheet
  const start = sheet.booking_id ? timeOn(now, sheet.booking_start_date) : 'brv_label_no_booking_assigned_on_this_date'
  const progress: Progress = { color: green3, title: '', start }
  if (check_in_time) {
    Object.assign(progress, { title: 'brv_label_checked_in', start: timeOn(now, check_in_time) })
  }
  if (check_out_time) {
    Object.assign(progress, { title: 'brv_label_checked_out', end: timeOn(now, check_out_time) })
    if (!actual_check_in_time) progress.color = gray3
  }
  if (actual_check_in_time) {
    const since = timeOn(now, actual_check_in_time)
    Object.assign(progress, { title: 'brv_label_time_logged', start: since, end: undefined })
  }
  if (actual_check_out_time) progress.end = timeOn(now, actual_check_out_time)
  return hours ? { ...progress, title: 'brv_label_no_hours_logged', no: hours } : progress
}

function expectationOf({ booking, start_date, end_date }: WorkingBooking, now: Time): Progress {
  const times = { start: timeOn(now, start_date), end: timeOn(now, end_date) }
  if (booking?.status_id === ASSIGNED) return { ...times, title: 'brv_label_expected_to_work', color: gray3 }
  const status = BOOKING_STATUSES[booking?.status_id]
  return { ...times, title: status ? `brv_label_${status.title.toLowerCase()}` : '', color: status?.color ?? '' }
}

const absenceOf = (leave: WorkingLeave): Progress => ({
  color: red3,
  title: leave.holiday_type?.name ?? '',
  start: short(leave.request_from_date_time_formatted),
  end: short(leave.request_to_date_time_formatted),
})

/** A booking is one talent's: colleagues on the same booking have rows of their own. */
const placeOf = ({ booking_id, talent_name }: WorkingSheet | WorkingBooking) => `${booking_id} ${talent_name}`

export function workingRows(
  { time_sheets = [], bookings = [], holiday_requests = [] }: WorkingTalents,
  now: Time,
): WorkingRow[] {
  const covered = new Set(time_sheets.map(placeOf))
  const rowsOf = <Entry extends WorkingSheet | WorkingBooking | WorkingLeave>(
    kind: string,
    entries: Entry[],
    describe: (entry: Entry) => Progress,
  ) =>
    entries.map((entry) => ({
      id: `${kind}-${entry.id}`,
      name: entry.talent_name ?? '',
      avatar: entry.avatar_path,
      ...describe(entry),
    }))
  return [
    ...rowsOf('sheet', time_sheets, (sheet) => progressOf(sheet, now)),
    ...rowsOf(
      'booking',
      bookings.filter((booking) => !covered.has(placeOf(booking))),
      (booking) => expectationOf(booking, now),
    ),
    ...rowsOf('leave', holiday_requests, absenceOf),
  ]
}

// What is entered by hand, and the record that the server gets of it. Times are times of day, "HH:mm", until then.
import { TIMESHEET_STATUS, TRACKER_MODES } from '@/api/constants/timesheets'
import { add, dayOf, format, type Time } from '@/api/helpers/time'
import { handleShortOverTime } from '@/api/helpers/timesheets'
import type { ManualEntry, Timesheet } from '@/api/timesheets'
import type { t } from '@/i18n'
import { isTimeMark } from '../events'
import type { TrackerMode } from '../rules'

export type Break = { from: string; to: string }

export type EntryForm = {
  /** "YYYY-MM-DD". Empty until the user chooses one: then it goes by the day and the booking at hand. */
  date: string
  booking_id: number | null
  checkIn: string
  checkOut: string
  /** As typed. */
  hours: string
  breaks: Break[]
  projects: string[]
  tags: string[]
  description: string
}

export const NO_BREAK: Break = { from: '', to: '' }

export const EMPTY: EntryForm = {
  date: '',
  booking_id: null,
  checkIn: '',
  checkOut: '',
  hours: '',
  breaks: [NO_BREAK],
  projects: [],
  tags: [],
  description: '',
}

const timeOfDay = (time: Time) => (time ? format(time, 'HH:mm') : '')

/** The form of an entry that is there. The mark of over- or short time is left out: it is found anew. */
export function formOf(entry: Timesheet): EntryForm {
  const breaks = (entry.time_sheet_breaks ?? []).flatMap(({ from, to }) =>
    from && to ? { from: timeOfDay(from), to: timeOfDay(to) } : [],
  )
  return {
    date: dayOf(entry.date),
    booking_id: entry.booking_id,
    checkIn: timeOfDay(entry.check_in_time),
    checkOut: timeOfDay(entry.check_out_time),
    hours: entry.hours ? String(entry.hours) : '',
    breaks: breaks.length ? breaks : [NO_BREAK],
    projects: entry.projects ?? [],
    tags: (entry.tags ?? []).filter((tag) => !isTimeMark(tag)),
    description: entry.description ?? '',
  }
}

/** Decimals come with a comma or a point. NaN where the text is no number. */
export const readHours = (text: string) =>
  /^\s*(\d+([.,]\d*)?|[.,]\d+)\s*$/.test(text) ? Number(text.replace(',', '.')) : NaN

/** Whether a shift goes on into the next day. */
export const endsNextDay = (start: Time, end: Time) =>
  Boolean(start && end) && dayOf(end) === dayOf(add(start, 1, 'days'))

type Circumstances = { mode: TrackerMode; isNight: boolean; isBreakAllowed: boolean }

/** The times with their days, "YYYY-MM-DD HH:mm". At night what is earlier than the start belongs to the next day. */
export function momentsOf({ date, checkIn, checkOut, breaks }: EntryForm, isNight: boolean) {
  const place = (time: string, start: string) => {
    if (!time) return ''
    return `${isNight && time < start ? dayOf(add(date, 1, 'days')) : date} ${time}`
  }
  return {
    check_in_time: place(checkIn, checkIn),
    check_out_time: place(checkOut, checkIn),
    breaks: breaks.map(({ from, to }) => ({ from: place(from, checkIn), to: place(to, checkIn || from) })),
  }
}

function breakProblem({ from, to }: Break) {
  if (from && !to) return 'Break End Time is required'
  if (to && !from) return 'Break Start Time is required'
  return to < from ? 'End time must be greater than start time' : null
}

/** Why the entry can't be sent, as keys. What is merely missing is told at its field. */
export function problemsOf(form: EntryForm, { mode, isNight, isBreakAllowed }: Circumstances) {
  const { check_in_time, check_out_time, breaks } = momentsOf(form, isNight)
  if (mode === 'mode3') {
    if (form.hours.trim() && Number.isNaN(readHours(form.hours))) return ['brv_label_hours_must_be_number']
  } else if (check_in_time && check_out_time && check_out_time < check_in_time) {
    return ['brv_label_end_time_must_be_greater_than_start_time']
  }
  return isBreakAllowed ? breaks.flatMap((pause) => breakProblem(pause) ?? []) : []
}

type Booked = { booked_minutes?: number | null } | null | undefined

/** The word for a shift that was longer or shorter than booked, which goes among the entry's tags. */
export function markOf(form: EntryForm, booking: Booked, { mode, isNight }: Circumstances, translate: typeof t) {
  const { check_in_time, check_out_time } = momentsOf(form, isNight)
  const worked =
    mode === 'mode3'
      ? { hours: readHours(form.hours) || null, mode_id: TRACKER_MODES.MODE_3 }
      : { check_in_time, check_out_time }
  return handleShortOverTime(booking?.booked_minutes, worked, true, translate)
}

type Owner = Pick<ManualEntry, 'talent_id' | 'department_id'>

/** What the server gets. An edited entry waits for approval again. */
export function recordOf(
  form: EntryForm,
  {
    mode,
    isNight,
    isBreakAllowed,
    mark,
    isEdit,
    ...owner
  }: Circumstances & Owner & { mark: string | null; isEdit: boolean },
): ManualEntry {
  const { check_in_time, check_out_time, breaks } = momentsOf(form, isNight)
  const { date, description, booking_id, projects, tags } = form
  return {
    date,
    ...(mode !== 'mode3' && { check_in_time, check_out_time }),
    description,
    is_manual: true,
    booking_id,
    ...owner,
    projects,
    tags: mark ? [...tags, mark] : tags,
    ...(mode === 'mode3' && { hours: readHours(form.hours) }),
    check_in_type: 'work',
    ...(isBreakAllowed && { time_sheet_breaks: breaks.filter(({ from }) => from) }),
    ...(isEdit && { approval_status_id: TIMESHEET_STATUS.PENDING }),
  }
}

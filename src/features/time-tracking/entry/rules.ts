// What is entered by hand, and the record that the server gets of it.
import { TIMESHEET_STATUS, TRACKER_MODES } from '@/api/constants/timesheets'
import { lengthOf, minutesBetween, minutesWithBreaks } from '@/api/helpers/hours'
import { isEqual } from '@/api/helpers/isEqual'
import { laidOver } from '@/api/helpers/laidOver'
import { add, dayOf, difference, format, isOnSeveralDays, withTime, type Time } from '@/api/helpers/time'
import { handleShortOverTime } from '@/api/helpers/timesheets'
import type { ManualEntry, Timesheet } from '@/api/timesheets'
import type { CalendarEntry } from '@/features/bookings'
import type { t } from '@/i18n'
import { isTimeMark } from '../events'
import type { TrackerMode } from '../rules'

/** Times of day, "HH:mm". */
export type Break = {
  from: string
  to: string
  /** It ends with the shift, unless it is given an earlier end. */
  isRunning?: boolean
}

export type EntryForm = {
  /** The entry as it was when its author began to change it: they may go on after their session has ended. */
  opened?: Timesheet
  /** "YYYY-MM-DD", the day that is looked at. Empty until the user chooses one. */
  date: string
  /** The chosen shift's key; null where the time belongs to none, undefined until the user says so. */
  shift?: string | null
  /** "HH:mm"; with its day, "YYYY-MM-DD HH:mm", where that is known. */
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
  checkIn: '',
  checkOut: '',
  hours: '',
  breaks: [NO_BREAK],
  projects: [],
  tags: [],
  description: '',
}

export const timeOfDay = (time: Time) => (time ? format(time, 'HH:mm') : '')

/** The form of an entry that is there. The mark of over- or short time is left out: it is found anew. */
export function formOf(entry: Timesheet): EntryForm {
  const breaks = (entry.time_sheet_breaks ?? []).map(({ from, to }) =>
    to ? { from: timeOfDay(from), to: timeOfDay(to) } : { from: timeOfDay(from), to: '', isRunning: true },
  )
  return {
    date: dayOf(entry.date),
    checkIn: format(entry.check_in_time, 'YYYY-MM-DD HH:mm'),
    checkOut: format(entry.check_out_time, 'YYYY-MM-DD HH:mm'),
    hours: entry.hours ? String(entry.hours) : '',
    breaks: breaks.length ? breaks : [NO_BREAK],
    projects: entry.projects ?? [],
    tags: (entry.tags ?? []).filter((tag) => !isTimeMark(tag)),
    description: entry.description ?? '',
  }
}

/** A break that runs ends with the shift at the latest. */
export const withEndedBreaks = (form: EntryForm): EntryForm => ({
  ...form,
  breaks: form.breaks.map((pause) =>
    pause.isRunning && !pause.to ? { ...pause, to: timeOfDay(form.checkOut) } : pause,
  ),
})

/** Decimals come with a comma or a point. NaN where the text is no number. */
export const readHours = (text: string) =>
  /^\s*(\d+([.,]\d*)?|[.,]\d+)\s*$/.test(text) ? Number(text.replace(',', '.')) : NaN

type Span = Pick<CalendarEntry, 'start_date' | 'end_date'>

/** In hours: with overtime such a shift may last for more than a day. */
const NEARLY_A_DAY = 20

/** When a shift ends that may last for a day or more: only with its day the end says how long it was. */
export const lateEnd = (shift: Span | undefined) =>
  shift && difference(shift.start_date, shift.end_date, 'hours') >= NEARLY_A_DAY ? shift.end_date : undefined

/**
 * The shift by which a time on that day is judged. One of several days may be recorded day by day: after the first, a day
 * stands for itself.
 */
export const shiftFor = <Shift extends Span>(day: string, shift: Shift | undefined) =>
  shift && isOnSeveralDays(shift.start_date, shift.end_date) && day > dayOf(shift.start_date) ? undefined : shift

type Circumstances = {
  mode: TrackerMode
  isBreakAllowed: boolean
  /** The one that the time is recorded for. */
  shift?: Span
  /** The entry that is changed. */
  entry?: Timesheet
}

/** What tells the days of the times. */
type Known = Pick<Circumstances, 'shift' | 'entry'>

/** When the time was worked, as far as that is known: as booked, or as recorded on the day that the form still names. */
function expected({ date }: EntryForm, { shift, entry }: Known) {
  if (shift || !entry?.check_in_time || date !== dayOf(entry.date)) return shift
  return { start_date: entry.check_in_time, end_date: entry.check_out_time ?? '' }
}

/** In minutes. Nobody begins earlier than that; it is meant for the evening, or for another day. */
const EARLIEST = 4 * 60

/** A shift has its own days, whichever of them is looked at: it may begin before midnight already, and a night after it. */
function startDay(form: EntryForm, circumstances: Known) {
  const { date, checkIn } = form
  const { start_date: start, end_date: end } = expected(form, circumstances) ?? {}
  const first = dayOf(start) || date
  if (!checkIn) return circumstances.entry ? date : first
  const minutesLate = (day: string) => minutesBetween(start, withTime(day, checkIn))
  const [dayBefore, dayAfter] = [dayOf(add(first, -1, 'days')), dayOf(add(first, 1, 'days'))]
  if (minutesLate(dayBefore) >= -EARLIEST) return dayBefore
  const isNight = dayOf(end) > first
  return isNight && Math.abs(minutesLate(dayAfter)) < Math.abs(minutesLate(first)) ? dayAfter : first
}

/**
 * On which day a shift ended. An end that is earlier than the start lies on the next one; where the shift would last half a
 * day longer than planned, it is a slip.
 */
function endDay(checkOut: string, start: string, shift: Span | undefined) {
  const day = dayOf(lateEnd(shift) ?? start)
  const minutes = minutesBetween(start, `${day} ${checkOut}`)
  const planned = shift ? minutesWithBreaks([shift]) : 8 * 60
  return minutes < 0 && lengthOf(minutes) < planned + 12 * 60 ? dayOf(add(day, 1, 'days')) : day
}

/** When it is that time of day after another moment: on the next day only where the shift lasts until then. */
function nextTime(time: string, after: string, end: string) {
  if (!time) return ''
  const sameDay = `${dayOf(after)} ${time}`
  const nextDay = `${dayOf(add(after, 1, 'days'))} ${time}`
  return sameDay < after && nextDay <= end ? nextDay : sameDay
}

/** The times with their days, "YYYY-MM-DD HH:mm", and the day of the start. */
export function momentsOf(form: EntryForm, circumstances: Known) {
  const { checkIn, checkOut, breaks } = form
  const { shift } = circumstances
  const on = (day: string, time: string) => (time.includes(' ') ? time : time && `${day} ${time}`)

  const check_in_time = on(startDay(form, circumstances), checkIn)
  const date = dayOf(check_in_time) || startDay(form, circumstances)
  const check_out_time = on(endDay(checkOut, check_in_time || date, shift), checkOut)

  const start = check_in_time || `${date} 00:00`
  const end = check_out_time || format(shift?.end_date, 'YYYY-MM-DD HH:mm')
  return {
    date,
    check_in_time,
    check_out_time,
    breaks: breaks.map((pause) => {
      const from = nextTime(pause.from, start, end)
      return { from, to: nextTime(pause.to, from || start, end) }
    }),
  }
}

/** The fields that say when the work was done. */
export const timeIn = ({ date, checkIn, checkOut, hours, breaks }: EntryForm) => ({
  date,
  checkIn,
  checkOut,
  hours,
  breaks,
})

/** All that is paid by. Chosen once more as it was it is the same. */
function timeOf(form: EntryForm, circumstances: Circumstances) {
  const { breaks, ...times } = momentsOf(form, circumstances)
  return { ...times, hours: readHours(form.hours) || null, breaks: breaks.filter(({ from, to }) => from || to) }
}

/**
 * The changes to an entry, laid over what others have made of it since it was opened. Nobody has worked from one's start to
 * another's end: where both have changed the time it is `contested`, and only one of them can be right. So it is where
 * somebody has decided on it since: saved, it waits for that again.
 */
export function withNews(form: EntryForm, latest: Timesheet, circumstances: Circumstances) {
  const { opened = latest } = form
  const [before, theirs] = [formOf(opened), formOf(latest)]
  const [mine, old, news] = [form, before, theirs].map((each) => timeOf(each, circumstances))
  const isChanged = !isEqual(mine, old)
  const { approval_status_id: status } = latest
  const isDecided = status !== TIMESHEET_STATUS.PENDING && status !== opened.approval_status_id
  return {
    form: { ...laidOver(theirs, before, form), ...timeIn(isChanged ? form : theirs) },
    isContested: isDecided || (isChanged && !isEqual(news, old) && !isEqual(news, mine)),
  }
}

/** Whether a break lies beside the times worked, as far as these are known. */
const isOutside = ({ from, to }: Break, start: string, end: string) =>
  Boolean(from && start && end) && (from < start || from > end || to > end)

function breakProblem({ from, to }: Break) {
  if (from && !to) return 'Break End Time is required'
  if (to && !from) return 'Break Start Time is required'
  return to < from ? 'End time must be greater than start time' : null
}

/** Why the entry can't be sent, as keys. What is merely missing is told at its field. */
export function problemsOf(form: EntryForm, circumstances: Circumstances) {
  const { check_in_time, check_out_time, breaks } = momentsOf(form, circumstances)
  if (circumstances.mode === 'mode3') {
    if (form.hours.trim() && Number.isNaN(readHours(form.hours))) return ['brv_label_hours_must_be_number']
  } else if (check_in_time && check_out_time && check_out_time < check_in_time) {
    return ['brv_label_end_time_must_be_greater_than_start_time']
  }
  // Of those that lie outside their field says so: their own times may be well.
  const inside = breaks.filter((pause) => !isOutside(pause, check_in_time, check_out_time))
  return circumstances.isBreakAllowed ? inside.flatMap((pause) => breakProblem(pause) ?? []) : []
}

/** Whether no time would be recorded, as for who means 24 hours. The tracker may have recorded less than a minute. */
export function isNoTime(form: EntryForm, circumstances: Circumstances) {
  const { check_in_time, check_out_time } = momentsOf(form, circumstances)
  const { checkIn, checkOut } = circumstances.entry ? formOf(circumstances.entry) : EMPTY
  const wasNoTime = Boolean(checkIn) && checkIn === checkOut
  return circumstances.mode !== 'mode3' && !wasNoTime && Boolean(check_in_time) && check_in_time === check_out_time
}

/** What is wrong with each break beside the times worked, as keys; empty for those that are well. */
export function breakErrors(form: EntryForm, circumstances: Circumstances) {
  const { check_in_time, check_out_time, breaks } = momentsOf(form, circumstances)
  const isWrong = (pause: Break) => circumstances.isBreakAllowed && isOutside(pause, check_in_time, check_out_time)
  return breaks.map((pause) => (isWrong(pause) ? 'The break must lie within the shift' : ''))
}

/** The word for a shift that was longer or shorter than booked, which goes among the entry's tags. */
export function markOf(form: EntryForm, circumstances: Circumstances, translate: typeof t) {
  const { mode, shift } = circumstances
  const { check_in_time, check_out_time } = momentsOf(form, circumstances)
  const worked =
    mode === 'mode3'
      ? { hours: readHours(form.hours) || null, mode_id: TRACKER_MODES.MODE_3 }
      : { check_in_time, check_out_time }
  return handleShortOverTime(shift && minutesWithBreaks([shift]), worked, true, translate)
}

type Owner = Pick<ManualEntry, 'talent_id' | 'department_id' | 'booking_id'>

/** What the server gets. */
export function recordOf(
  form: EntryForm,
  circumstances: Circumstances,
  { mark, ...owner }: Owner & { mark: string | null },
): ManualEntry {
  const { mode, isBreakAllowed } = circumstances
  const { date, check_in_time, check_out_time, breaks } = momentsOf(form, circumstances)
  const { description, projects, tags } = form
  return {
    date,
    ...(mode !== 'mode3' && { check_in_time, check_out_time }),
    description,
    is_manual: true,
    ...owner,
    projects,
    tags: mark ? [...tags, mark] : tags,
    ...(mode === 'mode3' && { hours: readHours(form.hours) }),
    check_in_type: 'work',
    ...(isBreakAllowed && { time_sheet_breaks: breaks.filter(({ from }) => from) }),
  }
}

const overlap = (entry: ManualEntry, { check_in_time, check_out_time }: Timesheet) =>
  minutesBetween(entry.check_in_time, check_out_time) > 0 && minutesBetween(check_in_time, entry.check_out_time) > 0

/** Hours alone say no more than their day: for no shift they may be those of one that is recorded, or the very same. */
const mayBeSameHours = ({ date, booking_id, hours }: ManualEntry, sheet: Timesheet) =>
  !booking_id && date === sheet.date && (Boolean(sheet.booking_id) || hours === sheet.hours)

/** The time sheet that has this time already. */
export const sheetOfSameTime = (entry: ManualEntry, sheets: Timesheet[]) =>
  sheets
    .filter(({ approval_status_id }) => approval_status_id !== TIMESHEET_STATUS.DECLINED)
    .find((sheet) => (entry.hours ? mayBeSameHours(entry, sheet) : overlap(entry, sheet)))

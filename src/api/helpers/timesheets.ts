import { t } from '@/i18n'
import { TRACKER_MODES } from '../constants/timesheets'
import { hoursText, lengthOf, minutesBetween, roundedHours } from './hours'
import { now, type Time } from './time'

type Timesheet = {
  check_in_time?: Time
  check_out_time?: Time
  hours?: number | string | null
  mode_id?: number | null
  isOverTime?: unknown
  isShortTime?: unknown
}

/** Minutes by which a shift may differ from its booking without a remark. */
const MARGIN = 15

/** In minutes, up to now while an end is missing. */
const minutesOf = ({ check_in_time: from, check_out_time: to }: Timesheet) =>
  from && to ? lengthOf(minutesBetween(from, to)) : Math.abs(minutesBetween(from || now(), to || now()))

/**
 * How long a shift has lasted, an open one up to now: "45 min", "1.5 hours", or "--" without any time. Hours that were
 * entered count in mode 3, and where there are no times. Components hand in the `t` of `useT`, so that the text follows
 * the language.
 */
export function calculateDuration(timesheet: Timesheet, mode?: string, translate = t) {
  const hours = Number(timesheet.hours)
  const hasTimes = Boolean(timesheet.check_in_time || timesheet.check_out_time)
  if (hours && (mode === 'mode3' || !hasTimes)) return hoursText(hours, translate)
  const minutes = hasTimes ? minutesOf(timesheet) : NaN
  if (Number.isNaN(minutes)) return '--'
  return minutes < 60 ? `${minutes} min` : hoursText(roundedHours(minutes), translate)
}

function workedMinutes(timesheet: Timesheet) {
  const hours = Number(timesheet.hours)
  // The little more makes up for products such as 1.15 * 60, which fall short of the whole minute.
  if (hours && timesheet.mode_id === TRACKER_MODES.MODE_3) return Math.floor(hours * 60 + 1e-6)
  const isFinished = timesheet.check_in_time && timesheet.check_out_time
  return isFinished ? minutesOf(timesheet) : 0
}

/**
 * The word for a shift that was more than 15 minutes longer or shorter than booked, else null. `ignoreFlags` judges by
 * the times alone. Components hand in the `t` of `useT`.
 */
export function handleShortOverTime(
  bookedMinutes: number | string | null | undefined,
  timesheet: Timesheet,
  ignoreFlags = false,
  translate = t,
) {
  const booked = Number.parseInt(String(bookedMinutes), 10)
  const worked = workedMinutes(timesheet)
  const extra = booked && worked ? worked - booked : 0
  const { isOverTime, isShortTime } = ignoreFlags ? {} : timesheet

  if (isOverTime) return translate('brv_label_overtime')
  if (isShortTime) return translate('brv_label_short_time')
  if (extra > MARGIN) return translate('brv_label_overtime')
  return extra < -MARGIN ? translate('brv_label_short_time') : null
}

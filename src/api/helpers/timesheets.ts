import { t } from '@/i18n'
import { TRACKER_MODES } from '../constants/timesheets'
import { exactMinutesBetween, hoursText } from './hours'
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
const lengthOf = ({ check_in_time, check_out_time }: Timesheet) =>
  Math.abs(exactMinutesBetween(check_in_time || now(), check_out_time || now()))

/**
 * How long a shift has lasted, an open one up to now: "45 min", "1.5 hours", or "--" without any time. Components hand
 * in the `t` of `useT`, so that the text follows the language.
 */
export function calculateDuration(timesheet: Timesheet, mode?: string, translate = t) {
  const { hours: recorded, check_in_time, check_out_time } = timesheet
  if (mode === 'mode3' && Number(recorded)) return hoursText(Number(recorded), translate)
  const length = lengthOf(timesheet)
  if ((!check_in_time && !check_out_time) || Number.isNaN(length)) return '--'

  const [minutes, hours] = [Math.round(length), length / 60]
  return minutes <= 59
    ? `${minutes} min`
    : hoursText(hours, translate, Number.isInteger(hours) ? hours : hours.toFixed(1))
}

function workedMinutes(timesheet: Timesheet) {
  const hours = Number(timesheet.hours)
  // The little more makes up for products such as 1.15 * 60, which fall short of the whole minute.
  if (hours && timesheet.mode_id === TRACKER_MODES.MODE_3) return Math.floor(hours * 60 + 1e-6)
  const isFinished = timesheet.check_in_time && timesheet.check_out_time
  return isFinished ? Math.round(lengthOf(timesheet)) : 0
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

import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { hoursText } from '@/api/helpers/hours'
import { getLeaveTypeVerbiage } from '@/api/helpers/leaveTypes'
import { format } from '@/api/helpers/time'
import { calculateDuration } from '@/api/helpers/timesheets'
import type { t } from '@/i18n'
import { lookOf } from '@/ui'
import { isDayOfLeave, isRunning, type TimesheetEvent } from '../events'
import { timeOn } from '../rules'

/** "Work", or what kind of leave it is. */
export function nameOf(event: TimesheetEvent, translate: typeof t) {
  if (event.type === 'Work') return translate('brv_label_work')
  const { holiday_type } = event.leaveData
  return (holiday_type && getLeaveTypeVerbiage(holiday_type, translate)) || translate('brv_label_leave')
}

export const timesOf = ({ date, check_in_time, check_out_time }: TimesheetEvent) => ({
  start: timeOn(date, check_in_time),
  end: timeOn(date, check_out_time),
})

/** "08:00 - 16:00  •  8 hrs", or the hours alone that were entered: "7.5 hours". */
export function timeText(event: TimesheetEvent, translate: typeof t) {
  const { start, end } = timesOf(event)
  if (start) return `${start} - ${end || '--'}  •  ${event.duration}`
  return event.type === 'Work' && event.hours ? hoursText(event.hours, translate) : '--'
}

/** The same with its day, whether it is approved, and its breaks. */
export const summaryOf = (event: TimesheetEvent, translate: typeof t) =>
  [
    `${format(event.date, 'D MMM')}, ${timeText(event, translate)}`,
    translate(lookOf(TIMESHEET_STATUS_BY_ID[event.approval_status_id]).label),
    ...breaksOf(event).map(
      ({ from, to }) => `${translate('brv_label_break')} ${format(from, 'HH:mm')} - ${format(to, 'HH:mm') || '--'}`,
    ),
  ].join('\n')

/** "8.5 hours": by its times, where it has them. */
export const lengthText = (event: TimesheetEvent, translate: typeof t) => calculateDuration(event, undefined, translate)

/** In a list: "08:00 - 16:30  •  8.5 hours". Leave says first what it is. */
export function rowText(event: TimesheetEvent, translate: typeof t) {
  const { start, end } = timesOf(event)
  const isWholeDay = event.type === 'Leave' && isDayOfLeave(event.check_in_time, event.check_out_time)
  return [
    event.type === 'Leave' && nameOf(event, translate),
    start && `${start} - ${end}`,
    isWholeDay || isRunning(event) ? event.duration : lengthText(event, translate),
  ]
    .filter(Boolean)
    .join('  •  ')
}

/** Over- and short-time count against a booking. */
export const shownMark = (event: TimesheetEvent) => (event.type === 'Work' && event.booking ? event.timeMark : null)

export const breaksOf = (event: TimesheetEvent) => (event.type === 'Work' ? (event.time_sheet_breaks ?? []) : [])

import { hoursText, minutesBetween, roundedHours } from '@/api/helpers/hours'
import { format } from '@/api/helpers/time'
import type { t } from '@/i18n'
import type { TimesheetEvent } from '../events'

export const NAMES = { Work: 'brv_label_work', Leave: 'brv_label_leave' } as const

/** "08:00" and "16:00"; empty where there is none. */
export const timesOf = ({ check_in_time, check_out_time }: TimesheetEvent) => ({
  start: format(check_in_time, 'HH:mm'),
  end: format(check_out_time, 'HH:mm'),
})

/** "08:00 - 16:00  •  8 hrs", or the hours alone that were entered: "7.5 hours". */
export function timeText(event: TimesheetEvent, translate: typeof t) {
  const { start, end } = timesOf(event)
  if (start) return `${start} - ${end || '--'}  •  ${event.duration}`
  return event.type === 'Work' && event.hours ? hoursText(event.hours, translate) : '--'
}

/** The same in a list, all in hours: "08:00 - 16:30  •  8.5 hours". */
export function rowText(event: TimesheetEvent, translate: typeof t) {
  const { start, end } = timesOf(event)
  const entered = event.type === 'Work' ? event.hours : null
  const worked = start && end ? roundedHours(minutesBetween(event.check_in_time, event.check_out_time)) : entered
  return [start && `${start} - ${end}`, worked ? hoursText(worked, translate) : event.duration]
    .filter(Boolean)
    .join('  •  ')
}

/** Over- and short-time count against a booking. */
export const shownMark = (event: TimesheetEvent) => (event.type === 'Work' && event.booking ? event.timeMark : null)

export const breaksOf = (event: TimesheetEvent) => (event.type === 'Work' ? (event.time_sheet_breaks ?? []) : [])

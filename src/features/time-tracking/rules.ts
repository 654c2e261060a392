import { TRACKER_MODES } from '@/api/constants/timesheets'
import { dayOf, format, type Time } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import type { TimesheetSetting } from '@/api/timesheetSettings'
import type { WorkEntry } from '@/api/workLog'

/** Check in and out, start and end by hand, or hours alone. */
export type TrackerMode = 'mode1' | 'mode2' | 'mode3'

/** How a talent records time. Hours win where start and end can be entered too. */
export function trackerModeOf(settings: Partial<TimesheetSetting> | null | undefined): TrackerMode {
  if (settings?.can_register_working_hours) return 'mode3'
  return settings?.can_register_manual_entry ? 'mode2' : 'mode1'
}

/** An entry keeps the mode in which it was made; one of mode 4 goes by what it holds. */
export function entryModeOf(entry: Pick<Timesheet, 'mode_id' | 'hours'> | undefined, mode: TrackerMode): TrackerMode {
  switch (entry?.mode_id) {
    case TRACKER_MODES.MODE_1:
      return 'mode1'
    case TRACKER_MODES.MODE_2:
      return 'mode2'
    case TRACKER_MODES.MODE_3:
      return 'mode3'
    case TRACKER_MODES.MODE_4:
      return entry?.hours ? 'mode3' : 'mode2'
    default:
      return mode
  }
}

/** "16:00"; on another day than the one that users have in mind "7 Mar 16:00". Empty where there is none. */
export const timeOn = (day: Time, time: Time) => format(time, dayOf(time) === dayOf(day) ? 'HH:mm' : 'D MMM HH:mm')

/** Of a shift, between "HH:mm" and "HH:mm"; what lasts has no end. */
export type Stretch = Pick<WorkEntry, 'type' | 'start' | 'end'>

type Running = Pick<Timesheet, 'check_in_time' | 'time_sheet_breaks'>

/**
 * Work and breaks in turn, as the server has them. Where it tells of no breaks, those count that were logged here. A shift
 * that began before `today` says when.
 */
export function stretchesOf(
  { check_in_time, time_sheet_breaks = [] }: Running,
  log: WorkEntry[],
  today: string,
): Stretch[] {
  const breaks = time_sheet_breaks.length
    ? time_sheet_breaks.map(({ from, to }) => ({ start: format(from, 'HH:mm'), end: to ? format(to, 'HH:mm') : null }))
    : log.filter(({ type }) => type === 'break')
  const starts = [timeOn(today, check_in_time), ...breaks.map(({ end }) => end)]
  return starts.flatMap((start, index): Stretch[] => {
    const pause = breaks[index]
    return [
      ...(start ? [{ type: 'work' as const, start, end: pause?.start ?? null }] : []),
      ...(pause ? [{ type: 'break' as const, start: pause.start, end: pause.end }] : []),
    ]
  })
}

import { TRACKER_MODES } from '@/api/constants/timesheets'
import type { Timesheet } from '@/api/timesheets'
import type { TimesheetSetting } from '@/api/timesheetSettings'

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

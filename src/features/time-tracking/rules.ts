import type { TimesheetSetting } from '@/api/timesheetSettings'

/** Check in and out, start and end by hand, or hours alone. */
export type TrackerMode = 'mode1' | 'mode2' | 'mode3'

/** How a talent records time. Hours win where start and end can be entered too. */
export function trackerModeOf(settings: Partial<TimesheetSetting> | null | undefined): TrackerMode {
  if (settings?.can_register_working_hours) return 'mode3'
  return settings?.can_register_manual_entry ? 'mode2' : 'mode1'
}

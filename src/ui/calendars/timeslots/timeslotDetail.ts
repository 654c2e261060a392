/*
 * Turns a timeslot into labelled rows for its time, talent and supplier, leaving out those without
 * a value.
 */
import { format, patternOfTimes, type Time } from '@/api/helpers/time'
import { t } from '@/i18n'

export type Timeslot = {
  startTime?: Time
  endTime?: Time
  is_assigned?: boolean | null
  filled_by?: { talent?: string | null; supplier?: string | null } | null
}

/** When a timeslot is and who fills it, row by row. Components pass the `t` of `useT`. */
export function getTimeSlotDetail(timeslot?: Timeslot | null, translate = t) {
  if (!timeslot) return []
  const { startTime, endTime, filled_by } = timeslot
  // One pattern for both ends, chosen from the two together: "08:00 - 16:30" within a day, "17 May
  // 08:00 - 18 May 16:30" when dates are needed.
  const pattern = patternOfTimes(startTime, endTime)
  const time = `${format(startTime, pattern)} - ${format(endTime, pattern)}`
  return [
    { key: 'time', label: translate('brv_label_time'), value: time },
    { key: 'talent', label: translate('brv_label_talent_name'), value: filled_by?.talent ?? '' },
    { key: 'supplier', label: translate('brv_label_supplier'), value: filled_by?.supplier ?? '' },
  ].filter(({ value }) => value)
}

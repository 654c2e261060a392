import { t } from '@/i18n'
import type { HolidayType } from '../holidayTypes'

/** What a type of leave is called: by the text of its key where there is one. Components hand in the `t` of `useT`. */
export function getLeaveTypeVerbiage(
  { name, verbiage_key }: Pick<HolidayType, 'name'> & Partial<Pick<HolidayType, 'verbiage_key'>>,
  translate = t,
) {
  const key = `brv_label_${verbiage_key}`
  const text = verbiage_key ? translate(key) : ''
  return text && text !== key ? text : name
}

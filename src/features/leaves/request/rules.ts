import { add, dayOf, difference, format, startOf, type Time } from '@/api/helpers/time'
import type { LeaveForm } from '@/api/holidays'

/** From when to when leave lasts, as far as it is chosen. */
export type LeaveSpan = { request_from_date: Date | null; request_to_date: Date | null }

export type FormData = LeaveSpan & {
  holiday_type_id: number | null
  /** Whom a customer asks for. */
  talent_id: number | null
}

export const EMPTY: FormData = {
  holiday_type_id: null,
  request_from_date: null,
  request_to_date: null,
  talent_id: null,
}

/** When leave begins for which a day is chosen and no time: at once where it is the day of `moment`, else with the day. */
export const timeOfStart = (day: string, moment: Time) => (day === dayOf(moment) ? format(moment, 'HH:mm') : '00:00')

/** Leave lasts a minute at least. What isn't chosen yet stands in nobody's way. */
export const isTooShort = ({ request_from_date: from, request_to_date: to }: LeaveSpan) =>
  from !== null && to !== null && difference(from, to, 'minutes') < 1

/** What a new start or end changes. A start beyond the last day takes the end along, by as many days. */
export function changesWith(change: Partial<LeaveSpan>, span: LeaveSpan): Partial<LeaveSpan> {
  const { request_from_date: from } = change
  const { request_from_date: before, request_to_date: to } = span
  if (!from || !to || dayOf(from) <= dayOf(to)) return change
  const days = difference(startOf(before ?? to, 'day'), startOf(from, 'day'), 'days')
  return { ...change, request_to_date: add(to, days, 'days') }
}

const stamp = (time: Time) => format(time, 'DD-MM-YYYY H:mm:ss')

type Asker = { isCustomer: boolean; userId: number; department_id: number | null }

/** A customer asks for the chosen talent, anybody else for themselves. */
export function bodyOf(form: FormData, { isCustomer, userId, department_id }: Asker): LeaveForm {
  const { holiday_type_id, request_from_date, request_to_date, talent_id } = form
  return {
    holiday_type_id,
    request_from_date: stamp(request_from_date),
    request_to_date: stamp(request_to_date),
    department_id,
    ...(isCustomer && talent_id ? { requester_id: talent_id, talent_id } : { requester_id: userId }),
  }
}

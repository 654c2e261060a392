import { difference, format, type Time } from '@/api/helpers/time'
import type { LeaveForm } from '@/api/holidays'

export type FormData = {
  holiday_type_id: number | null
  request_from_date: Date | null
  request_to_date: Date | null
  /** Whom a customer asks for. */
  talent_id: number | null
}

export const EMPTY: FormData = {
  holiday_type_id: null,
  request_from_date: null,
  request_to_date: null,
  talent_id: null,
}

/** Leave lasts a minute at least. What isn't chosen yet stands in nobody's way. */
export const isTooShort = ({ request_from_date: from, request_to_date: to }: FormData) =>
  from !== null && to !== null && difference(from, to, 'minutes') < 1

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

// What a marketplace booking may cost.
import type { Timeslot } from '@/api/bookings'
import { decimalHours, minutesWithBreaks } from '@/api/helpers/hours'
import type { GivenBooking } from './record'

/** Budget types: the bounds are for the whole booking, or for an hour. */
export const AMOUNT = 'amount'
export const AMOUNT_PER_HOUR = 'amount_per_hour'

export const budgetCurrencies = { [AMOUNT]: 'Kr', [AMOUNT_PER_HOUR]: 'Kr/h' } as const

const inTotal = (from: number | string, to: number | string) => `${from} - ${to} kr`
const perHour = (from: number | string, to: number | string) => `${from} - ${to} kr/h`

/** "100 - 200 kr/h", as it was entered. */
export function getBudgetInKr(booking: GivenBooking) {
  const write = booking?.budget_type === AMOUNT ? inTotal : perHour
  return write(booking?.budget_from ?? 0, booking?.budget_to ?? 0)
}

/** Breaks count too: "7.50". */
export const getTotalWorkingHoursWithBreaks = (
  timeslots: readonly Pick<Timeslot, 'start_date' | 'end_date'>[] = [],
): string => decimalHours(minutesWithBreaks(timeslots))

/** "133.33"; whole kronor without decimals. */
export const reckon = (amount: number) => amount.toFixed(2).replace('.00', '')

/** Both ways to see the budget. The one that wasn't entered is reckoned, where there are hours to do it with. */
export function getBudgetFigures(booking: GivenBooking) {
  const { budget_enabled, budget_type, budget_from, budget_to, timeslots } = booking ?? {}
  if (!budget_enabled || typeof budget_from !== 'number' || typeof budget_to !== 'number') return null
  const entered = getBudgetInKr(booking)
  const hours = Number(getTotalWorkingHoursWithBreaks(timeslots))
  if (budget_type === AMOUNT) {
    const hourly = hours ? perHour(reckon(budget_from / hours), reckon(budget_to / hours)) : ''
    return { total: entered, hourly, noteKey: hourly && 'brv_label_budget_amount_info' }
  }
  const total = hours ? inTotal(reckon(budget_from * hours), reckon(budget_to * hours)) : ''
  return { total, hourly: entered, noteKey: total && 'brv_label_budget_amount_per_hrs_info' }
}

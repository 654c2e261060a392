// What a proposal must hold before it is sent, and how its budget stands to what the booking allows.
import type { Booking, ScreeningQuestion } from '@/api/bookings'
import type { Answers } from '@/api/proposals'
import { AMOUNT_PER_HOUR, reckon } from '@/features/bookings'

/** Of several options nothing is chosen, or there is no text. */
export const isBlank = (answers: Answers | null | undefined) =>
  typeof answers === 'string' ? !answers.trim() : !answers?.length

/** What stands there after an answer was given: of a "checkbox" question each option comes and goes by itself. */
export function getNextAnswers(
  { type }: ScreeningQuestion,
  given: Answers | null | undefined,
  answer: string,
): Answers {
  if (type !== 'checkbox') return answer
  const chosen = [given ?? []].flat()
  return chosen.includes(answer) ? chosen.filter((each) => each !== answer) : [...chosen, answer]
}

type Budget = Pick<Booking, 'budget_type' | 'budget_from' | 'budget_to'>

/** From and to, in kronor an hour: "133.33". Null where the booking sets no bounds. */
export function getHourlyBounds({ budget_type, budget_from, budget_to }: Budget, hours: number) {
  const share = budget_type === AMOUNT_PER_HOUR ? 1 : hours
  if (!budget_to || !share) return null
  return { from: reckon((budget_from ?? 0) / share), to: reckon(budget_to / share) }
}

export const isWithin = (bounds: ReturnType<typeof getHourlyBounds>, budget: string) =>
  !bounds || !budget || (Number(budget) >= Number(bounds.from) && Number(budget) <= Number(bounds.to))

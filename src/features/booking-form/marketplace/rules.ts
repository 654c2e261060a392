// The terms of a marketplace booking, while they are being set.
import type { Booking } from '@/api/bookings'
import { newId } from '@/api/helpers/newIds'
import { isAfter, isBefore, now } from '@/api/helpers/time'
import type { BookingForm, FormQuestion, MarketplaceDetails } from '../form'

export type FormOption = FormQuestion['options'][number]
export type Budget = Pick<MarketplaceDetails, 'budget_from' | 'budget_to' | 'budget_type'>

type Terms = Pick<BookingForm, 'marketplace_details' | 'start_date'>

/**
 * The key of what is wrong with the deadline, or null: it was never picked, or must be another. That of the booking that is
 * `changed` stays right when it is over.
 */
export function deadlineProblem(
  { marketplace_details, start_date }: Terms,
  changed: Pick<Booking, 'proposal_deadline' | 'start_date'> | null,
) {
  const { has_proposal_deadline, proposal_deadline } = marketplace_details
  if (!has_proposal_deadline) return null
  if (!proposal_deadline) return 'brv_label_proposal_deadline'
  const isBeforeStart = isBefore(proposal_deadline, start_date)
  const isKept = proposal_deadline === changed?.proposal_deadline
  if (isKept && (isBeforeStart || start_date === changed.start_date)) return null
  if (!isBeforeStart) return 'brv_label_proposal_deadline_must_be_before_start_date'
  return isAfter(proposal_deadline, now()) ? null : 'brv_label_proposal_deadline_must_not_be_in_past'
}

/** One without an amount is none. */
export const hasBudget = ({ has_budget, budget_from, budget_to }: MarketplaceDetails) =>
  has_budget && [budget_from, budget_to].some((amount) => Number(amount) > 0)

/** What can't be read as a number is no lower than anything. */
export const isBudgetTurnedRound = ({ budget_from, budget_to }: Pick<Budget, 'budget_from' | 'budget_to'>) =>
  parseFloat(String(budget_to)) < parseFloat(String(budget_from))

export const newOption = (deletable: boolean): FormOption => ({ value: '', id: newId(), deletable })

export const newQuestion = (): FormQuestion => ({
  id: newId(),
  question: '',
  type: null,
  options: [newOption(false), newOption(false)],
})

/** What is missing, by the id of the question or of the option. */
export type Gaps = Readonly<Record<number, { question?: boolean; type?: boolean; option?: boolean }>>

const isBlank = (text: string) => !text.trim()

/** Only questions with a choice need their options. */
function gapsOf({ id, question, type, options }: FormQuestion): [number, Gaps[number]][] {
  const own = { ...(isBlank(question) && { question: true }), ...(!type && { type: true }) }
  const blank = type && type !== 'text' ? options.filter(({ value }) => isBlank(value)) : []
  const found = blank.map((option): [number, Gaps[number]] => [option.id, { option: true }])
  return Object.keys(own).length ? [[id, own], ...found] : found
}

export const findGaps = (questions: readonly FormQuestion[]): Gaps => Object.fromEntries(questions.flatMap(gapsOf))

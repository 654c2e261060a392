// The terms of a marketplace booking, while they are being set.
import type { Booking, ScreeningQuestion } from '@/api/bookings'
import { isAfter, isBefore, now, type Time } from '@/api/helpers/time'

export type FormOption = {
  id: number
  value: string
  /** The two that a question starts with stay. */
  deletable: boolean
}

/** A stored one keeps whether it has to be answered. */
export type FormQuestion = Pick<ScreeningQuestion, 'id' | 'question'> &
  Partial<Pick<ScreeningQuestion, 'required'>> & {
    type: ScreeningQuestion['type'] | null
    options: FormOption[]
  }

/** The bounds are texts once they were typed. */
export type Budget = {
  budget_from: number | string
  budget_to: number | string
  budget_type: Booking['budget_type']
}

export type MarketplaceDetails = Budget & {
  has_proposal_deadline: boolean
  proposal_deadline: Time
  talent_proposal_deadline: Time
  has_budget: boolean
  has_screening_questions: boolean
  screening_questions: FormQuestion[]
  required_talent_count: number
}

type Deadline = Pick<MarketplaceDetails, 'has_proposal_deadline' | 'proposal_deadline'>

/** The key of what is wrong with the deadline, or ''. One that was never chosen has passed already. */
export function deadlineError({ has_proposal_deadline, proposal_deadline }: Deadline, start_date: Time) {
  if (!has_proposal_deadline) return ''
  if (!isBefore(proposal_deadline, start_date)) return 'brv_label_proposal_deadline_must_be_before_start_date'
  return isAfter(proposal_deadline, now()) ? '' : 'brv_label_proposal_deadline_must_not_be_in_past'
}

/** What can't be read as a number is no lower than anything. */
export const isBudgetTurnedRound = ({ budget_from, budget_to }: Pick<Budget, 'budget_from' | 'budget_to'>) =>
  parseFloat(String(budget_to)) < parseFloat(String(budget_from))

let lastId = 0

/** The present time, but never the same twice. */
function newId() {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId
}

export const newOption = (deletable: boolean): FormOption => ({ value: '', id: newId(), deletable })

export const newQuestion = (): FormQuestion => ({
  id: newId(),
  question: '',
  type: null,
  options: [newOption(false), newOption(false)],
})

/** A stored question as the editor takes it. */
export const toFormQuestion = ({ options, ...question }: ScreeningQuestion): FormQuestion => ({
  ...question,
  options: options.map((value, index) => ({ ...newOption(index > 1), value })),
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

import type { Answer } from '../form'
import { answerTo } from '../loading'

/** Gives an answer, or takes it back. Questions without any aren't listed. */
export function toggleAnswer(given: readonly Answer[], questionId: number, answer: number): Answer[] {
  const { answers = [] } = given.find(({ service_question_id }) => service_question_id === questionId) ?? {}
  const chosen = answers.includes(answer) ? answers.filter((id) => id !== answer) : [...answers, answer]
  const others = given.filter(({ service_question_id }) => service_question_id !== questionId)
  const all = chosen.length ? [...others, answerTo(questionId, chosen)] : others
  return all.sort((a, b) => a.service_question_id - b.service_question_id)
}

export type SectorErrors = Partial<Record<'municipality' | 'department' | 'customer', string>>

const MISSING = {
  municipality: 'brv_label_please_select_municipality',
  department: 'brv_label_please_select_department',
  customer: 'brv_label_please_select_customer',
}

/** For whom a supplier books: what is still to be chosen, as keys of texts. */
export function validateSectors(chosen: Partial<Record<keyof SectorErrors, unknown>>): SectorErrors | null {
  if (!chosen.municipality && !chosen.department && !chosen.customer) return MISSING
  if (!chosen.department) return { department: MISSING.department }
  return chosen.customer ? null : { customer: MISSING.customer }
}

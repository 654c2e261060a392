import type { User } from '@/api/client/currentUser'
import type { Service } from '@/api/services'
import type { Talent } from '@/api/users'

/** What customers gave; else what the pool knows. */
export const ratingOf = (talent: Partial<Talent>) => talent.overall_feedback_rating || talent.talent_rating || 0

/** What a talent can, in the user's language. */
export const namesOf = (services: readonly Pick<Service, 'name'>[] | undefined, t: (key: string) => string) =>
  (services ?? []).map(({ name }) => t(name)).join(', ')

export const GENDERS = [
  { value: 'male', label: 'Male' },
  { value: 'female', label: 'Female' },
  { value: 'other', label: 'Other' },
] as const

/** By the question's id. */
type Answers = Record<number, number[]>

/** What a talent offers, by the service's id. */
export type OfferedServices = Record<number, { name: string; answers: Answers }>

/** A service may be offered in several departments: the answers for the last one count. */
export function offeredServices({ department_talent_services = [], department_talent_answers = [] }: Partial<User>) {
  const offered: OfferedServices = {}
  for (const { service_id, department_id, service } of department_talent_services) {
    const answers: Answers = {}
    for (const answer of department_talent_answers) {
      const isMeant = answer.service_id === service_id && answer.department_id === department_id
      if (!isMeant || answer.is_booking_question) continue
      const chosen = (answers[answer.service_question_id] ??= [])
      chosen.push(answer.service_question_answer_id)
    }
    const { name, answers: earlier } = offered[service_id] ?? { name: service?.name ?? '' }
    offered[service_id] = { name, answers: { ...earlier, ...answers } }
  }
  return offered
}

/** The answers as they are sent. */
export const questionsBody = (answers: Answers) =>
  Object.entries(answers)
    .filter(([, answer_ids]) => answer_ids.length)
    .map(([question_id, answer_ids]) => ({ question_id: Number(question_id), answer_ids }))

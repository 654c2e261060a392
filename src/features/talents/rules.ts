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

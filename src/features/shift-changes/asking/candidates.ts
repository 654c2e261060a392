import type { ChangeRequestUser, Colleague } from '@/api/shiftsChangeService'
import type { Candidate } from '../cards'

export type AskedCandidate = Candidate & { services: string }

/** The names of what a colleague does, on one line. */
const servicesOf = ({ services, department_talent_services: own }: Partial<Colleague>) =>
  (own?.flatMap(({ service }) => service ?? []) ?? services ?? []).map(({ name }) => name).join(', ')

const toCandidate = (colleague: Colleague, asked?: ChangeRequestUser): AskedCandidate => ({
  id: colleague.id,
  name: colleague.name,
  avatar_url: colleague.avatar_url,
  services: servicesOf(colleague),
  status_id: asked?.status_id,
  sent_at: asked?.created_at,
  swappable_booking_id: asked?.swappable_booking_id,
})

const keyOf = ({ name }: Candidate) => (name ?? '').toLowerCase()

/** Everybody who may be asked and whoever was, by name; of them those whose name holds the text. */
export function candidatesOf(colleagues: readonly Colleague[], asked: readonly ChangeRequestUser[], searchText = '') {
  const known = new Set(colleagues.map(({ id }) => id))
  const answers = new Map(asked.map((entry) => [entry.adopter_user_id, entry]))
  return [
    ...colleagues.map((colleague) => toCandidate(colleague, answers.get(colleague.id))),
    ...asked.flatMap((entry) =>
      entry.adopter_user && !known.has(entry.adopter_user_id) ? toCandidate(entry.adopter_user, entry) : [],
    ),
  ]
    .filter((candidate) => keyOf(candidate).includes(searchText.trim().toLowerCase()))
    .sort((one, other) => Number(keyOf(one) > keyOf(other)) - Number(keyOf(one) < keyOf(other)))
}

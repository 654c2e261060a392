import { uniqueById } from '@/api/helpers/uniqueById'
import type { ChangeRequestUser, Colleague } from '@/api/swapsAndTransfers'
import type { Candidate } from '../cards'

export type AskedCandidate = Candidate & { services: string }

/** The names of what a colleague does, on one line. Who works in several departments has them once for each. */
const servicesOf = ({ services, department_talent_services: own }: Partial<Colleague>) =>
  uniqueById(own?.flatMap(({ service }) => service ?? []) ?? services ?? [])
    .map(({ name }) => name)
    .join(', ')

const toCandidate = (colleague: Colleague, asked?: ChangeRequestUser): AskedCandidate => ({
  id: colleague.id,
  name: colleague.name,
  avatar_url: colleague.avatar_url,
  services: servicesOf(colleague),
  status_id: asked?.status_id,
  sent_at: asked?.created_at,
  swappable_booking_id: asked?.swappable_booking_id,
})

const keyOf = ({ name }: Pick<Colleague, 'name'>) => (name ?? '').toLowerCase()

type Sources = {
  /** Found by the server, in its order. */
  colleagues: readonly Colleague[]
  asked: readonly ChangeRequestUser[]
  /** Taken off the request since the page was opened. */
  takenOff: readonly Colleague[]
  keyword: string
}

/**
 * First whoever was asked, by name, for they may be on any page of the others. Who is taken off keeps the place: the next
 * tap shall meet the row that it was meant for.
 */
export function candidatesOf({ colleagues, asked, takenOff, keyword }: Sources) {
  const answers = new Map(asked.map((entry) => [entry.adopter_user_id, entry]))
  const first = uniqueById([...asked.flatMap(({ adopter_user }) => adopter_user ?? []), ...takenOff])
    .filter((colleague) => keyOf(colleague).includes(keyword.trim().toLowerCase()))
    .sort((one, other) => Number(keyOf(one) > keyOf(other)) - Number(keyOf(one) < keyOf(other)))
  return uniqueById([...first, ...colleagues]).map((colleague) => toCandidate(colleague, answers.get(colleague.id)))
}

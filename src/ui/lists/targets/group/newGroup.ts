/*
 * Holds the shapes of the group form and the pure functions around them, which turn a draft into
 * the group to send, services into sorted options, and talents into those who offer a service.
 */
import type { NewTalentGroup } from '@/api/talentGroups'
import type { Talent } from '@/api/users'

/** The owner adds the place that the group belongs to. */
export type NewGroup = Pick<NewTalentGroup, 'members' | 'name' | 'service_id' | 'supervisors'>

export type Candidate = Pick<Talent, 'id' | 'name'> & {
  avatar_url?: string | null
  services?: readonly { id: number }[]
}

/**
 * Keyed by talent id, so nobody can be a member twice.
 */
export type Members = Readonly<Record<number, Candidate>>

export type Draft = { name: string; service_id: number | null; members: Members }

/**
 * Takes the service apart from the draft, where it may still be null. A name typed as " Nights "
 * goes out as "Nights".
 */
export const groupOf = ({ members, name }: Draft, service_id: number): NewGroup => ({
  members: Object.values(members).map(({ id }) => id),
  name: name.trim(),
  service_id,
  supervisors: [],
})

/** Capitals come first, as in the order of their codes. */
export const optionsOf = (services: readonly { id: number; name: string }[]) =>
  services
    .map(({ id, name }) => ({ value: id, label: String(name) }))
    .sort((one, other) => (one.label < other.label ? -1 : Number(one.label > other.label)))

/**
 * Talents without a list of services are left out, and a null service matches nobody.
 */
export const thoseWhoOffer = <Item extends Candidate>(talents: readonly Item[], service: number | null) =>
  talents.filter(({ services }) => services?.some(({ id }) => id === service))

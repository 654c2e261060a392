// The own profile as its form holds it, and as it is sent.
import type { ProfileForm } from '@/api/account'
import type { User } from '@/api/client/currentUser'
import { offeredServices, questionsBody, type OfferedServices } from '../rules'

type Address = Partial<NonNullable<User['user_addresses']>[number]> & { coordinates?: string }

export type ProfileDraft = Pick<User, 'name' | 'gender' | 'avatar_file' | 'avatar_url'> & {
  address: Address
  services: OfferedServices
}

/** Parts of one address. */
export const ADDRESS = [['address', 'town', 'postcode', 'coordinates']]

export const draftOf = (profile: User): ProfileDraft => ({
  name: profile.name,
  gender: profile.gender,
  avatar_file: profile.avatar_file,
  avatar_url: profile.avatar_url,
  address: profile.user_addresses?.[0] ?? {},
  services: offeredServices(profile),
})

/** A typed address has no town and postcode yet. What no field shows of the record stays. */
export const typedAddress = ({ id, address_2 }: Address, address: string): Address => ({
  id,
  address_2,
  address,
  town: '',
  postcode: '',
})

/** Undefined, and so not sent, where they weren't read. */
const idsOf = (records?: { id: number }[]) => records?.map(({ id }) => id)

type Talent = {
  isTalent: boolean
  /** Whether all is there that the services depend on. What is sent replaces them whole. */
  areServicesLoaded: boolean
}

export function profileBody(profile: User, draft: ProfileDraft, { isTalent, areServicesLoaded }: Talent): ProfileForm {
  const { address, services, name, gender, avatar_file, avatar_url } = draft
  const [first, ...others] = profile.user_addresses ?? []
  const { address: street = '', town = '', postcode = '' } = address
  return {
    changesMade: true,
    gender: gender ?? undefined,
    email: profile.email,
    name: name.trim(),
    phone: profile.user_contact_numbers?.[0]?.number ?? '',
    ...(isTalent && areServicesLoaded && profile.department_talent_services && { services: servicesBody(services) }),
    avatar: {},
    avatar_file: avatar_file ?? undefined,
    avatar_url: avatar_url ?? undefined,
    addresses: first ? [address, ...others] : [{ address: street, town, postcode }],
    departments: idsOf(profile.departments),
    talent_departments: isTalent ? idsOf(profile.talent_departments) : undefined,
  }
}

const servicesBody = (services: OfferedServices) =>
  Object.entries(services).map(([id, { answers }]) => ({
    id: Number(id),
    questions: questionsBody(answers),
  }))

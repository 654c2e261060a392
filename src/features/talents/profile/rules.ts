// The own profile as its form holds it, and as it is sent.
import type { ProfileForm } from '@/api/account'
import type { User } from '@/api/client/currentUser'

/** What a talent offers, by the service's id; their answers, by the question's. */
export type OfferedServices = Record<number, { name: string; answers: Record<number, number[]> }>

type Address = Partial<NonNullable<User['user_addresses']>[number]> & { coordinates?: string }

export type ProfileDraft = Pick<User, 'name' | 'gender' | 'avatar_file' | 'avatar_url'> & {
  address: Address
  services: OfferedServices
}

export const draftOf = (profile: User): ProfileDraft => ({
  name: profile.name,
  gender: profile.gender,
  avatar_file: profile.avatar_file,
  avatar_url: profile.avatar_url,
  address: profile.user_addresses?.[0] ?? {},
  services: offeredServices(profile),
})

/** A service may be offered in several departments: the answers for the last one count. */
function offeredServices({ department_talent_services = [], department_talent_answers = [] }: User) {
  const offered: OfferedServices = {}
  for (const { service_id, department_id, service } of department_talent_services) {
    const answers: Record<number, number[]> = {}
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

/** A typed address has no town and postcode yet. What no field shows of the record stays. */
export const typedAddress = ({ id, address_2 }: Address, address: string): Address => ({
  id,
  address_2,
  address,
  town: '',
  postcode: '',
})

const idsOf = (records: { id: number }[] = []) => records.map(({ id }) => id)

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
    ...(isTalent && areServicesLoaded && { services: servicesBody(services) }),
    avatar: {},
    avatar_file: avatar_file ?? undefined,
    avatar_url: avatar_url ?? undefined,
    addresses: first ? [address, ...others] : [{ address: street, town, postcode }],
    departments: idsOf(profile.departments),
    ...(isTalent && { talent_departments: idsOf(profile.talent_departments) }),
  }
}

const servicesBody = (services: OfferedServices) =>
  Object.entries(services).map(([id, { answers }]) => ({
    id: Number(id),
    questions: Object.entries(answers)
      .filter(([, answer_ids]) => answer_ids.length)
      .map(([question_id, answer_ids]) => ({ question_id: Number(question_id), answer_ids })),
  }))

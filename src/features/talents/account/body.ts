// A talent's account as the form holds it, and as it is sent.
import { TALENT } from '@/api/constants/users'
import type { Account, Talent } from '@/api/users'
import type { UploadedFile } from '@/ui'
import { offeredServices, questionsBody } from '../rules'

export type AccountForm = {
  name: string
  email: string
  username: string
  /** "YYYY-MM-DD" */
  dob: string
  password: string
  password_confirmation: string
  municipality_id: number | null
  company_id: number | null
  /** The one that is picked: beside those that the talent has. */
  departments: number | null
  /** Of several, the form shows the first. */
  services: number | null
  address: string
  gender: Talent['gender'] | null
  /** The portrait that is picked. */
  picture?: UploadedFile
}

/** What is saved of a talent, or the empty form. */
export const formOf = (saved: Partial<Talent> = {}, departmentId: number | null = null): AccountForm => ({
  name: saved.name ?? '',
  email: saved.email ?? '',
  username: saved.username ?? '',
  dob: saved.dob ?? '',
  password: '',
  password_confirmation: '',
  municipality_id: null,
  company_id: saved.talent_departments?.[0]?.company_id ?? null,
  departments: saved.talent_departments?.length === 0 ? departmentId : null,
  services: saved.services?.[0]?.id ?? null,
  address: saved.user_addresses?.[0]?.address ?? '',
  gender: saved.id ? (saved.gender ?? null) : 'male',
})

/** A company lies in its municipality. */
export const PLACE = [['municipality_id', 'company_id']]

/** Keyboards that complete a word leave a blank behind it. */
const namesIn = ({ name, email, username }: AccountForm) => ({
  name: name.trim(),
  email: email.trim(),
  username: username.trim(),
})

export function newAccount({ picture, ...form }: AccountForm): Account {
  const { departments, services, address } = form
  return {
    ...ENABLED,
    roles: [TALENT],
    ...form,
    ...namesIn(form),
    departments: departments ? [departments] : [],
    services: services ? [{ id: services, questions: {} }] : [],
    addresses: [{ address }],
    avatar_file: portrait(form, picture),
  }
}

/**
 * The record as it is to be: a server may take away what isn't sent. What wasn't read is left out, since nobody knows
 * what there is. `shown` is the service that stood in the form at first.
 */
export function changedAccount(
  saved: Talent,
  form: AccountForm,
  shown = formOf(saved).services,
): Account & { id: number } {
  const { dob, gender, municipality_id, company_id, picture } = form
  return {
    ...ENABLED,
    id: saved.id,
    roles: saved.roles?.length ? saved.roles : [TALENT],
    ...namesIn(form),
    dob,
    gender: gender ?? undefined,
    municipality_id: municipality_id ?? undefined,
    company_id: company_id ?? undefined,
    departments: departmentsAfter(saved, form),
    services: servicesAfter(saved, form, shown),
    addresses: addressesAfter(saved, form),
    avatar_file: portrait(form, picture),
  }
}

function departmentsAfter({ talent_departments }: Talent, { departments: picked }: AccountForm) {
  if (!talent_departments && !picked) return undefined
  const ids = (talent_departments ?? []).map(({ id }) => id)
  return picked && !ids.includes(picked) ? [...ids, picked] : ids
}

/** What is chosen takes the place of the service that the form showed. */
function servicesAfter(saved: Talent, { services: chosen }: AccountForm, shown: number | null) {
  if (!chosen) return undefined
  const isReplaced = chosen !== formOf(saved).services
  const others = (saved.services ?? []).map(({ id }) => id).filter((id) => !isReplaced || id !== shown)
  const areAnswersRead = saved.department_talent_services && saved.department_talent_answers
  const offered = areAnswersRead && offeredServices(saved)
  return [chosen, ...others.filter((id) => id !== chosen)].map((id) => ({
    id,
    questions: offered && questionsBody(offered[id]?.answers ?? {}),
  }))
}

function addressesAfter({ user_addresses }: Talent, { address }: AccountForm) {
  const [first, ...others] = user_addresses ?? []
  if (!first) return address ? [{ address }] : user_addresses
  return [{ ...first, address }, ...others]
}

const ENABLED = { active: true, enabled: true, force_verify: true, type: TALENT }

const portrait = (form: AccountForm, picture?: UploadedFile) =>
  picture && { key: picture.key, name: picture.name || namesIn(form).username }

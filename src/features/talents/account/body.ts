// A talent's account as the form holds it, and as it is sent.
import { TALENT } from '@/api/constants/users'
import type { Account, Talent } from '@/api/users'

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
  /** Of several, the form shows the first. */
  departments: number | null
  services: number | null
  address: string
  gender: Talent['gender'] | null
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
  departments: saved.departments?.[0]?.id ?? departmentId,
  services: saved.services?.[0]?.id ?? null,
  address: saved.user_addresses?.[0]?.address ?? '',
  gender: saved.id ? (saved.gender ?? null) : 'male',
})

/** Keyboards that complete a word leave a blank behind it. */
const namesIn = ({ name, email, username }: AccountForm) => ({
  name: name.trim(),
  email: email.trim(),
  username: username.trim(),
})

type Picture = { key: string; name: string }

export function newAccount(form: AccountForm, picture?: Picture): Account {
  const { departments, services, ...rest } = form
  return {
    ...ENABLED,
    roles: [TALENT],
    ...rest,
    ...namesIn(form),
    departments: departments ? [departments] : [],
    services: services ? [withoutAnswers(services)] : [],
    addresses: [{ address: form.address }],
    ...portrait(form, picture),
  }
}

/**
 * Departments, services and addresses replace what there was: they are sent only where the user changed them, or each
 * save would cost the talent what the form doesn't show.
 */
export function changedAccount(
  form: AccountForm,
  { saved, before }: { saved: Talent; before: AccountForm },
  picture?: Picture,
): Account & { id: number } {
  const { dob, gender, municipality_id, company_id, departments, services, address } = form
  const otherServices = (saved.services ?? []).slice(1).filter(({ id }) => id !== services)
  return {
    ...ENABLED,
    id: saved.id,
    roles: saved.roles,
    ...namesIn(form),
    dob,
    ...(gender && { gender }),
    ...(municipality_id && { municipality_id }),
    ...(company_id && { company_id }),
    ...(departments && departments !== before.departments && { departments: [departments] }),
    ...(services &&
      services !== before.services && {
        services: [services, ...otherServices.map(({ id }) => id)].map(withoutAnswers),
      }),
    ...(address !== before.address && {
      address,
      addresses: [{ address }, ...(saved.user_addresses ?? []).slice(1)],
    }),
    ...portrait(form, picture),
  }
}

const ENABLED = { active: true, enabled: true, force_verify: true, type: TALENT }

/** The answers that the server has stay. */
const withoutAnswers = (id: number) => ({ id, questions: {} })

const portrait = ({ username }: AccountForm, picture?: Picture) =>
  picture && { avatar_file: { key: picture.key, name: picture.name || username } }

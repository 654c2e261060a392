/*
 * Runs the form of a talent's account, for a new talent as well as for an edit. The caller holds
 * the form and gets the changes; this hook adds the lists to choose from, the errors and the
 * saving. A save is validated first, then the body is built by `newAccount`, or by
 * `changedAccount` after the saved account was read anew, and submitted. On success the caller
 * gets the form that was sent, on failure the errors go back to the fields.
 */
import { helpers, mutations, queries, useUserSettingsContext, validators } from '@/api'
import type { ApiResponse } from '@/api/client/gateway'
import { latestOf } from '@/api/client/overLatest'
import { ADMIN } from '@/api/constants/users'
import { laidOver } from '@/api/helpers/laidOver'
import { uniqueById } from '@/api/helpers/uniqueById'
import type { Talent } from '@/api/users'
import { useValidate } from '@/ui'
import { changedAccount, formOf, newAccount, PLACE, type AccountForm } from './body'

export type TalentsFormOptions = {
  /** What is saved of the talent to edit; without one, a new account is made. */
  saved?: Talent
  /** Reads the same anew: others may have changed it. */
  readSaved?: () => Promise<Talent | null | undefined>
  /**
   * Owned by the caller. The hook keeps no copy, so a change shows once the caller passes the new
   * form in.
   */
  form: AccountForm
  change: (changes: Partial<AccountForm>) => void
  onSaved: (sent: AccountForm) => void
}

type Named = { id: number; name: string }

const optionsOf = (entries: readonly Named[] = []) => entries.map(({ id, name }) => ({ value: id, label: name }))

/** Whether an edit of the talent has no answer yet, also from a sheet that was closed since. */
export const useIsBeingSaved = (talentId: number | undefined) =>
  helpers.useUnderway(mutations.users.useEditUser(), 'answered').some(({ id }) => id === talentId)

/** A talent's account, being made or edited. */
export function useTalentsForm({ saved, readSaved, form, onSaved, ...props }: TalentsFormOptions) {
  const { getActiveUser } = useUserSettingsContext()
  // False as long as the active user isn't known, so the list of all departments isn't asked for
  // too early.
  const isAdmin = getActiveUser?.roles.includes(ADMIN) ?? false
  const { errors, setErrors, correcting, validateSubmit } = useValidate<string>(validators.talents.form)
  const change = (changes: Partial<AccountForm>) => correcting(props.change, ...Object.keys(changes))(changes)

  const municipalities = queries.municipalities.useFetchMunicipalities()
  const companies = queries.companies.useFetchCompanies()
  const allDepartments = queries.departments.useFetchDepartments({}, { enabled: isAdmin })
  const services = queries.services.useFetchServicesList({ all: true })
  const create = mutations.users.useCreateUser()
  const edit = mutations.users.useEditUser()

  // Null while the companies are still being read, and for a company that isn't among them.
  const municipalityOf = (companyId: number | null) =>
    companies.data?.list.find(({ id }) => id === companyId)?.municipality_id ?? null
  // `formOf` leaves the municipality null, so it is derived from the company. One that was picked
  // wins.
  const withMunicipality = (account: AccountForm) => ({
    ...account,
    municipality_id: account.municipality_id ?? municipalityOf(account.company_id),
  })
  const filled = withMunicipality(form)

  // An admin chooses among all departments, others among their own.
  const departments: readonly Named[] = (isAdmin ? allDepartments.data?.list : getActiveUser?.departments) ?? []
  const picked = departments.filter(({ id }) => id === form.departments)
  const knownServices: readonly Named[] = [...(services.data?.list ?? []), ...(saved?.services ?? [])]

  /** What was changed, laid over the account as it is by now. */
  const changesOf = async (known: Talent) => {
    // Falls back to the known record when there is no way to read it anew, or when nothing came
    // back.
    const latest = (readSaved && (await latestOf(readSaved()))) ?? known
    // The municipality is filled in last, when it is settled which company the account ends up
    // with.
    const account = withMunicipality(laidOver(formOf(latest), formOf(known), form, PLACE))
    // The service shown at first is that of the known record, not of the latest. Say the form
    // showed 2 of [2, 1], 4 is picked, and the latest list is [1, 2]: 2 is replaced and [4, 1] is
    // sent. Going by the latest, 1 would be lost instead.
    return changedAccount(latest, account, formOf(known).services)
  }

  const send = async () => {
    const outcome = (done: string, action: string) => ({
      successTitle: `Successfully ${done} talent.`,
      errorTitle: `Failed to ${action} talent`,
      onSuccess: () => onSaved(form),
      // The shape of a failure isn't certain, so `errors` may be undefined here.
      onError: (failure: unknown) => setErrors((failure as Partial<ApiResponse>).errors),
    })
    return saved
      ? helpers.submit(edit, await changesOf(saved), outcome('updated', 'update'))
      : helpers.submit(create, newAccount(filled), outcome('added', 'add'))
  }

  // Fields that may stay empty. Who isn't an admin isn't asked for a municipality.
  const excludes = [...(saved ? settled(saved) : []), ...(isAdmin ? [] : ['municipality_id'])]

  return {
    states: { form: filled, errors, isAdmin },
    apis: { municipalities, companies, departments: isAdmin ? allDepartments : undefined, services },
    memos: {
      municipalities: optionsOf(municipalities.data?.list),
      companies: optionsOf(companies.data?.list),
      departments: optionsOf(departments),
      departmentNames: uniqueById([...(saved?.talent_departments ?? []), ...picked])
        .map(({ name }) => name)
        .join(', '),
      services: optionsOf(services.data?.list),
      serviceName: knownServices.find(({ id }) => id === form.services)?.name,
    },
    eventHandlers: {
      change,
      // Clearing the municipality lets it be derived from the new company; the old one would
      // otherwise win over it.
      chooseCompany: (company_id: number | null) => change({ company_id, municipality_id: null }),
      /** A company of another one no longer fits. */
      chooseMunicipality: (id: number | null) =>
        change({ municipality_id: id, ...(municipalityOf(form.company_id) !== id && { company_id: null }) }),
      // Validates the filled form, so a municipality that follows from the company counts as
      // chosen.
      save: () => validateSubmit({ ...filled, excludes }, send),
    },
  }
}

/** What needn't be chosen for a talent who has it already, or of whom it wasn't read. */
const settled = ({ talent_departments, services }: Talent) => [
  'password',
  'password_confirmation',
  ...(talent_departments?.length === 0 ? [] : ['departments']),
  ...(services ? [] : ['services']),
]

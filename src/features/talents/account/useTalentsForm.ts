import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext, validators } from '@/api'
import type { ApiResponse } from '@/api/client/gateway'
import { ADMIN } from '@/api/constants/users'
import type { Talent } from '@/api/users'
import { useValidate, type UploadedFile } from '@/ui'
import { changedAccount, formOf, newAccount, type AccountForm } from './body'

export type TalentsFormOptions = {
  /** What is saved of the talent to edit; without one, a new account is made. */
  saved?: Talent
  onSaved: () => void
}

const optionsOf = (entries: readonly { id: number; name: string }[] = []) =>
  entries.map(({ id, name }) => ({ value: id, label: name }))

/** A talent's account, being made or edited. */
export function useTalentsForm(options: TalentsFormOptions) {
  const { getActiveUser, getActiveDeptID } = useUserSettingsContext()
  const isAdmin = getActiveUser?.roles?.includes(ADMIN) ?? false
  // What is read again meanwhile doesn't touch the form.
  const [saved] = useState(options.saved)
  const [before] = useState(() => formOf(saved, saved ? getActiveDeptID : null))
  const [form, setForm] = useState(before)
  const [picture, setPicture] = useState<UploadedFile>()
  const [isUploading, setIsUploading] = useState(false)
  const { errors, setErrors, validateSubmit } = useValidate<string>(validators.talents.form)

  const municipalities = queries.municipalities.useFetchMunicipalities().data?.list
  const companies = queries.companies.useFetchCompanies().data?.list
  const departments = queries.departments.useFetchDepartments({}, { enabled: isAdmin }).data?.list
  const services = queries.services.useFetchServicesList({ all: true }).data?.list
  const create = mutations.users.useCreateUser()
  const edit = mutations.users.useEditUser()

  const municipalityOf = (companyId: number | null) =>
    companies?.find(({ id }) => id === companyId)?.municipality_id ?? null
  const municipality_id = form.municipality_id ?? municipalityOf(form.company_id)
  const change = (changes: Partial<AccountForm>) => setForm((current) => ({ ...current, ...changes }))

  const send = () => {
    const filled = { ...form, municipality_id }
    const outcome = (done: string, action: string) => ({
      successTitle: `Successfully ${done} talent.`,
      errorTitle: `Failed to ${action} talent`,
      onSuccess: options.onSaved,
      onError: (failure: unknown) => setErrors((failure as Partial<ApiResponse>).errors),
    })
    return saved
      ? helpers.submit(edit, changedAccount(filled, { saved, before }, picture), outcome('updated', 'update'))
      : helpers.submit(create, newAccount(filled, picture), outcome('added', 'add'))
  }

  const excludes = [...(saved ? ['password', 'password_confirmation'] : []), ...(isAdmin ? [] : ['municipality_id'])]

  return {
    states: { form: { ...form, municipality_id }, errors, isAdmin, isUploading },
    memos: {
      municipalities: optionsOf(municipalities),
      companies: optionsOf(companies),
      departments: optionsOf(isAdmin ? departments : getActiveUser?.departments),
      services: optionsOf(services),
    },
    eventHandlers: {
      change,
      chooseCompany: (company_id: number | null) => change({ company_id, municipality_id: null }),
      /** A company of another one no longer fits. */
      chooseMunicipality: (id: number | null) =>
        change({ municipality_id: id, ...(municipalityOf(form.company_id) !== id && { company_id: null }) }),
      setPicture,
      setIsUploading,
      save: () => validateSubmit({ ...form, municipality_id, excludes }, send),
    },
  }
}

/*
 * Gathers what an admin may choose from and keeps the one thing picked so far; everything else is
 * worked out again on each render. The fetched and managed records become the choices, the steps
 * in ./rules turn choices and picks into a selection, and from that come both the configuration
 * for the pages and the narrowed lists for the pickers. Each handler starts from the selection on
 * show, so a first pick builds on the starting one.
 */
import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { Company } from '@/api/companies'
import type { Department } from '@/api/departments'
import { uniqueById } from '@/api/helpers/uniqueById'
import type { Configuration } from '@/app/routes'
import {
  configurationOf,
  offered,
  pickCompany,
  pickDepartment,
  pickMunicipality,
  startOf,
  type Choices,
  type Named,
  type Selection,
} from './rules'

const idsOf = (records: { id: number }[]) => records.map(({ id }) => id)

/** What the user manages, with everything below it. */
function useChoices(isNeeded: boolean) {
  const user = useUserSettingsContext()
  const municipalities = user.getManagedMunicipalities
  const managesCompanies = user.isMunicipalityAdmin || user.isCompanyAdmin
  const companies = queries.companies.useFetchMyCompanies(
    { municipality_id: idsOf(municipalities) },
    { enabled: isNeeded && managesCompanies },
  )
  // The fetched list is undefined until it arrives; until then the managed companies stand alone,
  // and one found in both is listed once.
  const allCompanies = uniqueById([...(companies.data?.list ?? []), ...user.getManagedCompanies])
  // Waits for the companies, because their ids are part of this filter.
  const departments = queries.departments.useFetchMyDepartments(
    { company_id: idsOf(allCompanies), municipality_id: idsOf(municipalities) },
    { enabled: isNeeded && !companies.isLoading },
  )
  const choices: Choices = {
    municipalities,
    companies: allCompanies,
    departments: uniqueById([...(departments.data?.list ?? []), ...user.getManagedDepartments]),
  }
  return { choices, apis: { companies, departments } }
}

/** Whose settings the settings pages edit: what an admin chooses, else the active department. */
export function useConfiguration(isChosen: boolean) {
  const user = useUserSettingsContext()
  const { choices, apis } = useChoices(isChosen)
  const [picked, setPicked] = useState<Selection | null>(null)

  const { getActiveDeptID: id, isActiveDepartmentAdmin } = user
  const active: Configuration = { selected: 'departments', id, label: user.getActiveDepartment?.name }
  const start = isChosen ? startOf(choices, id, isActiveDepartmentAdmin) : {}
  // Null means nothing was picked yet, so the start still follows data that arrives later. A pick
  // that was undone is {}, not null: it leads to the active department and not back to the start.
  const selection = picked ?? start

  return {
    states: { selection, configuration: configurationOf(selection, active) },
    memos: { municipalities: choices.municipalities, ...offered(choices, selection) },
    eventHandlers: {
      handleOnMunicipalityChange: (municipality: Named) => setPicked(pickMunicipality(selection, municipality)),
      handleOnCompanyChange: (company: Company) => setPicked(pickCompany(selection, company, choices)),
      handleOnDepartmentChange: (department: Department) => setPicked(pickDepartment(selection, department, choices)),
    },
    apis,
  }
}

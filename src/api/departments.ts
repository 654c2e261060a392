// The departments of customers and of suppliers, and which of these may book for which of those.
import { useMutation } from '@tanstack/react-query'
import { change, read } from './client/answers'
import { useInfinite, useItem, type ListQueryOptions } from './client/factory'
import type { QueryParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import type { Address, Company } from './companies'
import { replaceRecords } from './helpers/cache'
import type { ParentSettings } from './municipalities'
import type { Service } from './services'

type ConfirmationField = 'booker_name' | 'staff_name' | 'reference_name' | 'phone' | 'additional_field'

/** What the booking form's last step asks for. */
export type ConfirmationFillSetting = Record<`${ConfirmationField}_${'enabled' | 'required'}`, boolean> &
  Record<`${ConfirmationField}_placeholder`, string> & {
    id: number
    address_1_field_required: boolean
    /** Suppliers may book for the department. */
    allow_booking_on_behalf: boolean
    inherit: boolean
    default_notification_type: 'email' | 'push' | 'both'
    default_email: string[]
    entity_id: number
    entity_type: string
  }

export type Department = Address &
  ParentSettings & {
    id: number
    name: string
    company_id: number
    company?: Company
    confirmation_fill_setting?: ConfirmationFillSetting | null
    /** What time sheets offer to choose from. */
    customer_tags?: string[]
    customer_projects?: string[]
    /** Pictures of suppliers: the icon, where there is one. */
    icon_url?: string
    avatar_url?: string
    /** What a supplier offers. */
    services?: Service[]
  }

/** A department as lists of names carry it. */
export type DepartmentName = Pick<Department, 'id' | 'name' | 'company_id'>

/** Lets a supplier book for a customer's department. */
export type BehalfSupplier = {
  id: number
  supplier_department_id: number
  supplier_department?: Department
  department_id: number
  department?: Department
}

const BEHALF_SUPPLIERS = 'department-behalf-suppliers'
const WITH_COMPANY = ['company', 'company.municipality']
const AS_SUPPLIER = ['services', 'company']

type DepartmentList = ListQueryOptions<Department>

/** All customer departments, by name. */
export const useFetchDepartments = ({ inclusions }: { inclusions?: string[] } = {}, options?: DepartmentList) =>
  useInfinite<Department>(
    'departments',
    { listKey: 'departments', queryParams: { showAll: true, sortBy: 'name', inclusions } },
    options,
  )

type OneDepartment = { department_id?: number | null; includes?: string[] }

export const useFetchDepartmentById = ({ department_id, includes }: OneDepartment) =>
  useItem<Department>(
    'departments',
    { id: department_id, dataKey: 'department', queryParams: { inclusions: includes } },
    { enabled: Boolean(department_id) },
  )

type MyDepartments = { company_id?: number | number[]; municipality_id?: number | number[] }

/** What the user manages, with everything below it; asked for anew each time. */
export const useFetchMyDepartments = (filter: MyDepartments = {}, options?: DepartmentList) =>
  useInfinite<Department>(
    'my-departments',
    {
      listKey: 'departments',
      queryParams: { showAll: true, filter, inclusions: WITH_COMPANY, includeUserType: false },
    },
    { staleTime: 0, gcTime: 0, ...options },
  )

type Filtered = { filter?: QueryParams; includes?: string[]; search?: string; showAll?: boolean }

const newestFirst = ({ filter, includes, search, showAll }: Filtered) => ({
  queryParams: { search, sortBy: '-created_at', showAll, inclusions: includes, filter },
})

export const useFetchSupplierDepartments = (filtered: Filtered, options?: DepartmentList) =>
  useInfinite<Department>(
    'supplier-departments',
    { listKey: 'supplier_departments', ...newestFirst(filtered) },
    options,
  )

/** All of them, unless `showAll` is false. */
export const useFetchBehalfDepartments = (filtered: Filtered, options?: ListQueryOptions<BehalfSupplier>) =>
  useInfinite<BehalfSupplier>(
    BEHALF_SUPPLIERS,
    { listKey: 'department_behalf_suppliers', ...newestFirst({ showAll: true, ...filtered }) },
    options,
  )

type ForService = { service_id?: number | null; search?: string }

/** The suppliers that the active department works with. */
export function useFetchSupplierAgencies(
  { service_id, search, showAll }: ForService & { showAll?: boolean },
  options?: DepartmentList,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const filter = { service_id, department_id }
  return useFetchSupplierDepartments({ search, showAll, includes: AS_SUPPLIER, filter }, options)
}

/** The suppliers that anybody can book. */
export const useFetchMarketplaceSuppliers = ({ service_id, search }: ForService, options?: DepartmentList) =>
  useInfinite<Department>(
    'marketplace-suppliers',
    {
      listKey: 'departments',
      queryParams: { search, sortBy: '-id', showAll: true, inclusions: AS_SUPPLIER, filter: { service_id } },
    },
    options,
  )

/** Reads a department, with its company, at the moment of the call. Screens use `useFetchDepartmentById`. */
export const useGetDepartmentById = () =>
  useMutation({ mutationFn: (id: number) => read<{ department?: Department }>(`departments/${id}?include=company`) })

type BehalfChoice = { department_id: number; supplier_department_ids: number[] }

/** Until the choice is read again its entries have no ids of their own. */
const showChoice = ({ department_id, supplier_department_ids = [] }: Partial<BehalfChoice>) =>
  replaceRecords(
    BEHALF_SUPPLIERS,
    { filter: { department_id } },
    supplier_department_ids.map((id) => ({ id, supplier_department_id: id, department_id })),
  )

/** Replaces the suppliers that may book for the department. */
export const useAddBehalfDepartments = () =>
  useChange('choose suppliers', {
    mutationFn: (payload: BehalfChoice) =>
      change('post', `departments/${payload.department_id}/behalf-suppliers/bulk`, payload),
    makesOld: [BEHALF_SUPPLIERS],
    show: showChoice,
  })

/** Drops the choice: then every supplier may book for the department. */
export const useRemoveAllBehalfDepartments = () =>
  useChange('choose all suppliers', {
    mutationFn: ({ department_id }: Pick<BehalfChoice, 'department_id'>) =>
      change('delete', `departments/${department_id}/behalf-suppliers/delete-all`),
    makesOld: [BEHALF_SUPPLIERS],
    show: showChoice,
  })

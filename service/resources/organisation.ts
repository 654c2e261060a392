// Municipalities, companies, departments and suppliers.
import { refuse } from '../frame/answers'
import { changes, listOf, number, oneOf, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, same, type FilterRule } from '../frame/lists'
import { partsOf, related } from '../frame/relations'
import { belongsTo, managedDepartments } from '../frame/rights'
import {
  company,
  companyAbove,
  department,
  departmentOf,
  municipality,
  plainCompany,
  plainDepartment,
  settingOf,
  supplier,
  wholeDepartment,
} from '../present/people'
import type { Company, Department } from '../records/people'
import { managedCompanies, managesPlace } from '../rules/places'

/**
 * Departments, companies and municipalities take the same two settings, so one description serves
 * all three PUT calls.
 */
const INHERITANCE = { time_sheet_settings: oneOf('none', 'inherit'), shift_setting: oneOf('none', 'inherit') }

/**
 * A department knows only its company, so the municipality is looked up through that. The ids of
 * the filter are text, hence the conversion.
 */
const inMunicipality: FilterRule<Department> = ({ company_id }, ids, { db }) =>
  ids.includes(String(db.companies.get(company_id).municipality_id))

/**
 * One service in common is enough: a filter for 3 and 8 keeps a department that offers 8 and 12.
 */
const offersService: FilterRule<Department> = ({ service_ids }, ids) =>
  ids.some((id) => service_ids.includes(Number(id)))

/**
 * Customers and suppliers share the same tables, so lists meant for customers have to leave the
 * suppliers out with this.
 */
const isCustomer = (record: Company | Department) => !record.is_supplier

/** The suppliers that may book for this customer department: the chosen ones, or all where nobody is chosen. */
export const mayBookFor = (call: Call, supplierId: number, customer: Department) =>
  customer.supplier_ids.includes(supplierId) &&
  Boolean(settingOf(call.db, 'departments', customer.id)?.allow_booking_on_behalf) &&
  (!customer.behalf_supplier_ids.length || customer.behalf_supplier_ids.includes(supplierId))

/** Whoever books on behalf of a department chooses its municipality and company first: these come with it. */
function customerOf(db: Database, id: number) {
  const department = db.departments.get(id)
  const company = db.companies.get(department.company_id)
  // A function rather than a record, as partsOf takes its parts in that form; the result nests the
  // municipality in the company and the company in the department.
  const municipality = () => db.municipalities.get(company.municipality_id)
  return {
    ...plainDepartment(db, department),
    ...partsOf({ company: () => ({ ...plainCompany(company), ...partsOf({ municipality }) }) }),
  }
}

/** Which suppliers may book for a customer department, or the other way round. */
function behalfPairs(call: Call) {
  const { db } = call
  // Naming a supplier asks for its customers; otherwise the question is about the suppliers of the
  // call's own department.
  const supplierId = call.filterId('supplier_department_id')
  if (supplierId) {
    // Say a customer has suppliers 4 and 9 and allows booking on behalf. With nobody chosen it is
    // paired with either of them; with only 9 chosen, supplier 4 doesn't get it.
    const customers = db.departments.where((each) => isCustomer(each) && mayBookFor(call, supplierId, each))
    return customers.map(({ id }) => ({ department_id: id, supplier_department_id: supplierId }))
  }
  const { id, behalf_supplier_ids } = db.departments.get(call.departmentId)
  // Lacking the right to read gives an empty list, not a refusal.
  if (!call.reads(id)) return []
  // Lists the explicit choice alone. An empty choice gives no pairs from this side, though
  // mayBookFor then lets all the department's suppliers book.
  return behalf_supplier_ids.map((supplier_department_id) => ({ department_id: id, supplier_department_id }))
}

export const organisation = endpoints({
  'GET municipalities': (call) =>
    list(call, 'municipalities', call.db.municipalities.all(), { present: (each) => municipality(call.db, each) }),

  'GET companies': (call) =>
    list(call, 'companies', call.db.companies.where(isCustomer), { present: (each) => company(call.db, each) }),

  'GET departments': (call) =>
    list(call, 'departments', call.db.departments.where(isCustomer), { present: (each) => department(call.db, each) }),

  'GET my-municipalities': (call) =>
    list(
      call,
      'municipalities',
      call.db.municipalities.where(({ id }) => managesPlace(call, { municipality_id: id })),
      { present: (each) => municipality(call.db, each) },
    ),

  'GET my-companies': (call) =>
    list(call, 'companies', managedCompanies(call), {
      filters: same('municipality_id'),
      present: (each) => companyAbove(call.db, each),
    }),

  'GET my-departments': (call) => {
    const { db, caller } = call
    // Someone who manages a supplier's department sees it here only if they also belong to it;
    // customer departments need no such tie.
    const own = managedDepartments(db, caller).filter((each) => isCustomer(each) || belongsTo(caller, each.id))
    return list(call, 'departments', own, {
      filters: { ...same('company_id'), municipality_id: inMunicipality },
      present: (each) => department(db, each),
    })
  },

  'GET departments/:id': ({ db, params }) => ({ department: wholeDepartment(db, db.departments.get(params.id)) }),

  'PUT departments/:id': (call) => {
    call.requireManager(call.params.id)
    Object.assign(call.db.departments.get(call.params.id), changes(call.body, INHERITANCE))
  },

  'PUT companies/:id': (call) => {
    const record = call.db.companies.get(call.params.id)
    call.require(managesPlace(call, { company_id: record.id }))
    Object.assign(record, changes(call.body, INHERITANCE))
  },

  'PUT municipalities/:id': (call) => {
    const record = call.db.municipalities.get(call.params.id)
    call.require(managesPlace(call, { municipality_id: record.id }))
    Object.assign(record, changes(call.body, INHERITANCE))
  },

  'GET supplier-departments': (call) => {
    // Starts from the suppliers linked to the call's department, whereas the marketplace list
    // below goes through all departments and needs no link.
    const suppliers = call.db.departments.pick(call.db.departments.get(call.departmentId).supplier_ids)
    return list(call, 'supplier_departments', suppliers, {
      filters: { service_id: offersService },
      present: (each) => supplier(call.db, each),
    })
  },

  'GET marketplace-suppliers': (call) =>
    list(
      call,
      'departments',
      call.db.departments.where(({ in_marketplace }) => in_marketplace),
      { filters: { service_id: offersService }, present: (each) => supplier(call.db, each) },
    ),

  'GET recipient-pool-companies': (call) =>
    list(call, 'companies', call.db.companies.where(isCustomer), { present: (each) => company(call.db, each) }),

  'GET department-behalf-suppliers': (call) => {
    const { db, now } = call
    // Pairs are not stored as records, so they are numbered by position and dated now. The numbers
    // hold for this answer only: once the first pair is gone, the second becomes 1. Don't use them
    // to refer to a pair later.
    const pairs = behalfPairs(call).map((pair, index) => ({ id: index + 1, created_at: now, ...pair }))
    return list(call, 'department_behalf_suppliers', pairs, {
      present: (pair) => ({
        ...pair,
        ...related({
          // The two sides differ in depth: the customer comes with its company and municipality,
          // the supplier through departmentOf.
          department: () => customerOf(db, pair.department_id),
          supplier_department: () => departmentOf(db, pair.supplier_department_id),
        }),
      }),
    })
  },

  'POST departments/:id/behalf-suppliers/bulk': (call) => {
    call.requireManager(call.params.id)
    const { supplier_department_ids } = whole(call.body, { supplier_department_ids: listOf(number) })
    const customer = call.db.departments.get(call.params.id)
    // One supplier that isn't linked to the department refuses the whole list, before anything is
    // changed. This keeps the chosen suppliers within supplier_ids at the time of saving.
    if (supplier_department_ids.some((id) => !customer.supplier_ids.includes(id))) {
      throw refuse('supplier_department_ids', 'This supplier does not serve the department.')
    }
    // Replaces the earlier choice and doesn't add to it: with 4 chosen, sending 9 leaves only 9.
    // Sending an empty list has the same effect as the delete call below.
    customer.behalf_supplier_ids = supplier_department_ids
  },

  'DELETE departments/:id/behalf-suppliers/delete-all': (call) => {
    call.requireManager(call.params.id)
    // Clears the choice, not the permission: under mayBookFor an empty list means every supplier
    // of the department, as long as its setting allows booking on behalf.
    call.db.departments.get(call.params.id).behalf_supplier_ids = []
  },
})

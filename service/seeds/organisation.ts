// Municipalities, companies, departments, suppliers and services.
import type { Database } from '../frame/database'
import type { ConfirmationFillSetting, Department, ServiceQuestion } from '../records/people'

/**
 * Companies point to these numbers through municipality_id, and the manager account in the people
 * seeds lists both in managed_municipality_ids, so a change here has to be made there too.
 */
const NORRVIK = 1
const OSTHAMN = 2
const CUSTOMER_COMPANIES = [
  { id: 10, municipality_id: NORRVIK, name: 'Norrvik Care', town_name: 'Norrvik' },
  { id: 11, municipality_id: NORRVIK, name: 'Norrvik Schools', town_name: 'Norrvik' },
  { id: 20, municipality_id: OSTHAMN, name: 'Osthamn Harbour', town_name: 'Osthamn' },
]
/**
 * An entry states only what differs from the defaults that seedOrganisation spreads before it. Elm
 * Ward, for instance, replaces the empty behalf_supplier_ids, while Oak Ward keeps it.
 */
const CUSTOMER_DEPARTMENTS: (Partial<Department> & Pick<Department, 'id' | 'company_id' | 'name'>)[] = [
  { id: 1, company_id: 10, name: 'Elm Ward', behalf_supplier_ids: [30, 31] },
  { id: 2, company_id: 10, name: 'Oak Ward' },
  { id: 3, company_id: 11, name: 'North School', shift_setting: 'inherit', time_sheet_settings: 'inherit' },
  { id: 4, company_id: 20, name: 'Harbour Canteen', behalf_supplier_ids: [30] },
]
/** Each supplier is a company and a department of the same number. */
const SUPPLIERS = [
  { id: 30, name: 'Birch Staffing', service_ids: [1, 2, 3], in_marketplace: true },
  { id: 31, name: 'Cedar Staffing', service_ids: [1, 2], in_marketplace: true },
  { id: 32, name: 'Dune Staffing', service_ids: [1], in_marketplace: false },
  { id: 33, name: 'Elder Staffing', service_ids: [2], in_marketplace: false },
  { id: 34, name: 'Fern Staffing', service_ids: [3], in_marketplace: true },
]

/**
 * Answers are written as plain texts and get their ids in seedOrganisation. Fields left out of a
 * question fall back to the defaults set there.
 */
type Question = Pick<ServiceQuestion, 'id' | 'question'> & Partial<ServiceQuestion> & { texts: string[] }
/**
 * The order of texts matters, because an answer's id comes from its position. Putting a text in
 * front of 'Emergency' would change what answer 111 of the seeded nurses means.
 */
const SERVICES: { id: number; name: string; questions: Question[] }[] = [
  {
    id: 1,
    name: 'Nurse',
    questions: [
      {
        id: 11,
        question: 'Which wards do you know?',
        is_required: true,
        texts: ['Emergency', 'Elderly care', 'Children'],
      },
      { id: 12, question: 'Is there night work?', is_booking_question: 1, texts: ['Yes', 'No'] },
    ],
  },
  {
    id: 2,
    name: 'Chef',
    questions: [{ id: 21, question: 'Which kitchens do you know?', texts: ['School', 'Restaurant'] }],
  },
  {
    id: 3,
    name: 'Cleaner',
    questions: [{ id: 31, question: 'Do you have a driving licence?', is_required: true, texts: ['Yes', 'No'] }],
  },
  { id: 4, name: 'Teacher', questions: [] },
]

/**
 * The const assertion keeps the type of both values at the literal 'none' instead of widening it
 * to string.
 */
const NO_INHERITANCE = { shift_setting: 'none', time_sheet_settings: 'none' } as const

/**
 * Everything is derived from the id, so the same record has the same address on each run: id 30
 * gives "Storgatan 30" with post code 10300.
 */
const place = (id: number, town_name = 'Norrvik') => ({
  address: `Storgatan ${id}`,
  address_2: '',
  post_code: `${10000 + id * 10}`,
  town_name,
  additional_info: '',
})

/**
 * entity_id is left out of the type, so each record has to name its department. This is spread
 * first, and the fields after it switch on what that department asks.
 */
const NOTHING_ASKED: Omit<ConfirmationFillSetting, 'id' | 'created_at' | 'entity_id'> = {
  entity_type: 'departments',
  booker_name_enabled: false,
  booker_name_required: false,
  booker_name_placeholder: '',
  staff_name_enabled: false,
  staff_name_required: false,
  staff_name_placeholder: '',
  reference_name_enabled: false,
  reference_name_required: false,
  reference_name_placeholder: '',
  phone_enabled: false,
  phone_required: false,
  phone_placeholder: '',
  additional_field_enabled: false,
  additional_field_required: false,
  additional_field_placeholder: '',
  address_1_field_required: false,
  allow_booking_on_behalf: false,
  inherit: false,
  default_notification_type: 'email',
  default_email: [],
}

/**
 * Fills one side's database. It has to run before seedTime, which walks over the stored
 * departments to give each its leave types.
 */
export function seedOrganisation(db: Database) {
  // Only department names get the suffix. Companies, municipalities and services read the same on
  // both sides.
  const suffix = db.side === 'sandbox' ? ' (sandbox)' : ''
  db.municipalities.add({ id: NORRVIK, name: 'Norrvik', ...NO_INHERITANCE })
  db.municipalities.add({ id: OSTHAMN, name: 'Osthamn', ...NO_INHERITANCE })
  // The company is spread after place(), so its own town_name replaces the default 'Norrvik';
  // otherwise Osthamn Harbour would lie in the wrong town.
  CUSTOMER_COMPANIES.forEach((company) =>
    db.companies.add({ ...NO_INHERITANCE, ...place(company.id), ...company, is_supplier: false }),
  )

  // Neutral values for the supplier fields. Customer departments and suppliers each override a
  // part of them, so this has to be spread before those parts.
  const ofSuppliers = { service_ids: [], in_marketplace: false, supplier_ids: [], behalf_supplier_ids: [] }
  // The order of the spreads decides: the full supplier list follows the empty one, the entry's
  // own fields follow both, and the name comes last so that the suffix is not overwritten.
  CUSTOMER_DEPARTMENTS.forEach((department) =>
    db.departments.add({
      ...NO_INHERITANCE,
      ...place(department.id, department.company_id === 20 ? 'Osthamn' : 'Norrvik'),
      ...ofSuppliers,
      supplier_ids: SUPPLIERS.map(({ id }) => id),
      is_supplier: false,
      ...department,
      name: department.name + suffix,
    }),
  )
  SUPPLIERS.forEach((supplier) => {
    const shared = { ...NO_INHERITANCE, ...place(supplier.id), is_supplier: true }
    db.companies.add({ ...shared, id: supplier.id, name: supplier.name, municipality_id: NORRVIK })
    // Unlike the company, the department takes the whole supplier entry, so service_ids and
    // in_marketplace are found on the department alone.
    db.departments.add({
      ...shared,
      ...ofSuppliers,
      ...supplier,
      name: supplier.name + suffix,
      company_id: supplier.id,
    })
  })

  // Answer ids are the question's id times ten plus the position from one: question 11 gets 111,
  // 112 and 113. This stays unique only up to nine answers a question. texts is taken out first,
  // so it does not end up in the stored question.
  SERVICES.forEach(({ id, name, questions }) =>
    db.services.add({
      id,
      name,
      slug: `brv-${name.toLowerCase()}`,
      is_active: true,
      questions: questions.map(({ texts, ...question }) => ({
        created_at: db.now,
        service_id: id,
        is_required: false,
        is_booking_question: 0,
        ...question,
        answers: texts.map((answer, index) => ({ id: question.id * 10 + index + 1, answer })),
      })),
    }),
  )

  // Three shades of a field stand side by side here: the booker's name is required, the reference
  // is offered but optional, and the staff name is off.
  db.confirmationFillSettings.add({
    ...NOTHING_ASKED,
    entity_id: 1,
    booker_name_enabled: true,
    booker_name_required: true,
    booker_name_placeholder: 'Who books?',
    reference_name_enabled: true,
    phone_enabled: true,
    allow_booking_on_behalf: true,
    default_notification_type: 'both',
    default_email: ['elm.ward@brovanta.test'],
  })
  // Department 2 has a record in which nothing is asked, whereas department 3 gets no record at
  // all.
  db.confirmationFillSettings.add({ ...NOTHING_ASKED, entity_id: 2 })
  db.confirmationFillSettings.add({ ...NOTHING_ASKED, entity_id: 4, allow_booking_on_behalf: true })

  const places = ['Main entrance', 'Ward office', 'Night desk', 'Kitchen', 'Depot', 'Gym']
  // Names repeat after six places with a higher number: index 7 becomes "Ward office 2" at
  // Parkgatan 8 with postcode 11107. The bell note is on each third place, starting with the
  // first.
  const addPlace = (department_id: number, index: number) =>
    db.locationManagers.add({
      department_id,
      location: `${places[index % places.length]} ${Math.floor(index / places.length) + 1}`,
      address: `Parkgatan ${index + 1}`,
      postcode: `${11100 + index}`,
      town: department_id === 4 ? 'Osthamn' : 'Norrvik',
      additional_info: index % 3 ? '' : 'Ring the bell',
      coordinates: `${(59.3 + index / 100).toFixed(4)},${(18 + index / 100).toFixed(4)}`,
    })
  // Eighteen places are more than one page of fifteen. With one more for each other customer
  // department the table holds 21, and the tests count on these totals.
  Array.from({ length: 18 }, (_, index) => addPlace(1, index))
  ;[2, 3, 4].forEach((departmentId) => addPlace(departmentId, 0))
}

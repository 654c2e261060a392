// Accounts. All have the password "brovanta".
import { at, addDays } from '../frame/time'
import type { Database } from '../frame/database'
import { hashPassword } from '../frame/secrets'
import { ROLES, type User } from '../records/people'
import { newUser } from '../resources/account'

/**
 * Hashed once when the module loads; all seeded accounts share the value.
 */
const PASSWORD = hashPassword('brovanta')

const { admin, customer, talent, supplier, departmentAdmin, companyAdmin, municipalityAdmin } = ROLES

/**
 * Roles are the only thing an account must state. The rest comes from newUser or is derived from
 * the id.
 */
type Account = Partial<User> & Pick<User, 'roles'>

/**
 * Both helpers set roles, so when they are spread together the later one wins. An account with
 * several roles therefore has to write its roles after the spreads, as 107 does.
 */
const inDepartment = (...department_ids: number[]): Account => ({ roles: [customer], department_ids })
const inPool = (...talent_department_ids: number[]): Account => ({ roles: [talent], talent_department_ids })

/**
 * The answer id follows the numbering of the service seeds: 111 is the first answer to question
 * 11, and 211 the first to question 21.
 */
const NURSE = { service_id: 1, answer_ids: [111] }
const CHEF = { service_id: 2, answer_ids: [211] }

/**
 * The id is more than a key: phone, gender, birth year, address, rating and creation date are all
 * computed from it. Other seeds and the tests name people by these numbers, so renumbering one
 * reaches far.
 */
const ACCOUNTS: [id: number, mailbox: string, name: string, account: Account][] = [
  [
    101,
    'customer',
    'Clara Holm',
    { ...inDepartment(1, 2), roles: [customer, departmentAdmin], managed_department_ids: [1, 2], agency_ids: [105] },
  ],
  [102, 'talent', 'Anna Berg', { ...inPool(1, 2), services: [NURSE, CHEF], agency_ids: [105, 107] }],
  [103, 'talent2', 'Ben Dahl', inPool(1)],
  [104, 'talent3', 'Cleo Ek', inPool(30)],
  [105, 'supplier', 'Sam Falk', { ...inDepartment(30), roles: [supplier] }],
  [106, 'admin', 'Ada Gran', { roles: [admin] }],
  [107, 'everyone', 'Evy Hult', { ...inDepartment(1, 31), ...inPool(1), roles: [customer, supplier, talent] }],
  [
    108,
    'manager',
    'Mia Ivar',
    {
      ...inDepartment(1, 3, 4),
      roles: [customer, municipalityAdmin, companyAdmin],
      managed_municipality_ids: [1, 2],
      managed_company_ids: [10],
    },
  ],
  [109, 'tracker', 'Tor Juhl', inPool(1)],
  [110, 'byhand', 'Hanna Kull', inPool(1)],
  [111, 'hours', 'Hugo Lund', inPool(1)],
  [112, 'customer2', 'Cid Mark', inDepartment(3, 4)],
  [113, 'unverified', 'Uno Nord', { ...inDepartment(1), is_verified: false }],
  [114, 'talent4', 'Dan Oker', inPool(30)],
  [115, 'talent5', 'Eli Park', inPool(30)],
  [116, 'talent6', 'Fia Quist', inPool(30)],
  [117, 'owner', 'Olga Rask', { ...inDepartment(2), roles: [customer, admin] }],
]

/**
 * Gives ids 121 to 140 as pool01 to pool20. The first ten, up to 130, are nurses and the other ten
 * chefs; the time seeds pick their people from the nurses.
 */
const POOL: typeof ACCOUNTS = Array.from({ length: 20 }, (_, index) => {
  const number = String(index + 1).padStart(2, '0')
  return [121 + index, `pool${number}`, `Pool ${number}`, { ...inPool(1), services: [index < 10 ? NURSE : CHEF] }]
})

const TEMPLATES = ['Bookings', 'Leave', 'Time sheets', 'Shift changes', 'News']

/**
 * The id and the derived fields come after newUser's result, so they win over its values. A talent
 * without services becomes a nurse, and somebody who is no talent gets none. Ratings stay between
 * 2.0 and 5.0: for id 102, 714 % 31 is 1, which gives 2.1.
 */
export function seedPeople(db: Database) {
  TEMPLATES.forEach((name) => db.notificationTemplates.add({ name }))
  ;[...ACCOUNTS, ...POOL].forEach(([id, mailbox, name, account]) =>
    db.users.add({
      ...newUser(db, { name, email: `${mailbox}@brovanta.test`, password: PASSWORD, ...account }),
      id,
      // One day apart, the lowest number newest.
      created_at: at(addDays(db.today, 100 - id), '09:00'),
      phone: `+46 70 123 4${id}`,
      gender: id % 2 ? 'female' : 'male',
      dob: `${1960 + (id % 40)}-05-17`,
      services: account.services ?? (account.roles.includes(talent) ? [NURSE] : []),
      addresses: [{ id, address: `Lundgatan ${id}`, address_2: '', town: 'Norrvik', postcode: `${12000 + id}` }],
      rating: 2 + ((id * 7) % 31) / 10,
    }),
  )

  // The group belongs to department 1, so company and municipality stay null. Both members are in
  // that department's pool.
  db.talentGroups.add({
    name: 'Night team',
    service_id: 1,
    department_id: 1,
    company_id: null,
    municipality_id: null,
    member_ids: [102, 103],
    supervisor_ids: [],
  })
  db.invitationTemplates.add({ name: 'Welcome', content: 'Welcome to our pool! We look forward to working with you.' })
  db.invitationTemplates.add({ name: 'Short', content: 'Join our pool.' })
  db.invitationTemplates.add({ name: 'Empty', content: '' })
  // Notes run from forty days ago up to yesterday. Each third one, beginning with note 3, is not
  // viewable, which leaves 27 of the 40 to be seen.
  Array.from({ length: 40 }, (_, index) =>
    db.userComments.add({
      talent_id: 102,
      commented_by_id: 101,
      comment: `Note ${index + 1}: ${index % 2 ? 'on time, as always.' : 'knows the ward well.'}`,
      is_viewable: index % 3 !== 2,
      created_at: at(addDays(db.today, index - 40), '15:00'),
    }),
  )
}

// People and the organisation as they are answered. "plain" forms have no relations of their own, so nothing runs in
// circles: a record inside another one is always presented by the plainest form that its reader needs.
import { ownAddress } from '../frame/answers'
import type { Database } from '../frame/database'
import { partsOf, related } from '../frame/relations'
import type * as People from '../records/people'
import { ROLES } from '../records/people'

/**
 * Takes the path without a leading slash, since one is already in the template: "a/b.png" becomes
 * /storage/files/a/b.png before ownAddress completes it.
 */
export const fileAddress = (path: string) => ownAddress(`/storage/files/${path}`)

/**
 * A stored picture wins. Otherwise the address is built from the id, so user 7 gets
 * /storage/avatars/7.png and the field is filled either way.
 */
export const avatarOf = (user: People.User) =>
  user.avatar_file ? fileAddress(user.avatar_file.key) : ownAddress(`/storage/avatars/${user.id}.png`)

/**
 * Picks its fields by name instead of spreading the record, so a field newly added to users stays
 * out of the answers until it is named here. Both avatar fields carry the same address.
 */
export function person(user: People.User) {
  const { id, created_at, name, email, phone } = user
  return { id, created_at, name, email, phone, avatar_url: avatarOf(user), avatar_path: avatarOf(user) }
}

/** The person with this id; null where there is none. */
export function personOf(db: Database, id: number | null) {
  const user = db.users.find(id)
  return user ? person(user) : null
}

/** With the stars that customers have given. */
export function talentOf(db: Database, id: number | null) {
  const user = db.users.find(id)
  return user ? { ...person(user), ...ratingsOf(user) } : null
}

/**
 * One stored rating is answered under two names. Both talentOf and talent spread this, so the two
 * names stay equal in either form.
 */
const ratingsOf = ({ rating }: People.User) => ({ talent_rating: rating, overall_feedback_rating: rating })

/**
 * Handed on as stored. The unused first parameter keeps the same call shape as the other
 * presenters, which take the database and then the record.
 */
export const municipality = (_: Database, record: People.Municipality) => record

/**
 * Only is_supplier is held back. Whatever else the company record holds passes through, so a new
 * field that must stay internal has to be named here.
 */
export const plainCompany = ({ is_supplier: _, ...company }: People.Company) => company

/** With its municipality: the form inside of departments. */
export const companyAbove = (db: Database, record: People.Company) => ({
  ...plainCompany(record),
  ...related({ municipality: () => db.municipalities.get(record.municipality_id) }),
})

export const company = (db: Database, record: People.Company) => ({
  ...companyAbove(db, record),
  ...related({
    // Departments are given in their plain form, because the fuller form holds its company and
    // would lead straight back to this one.
    departments: () =>
      db.departments.where(({ company_id }) => company_id === record.id).map((each) => plainDepartment(db, each)),
  }),
})

/** The tags and projects that talents choose from stand in the department's own tracker settings. */
export function wordsOf(db: Database, departmentId: number) {
  // Both the type and the id of the owner must match, since owners of different types can have the
  // same number. A department without settings gets two empty lists.
  const settings = db.timeSheetSettings.first(
    ({ owner_type, owner_id }) => owner_type === 'departments' && owner_id === departmentId,
  )
  return { customer_tags: settings?.tags ?? [], customer_projects: settings?.projects ?? [] }
}

/**
 * The supplier, service and marketplace fields are dropped and the rest passes through. The
 * department's words and picture are spread last, so they replace stored fields of the same name.
 * A caller that needs the services must read them from the record, as supplier does.
 */
export function plainDepartment(db: Database, record: People.Department) {
  const { is_supplier, service_ids, in_marketplace, supplier_ids, behalf_supplier_ids, ...plain } = record
  const picture = ownAddress(`/storage/avatars/department-${record.id}.png`)
  return { ...plain, ...wordsOf(db, record.id), icon_url: picture, avatar_url: picture }
}

/** With company and municipality: the usual form inside of other records. */
export const department = (db: Database, record: People.Department) => ({
  ...plainDepartment(db, record),
  ...related({ company: () => companyAbove(db, db.companies.get(record.company_id)) }),
})

/**
 * The lookup for other presenters: it gives the form with company and municipality, or null where
 * the id finds nothing.
 */
export function departmentOf(db: Database, id: number | null) {
  const record = db.departments.find(id)
  return record ? department(db, record) : null
}

/**
 * The service ids come from the record itself, because the department form spread above has
 * already dropped them.
 */
export const supplier = (db: Database, record: People.Department) => ({
  ...department(db, record),
  ...related({ services: () => db.services.pick(record.service_ids).map(plainService) }),
})

/**
 * Settings of users and departments share one table, so an id counts only together with its type.
 * No match gives null instead of undefined.
 */
export const settingOf = (db: Database, type: People.ConfirmationFillSetting['entity_type'], id: number) =>
  db.confirmationFillSettings.first(({ entity_type, entity_id }) => entity_type === type && entity_id === id) ?? null

/** A department on its own. */
export const wholeDepartment = (db: Database, record: People.Department) => ({
  ...(record.is_supplier ? supplier(db, record) : department(db, record)),
  ...related({ confirmation_fill_setting: () => settingOf(db, 'departments', record.id) }),
})

/**
 * The questions are left out here, and only the fuller service form brings them back as a
 * relation. Records that merely mention a service therefore stay small.
 */
export function plainService({ questions: _, ...record }: People.Service) {
  return { ...record, icon_url: ownAddress(`/storage/avatars/service-${record.id}.png`) }
}

/** With the answers among which talents or customers choose. */
export const question = ({ answers, ...record }: People.ServiceQuestion) => ({
  ...record,
  ...related({ answers: () => answers }),
})

/**
 * Builds on the plain form and takes the questions from the record, as the plain form no longer
 * has them.
 */
export const service = (_: Database, record: People.Service) => ({
  ...plainService(record),
  ...related({ questions: () => record.questions.map(question) }),
})

export function serviceOf(db: Database, id: number | null) {
  const record = db.services.find(id)
  return record ? plainService(record) : null
}

/**
 * The stored path is answered as the key too, and the same path makes the image address, so the
 * two cannot drift apart. The key replaces a stored field of that name.
 */
export const file = (_: Database, record: People.StoredFile) => ({
  ...record,
  key: record.path,
  image_url: fileAddress(record.path),
})

/**
 * Matches type and id together, so the files of user 5 do not mix with those of a department 5.
 * Temporary files are included; a caller that does not want them filters them out, as talent does.
 */
export const filesOf = (db: Database, entityType: string, entityId: number) =>
  db.files
    .where(({ entity_type, entity_id }) => entity_type === entityType && entity_id === entityId)
    .map((record) => file(db, record))

export const servicesOf = (db: Database, user: People.User) =>
  db.services.pick(user.services.map(({ service_id }) => service_id)).map(plainService)

/** A talent's services and answers hold in every one of the talent's pools. */
export function talentServices(db: Database, user: People.User) {
  // Repeats each item once for each of the talent's departments: two departments and three
  // services make six rows. A talent without departments gets no rows, whatever services are
  // stored.
  const perDepartment = <Item extends object>(items: Item[]) =>
    user.talent_department_ids.flatMap((department_id) => items.map((item) => ({ ...item, department_id })))
  return related({
    department_talent_services: () =>
      perDepartment(
        user.services.map(({ service_id }) => ({
          service_id,
          ...related({ service: () => serviceOf(db, service_id) }),
        })),
      ),
    department_talent_answers: () => perDepartment(answersOf(db, user)),
  })
}

/**
 * The user stores bare answer ids for each service, so the service's questions are searched to
 * learn which question an answer belongs to. With answers 1 and 2 under one question and 3 under
 * the next, the ids [2, 3] give two rows, one for each question. Ids that the service does not
 * list drop out, and a service that is not found gives no rows.
 */
const answersOf = (db: Database, user: People.User) =>
  user.services.flatMap(({ service_id, answer_ids }) =>
    (db.services.find(service_id)?.questions ?? []).flatMap(({ id, is_booking_question, answers: known }) =>
      known
        .filter((answer) => answer_ids.includes(answer.id))
        .map((answer) => ({
          service_id,
          service_question_id: id,
          service_question_answer_id: answer.id,
          is_booking_question,
        })),
    ),
  )

/**
 * Agencies are user records themselves, so each is shown as a person, with its id repeated
 * outside.
 */
export const agenciesOf = (db: Database, { agency_ids }: People.User) =>
  db.users.pick(agency_ids).map((each) => ({ id: each.id, user: person(each) }))

/** The full record of a user: never with secrets; `token` is added by who has just made one. */
export function user(db: Database, record: People.User) {
  const { username, gender, locale, roles, avatar_file, addresses, phone, rating } = record
  const agencies = agenciesOf(db, record)
  // Decides how the agencies are answered. A talent gets all of them in agency_talents and null as
  // customer_agency. Anyone else gets an empty list and the first agency alone, or null without
  // one.
  const isTalent = roles.includes(ROLES.talent)
  return {
    ...person(record),
    username,
    gender,
    locale,
    roles,
    avatar_file,
    rocketchat_username: record.email.split('@')[0],
    average_feedback_rating: rating,
    ...related({
      departments: () => db.departments.pick(record.department_ids).map((each) => department(db, each)),
      // Plain here, without the company, unlike the departments and managed departments next to
      // it.
      talent_departments: () =>
        db.departments.pick(record.talent_department_ids).map((each) => plainDepartment(db, each)),
      managed_municipalities: () => db.municipalities.pick(record.managed_municipality_ids),
      managed_companies: () => db.companies.pick(record.managed_company_ids).map((each) => companyAbove(db, each)),
      managed_departments: () => db.departments.pick(record.managed_department_ids).map((each) => department(db, each)),
      talent_group_members: () => groupsOf(db, record),
      user_addresses: () => addresses,
      // The single stored phone is answered as a list: one entry where there is a number, none
      // where it is empty.
      user_contact_numbers: () => (phone ? [{ number: phone }] : []),
      user_notification_emails: () => record.notification_emails,
      user_notification_preferences: () =>
        record.notification_preferences.map((preference) => ({
          ...preference,
          ...related({
            // A preference whose template is not found stays in the list, with null in place of
            // the template.
            notification_template: () => db.notificationTemplates.find(preference.notification_template_id) ?? null,
          }),
        })),
      confirmation_fill_setting: () => settingOf(db, 'users', record.id),
      industries: () => [],
    }),
    ...talentServices(db, record),
    agency_talents: isTalent ? agencies.map((agency) => ({ agency })) : [],
    ...partsOf({ customer_agency: () => (isTalent ? null : (agencies[0] ?? null)) }),
  }
}

/**
 * Members and supervisors are held back, so a group reached through one talent does not list the
 * others. talentGroup adds them for those who read the group itself.
 */
export const plainGroup = ({ member_ids, supervisor_ids, ...group }: People.TalentGroup) => group

/**
 * Membership is stored on the group and not on the user, so the groups are searched for the user's
 * id.
 */
const groupsOf = (db: Database, { id }: People.User) =>
  db.talentGroups
    .where(({ member_ids }) => member_ids.includes(id))
    .map((group) => ({ talent_group_id: group.id, ...related({ talent_group: () => plainGroup(group) }) }))

export const talentGroup = (db: Database, record: People.TalentGroup) => ({
  ...plainGroup(record),
  ...related({
    members: () => db.users.pick(record.member_ids).map((talent) => related({ talent: () => person(talent) })),
  }),
  ...partsOf({ supervisors: () => db.users.pick(record.supervisor_ids).map(person) }),
})

/**
 * Gives an empty array where the talent has no sheets and otherwise one object with three flags,
 * so readers must expect both shapes. Sheets with statuses 1 and 2 give true, true and false.
 */
function sheetStates(db: Database, talentId: number) {
  const sheets = db.timeSheets.where((sheet) => sheet.talent_id === talentId)
  const has = (status: number) => sheets.some((sheet) => sheet.approval_status_id === status)
  if (!sheets.length) return []
  return { has_pending_time_sheets: has(1), has_approved_time_sheets: has(2), has_rejected_time_sheets: has(3) }
}

/** As managers and colleagues read them: without roles. */
export function talent(db: Database, record: People.User) {
  // Roles are removed only after user() has run, since that function reads them to choose between
  // the two agency fields.
  const { roles: _, ...account } = user(db, record)
  return {
    ...account,
    dob: record.dob,
    ...ratingsOf(record),
    ...related({
      services: () => servicesOf(db, record),
      files: () => filesOf(db, 'users', record.id).filter(({ is_temporary }) => !is_temporary),
      talent_time_sheets: () => sheetStates(db, record.id),
    }),
  }
}

export const locationManager = (_: Database, record: People.LocationManager) => record

/**
 * The recipient's id and role are taken off, and everything else passes through as stored.
 */
export const presentNotification = ({ user_id: _user, role: _role, ...notification }: People.Notification) =>
  notification

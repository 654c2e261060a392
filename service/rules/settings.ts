// Which tracker settings and which shift policy hold for a talent in a department.
import type { Database } from '../frame/database'
import { isTrue, type FilterRule } from '../frame/lists'
import type { Row } from '../records/people'
import type { SettingsOwner, ShiftSetting, TimeSheetSetting } from '../records/time'

/**
 * Finds the one record that holds for a talent in a department, for trackers and shift policies
 * alike. `trackerFor` and `shiftPolicyFor` pass the switched-on records to `inForce`, which goes
 * from the talent to their groups, their first service and then the levels from department
 * upwards. The first match is used whole; nothing is merged from wider ones. `settingFilters` only
 * asks whether a target has a record of its own, switched on or not.
 */
type Owner = [type: SettingsOwner['owner_type'], id: number, levelId?: number]

/**
 * Without a `levelId` a record of any level matches; with one it must be equal, so a user's record
 * for department 3 says nothing about department 4.
 */
const isOf = (setting: SettingsOwner, [type, id, levelId]: Owner) =>
  setting.owner_type === type && setting.owner_id === id && (levelId === undefined || setting.level_id === levelId)

/** The one record that this target has of its own. */
export const ownSetting = <Setting extends SettingsOwner>(settings: Setting[], ...owner: Owner): Setting | undefined =>
  settings.find((setting) => isOf(setting, owner))

/** The two filters that tell what has a shift policy or tracker settings of its own. */
export function settingFilters(type: SettingsOwner['owner_type'], levelId?: number) {
  // Compares presence with the wanted value, so a false filter lists the rows that have no record.
  const has =
    (settingsOf: (db: Database) => SettingsOwner[]): FilterRule<Row> =>
    ({ id }, values, { db }) =>
      Boolean(ownSetting(settingsOf(db), type, id, levelId)) === isTrue(values)
  return {
    has_shift_setting: has((db) => db.shiftSettings.all()),
    has_timesheet_setting: has((db) => db.timeSheetSettings.all()),
  }
}

/** The department's own record; while a level says "inherit", that of the level above it. */
function levelSetting<Setting extends SettingsOwner>(
  db: Database,
  settings: Setting[],
  departmentId: number,
  rule: 'shift_setting' | 'time_sheet_settings',
) {
  const department = db.departments.get(departmentId)
  const company = db.companies.get(department.company_id)
  // "none" ends the search here: if the department has no switched-on record, the result is
  // undefined and the company isn't asked.
  if (department[rule] === 'none') return ownSetting(settings, 'departments', departmentId)
  if (company[rule] === 'none') return ownSetting(settings, 'companies', company.id)
  return ownSetting(settings, 'municipalities', company.municipality_id)
}

function inForce<Setting extends SettingsOwner>(
  db: Database,
  switchedOn: Setting[],
  rule: 'shift_setting' | 'time_sheet_settings',
  talentId: number,
  departmentId: number,
): Setting | undefined {
  const { company_id } = db.departments.get(departmentId)
  const { municipality_id } = db.companies.get(company_id)
  // A group counts if it belongs to the department itself, its company or its municipality.
  const groups = db.talentGroups.where(
    (group) =>
      group.member_ids.includes(talentId) &&
      (group.department_id === departmentId ||
        group.company_id === company_id ||
        group.municipality_id === municipality_id),
  )
  // Only the first service in the talent's list is looked at, so its order matters.
  const service = db.users.find(talentId)?.services[0]
  // Each miss is undefined and falls through to the next step. Where several groups have a record,
  // the order of `switchedOn` decides, not that of the groups.
  return (
    ownSetting(switchedOn, 'users', talentId, departmentId) ??
    switchedOn.find((setting) => groups.some((group) => isOf(setting, ['talent-groups', group.id]))) ??
    (service && ownSetting(switchedOn, 'services', service.service_id, departmentId)) ??
    levelSetting(db, switchedOn, departmentId, rule)
  )
}

/**
 * Filtering comes before the search, so a talent's own record that is switched off gives way to
 * the next one instead of blocking it.
 */
export const trackerFor = (db: Database, talentId: number, departmentId: number): TimeSheetSetting | undefined =>
  inForce(
    db,
    db.timeSheetSettings.where(({ functionality_active }) => functionality_active),
    'time_sheet_settings',
    talentId,
    departmentId,
  )

/**
 * Reads its own rule on each level, so a department may inherit its shift policy and still keep
 * its own tracker settings.
 */
export const shiftPolicyFor = (db: Database, talentId: number, departmentId: number): ShiftSetting | undefined =>
  inForce(
    db,
    db.shiftSettings.where(({ activate_settings }) => activate_settings),
    'shift_setting',
    talentId,
    departmentId,
  )

// The rules by which talents record their time (tracker settings) and pass on their shifts (shift policy): those of a
// place, and in a department those of single talents, groups and services.
import { changes, flag, listOf, number, oneOf, text, whole, type Fields } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database, New, Table } from '../frame/database'
import { gather, type Endpoints } from '../frame/endpoints'
import { shiftSetting, timeSheetSetting } from '../present/time'
import type { Row } from '../records/people'
import type { SettingsOwner, ShiftSetting, TimeSheetSetting } from '../records/time'
import { managesPlace } from '../rules/places'
import { ownSetting, shiftPolicyFor, trackerFor } from '../rules/settings'

/**
 * Builds the endpoints that read, save and delete two kinds of settings, one for time tracking and
 * one for shifts. Both kinds run through `settings`, which makes a GET and a POST for each sort of
 * owner and a single DELETE by id. A request's path gives the owner, the owner gives the place,
 * and `managesPlace` decides on that place before anything is changed. The two tables of fields
 * say what a body may hold; the rest of a record is derived from owner and place.
 */
export const TRACKER = {
  functionality_active: flag,
  can_check_in_from_app: flag,
  can_check_in_from_kiosk: flag,
  can_register_break: flag,
  can_register_manual_entry: flag,
  can_register_working_hours: flag,
  qr_scanning_required: flag,
  can_checkout_automatically: flag,
  automatic_checkout_minutes: number,
  should_send_check_in_reminder: flag,
  should_send_check_in_reminder_minutes: number,
  should_send_check_out_reminder: flag,
  should_send_check_out_reminder_minutes: number,
  send_check_in_reminder_to_customer: flag,
  send_check_in_reminder_to_talent: flag,
  send_check_in_reminder_to_supplier: flag,
  geofencing_enabled: flag,
  geofencing_distance_threshold: number,
  should_add_description: flag,
  should_add_projects: flag,
  should_add_tags: flag,
  reminder_notification_enabled: flag,
  reminder_notification_frequency_enabled: flag,
  reminder_notification_frequency: oneOf('weekly', 'monthly'),
  reminder_notification_send_on: oneOf('last', 'first', 'on'),
  reminder_notification_time: text,
  reminder_notification_via: listOf(text),
  reminder_notification_days: listOf(text),
  projects: listOf(text),
  tags: listOf(text),
}

export const POLICY = {
  activate_settings: flag,
  can_cancel_shift: flag,
  cancel_shift_type: oneOf('before'),
  cancel_shift_value: number,
  cancel_shift_unit: oneOf('hours', 'minutes'),
  can_initiate_change_request_before: flag,
  can_initiate_change_request_before_value: number,
  can_initiate_change_request_before_unit: oneOf('hours', 'minutes'),
  activate_swap: flag,
  approve_all_swap_requests: flag,
  notify_swap_only: flag,
  supervisor_swap_approval_required: flag,
  approve_swap_silently: flag,
  activate_transfer: flag,
  approve_all_transfer_requests: flag,
  notify_transfer_only: flag,
  supervisor_transfer_approval_required: flag,
}

/**
 * Taken from the signature of `managesPlace`, so that a change there shows up here as a type
 * error.
 */
type Place = Parameters<typeof managesPlace>[1]

/**
 * Path prefixes with the owner type stored for each. Users and services carry a `:level` as well,
 * the department in which their settings hold: `users/7/3` means talent 7 in department 3.
 */
const OWNERS: { [path: string]: SettingsOwner['owner_type'] } = {
  'departments/:id': 'departments',
  'companies/:id': 'companies',
  'municipalities/:id': 'municipalities',
  'talent-groups/:id': 'talent-groups',
  'users/:id/:level': 'users',
  'services/:id/:level': 'services',
}

/** Where the settings hold, and so who may change them. */
function placeOf(db: Database, { owner_type, owner_id, level_id }: SettingsOwner): Place {
  // The group's own record serves as the place, so its members, such as `department_id`, go into
  // the check and into new records.
  if (owner_type === 'talent-groups') return db.talentGroups.get(owner_id)
  if (owner_type === 'companies') return { company_id: owner_id }
  if (owner_type === 'municipalities') return { municipality_id: owner_id }
  // Departments, users and services end up here. `users/7/3` gives department 3 by its level;
  // `departments/3` has no level and gives 3 by its owner id.
  return { department_id: level_id ?? owner_id }
}

/**
 * Everything in which the two kinds of settings differ; paths, permissions and saving are the same
 * for both.
 */
type Kind<Setting extends Row & SettingsOwner> = {
  /** The last part of every path. */
  path: string
  /** The member of an answer's `data`. */
  name: string
  table: (db: Database) => Table<Setting>
  fields: Fields
  /** What a record has beside the fields of the body. */
  rest: (owner: SettingsOwner, place: Place) => object
  /**
   * What holds for a talent in a department, wherever it was set; undefined leads to `none` in the
   * answer.
   */
  inForce: (db: Database, talentId: number, departmentId: number) => Setting | undefined
  /** Does the caller want what holds for the talent? Talents always do for themselves. */
  asksForce?: (call: Call) => boolean
  present: (db: Database, setting: Setting, departmentId: number | null) => unknown
  /** Stands for a missing record. */
  none: unknown
}

/**
 * The returned handlers close over `kind`, while the table is looked up anew from the `db` of each
 * call.
 */
function settings<Setting extends Row & SettingsOwner>(kind: Kind<Setting>): Endpoints {
  const { path, name, table, fields, asksForce = () => false, present } = kind

  const forOwner = (prefix: string, owner_type: SettingsOwner['owner_type']): Endpoints => {
    const find = ({ db, params }: Call) => {
      // Prefixes without `:level` make `Number(undefined)`, which is NaN, and so null: the form in
      // which records keep a missing level.
      const owner = { owner_type, owner_id: Number(params.id), level_id: Number(params.level) || null }
      const own = ownSetting(table(db).all(), owner_type, owner.owner_id, owner.level_id ?? undefined)
      return { owner, own, place: placeOf(db, owner) }
    }
    return {
      [`GET ${prefix}/${path}`]: (call) => {
        const { owner, own, place } = find(call)
        // Talents may read their own settings without managing the place. The id alone wouldn't
        // do: the caller must be a talent and the path one for users.
        const isSelf = owner_type === 'users' && call.isTalent && owner.owner_id === call.caller.id
        call.require(isSelf || managesPlace(call, place))
        const wantsForce = isSelf || (owner_type === 'users' && asksForce(call))
        // Without the wish for what is in force, a manager sees just the record of this very
        // owner, and `none` if there isn't one, even where a department's settings would apply.
        const found = wantsForce ? kind.inForce(call.db, owner.owner_id, owner.level_id ?? 0) : own
        return { [name]: found ? present(call.db, found, place.department_id ?? null) : kind.none }
      },
      [`POST ${prefix}/${path}`]: (call) => {
        const { owner, own, place } = find(call)
        // Stricter than GET: talents who read their own settings can't save them unless they
        // manage the place.
        call.require(managesPlace(call, place))
        // Owner and derived members are spread after the body's fields, so that they win over a
        // body field of the same name.
        const record = { ...whole(call.body, fields), ...owner, ...kind.rest(owner, place) } as unknown as New<Setting>
        // An owner has one record per level: a second POST assigns the body's changes to the one
        // found and adds nothing. `record` is built in either case but used just for a new one.
        const saved = own ? Object.assign(own, changes(call.body, fields)) : table(call.db).add(record)
        return { [name]: present(call.db, saved, place.department_id ?? null) }
      },
    }
  }

  return gather([
    ...Object.entries(OWNERS).map(([prefix, type]) => forOwner(prefix, type)),
    {
      // This path names no owner, so the place comes from the stored record. The check has to come
      // before the removal.
      [`DELETE ${path}/:id`]: (call) => {
        const setting = table(call.db).get(Number(call.params.id))
        call.require(managesPlace(call, placeOf(call.db, setting)))
        table(call.db).remove(setting.id)
      },
    },
  ])
}

const trackers = settings<TimeSheetSetting>({
  path: 'talent-time-sheet-setting',
  name: 'time_sheet_setting',
  table: (db) => db.timeSheetSettings,
  fields: TRACKER,
  // Owners whose place has no department, such as companies, get null here rather than undefined.
  rest: (_, { department_id = null }) => ({ department_id }),
  inForce: trackerFor,
  // Any query parameter whose name starts with `include` counts, so `include[]=department.x` asks
  // for what is in force as `include=department.x` does.
  asksForce: ({ query }) => [...query].some(([name, value]) => /^include/.test(name) && value.includes('department.')),
  present: (db, setting, departmentId) => timeSheetSetting(db, setting, departmentId),
  none: [],
})

const policies = settings<ShiftSetting>({
  path: 'shift-setting',
  name: 'shift_setting',
  table: (db) => db.shiftSettings,
  fields: POLICY,
  // With a level the sector is the department: `users/7/3` gives sector 3 of type `departments`.
  // Without one it is the owner: `companies/5` gives sector 5 of type `companies` and a null
  // department.
  rest: ({ owner_type, owner_id, level_id }, { department_id = null }) => ({
    department_id,
    sector_id: level_id ?? owner_id,
    sector_type: level_id ? 'departments' : owner_type,
  }),
  inForce: shiftPolicyFor,
  present: shiftSetting,
  none: {},
})

export const workSettings = gather([trackers, policies])

// Tracker settings, shift policies, time sheets, leave and exchanged shifts.
import { whole } from '../frame/body'
import type { Database } from '../frame/database'
import { addMinutes, at, minutesBetween } from '../frame/time'
import { REVIEW, TRACKER_MODES, type TimeSheet, type TimeSheetSetting } from '../records/time'
import { POLICY, TRACKER } from '../resources/work-settings'
import { leaveDates } from '../rules/leave'
import type { Anchor, Calendar } from './calendar'

/**
 * Spread after the result of whole(), so both ids are null until a record names its own.
 */
const NOWHERE = { level_id: null, department_id: null }
/**
 * Despite its name this base passes functionality_active as true. What a record adds is the single
 * abilities that its owner has.
 */
const NO_TRACKER = { ...whole({ functionality_active: true }, TRACKER), ...NOWHERE }
const NO_POLICY = { ...whole({ activate_settings: true }, POLICY), ...NOWHERE }

/**
 * Settings are stored at three levels: department 1, two of its talents, and company 10. Which one
 * holds for a talent is decided later by trackerFor and shiftPolicyFor, not here.
 */
function seedSettings(db: Database) {
  const words = { projects: ['Ward round', 'Training'], tags: ['Night', 'Travel'] }
  db.timeSheetSettings.add({
    ...NO_TRACKER,
    ...words,
    owner_type: 'departments',
    owner_id: 1,
    department_id: 1,
    can_check_in_from_app: true,
    can_register_break: true,
    should_add_description: true,
    should_add_projects: true,
    should_add_tags: true,
  })
  // A talent's own record, still bound to department 1. mode is spread last, so it can override
  // the shared values.
  const own = (owner_id: number, mode: Partial<TimeSheetSetting>) =>
    db.timeSheetSettings.add({
      ...NO_TRACKER,
      ...words,
      owner_type: 'users',
      owner_id,
      level_id: 1,
      department_id: 1,
      can_register_break: true,
      ...mode,
    })
  own(110, { can_register_manual_entry: true })
  own(111, { can_register_working_hours: true })
  // This reaches only departments of company 10 that are set to 'inherit'. Its wards are seeded
  // with 'none', so they do not use it until that setting changes.
  db.timeSheetSettings.add({ ...NO_TRACKER, owner_type: 'companies', owner_id: 10, can_register_manual_entry: true })

  db.shiftSettings.add({
    ...NO_POLICY,
    owner_type: 'departments',
    owner_id: 1,
    department_id: 1,
    sector_id: 1,
    sector_type: 'departments',
    can_cancel_shift: true,
    cancel_shift_value: 2,
    activate_swap: true,
    supervisor_swap_approval_required: true,
    activate_transfer: true,
    supervisor_transfer_approval_required: true,
  })
  // The company switches on swapping but leaves out transfer, while department 1 has both, so the
  // result tells which of the two policies was found.
  db.shiftSettings.add({
    ...NO_POLICY,
    owner_type: 'companies',
    owner_id: 10,
    sector_id: 10,
    sector_type: 'companies',
    activate_swap: true,
  })
}

/**
 * Gives talent 102 five day-long sheets and four short ones that follow each other on a single
 * day, each of two hours, with only the first approved. Three pool members get sheets for the
 * current day.
 */
function seedTimeSheets(db: Database, { day }: Calendar) {
  // A null `to` means that the talent is still at work: there is no check-out time and no minutes
  // are logged. known is spread last, so it can replace each default.
  const sheet = (talent_id: number, date: string, from: string, to: string | null, known: Partial<TimeSheet> = {}) => {
    const [check_in_time, check_out_time] = [at(date, from), to && at(date, to)]
    // From 08:00 to 16:00 this gives 480 minutes, with breaks not subtracted.
    const minutes = check_out_time ? minutesBetween(check_in_time, check_out_time) : 0
    return db.timeSheets.add({
      talent_id,
      department_id: 1,
      date,
      check_in_time,
      check_out_time,
      // Only those who record nothing else write down hours.
      hours: null,
      logged_minutes: minutes,
      check_in_type: 'work',
      description: '',
      mode_id: TRACKER_MODES.checkIn,
      over_time: 0,
      short_time: 0,
      booking_id: null,
      approval_status_id: REVIEW.pending,
      is_manual: false,
      projects: [],
      tags: [],
      time_sheet_breaks: [],
      ...known,
    })
  }
  // One approved, three pending and one rejected sheet, on five successive offsets from the
  // anchor.
  const { approved, pending, rejected } = REVIEW
  ;[approved, pending, pending, pending, rejected].forEach((approval_status_id, index) => {
    // The third sheet runs to 18:00, two hours longer than the others, which is where its 120
    // minutes of overtime come from.
    const hasOvertime = index === 2
    sheet(102, day('L', index), '08:00', hasOvertime ? '18:00' : '16:00', {
      approval_status_id,
      over_time: hasOvertime ? 120 : 0,
      projects: ['Ward round'],
    })
  })
  ;['08:00', '10:00', '12:00', '14:00'].forEach((from, index) =>
    sheet(102, day('W'), from, addMinutes(at(day('W'), from), 120).slice(11), {
      approval_status_id: index ? pending : approved,
    }),
  )

  // Whoever works today began a while ago, but never yesterday.
  const today = day('T')
  // Gives a time of day for a moment some minutes back, held at midnight. At 09:00, 180 minutes
  // ago is 06:00:00; at 02:00 it would be 23:00 on the day before, so 00:00:00 is used.
  const ago = (minutes: number) => {
    const start = addMinutes(db.now, -minutes)
    return start.startsWith(today) ? start.slice(11) : '00:00:00'
  }
  // Three states of a working day: 126 is at work, 127 is on a break that has not ended, and 128
  // checked out half an hour ago.
  sheet(126, today, ago(180), null)
  sheet(127, today, ago(180), null, {
    time_sheet_breaks: [{ id: db.part({}).id, from: at(today, ago(10)), to: null }],
  })
  sheet(128, today, ago(240), ago(30))
}

/**
 * A type_id is the same in all departments, and leave requests and working rules refer to it as
 * holiday_type_id.
 */
function seedLeaveTypes(db: Database) {
  const types = [
    { type_id: 402, name: 'Sick', icon_name: 'mdi-emoticon-sick-outline', default_quota: 10, can_edit: false },
    { type_id: 404, name: 'Vacation', icon_name: 'mdi-beach', default_quota: 25, can_edit: false },
    { type_id: 405, name: 'Study leave', icon_name: 'mdi-school-outline', default_quota: 5, can_edit: true },
  ]
  // Reads what is stored already, so departments added after this point would have no leave types.
  // Suppliers' departments are included.
  db.departments.all().forEach(({ id: department_id }) => {
    types.forEach((type) =>
      db.holidayTypes.add({ ...type, department_id, verbiage_key: null, unlimited: false, is_deleted: false }),
    )
    db.sickLeaveSettings.add({ department_id, allowed_to_apply_sick_leave: { talents: [], talent_groups: [] } })
  })
  const leave = (holiday_type_id: number, quota: number) => ({
    id: db.part({}).id,
    holiday_type_id,
    quota,
    unlimited: false,
  })
  // For this service in department 1 the vacation quota is 10, not the 25 that the leave type has
  // as its default.
  db.workingRules.add({
    department_id: 1,
    service_id: 1,
    working_rule_leaves: [leave(402, 10), leave(404, 10), leave(405, 5)],
  })
}

/**
 * from and to are the arguments for day(): an anchor and an offset in days. Without `to` the leave
 * lasts one day; the other defaults are set in add().
 */
type Leave = {
  who: number
  from: [Anchor, number]
  to?: [Anchor, number]
  status: number
  end?: string
  type?: number
  departmentId?: number
  reason?: string
}

function seedLeave(db: Database, { day }: Calendar) {
  const { approved, pending, rejected } = REVIEW
  // Stores one request with its days inside. leaveDates works out the days from the first and last
  // moment, and each day gets the status and reason of the whole request.
  const add = (first: string, last: string, leave: Omit<Leave, 'from' | 'to'>) => {
    const [request_from_date, request_to_date] = [at(first, '08:00'), at(last, leave.end ?? '16:00')]
    const reason = leave.reason ?? ''
    db.holidayRequests.add({
      requester_id: leave.who,
      department_id: leave.departmentId ?? 1,
      holiday_type_id: leave.type ?? 404,
      request_from_date,
      request_to_date,
      reason,
      days: leaveDates(request_from_date, request_to_date).map((start_date) => ({
        id: db.part({}).id,
        start_date,
        status: leave.status,
        reason,
      })),
      projects: [],
      tags: [],
    })
  }
  const leaves: Leave[] = [
    { who: 103, from: ['N', 7], to: ['N', 9], status: pending, end: '17:00' },
    { who: 102, from: ['L', -14], to: ['L', -13], status: approved },
    { who: 102, from: ['N', 15], status: approved },
    { who: 102, from: ['L', -20], status: rejected, reason: 'Too many colleagues are away that day.' },
    { who: 125, from: ['W', 0], to: ['W', 4], status: approved },
    { who: 129, from: ['N', 1], to: ['N', 3], status: pending },
    { who: 124, from: ['T', 0], to: ['T', 2], status: approved, type: 402 },
  ]
  // `to` falls back to `from`, and both are taken off the rest because add() wants finished dates
  // instead of anchors.
  leaves.forEach(({ from, to = from, ...leave }) => add(day(...from), day(...to), leave))
  // The one leave on a fixed calendar day, in the year of the service's clock, so it does not move
  // with the anchors.
  const midsummer = `${db.today.slice(0, 4)}-06-30`
  add(midsummer, midsummer, { who: 130, status: approved })
  // The pool of department 30 has four talents, and this keeps 116 off work for a week. The test
  // of who is free for a shift depends on it.
  add(day('N'), day('N', 6), { who: 116, status: approved, departmentId: 30 })
}

/**
 * Each entry blocks whole days. Moving house takes two adjoining days but is stored as two
 * records.
 */
function seedUnavailable(db: Database, { span }: Calendar) {
  const add = (talent_id: number, { start_date, end_date }: ReturnType<Calendar['span']>, description: string) =>
    db.unavailableTimes.add({
      talent_id,
      department_id: 1,
      description,
      unavailable_for: 'day',
      unavailable_from_date: start_date,
      unavailable_to_date: end_date,
    })
  add(102, span('N', 25), 'Moving house')
  add(102, span('N', 26), 'Moving house')
  add(102, span('L', -1), 'Dentist')
  add(130, span('N', 4), 'Family')
}

/**
 * The steps share nothing but the database. Departments must be there beforehand, and people and
 * bookings are named by number only.
 */
export function seedTime(db: Database, calendar: Calendar) {
  seedSettings(db)
  seedTimeSheets(db, calendar)
  seedLeaveTypes(db)
  seedLeave(db, calendar)
  seedUnavailable(db, calendar)
  db.triggerSettings.add({
    triggerable_id: 102,
    enabled: 1,
    limit_number: 5,
    limit_unit: 'Days',
    duration: '3 Months',
    holiday_type_id: 404,
    type: 1,
    recipients: ['customer@brovanta.test'],
    notifications_via: ['email'],
    notification_to: [],
  })
  // The status stands both on the request and on the entry in users, and 122 is both assigned user
  // and adopter. Keep each pair alike when changing one.
  db.bookingChangeRequests.add({
    booking_id: 4,
    request_type: 2,
    status_id: 4,
    requester_user_id: 121,
    assigned_user_id: 122,
    approver_user_id: null,
    reject_reason: null,
    users: [db.part({ adopter_user_id: 122, status_id: 4, swappable_booking_id: null })],
  })
}

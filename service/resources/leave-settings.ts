// Who may report sick, and who is told when a talent is away often.
import { refuse } from '../frame/answers'
import { anything, flag, listOf, number, oneOf, record, text } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { belongsTo } from '../frame/rights'
import { sickLeaveSetting, triggerSetting as present } from '../present/time'

function sickLeaveSettingOf(call: Call, departmentId: number) {
  call.require(belongsTo(call.caller, departmentId) || call.reads(departmentId))
  const setting = call.db.sickLeaveSettings.first(({ department_id }) => department_id === departmentId)
  return { sick_leave_setting: setting ? sickLeaveSetting(call.db, setting) : {} }
}

const TRIGGERS = listOf(
  record({
    // A number; those made on the device bring a text until they are stored.
    id: anything,
    enabled: flag,
    limit_number: number,
    limit_unit: oneOf('Days', 'Month'),
    duration: oneOf('1 Month', '3 Months', '6 Months', '12 Months', '1 Year'),
    holiday_type_id: number,
    type: number,
    recipients: listOf(text),
    notifications_via: listOf(text),
    notification_to: listOf(anything),
  }),
)

const triggersOf = (db: Database, talentId: number) =>
  db.triggerSettings.where(({ triggerable_id }) => triggerable_id === talentId)

export const leaveSettings = endpoints({
  'GET sick-leave-setting': (call) => sickLeaveSettingOf(call, call.departmentId),
  'GET departments/:id/sick-leave-setting': (call) => sickLeaveSettingOf(call, call.params.id),

  'GET talents/:id/trigger-settings': (call) => {
    const { db, params } = call
    call.requireManagerOf(db.users.get(params.id))
    return { trigger_settings: triggersOf(db, params.id).map((trigger) => present(db, trigger)) }
  },

  /** The whole list: what is missing goes. */
  'POST talents/:id/trigger-settings': (call) => {
    const { db, body, params } = call
    call.requireManagerOf(db.users.get(params.id))
    const sent = TRIGGERS.parse(body, 'trigger_settings')
    if (sent.some(({ recipients }) => !recipients.length)) throw refuse('recipients', 'This field is required.')
    const known = triggersOf(db, params.id)
    known.forEach(({ id }) => db.triggerSettings.remove(id))
    const saved = sent.map(({ id, enabled, ...trigger }) => {
      const before = known.find((each) => each.id === id)
      return db.triggerSettings.add({ ...before, ...trigger, triggerable_id: params.id, enabled: enabled ? 1 : 0 })
    })
    return { trigger_settings: saved.map((trigger) => present(db, trigger)) }
  },

  'DELETE trigger-settings/:id': (call) => {
    const { triggerable_id } = call.db.triggerSettings.get(call.params.id)
    call.requireManagerOf(call.db.users.get(triggerable_id))
    call.db.triggerSettings.remove(call.params.id)
  },
})

// The kinds of leave that a department knows, and how much of each its talents may take.
import { answer, refuse } from '../frame/answers'
import { flag, listOf, need, number, optional, record, text, whole, type Field } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list } from '../frame/lists'
import { belongsTo } from '../frame/rights'
import { partsOf } from '../frame/relations'
import { agenciesOf } from '../present/people'
import { holidayType as present, leaveTypeOf, quotaRow, workingRule } from '../present/time'
import type { HolidayType } from '../records/time'

const typesOf = (db: Database, departmentId: number) =>
  db.holidayTypes.where((type) => type.department_id === departmentId && !type.is_deleted)

/** Those of the department, for whoever works there or manages it. */
const readableTypes = (call: Call, departmentId: number) =>
  belongsTo(call.caller, departmentId) || call.reads(departmentId) ? typesOf(call.db, departmentId) : []

const listTypes = (call: Call, departmentId: number) =>
  list(call, 'holiday_types', readableTypes(call, departmentId), { present: (type) => present(call.db, type) })

/** New types have none, or a text that the device made up. */
const knownId: Field<number | null> = { parse: (value) => Number(value) || null, empty: null, nullable: true }

const TYPES = {
  holiday_types: listOf(record({ id: knownId, name: text, default_quota: number, unlimited: flag, icon_name: text })),
}

type SentType = (typeof TYPES)['holiday_types']['empty'][number]

/** Types that can't be edited keep their name; what they grant may change. */
function saveType(db: Database, departmentId: number, { id, ...sent }: SentType): HolidayType {
  const known = id ? leaveTypeOf(db, departmentId, id) : undefined
  if (id && (!known || known.is_deleted)) throw refuse('holiday_types', 'This leave type is unknown.')
  need(sent, 'name')
  const { default_quota, unlimited } = sent
  if (known) return Object.assign(known, known.can_edit ? sent : { default_quota, unlimited })
  const type_id = Math.max(...db.holidayTypes.all().map((type) => type.type_id)) + 1
  return db.holidayTypes.add({
    ...sent,
    icon_name: sent.icon_name || 'mdi-emoticon-sick',
    type_id,
    department_id: departmentId,
    verbiage_key: null,
    can_edit: true,
    is_deleted: false,
  })
}

/** The whole list: what is missing goes. Old requests still name it. */
function saveTypes(call: Call, departmentId: number) {
  const { db } = call
  call.requireManager(departmentId)
  const sent = whole(call.body, TYPES).holiday_types
  const missing = typesOf(db, departmentId).filter(({ type_id }) => !sent.some(({ id }) => id === type_id))
  const fixed = missing.find(({ can_edit }) => !can_edit)
  if (fixed) throw refuse('holiday_types', `${fixed.name} can't be deleted.`)
  const saved = sent.map((type) => saveType(db, departmentId, type))
  missing.forEach((type) => (type.is_deleted = true))
  return { holiday_types: saved.map((type) => present(db, type)) }
}

const RULE = {
  working_rule_leaves: listOf(
    record({ id: optional(number), holiday_type_id: number, quota: number, unlimited: flag }),
  ),
}

const ruleOf = (db: Database, departmentId: number, serviceId: number) =>
  db.workingRules.first((rule) => rule.department_id === departmentId && rule.service_id === serviceId)

export const leaveTypes = endpoints({
  'GET holiday-types': (call) => listTypes(call, call.departmentId),
  'GET departments/:id/holiday-type': (call) => listTypes(call, call.params.id),

  'POST holiday-types': (call) => saveTypes(call, call.activeDepartmentId),
  'POST departments/:id/holiday-type': (call) => saveTypes(call, call.params.id),

  'GET departments/:id/:service/working-rule': (call) => {
    const { db, params } = call
    call.require(belongsTo(call.caller, params.id) || call.reads(params.id))
    const rule = ruleOf(db, params.id, params.service)
    return { working_rule: rule ? workingRule(db, rule) : { working_rule_leaves: [] } }
  },

  'POST departments/:id/:service/working-rule': (call) => {
    const { db, params } = call
    call.requireManager(params.id)
    const types = typesOf(db, params.id)
    const working_rule_leaves = whole(call.body, RULE).working_rule_leaves.map(({ id, ...leave }) => {
      if (!types.some(({ type_id }) => type_id === leave.holiday_type_id)) {
        throw refuse('working_rule_leaves', 'This leave type is unknown.')
      }
      return { ...leave, id: id ?? db.part({}).id }
    })
    const known = ruleOf(db, params.id, params.service)
    const rule = known
      ? Object.assign(known, { working_rule_leaves })
      : db.workingRules.add({ department_id: params.id, service_id: params.service, working_rule_leaves })
    return { working_rule: workingRule(db, rule) }
  },

  /** One row per leave type: what the talent may take, and has taken. Each of the talent's agencies grants one. */
  'GET holiday-allocations': (call) => {
    const { db, departmentId } = call
    const talent = db.users.get(Number(call.query.get('talent_id')) || call.caller.id)
    const isOpen = belongsTo(talent, departmentId) && call.lists(talent.id, departmentId)
    const types = isOpen ? typesOf(db, departmentId) : []
    const rows = types.map((type) => quotaRow(db, talent.id, type))
    const agencies = agenciesOf(db, talent).slice(0, rows.length)
    const holiday_allocations = agencies.map((agency, index) => ({
      ...rows[index],
      ...partsOf({ agency: () => agency }),
    }))
    const meta = { current_page: 1, last_page: 1, per_page: Math.max(1, rows.length), total: rows.length }
    return answer({ working_rule_leaves: rows, holiday_allocations }, { meta })
  },
})

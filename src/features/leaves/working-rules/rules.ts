import type { HolidayTypeForm } from '@/api/holidayTypes'
import type { WorkingRule } from '@/api/workingRules'

/** The whole number at the start of what was typed; undefined where there is none. */
function quotaOf({ default_quota }: Pick<HolidayTypeForm, 'default_quota'>) {
  const [digits] = String(default_quota ?? '').match(/^\s*\d+/) ?? []
  return digits === undefined ? undefined : Number(digits)
}

const leaveOf = (rule: WorkingRule, { id }: HolidayTypeForm) =>
  rule.working_rule_leaves?.find(({ holiday_type_id }) => Number(holiday_type_id) === Number(id))

/** The department's types with what the service's rule grants; where it says nothing, with what the type itself does. */
export const typesUnderRule = ({ types, rule }: Saved): HolidayTypeForm[] =>
  types.map((type) => {
    const leave = leaveOf(rule, type)
    return {
      ...type,
      default_quota: leave?.quota ?? type.default_quota,
      unlimited: leave?.unlimited ?? type.unlimited,
    }
  })

export const lacksName = ({ name }: HolidayTypeForm) => !name.trim()
export const lacksQuota = (type: HolidayTypeForm) => !type.unlimited && quotaOf(type) === undefined

/** What a department and the rule of one of its services say before they are edited. */
export type Saved = { types: readonly HolidayTypeForm[]; rule: WorkingRule }

const sameAs = (type: HolidayTypeForm, types: readonly HolidayTypeForm[]) => types.find(({ id }) => id === type.id)

/** Whether a type grants something else than it did. This becomes everybody's default, in other services too. */
export function isGrantChanged(type: HolidayTypeForm, { types, rule }: Saved) {
  const before = sameAs(type, typesUnderRule({ types, rule }))
  if (!before) return false
  return quotaOf(type) !== quotaOf(before) || Boolean(type.unlimited) !== Boolean(before.unlimited)
}

export const typesBody = (types: readonly HolidayTypeForm[], saved: Saved, department_id: number | null) => ({
  holiday_types: types.map((type) => {
    const { default_quota, unlimited = false } = isGrantChanged(type, saved)
      ? type
      : (sameAs(type, saved.types) ?? type)
    return {
      id: type.id,
      name: type.name,
      default_quota: quotaOf({ default_quota }) ?? 0,
      unlimited,
      can_edit: type.can_edit ?? true,
      icon_name: type.icon_name || 'mdi-emoticon-sick',
      department_id: department_id ?? undefined,
    }
  }),
})

/** What the rule grants of each type: as the rows show it, once all of them have their ids. */
export const ruleBody = (
  types: readonly HolidayTypeForm[],
  { rows, rule }: { rows: readonly HolidayTypeForm[]; rule: WorkingRule },
) =>
  types.map((type) => {
    const row = sameAs(type, rows) ?? type
    return {
      id: leaveOf(rule, type)?.id ?? null,
      holiday_type_id: Number(type.id),
      quota: quotaOf(row) ?? quotaOf(type) ?? 1,
      unlimited: row.unlimited ?? false,
    }
  })

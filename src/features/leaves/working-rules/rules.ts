import type { HolidayTypeForm } from '@/api/holidayTypes'
import type { WorkingRule } from '@/api/workingRules'

/** The whole number at the start of what was typed; undefined where there is none. */
function quotaOf({ default_quota }: HolidayTypeForm) {
  const [digits] = String(default_quota ?? '').match(/^\s*\d+/) ?? []
  return digits === undefined ? undefined : Number(digits)
}

const leaveOf = (rule: WorkingRule, { id }: HolidayTypeForm) =>
  rule.working_rule_leaves?.find(({ holiday_type_id }) => Number(holiday_type_id) === Number(id))

/** The department's types with what the service's rule grants; where it says nothing, with what the type itself does. */
export const typesUnderRule = (types: readonly HolidayTypeForm[], rule: WorkingRule): HolidayTypeForm[] =>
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

export const typesBody = (types: readonly HolidayTypeForm[], department_id: number | null) => ({
  holiday_types: types.map((type) => ({
    id: typeof type.id === 'string' ? null : type.id,
    name: type.name,
    default_quota: quotaOf(type) ?? 0,
    unlimited: type.unlimited ?? false,
    can_edit: type.can_edit ?? true,
    icon_name: type.icon_name || 'mdi-emoticon-sick',
    department_id: department_id ?? undefined,
  })),
})

/** What the rule grants of each type, once all of them have their ids. */
export const ruleBody = (types: readonly HolidayTypeForm[], rule: WorkingRule) =>
  types.map((type) => ({
    id: leaveOf(rule, type)?.id ?? null,
    holiday_type_id: Number(type.id),
    quota: quotaOf(type) ?? 1,
    unlimited: type.unlimited ?? false,
  }))

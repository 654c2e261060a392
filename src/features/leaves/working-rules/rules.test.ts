/*
 * Checks the pure rules behind the leave quotas: how a service's rule is laid over the
 * department's types, how typed quotas are read, and what the two request bodies contain. The
 * cases share a type with id 7 and quota 5 and a leave that grants 3 of it, so a result of 3 or 5
 * tells which source won. The last table runs the whole path from saved data through an edit to
 * both bodies.
 */
import type { HolidayType, HolidayTypeForm } from '@/api/holidayTypes'
import { isGrantChanged, lacksQuota, ruleBody, typesBody, typesUnderRule } from './rules'

const type = (fields: Partial<HolidayTypeForm>): HolidayTypeForm => ({
  id: 7,
  name: 'Study leave',
  default_quota: 5,
  unlimited: false,
  ...fields,
})
/**
 * With no saved types there is nothing to compare with, so `typesBody` sends the row as it was
 * typed.
 */
const NOTHING = { types: [], rule: { working_rule_leaves: [] } }
const leave = { id: 70, holiday_type_id: 7, quota: 3, unlimited: false }

// The type itself is unlimited with a quota of 5. A rule's 0 or false must still win over that,
// and only a rule without an entry for type 7 lets the type's own values through.
test.each([
  ['grants some', [leave], { default_quota: 3, unlimited: false }],
  ['grants none', [{ ...leave, quota: 0 }], { default_quota: 0, unlimited: false }],
  ['sets no limit', [{ ...leave, unlimited: true }], { default_quota: 3, unlimited: true }],
  ['says nothing of it', [{ ...leave, holiday_type_id: 8 }], { default_quota: 5, unlimited: true }],
])('a type whose rule %s', (_, working_rule_leaves, shown) =>
  expect(typesUnderRule({ types: [type({ unlimited: true })], rule: { working_rule_leaves } })).toEqual([type(shown)]),
)

// Only leading digits count: "12.5" is cut to 12, while "-3" starts with a sign, counts as missing
// and would be sent as 0. A typed "0" is a real quota.
test.each([
  ['0', false, 0],
  ['12.5', false, 12],
  ['', true, 0],
  ['many', true, 0],
  ['-3', true, 0],
])('a quota typed as "%s": missing %s, sent as %i', (default_quota, isMissing, sent) => {
  expect(lacksQuota(type({ default_quota }))).toBe(isMissing)
  expect(lacksQuota(type({ default_quota, unlimited: true }))).toBe(false)
  expect(typesBody([type({ default_quota })], NOTHING, 1).holiday_types[0]?.default_quota).toBe(sent)
})

test('the rule names the types that it has', () => {
  const rows = [type({}), type({ id: 'new-1', name: 'Parental' })]
  // Type 8 has no row of its own id, as its row was still called 'new-1', so its quota comes from
  // the answer. It has no leave yet either, hence the null id.
  const answered = [type({}), type({ id: 8, default_quota: 0 })]
  expect(ruleBody(answered, { rows, rule: { working_rule_leaves: [leave] } })).toEqual([
    { id: 70, holiday_type_id: 7, quota: 5, unlimited: false },
    { id: null, holiday_type_id: 8, quota: 0, unlimited: false },
  ])
})

// The rows start from the rule, 3 with a limit, while the saved default is 25 without one.
// Changing only the title must not carry the 3 over into everybody's default; typing "4" makes
// both of them 4.
test.each([
  ['nothing', {}, false, { default_quota: 25, unlimited: true }, { quota: 3, unlimited: false }],
  ['its title', { name: 'School' }, false, { default_quota: 25, unlimited: true }, { quota: 3, unlimited: false }],
  ['its quota', { default_quota: '4' }, true, { default_quota: 4, unlimited: false }, { quota: 4, unlimited: false }],
  ['its limit', { unlimited: true }, true, { default_quota: 3, unlimited: true }, { quota: 3, unlimited: true }],
])('of a type %s is changed', (_, changes, isChanged, everybodys, ofService) => {
  const saved = {
    types: [{ ...type({ default_quota: 25, unlimited: true }), id: 7 } as HolidayType],
    rule: { working_rule_leaves: [leave] },
  }
  const rows = typesUnderRule(saved).map((row) => ({ ...row, ...changes }))
  expect(rows.map((row) => isGrantChanged(row, saved))).toEqual([isChanged])
  const { holiday_types } = typesBody(rows, saved, 1)
  expect(holiday_types).toMatchObject([everybodys])
  expect(ruleBody(holiday_types, { rows, rule: saved.rule })).toMatchObject([ofService])
})

/*
 * Checks the rules by which a shift policy turns into a form and back into what is sent. Each case
 * starts from `formOf` with a few stored fields, so the rest comes from the defaults. The
 * functions are pure, so nothing is mocked. Those that return only the changed fields are spread
 * over the form here, as a caller has to do.
 */
import { configurationOf, formOf, initialFormState, sentForm, withApproval, withUnit } from './rules'

test('a target without a policy starts with the defaults, a stored one keeps what no control shows', () => {
  expect(formOf({})).toEqual(initialFormState)
  const stored = { id: 4, approve_swap_silently: true, cancel_shift_unit: 'minutes', cancel_shift_value: 30 } as const
  expect(formOf(stored)).toMatchObject({
    ...stored,
    activate_settings: true,
    can_initiate_change_request_before_value: 1,
    can_initiate_change_request_before_unit: 'hours',
  })
})

test.each([
  [true, 0, 1],
  [false, 0, 0],
  [true, 5, 5],
] as const)('counted %s, a deadline of %d is sent as %d', (can_cancel_shift, cancel_shift_value, sent) => {
  // A counted 0 becomes 1 through `||`; an uncounted 0 passes, because `formOf` fills in 1 only
  // for null or undefined.
  expect(sentForm(formOf({ can_cancel_shift, cancel_shift_value })).cancel_shift_value).toBe(sent)
})

test.each([
  ['minutes', 'hours', 1],
  ['hours', 'minutes', 20],
  ['hours', 'hours', 20],
] as const)('from %s to %s, 20 becomes %d', (from, to, amount) => {
  const form = formOf({ cancel_shift_unit: from, cancel_shift_value: 20 })
  expect({ ...form, ...withUnit(form, 'cancel_shift', to) }).toMatchObject({
    cancel_shift_unit: to,
    cancel_shift_value: amount,
  })
})

test('one way of approval excludes the other', () => {
  const form = { ...formOf({ notify_swap_only: true }), ...withApproval('swap', true) }
  expect({ ...form, ...withApproval('swap', false) }).toMatchObject({
    approve_all_swap_requests: false,
    supervisor_swap_approval_required: true,
    notify_swap_only: true,
  })
})

test.each([
  [null, 'departments', 2],
  ['departments', 'departments', 2],
  ['users', 'users', '7/2'],
  ['services', 'services', '7/2'],
  ['talent-groups', 'talent-groups', 7],
] as const)('the policy of %s', (type, selected, id) => {
  const level = { selected: 'departments', id: 2, label: 'Ward 4' } as const
  // `type && …` hands over null in the first case. A chosen department is ignored in favour of the
  // level: id 2, not 7.
  expect(configurationOf(level, type && { id: 7, name: 'x', type })).toEqual({ selected, id })
})

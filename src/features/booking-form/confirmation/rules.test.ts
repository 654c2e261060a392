/*
 * Checks whom `withDefaults` puts on the list of recipients, starting from a fresh form. The first
 * test varies the department's settings, the second sets shortcut, department and user against
 * each other.
 */
import { initialForm, recipientsOf } from '../form'
import { withDefaults } from './rules'

/**
 * The user has moved neither switch, so the defaults may decide both.
 */
const UNTOUCHED = { email: false, push: false }
const WARD = 'ward@brovanta.test'
const USER = 'clara@brovanta.test'

test.each([
  ['both', [WARD], [WARD], [USER]],
  ['email', [WARD], [WARD], []],
  ['push', [WARD], [], [USER]],
  // Nobody could go on with the switch on and no address.
  ['both', [], [], [USER]],
  [undefined, [], [], []],
] as const)('a department that says "%s", with %j, has these told: %j, %j', (type, addresses, emails, push) => {
  // The rows are read-only through `as const`; the copy makes a list that the department's type
  // accepts.
  const department = { default_notification_type: type, default_email: [...addresses] }
  const { notification_types, confirmation_fills } = withDefaults(initialForm(new Date()), department, USER, UNTOUCHED)
  expect(recipientsOf(notification_types, 'email')).toEqual(emails)
  expect(recipientsOf(notification_types, 'push')).toEqual(push)
  // The switches must agree with the lists, or the form would show one as on with nobody to tell.
  expect(confirmation_fills).toMatchObject({ isEmail: emails.length > 0, isPush: push.length > 0 })
})

test('a shortcut wins over its department, and the user over both', () => {
  const form = { ...initialForm(new Date()), confirmation_setting: { is_enabled_email: false, is_enabled_push: true } }
  const department = { default_notification_type: 'email' as const, default_email: [WARD] }
  const told = (changed: typeof UNTOUCHED) => withDefaults(form, department, USER, changed).notification_types
  expect(told(UNTOUCHED)).toEqual([{ type: 'push', recipient: USER }])
  // With push marked as changed, the shortcut's push is no longer applied, and the form's own
  // list, still empty, stands.
  expect(told({ ...UNTOUCHED, push: true })).toEqual([])
})

/*
 * Pins which message the user gets for a given trio of passwords, and so the order of the rules as
 * well as the rules themselves.
 */
import { firstBroken } from './rules'

// The row with "other" breaks two rules, and the one about the old password wins. Blanks count in
// the last two rows: a trailing one makes the repetition differ, and a leading one brings seven
// digits to the eight that are needed.
test.each([
  ['', 'new-secret', 'new-secret', 'brv_label_password_is_required'],
  ['   ', 'new-secret', 'new-secret', 'brv_label_password_is_required'],
  ['old', '', '', 'brv_label_new_password_is_required'],
  ['old', 'seven77', 'seven77', 'brv_label_new_password_must_be_eight_chars_long'],
  ['old', 'new-secret', ' ', 'brv_label_confirm_password_is_required'],
  ['old-secret', 'old-secret', 'other', 'brv_label_new_pass_same_as_old_pass'],
  ['old', 'new-secret', 'new-secret ', 'brv_label_confirm_password_must_be_same_as_new_pass'],
  ['old', ' 2345678', ' 2345678', undefined],
])('from "%s" to "%s", repeated as "%s": %s', (password, newPassword, confirmPassword, message) => {
  expect(firstBroken({ password, newPassword, confirmPassword })?.message).toBe(message)
})

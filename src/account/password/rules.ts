/**
 * Checks a password change before it is sent. The rules form an ordered table of predicate,
 * message and field, and firstBroken returns the first entry that applies, or null when the
 * passwords may go. Messages are translation keys, so the caller has to translate them.
 */
export type PasswordField = 'password' | 'newPassword' | 'confirmPassword'
export type Passwords = Record<PasswordField, string>
export type Broken = { field: PasswordField; message: string }

/**
 * Inclusive: 'seven77' has seven characters and fails, eight pass.
 */
const SHORTEST = 8
/**
 * Trims for the comparison only. The password keeps its blanks, and they count towards its length.
 */
const isEmpty = (text: string) => text.trim() === ''

/**
 * The predicate returns true when the rule is broken, not when it is kept.
 */
type Rule = [isBroken: (passwords: Passwords) => boolean, message: string, field: PasswordField]

/** In this order: the first broken rule is the one that the user reads. */
const RULES: Rule[] = [
  [({ password }) => isEmpty(password), 'brv_label_password_is_required', 'password'],
  [({ newPassword }) => isEmpty(newPassword), 'brv_label_new_password_is_required', 'newPassword'],
  [
    ({ newPassword }) => newPassword.length < SHORTEST,
    'brv_label_new_password_must_be_eight_chars_long',
    'newPassword',
  ],
  [({ confirmPassword }) => isEmpty(confirmPassword), 'brv_label_confirm_password_is_required', 'confirmPassword'],
  [({ password, newPassword }) => password === newPassword, 'brv_label_new_pass_same_as_old_pass', 'newPassword'],
  [
    ({ newPassword, confirmPassword }) => newPassword !== confirmPassword,
    'brv_label_confirm_password_must_be_same_as_new_pass',
    'confirmPassword',
  ],
]

/** What keeps these passwords from being sent, if anything. */
export function firstBroken(passwords: Passwords): Broken | null {
  const rule = RULES.find(([isBroken]) => isBroken(passwords))
  return rule ? { message: rule[1], field: rule[2] } : null
}

// Checks values against constraint sets: tables from field names to the rules that a field must meet.
import { t } from '@/i18n'

/**
 * A leading "^" keeps the field's name out of the shown text; "%{count}" stands for the rule's limit. The
 * text is looked up in the user's language; a function gives one that is made of others.
 */
export type Message = string | (() => string)

export type Rules = {
  presence?: { allowEmpty: boolean; message: Message }
  nameValidator?: true
  length?: { minimum: number; tooShort: Message }
  email?: { message: Message }
  /** `attribute` names the other field. */
  equality?: { attribute: string; message: Message }
  numericality?: { greaterThan: number; atMost?: number; message: Message }
}

export type ConstraintSet<Field extends string = string> = Readonly<Record<Field, Rules>>

/** What a form holds. Fields named in `excludes` are left untested. */
export type Values<Field extends string = string> = Readonly<Record<string, unknown>> & { excludes?: readonly Field[] }

/** The messages of each field that failed, or null when everything passes. */
export function validate<Field extends string>(constraints: ConstraintSet<Field>, values: Values<Field>) {
  const failures = (Object.entries(constraints) as [Field, Rules][])
    .filter(([field]) => !values.excludes?.includes(field))
    .map(([field, rules]) => [field, messagesOf(field, rules, values)] as const)
    .filter(([, messages]) => messages.length > 0)
  return failures.length > 0 ? (Object.fromEntries(failures) as Partial<Record<Field, string[]>>) : null
}

function messagesOf(field: string, rules: Rules, values: Values) {
  const { presence, nameValidator, length, email, equality, numericality } = rules
  const value = values[field]
  const say = (message: Message, count?: number) => shownText(field, message, count)

  // Of an empty field there is nothing more to say.
  if (presence && !isPresent(value, presence.allowEmpty)) return [say(presence.message)]
  return [
    nameValidator && !isName(value) && say('^Please enter a valid name.'),
    length && textOf(value).length < length.minimum && say(length.tooShort, length.minimum),
    // Keyboards that complete an address leave a blank behind it: it is sent without.
    email && !isEmail(textOf(value).trim()) && say(email.message),
    equality && value !== values[equality.attribute] && say(equality.message),
    numericality &&
      !(numberOf(value) > numericality.greaterThan && numberOf(value) <= (numericality.atMost ?? Infinity)) &&
      say(numericality.message, numericality.greaterThan),
  ].filter((message) => typeof message === 'string')
}

function shownText(field: string, message: Message, count?: number) {
  const text = typeof message === 'string' ? message : message()
  if (text.startsWith('^')) return t(text.slice(1)).replace('%{count}', String(count))
  const name = field.replaceAll('_', ' ')
  return `${name.charAt(0).toUpperCase()}${name.slice(1)} ${text}`
}

function isPresent(value: unknown, allowEmpty: boolean) {
  if (value === undefined || value === null) return false
  if (allowEmpty) return true
  if (typeof value === 'string') return value.trim() !== ''
  if (value instanceof Date || typeof value !== 'object') return true
  return Object.keys(value).length > 0
}

const textOf = (value: unknown) => String(value ?? '')
const numberOf = (value: unknown) => (isPresent(value, false) ? Number(value) : NaN)

/** People and companies have names of many kinds, but none without a letter. */
const isName = (value: unknown) => /\p{L}/u.test(textOf(value))

const LOCAL_PART = /^[\p{L}\p{N}!#$%&'*+/=?^_`{|}~-]+(\.[\p{L}\p{N}!#$%&'*+/=?^_`{|}~-]+)*$/u
const DOMAIN = /^([\p{L}\p{N}]([\p{L}\p{N}-]*[\p{L}\p{N}])?\.)+(\p{L}{2,}|xn--[a-z0-9-]+)$/iu

/** The app's one rule for e-mail addresses: "anna+work@mail.example.photography" is one, "anna@example" isn't. */
export function isEmail(text: string) {
  const at = text.lastIndexOf('@')
  return text.length <= 254 && LOCAL_PART.test(text.slice(0, Math.max(at, 0))) && DOMAIN.test(text.slice(at + 1))
}

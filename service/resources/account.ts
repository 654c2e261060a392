// Signing in, the own profile, and forgotten passwords.
import { answer, refuse } from '../frame/answers'
import { changes, flag, listOf, need, number, oneOf, record, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { hashPassword, isPassword, randomText } from '../frame/secrets'
import { user as present } from '../present/people'
import { ROLES, type User } from '../records/people'
import { workplacesOf } from '../rules/booking-access'
import { storedKey } from './files'

/**
 * In milliseconds: 3,600,000, which `forgot-password` adds to the clock to set when a reset token
 * ends.
 */
const HOUR = 60 * 60_000

/**
 * Capitals and surrounding spaces in the typed address make no difference, so signing in and both
 * password endpoints find the same user however it is written.
 */
const byEmail = (db: Database, email: string) =>
  db.users.first((each) => each.email.toLowerCase() === email.trim().toLowerCase())

/** Users as they are told of themselves. */
const user = (db: Database, record: User) => present(db, { ...record, talent_department_ids: workplacesOf(db, record) })

/**
 * Each call issues another token and lays it on the user object itself, next to the profile
 * fields. Signing in and registering both answer with this shape.
 */
const withNewToken = ({ db }: Call, record: User) => ({
  user: { ...user(db, record), token: db.shared.issueToken(db.shared.tokens, record.id) },
})

/** Refuses an address or name that another user has. */
export function requireFree(db: Database, field: 'email' | 'username', value: string, ownId?: number) {
  // `ownId` leaves the caller's own record out, so user 7 can save a profile with an unchanged
  // address. Without it every record counts, as at registration.
  const isTaken = db.users.first((each) => each.id !== ownId && each[field].toLowerCase() === value.toLowerCase())
  const message = field === 'email' ? 'This e-mail address is taken.' : 'This username is taken.'
  // An empty value passes here even if another record has an empty one too; callers that must have
  // a value check that first with `need`.
  if (value && isTaken) throw refuse(field, message)
}

/**
 * `field` is the name under which a refusal is reported, so the form can show it at the right
 * input: `profile/password` passes `new_password`.
 */
export function requirePasswords(password: string, confirmation: string, field = 'password') {
  // This has to be asked separately, because two empty passwords are equal and would pass the
  // comparison below.
  if (!password) throw refuse(field, 'The password is missing.')
  if (password !== confirmation) throw refuse(field, 'The two passwords differ.')
}

/** A user without anything; what is known is laid over it. */
export const newUser = (db: Database, known: Pick<User, 'name' | 'email' | 'password' | 'roles'> & Partial<User>) => ({
  username: known.email.split('@')[0] ?? '',
  phone: '',
  gender: 'other' as const,
  dob: '',
  locale: 'en' as const,
  is_verified: true,
  avatar_file: null,
  department_ids: [],
  talent_department_ids: [],
  managed_municipality_ids: [],
  managed_company_ids: [],
  managed_department_ids: [],
  agency_ids: [],
  services: [],
  addresses: [],
  notification_emails: [{ id: 1, email: known.email, notification_type: 'email' as const }],
  notification_preferences: db.notificationTemplates.all().map(({ id }) => ({
    id,
    notification_template_id: id,
    send_push: true,
    send_email: true,
    send_sms: false,
    send_fax: false,
  })),
  rating: 0,
  ...known,
})

/** Where somebody who signs up belongs, by role. */
const FIRST_PLACES: { [role: number]: Partial<User> } = {
  [ROLES.customer]: { department_ids: [1] },
  [ROLES.talent]: { talent_department_ids: [1], services: [{ service_id: 1, answer_ids: [] }] },
  [ROLES.supplier]: { department_ids: [30] },
}

/**
 * Only these three roles are open to whoever signs up; the administrators and the supervisor are
 * not in the list.
 */
const REGISTRATION = {
  name: text,
  email: text,
  password: text,
  password_confirmation: text,
  roles: listOf(oneOf(ROLES.customer, ROLES.talent, ROLES.supplier)),
}

/** The only endpoints that need no token. */
export const openAccount = endpoints({
  'POST token': (call) => {
    const { email, password } = whole(call.body, { email: text, password: text })
    const found = byEmail(call.db, email)
    // An unknown address and a wrong password get the same refusal, so the answer does not tell
    // which of the two it was.
    if (!found || !isPassword(password, found.password)) throw refuse('email', 'Wrong e-mail or password.')
    return withNewToken(call, found)
  },

  'POST register': (call) => {
    // Both passwords are taken out here, so `sent` can be spread into the record below without
    // carrying them along in plain text.
    const { password, password_confirmation, roles, ...sent } = whole(call.body, REGISTRATION)
    need(sent, 'name', 'email')
    if (!/^\S+@\S+$/.test(sent.email)) throw refuse('email', 'This is not an e-mail address.')
    requirePasswords(password, password_confirmation)
    // Only the first role counts: [3, 2] registers a talent. An empty list gives undefined and is
    // refused.
    const role = roles[0]
    if (!role) throw refuse('roles', 'The role is missing.')
    const { sides, userIds } = call.db.shared
    // Every side is checked before any is written to, so a refusal never leaves the user on one
    // side only.
    sides.forEach((db) => requireFree(db, 'email', sent.email))
    // One id and one hash serve all sides, so the same person has the same number everywhere.
    const known = {
      ...sent,
      id: userIds.next(),
      password: hashPassword(password),
      roles: [role],
      ...FIRST_PLACES[role],
    }
    // `known` holds lists that would otherwise be shared, among them those of `FIRST_PLACES`.
    // Without the clone, a change to `department_ids` on one side would show on the other and in
    // later registrations.
    sides.forEach((db) => db.users.add(structuredClone(newUser(db, known))))
    return withNewToken(call, call.db.users.get(known.id))
  },

  'GET email/verify': (call) => {
    // `email/resend` stored the code with the user's id, so the code alone tells who is meant and
    // no token is needed.
    const userId = call.db.verifications.get(call.query.get('code') ?? '')
    const found = call.db.users.find(userId)
    if (!found) throw refuse('code', 'This link is no longer valid.')
    found.is_verified = true
    return answer({}, { message: 'Your e-mail address is verified.' })
  },

  'POST forgot-password': ({ db, body, appOrigin }) => {
    const found = byEmail(db, whole(body, { email: text }).email)
    // Ends without an error, with the same empty result as for a known address.
    if (!found) return
    const token = randomText()
    db.passwordResets.push({ email: found.email, token, expiresAt: db.shared.clock.moment + HOUR })
    // The address is encoded because a plus sign in it would otherwise be read as a space. The
    // same path serves the app link and the web page.
    const path = `reset-password?email=${encodeURIComponent(found.email)}&token=${token}`
    db.shared.mail(
      { to: found.email, kind: 'reset-password', link: `brv://app/${path}`, text: 'Choose a new password.' },
      `${appOrigin}/${path}`,
    )
  },

  'POST reset-password': ({ db, body }) => {
    const sent = whole(body, { email: text, token: text, password: text, password_confirmation: text })
    const found = byEmail(db, sent.email)
    // The token must belong to this very address and still be running: one asked for at moment 0
    // holds through 3,599,999 and is refused at 3,600,000.
    const isValid = db.passwordResets.some(
      ({ email, token, expiresAt }) =>
        email === found?.email && token === sent.token && expiresAt > db.shared.clock.moment,
    )
    if (!found || !isValid) throw refuse('token', 'The token was invalid.', { success: false })
    // Checked before the tokens are removed, so after a typing mistake the same link can be used
    // again.
    requirePasswords(sent.password, sent.password_confirmation)
    found.password = hashPassword(sent.password)
    // Removes all tokens of this address, including earlier ones that were asked for and not used.
    db.passwordResets = db.passwordResets.filter(({ email }) => email !== found.email)
    return answer({}, { success: true })
  },
})

/**
 * An entry with id 0 counts as new in `addressesFrom` and goes through `db.part`; others keep the
 * id they came with.
 */
export const ADDRESSES = listOf(record({ id: number, address: text, address_2: text, town: text, postcode: text }))

/** Those that were there keep their ids; one without a word is none. */
export const addressesFrom = (db: Database, sent: (typeof ADDRESSES)['empty']) =>
  sent
    .filter(({ id: _, ...address }) => Object.values(address).some(Boolean))
    .map(({ id, ...address }) => (id ? { id, ...address } : db.part(address)))

/** What a talent has answered about one service. */
export const ANSWERS = listOf(record({ question_id: number, answer_ids: listOf(number) }))
const TALENT_SERVICES = listOf(record({ id: number, questions: ANSWERS }))

type SentServices = (typeof TALENT_SERVICES)['empty']

/**
 * The answers of all questions end up in one list: [4, 5] and [9] become [4, 5, 9]. The question
 * ids are not kept.
 */
const servicesFrom = (sent: SentServices) =>
  sent.map(({ id, questions }) => ({ service_id: id, answer_ids: questions.flatMap(({ answer_ids }) => answer_ids) }))

const PREFERENCES = {
  user_id: number,
  templates: listOf(
    record({ notification_template_id: number, send_push: flag, send_email: flag, send_sms: flag, send_fax: flag }),
  ),
  notification_emails: listOf(record({ email: text, notification_type: oneOf('email', 'push') })),
}

/**
 * Read with `changes`, so a field that is not sent stays as it is. A field added here is written
 * straight onto the user unless `PUT profile` takes it apart first.
 */
const PROFILE = {
  name: text,
  email: text,
  phone: text,
  gender: oneOf('male', 'female', 'other'),
  avatar_file: record({ key: text, name: text }),
  addresses: ADDRESSES,
  services: TALENT_SERVICES,
}

/**
 * `caller` is the stored record itself: these handlers change it in place, and no separate step
 * saves it.
 */
export const account = endpoints({
  'GET profile': ({ db, caller }) =>
    answer({ user: user(db, caller) }, caller.is_verified ? {} : { message: 'Your e-mail address is not verified.' }),

  'PUT profile': ({ db, caller, body }) => {
    const { addresses, services, avatar_file, ...plain } = changes(body, PROFILE)
    // Undefined means not sent, which is fine; an address that is sent but empty is refused.
    if (plain.email !== undefined) {
      need(plain, 'email')
      requireFree(db, 'email', plain.email, caller.id)
    }
    if (avatar_file) caller.avatar_file = { ...avatar_file, key: storedKey(db, avatar_file.key) }
    // An empty list is truthy, so sending [] removes all addresses, while leaving the field out
    // keeps them.
    if (addresses) caller.addresses = addressesFrom(db, addresses)
    // Services sent by somebody who is not a talent are passed over without an error.
    if (services && caller.roles.includes(ROLES.talent)) caller.services = servicesFrom(services)
    Object.assign(caller, plain)
    return { user: user(db, caller) }
  },

  'PUT profile/password': ({ caller, body }) => {
    const sent = whole(body, { password: text, new_password: text, new_password_confirmation: text })
    if (!isPassword(sent.password, caller.password)) throw refuse('password', 'The current password is wrong.')
    requirePasswords(sent.new_password, sent.new_password_confirmation, 'new_password')
    caller.password = hashPassword(sent.new_password)
    return answer({}, { success: true })
  },

  'PUT users/:id/locale': (call) => {
    call.requireSelf(call.params.id)
    call.caller.locale = whole(call.body, { locale: oneOf('en', 'se') }).locale
  },

  'POST user-notification-preferences': (call) => {
    const { user_id, templates, notification_emails } = whole(call.body, PREFERENCES)
    call.requireSelf(user_id)
    // Both lists are replaced, not merged: a template missing from the body has no preference
    // afterwards.
    call.caller.notification_preferences = templates.map((template) => call.db.part(template))
    call.caller.notification_emails = notification_emails.map((email) => call.db.part(email))
  },

  'GET email/resend': ({ db, caller, origin }) => {
    const code = randomText()
    db.verifications.set(code, caller.id)
    // Codes are kept per side, so the link has to lead back to the side that stored this one.
    const link = `${origin}/${db.side === 'live' ? 'api' : 'sandbox'}/email/verify?code=${code}`
    db.shared.mail({ to: caller.email, kind: 'verify-email', link, text: 'Verify your e-mail address.' })
  },
})

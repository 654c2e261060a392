// What each form asks of its fields.
import { t } from '@/i18n'
import type { ConstraintSet, Message } from './validate'

/**
 * Used with `satisfies`, which checks the rules but keeps each table's own field names, so that
 * `validate` can type its failures and `excludes` by them.
 */
type Group = Record<string, ConstraintSet>

/**
 * Refuses null, undefined, a text of blanks and an empty list. A number passes, even 0, and so
 * does a Date. Once it refuses, the field's other rules aren't run.
 */
const required = (message: Message) => ({ presence: { allowEmpty: false, message } })
/**
 * Refuses only null and undefined: an empty list or text passes.
 */
const given = (message: Message) => ({ presence: { allowEmpty: true, message } })

const emailAddress = {
  ...required('^Please enter email address.'),
  email: { message: '^Please enter a valid email address.' },
}
const newPassword = {
  ...required('^Please enter password.'),
  length: { minimum: 6, tooShort: '^Please enter at least %{count} characters.' },
}
/**
 * Compares strictly with the field named `password`, so a form that uses this must hold one. The
 * failure stands under the confirmation, not under the password.
 */
const passwordConfirmation = {
  ...required('^Please confirm password.'),
  equality: { attribute: 'password', message: '^Passwords does not match.' },
}
/**
 * There is no presence rule, yet a comment is needed: a missing one counts as a text of length 0,
 * which is below 2.
 */
const comment = { length: { minimum: 2, tooShort: '^Please enter at least %{count} characters.' } }

export const auth = {
  signin: {
    email: emailAddress,
    password: {
      ...required('^Please enter password.'),
      length: { minimum: 6, tooShort: '^Please enter password at least %{count} characters.' },
    },
  },
  signup: {
    userType: required('^Please select user type.'),
    name: {
      nameValidator: true,
      ...required('^Please enter name.'),
      length: { minimum: 2, tooShort: '^Please enter at least 2 characters.' },
    },
    email: emailAddress,
    password: newPassword,
    password_confirmation: passwordConfirmation,
  },
} satisfies Group

export const password = {
  forgot: { email: emailAddress },
  reset: { password: newPassword, password_confirmation: passwordConfirmation },
} satisfies Group

export const rating = { form: { rating: required('^Please give a rating.'), comment } } satisfies Group

export const notes = { form: { comment } } satisfies Group

export const templates = {
  invite: {
    recipient: emailAddress,
    service_id: required('^Please select a service.'),
    invitation_template_id: required('^Please select a template.'),
  },
} satisfies Group

/**
 * Each field listed is asked for, the passwords too, unless the form names it in `excludes`.
 */
export const talents = {
  form: {
    name: required('^Please enter a name.'),
    email: emailAddress,
    username: required('^Please enter a username.'),
    dob: required('^Please enter something.'),
    password: newPassword,
    password_confirmation: passwordConfirmation,
    municipality_id: required('^Please select a municipality.'),
    departments: required('^Please select a department.'),
    services: required('^Please select a service.'),
  },
} satisfies Group

const THIS_FIELD = '^This field is required'

/**
 * For hours, 24 passes while 0 and 24.5 fail. Typed text is turned into a number first: "7.5"
 * passes, "7,5" becomes NaN and is refused.
 */
export const scheduling = {
  shift_form: {
    service_id: required('^Please choose a service'),
    shift_start: required('^Start time is required'),
    shift_end: required('^End time is required'),
    location_manager_id: required('^Location is required'),
  },
  TimeTrackingForm: {
    date: required(THIS_FIELD),
    hours: {
      ...required(THIS_FIELD),
      numericality: { greaterThan: 0, atMost: 24, message: '^Enter more than 0 and at most 24 hours' },
    },
    projects: given(THIS_FIELD),
    tags: given(THIS_FIELD),
    description: required(THIS_FIELD),
    check_in_time: required(THIS_FIELD),
    check_out_time: required(THIS_FIELD),
  },
  exportTimeSheetConstraints: {
    from: required(THIS_FIELD),
    to: required(THIS_FIELD),
    included_ids: required('^brv_label_select_talent'),
  },
} satisfies Group

/**
 * A function, so that the translation is looked up when the message is shown, not once when the
 * module loads.
 */
const enterEmail = () => `^${t('brv_label_please_enter_email_address')}.`
/**
 * Without a leading "^" the field's name comes first: staff_name gives "Staff name must not be
 * empty".
 */
const filled = required('must not be empty')

/**
 * For `email`, a count of 0 is present but not above 0, so numericality refuses it; a missing
 * count already stops at presence. Either way there is one message, the same.
 */
export const booking = {
  booking_form: {
    phone: required(() => `^${t('brv_label_phone_number_is_required')}`),
    booker_name: filled,
    staff_name: filled,
    reference: filled,
    additional_field: filled,
    address_1: filled,
    // The number of recipients, not an address.
    email: { ...required(enterEmail), numericality: { greaterThan: 0, message: enterEmail } },
  },
  booking_email: {
    email: {
      ...required(enterEmail),
      email: { message: () => `^${t('brv_label_please_enter_valid_email_address')}.` },
    },
  },
} satisfies Group

export const leaves = {
  leave: {
    request_from_date: required('^This field is required.'),
    request_to_date: required('^This field is required.'),
    holiday_type_id: required('^This field is required.'),
  },
} satisfies Group

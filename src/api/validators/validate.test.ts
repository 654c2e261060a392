/*
 * Runs the forms' own constraint tables through `validate` and a list of texts through `isEmail`.
 * A limit or message that a row expects therefore has to be changed here together with its table.
 * The expected texts are English, so the rows lean on `t` giving English; only the row without
 * recipients takes any wording, as long as no "^" leads it and a full stop ends it.
 */
import { auth, booking, rating, scheduling, talents } from './constraints'
import { isEmail, validate } from './validate'

/**
 * Passes all rules of the sign-up table; its password has just the 6 characters needed. Rows
 * spread it and change what they test. The short password is set in both fields, so that the
 * equality rule stays silent.
 */
const SIGNUP = {
  userType: 3,
  name: 'Åsa Ek',
  email: 'asa@example.se',
  password: 'secret',
  password_confirmation: 'secret',
}

test.each([
  [
    'sign-in, short password',
    auth.signin,
    { email: 'a@b.se', password: '12345' },
    { password: ['Please enter password at least 6 characters.'] },
  ],
  [
    'sign-in, nothing typed',
    auth.signin,
    { email: '', password: '' },
    { email: ['Please enter email address.'], password: ['Please enter password.'] },
  ],
  [
    'sign-in, no address',
    auth.signin,
    { email: 'anna', password: '123456' },
    { email: ['Please enter a valid email address.'] },
  ],
  [
    'sign-in, the blank that keyboards leave behind an address',
    auth.signin,
    { email: 'a@b.se ', password: '123456' },
    null,
  ],
  ['sign-up, all well', auth.signup, SIGNUP, null],
  [
    'sign-up, short password',
    auth.signup,
    { ...SIGNUP, password: '12345', password_confirmation: '12345' },
    { password: ['Please enter at least 6 characters.'] },
  ],
  [
    'sign-up, passwords differ',
    auth.signup,
    { ...SIGNUP, password_confirmation: 'Secret' },
    { password_confirmation: ['Passwords does not match.'] },
  ],
  ['sign-up, name without letters', auth.signup, { ...SIGNUP, name: '1234' }, { name: ['Please enter a valid name.'] }],
  [
    'a comment is needed',
    rating.form,
    { rating: 1, comment: '' },
    { comment: ['Please enter at least 2 characters.'] },
  ],
  ['a name of blanks', { name: talents.form.name }, { name: '  ' }, { name: ['Please enter a name.'] }],
  [
    'lists that may be empty but not missing',
    scheduling.TimeTrackingForm,
    {
      excludes: ['hours', 'description'],
      date: '2026-01-01',
      projects: [],
      check_in_time: new Date(),
      check_out_time: new Date(),
    },
    { tags: ['This field is required'] },
  ],
  [
    'no recipients',
    { email: booking.booking_form.email },
    { email: 0 },
    { email: [expect.stringMatching(/^[^^].*\.$/)] },
  ],
  ['a recipient', { email: booking.booking_form.email }, { email: 1 }, null],
  ['excluded fields', booking.booking_form, { excludes: Object.keys(booking.booking_form) }, null],
  [
    'a message after the field name',
    { booker_name: booking.booking_form.booker_name },
    {},
    { booker_name: ['Booker name must not be empty'] },
  ],
])('%s', (_, constraints, values, failures) => {
  // The whole result is compared, so a second message or a further failing field breaks a row too.
  expect(validate(constraints, values)).toEqual(failures)
})

test.each([
  ['anna@example.se', true],
  ['anna+work@mail.example.photography', true],
  ["o'neil.anna@ex-ample.co.uk", true],
  ['åsa@räksmörgås.se', true],
  ['anna@example', false],
  ['anna@example.s', false],
  ['anna@@example.se', false],
  ['anna@.example.se', false],
  ['anna..ek@example.se', false],
  ['anna ek@example.se', false],
  ['anna@example.se,bo@example.se', false],
  ['@example.se', false],
  ['', false],
])('%s is an e-mail address: %s', (text, expected) => {
  // `isEmail` doesn't trim; the blank allowed in the sign-in row above is cut off by `validate`.
  expect(isEmail(text)).toBe(expected)
})

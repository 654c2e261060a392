/*
 * Checks the way from a stored record to the form and on to the payload, without a server or a
 * screen. The tests of records chain `formOf` and `payloadOf`, as loading and saving do; those of
 * labels and recipients call their helpers directly.
 */
import type { TimesheetSetting } from '@/api/timesheetSettings'
import { formOf, payloadOf, recipientOf, splitLabels, withRecipient } from './rules'

/**
 * The frequency is left out, so `formOf` has to fill in 'weekly'. `department` is no field of the
 * form and must not be sent back.
 */
const stored = {
  id: 7,
  department_id: 1,
  functionality_active: true,
  can_check_in_from_kiosk: true,
  can_register_manual_entry: true,
  geofencing_distance_threshold: 1.5,
  reminder_notification_via: ['push', 'email'],
  reminder_notification_time: '2025-03-12T07:30:00.000000Z',
  reminder_notification_days: ['friday'],
  qr_scanning_required: true,
  department: { id: 1 },
} as Partial<TimesheetSetting>

test('a stored record comes back as it was, but for what the mode decides', () => {
  // Kiosk and manual entry are on in the record, yet `mode3` turns both off. 07:30 in UTC is
  // expected as 08:30, the clock one hour ahead on that day.
  const payload = payloadOf(formOf(stored), { id: 7, mode: 'mode3', department_id: 2 })
  expect(payload).toMatchObject({
    id: 7,
    department_id: 2,
    functionality_active: true,
    qr_scanning_required: true,
    can_check_in_from_app: false,
    can_check_in_from_kiosk: false,
    can_register_manual_entry: false,
    can_register_working_hours: true,
    geofencing_distance_threshold: 1.5,
    reminder_notification_via: ['email', 'push'],
    reminder_notification_frequency: 'weekly',
    reminder_notification_days: ['friday'],
    reminder_notification_time: '2025-03-12 08:30:00',
    // Null on the server, and missing here: off, although a new record begins with it.
    send_check_in_reminder_to_customer: false,
  })
  expect(payload).not.toHaveProperty('department')
})

test('a target without a record starts blank, whoever was shown before', () => {
  // Channel and frequency are null in a blank form, and `payloadOf` leaves them out; an empty list
  // of days is sent as null instead.
  const payload = payloadOf(formOf({}), { id: null, mode: 'mode1', department_id: 1 })
  expect(payload).toMatchObject({ id: null, can_check_in_from_app: true, reminder_notification_days: null })
  expect(payload.reminder_notification_time).toMatch(/^\d{4}-\d\d-\d\d 00:00:00$/)
  expect(payload).not.toHaveProperty('reminder_notification_via')
  expect(payload).not.toHaveProperty('reminder_notification_frequency')
})

test.each([
  ['weekly', 'on', 'on'],
  ['monthly', 'on', 'first'],
  ['monthly', 'last', 'last'],
] as const)('a %s reminder that says "%s" is stored as "%s"', (frequency, sendOn, expected) => {
  const form = formOf({
    ...stored,
    reminder_notification_frequency: frequency,
    reminder_notification_send_on: sendOn,
  })
  const payload = payloadOf(form, { id: 7, mode: 'mode1', department_id: 1 })
  expect(payload.reminder_notification_send_on).toBe(expected)
})

// Empty pieces between commas fall away and a known label typed again isn't doubled. The space
// within "Ward round" parts nothing.
test.each([
  [[], 'Ward round', ['Ward round']],
  [['Night'], ' Travel , Night,,Training,', ['Night', 'Travel', 'Training']],
  [['Night'], ' ', ['Night']],
])('%j and "%s" make %j', (known, text, labels) => {
  expect(splitLabels(known, text)).toEqual(labels)
})

// A blank form tells the customer, so 'talent' passes only because `withRecipient` switches the
// customer off as well.
test.each(['customer', 'talent', 'both'] as const)('a late talent is told to: %s', (recipient) => {
  expect(recipientOf({ ...formOf({}), ...withRecipient(recipient, 'customer') }, 'customer')).toBe(recipient)
})

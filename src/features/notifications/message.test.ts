/*
 * Checks how a notification's template is filled from its data and when a notification still needs
 * action. The placeholders' values may sit under different keys or in different shapes, and the
 * tables pin down which of them are understood.
 */
import type { Notification } from '@/api/notifications'
import { t } from '@/i18n'
import { getNotificationMsg, isActionNeeded } from './message'

const message = (text: string, data: object) =>
  getNotificationMsg({ data: { message: text, ...data } } as Notification, t)

// `created_by` may be an object or a plain name. With `date_time` the end is shown too, with
// `start_date` only the beginning. A null value leaves a gap, and characters like & and < come out
// unchanged.
test.each([
  ['{talent_name}', { talent: { name: 'Anna' } }, 'Anna'],
  ['{original_talent_name}, {adopter_talent_name}', { talent1_name: 'Anna', talent2_name: 'Ben' }, 'Anna, Ben'],
  ['{created_by_name}', { created_by: { name: 'Clara' } }, 'Clara'],
  ['{created_by_name}', { created_by: 'Clara' }, 'Clara'],
  [
    '{pending_dates_count}: {pending_dates}',
    { pending_review: ['2027-01-02', '2027-01-03'] },
    '2: 2027-01-02,2027-01-03',
  ],
  [
    '{booking_date_time}',
    { start_date: '2027-01-02 08:00:00', booking_end_date: '2027-01-02 16:00:00' },
    '2027-01-02 @ 08:00',
  ],
  [
    '{booking_date_time}',
    { date_time: '2027-01-02 08:00:00', booking_end_date: '2027-01-02 16:00:00' },
    '2027-01-02 @ 08:00 – 16:00',
  ],
  ['{service_name} & <more>', { service_name: "Nurses' <aid>" }, "Nurses' <aid> & <more>"],
  ['From {approved_from_date} to {approved_to_date}.', { approved_from_date: null }, 'From  to .'],
])('%s', (text, data, shown) => expect(message(text, data)).toBe(shown))

test('without data there is nothing to say', () => {
  expect(getNotificationMsg(null, t)).toBe('')
  expect(getNotificationMsg({ id: 1 } as Notification, t)).toBe('')
})

test.each([
  [{ is_actionable: true }, true],
  [{ data: { is_actionable: true } }, true],
  [{ is_actionable: true, actioned_at: 'marked_as_actioned' }, false],
  [{ is_actionable: false }, false],
])('%j needs action: %s', (fields, isNeeded) => {
  // The spread comes last, so a case can replace the null in `actioned_at`.
  expect(isActionNeeded({ actioned_at: null, ...fields } as Notification)).toBe(isNeeded)
})

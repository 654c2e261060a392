/*
 * Checks that `replyBody` keeps one kind of recipient, preferring supplier, then talent, then
 * several talents, and drops empty extras.
 */
import { replyBody } from './bookingRequests'

test.each([
  ['a supplier goes before a talent', { supplier_id: 4, talent_id: 3, talent_ids: [3] }, { supplier_id: 4 }],
  ['a talent goes before several', { talent_id: 3, talent_ids: [3, 5] }, { talent_id: 3 }],
  [
    'several',
    { talent_ids: [3, 5], same_talent: true, department_id: 9 },
    { talent_ids: [3, 5], same_talent: true, department_id: 9 },
  ],
  ['what says nothing is left out', { talent_id: 3, same_talent: false, department_id: null }, { talent_id: 3 }],
])('an answer names one recipient: %s', (_, reply, body) => {
  // Going through JSON removes keys set to undefined, leaving what a request would carry; `action`
  // isn't part of it.
  const sent = replyBody({ booking_id: 1, action: 'accept', ...reply })
  expect(JSON.parse(JSON.stringify(sent))).toEqual({ booking_id: 1, ...body })
})

/*
 * Checks the rules between the app and its hosted page: where a push leads, whose messages count
 * and how their text is read.
 */
import { isFrom, isJsonString, pageOfPush } from './rules'

const BASE = 'https://app.example/web'

test.each([
  ['supplier', 'booking-created-supplier', '/supplier/requests'],
  ['talent', 'chat-message-sent', '/talent/chat'],
  ['customer', 'reply-to-whistle-blow', '/customer/whistleblowing'],
  ['customer', 'booking-assigned', '/customer/notifications'],
  ['', undefined, '//notifications'],
])('as "%s", a push of type %s opens %s', (role, type, page) => {
  expect(pageOfPush(BASE, role, type)).toBe(BASE + page)
})

// Only the origin is compared: the path may differ, but another scheme or a longer host name
// fails.
test.each([
  ['https://app.example/web/talent/chat', true],
  ['https://app.example', true],
  ['https://app.example.evil.test/web', false],
  ['http://app.example/web', false],
  ['about:blank', false],
])('a message from %s counts: %s', (address, counts) => {
  expect(isFrom(BASE, address)).toBe(counts)
})

// "0" and "null" are valid JSON, yet falsy, so they read as false just like unparsable text.
test.each([
  ['logout', false],
  ['0', false],
  ['null', false],
  ['{"role_id":2}', { role_id: 2 }],
])('the page message %s reads as %j', (text, value) => {
  expect(isJsonString(text)).toEqual(value)
})

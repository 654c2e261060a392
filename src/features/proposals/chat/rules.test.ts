/*
 * Runs the rules for rooms, file types and message rows on small made-up data, without a server or
 * a screen. Builders fill in a room or a message with defaults, and one helper feeds messages to
 * rowsOf with a fixed room and session. Message times count in minutes from one midnight, so a
 * negative minute falls on the day before.
 */
import type { ChatRoom } from '@/api/chats'
import { settings } from '@/platform/settings'
import { chooseRoom, getFileType, rowsOf, type ServerMessage } from './rules'

const room = (id: number, member_id: number, created_by_id: number): ChatRoom => ({
  id,
  member_id,
  created_by_id,
  room_id: `r${id}`,
  model_type: 'bookings',
  model_id: 7,
})
/**
 * Rooms 1 and 5 have the same two parties, so the first in the list must win. Rooms 2 and 3 share
 * member 30 and differ in their creator.
 */
const ROOMS = [room(1, 102, 101), room(2, 30, 105), room(3, 30, 101), room(4, 101, 130), room(5, 102, 101)]
const customer = { isTalent: false, isSupplier: false, userID: 101 }
const supplier = { isTalent: false, isSupplier: true, userID: 105 }

// A department numbered 130 finds nothing although 130 created room 4: the match with the parties
// swapped is tried for users alone.
test.each([
  ['a talent', { ...customer, isTalent: true, userID: 102, memberID: 102, memberType: 'user' as const }, 1],
  ['a customer with a talent', { ...customer, memberID: 102, memberType: 'user' as const }, 1],
  ['a customer whom the other party invited', { ...customer, memberID: 130, memberType: 'user' as const }, 4],
  ['a customer with a supplier', { ...customer, memberID: 30, memberType: 'department' as const }, 3],
  [
    'a supplier with the number of a user',
    { ...customer, memberID: 130, memberType: 'department' as const },
    undefined,
  ],
  ['a supplier whom a customer has invited', { ...supplier, memberID: 30, memberType: 'department' as const }, 2],
  ['a stranger', { ...customer, memberID: 103, memberType: 'user' as const }, undefined],
])('%s gets their room', (_, parties, id) => {
  expect(chooseRoom(ROOMS, parties)?.id).toBe(id)
})

test.each([
  ['pdf', 'pdf'],
  ['PDF', 'pdf'],
  ['doc', 'docx'],
  ['XLSX', 'xlsx'],
  ['MOV', 'video'],
  ['jpeg', 'image'],
  [undefined, 'image'],
])('a file that ends with "%s" is of type %s', (extension, type) => {
  expect(getFileType(extension)).toBe(type)
})

const MINUTE = 60_000
const MIDNIGHT = Date.parse('2025-03-12T00:00:00+01:00')
const message = (_id: string, minute: number, more: Partial<ServerMessage> = {}): ServerMessage => ({
  _id,
  rid: 'r1',
  msg: _id,
  ts: { $date: MIDNIGHT + minute * MINUTE },
  u: { _id: 'c102', username: 'an/na', name: 'Anna' },
  ...more,
})
const rows = (...messages: ServerMessage[]) => rowsOf(messages, room(1, 102, 101), { userId: 'c1', token: 'T' })

// The input is newest first. The message without words leaves no row, so the mark of the new day
// goes to minute 1 instead of minute 0.
test('a conversation runs from its oldest message, and says where a day begins', () => {
  const shown = rows(message('today', 1), message('joined', 0, { msg: '' }), message('late', -1), message('early', -9))
  expect(shown.map(({ text, opensDay }) => [text, opensDay])).toEqual([
    ['early', true],
    ['late', false],
    ['today', true],
  ])
  expect(shown[0]?.sender.avatar).toBe(`${settings.ROCKETCHAT_WEB_URL}/avatar/an%2Fna?.svg`)
})

// Three attachments give two rows, as the one without a title is dropped. The text stands in the
// first row alone, and "photo", having no extension, counts as an image.
test('each file has a row, and only those of the chat server have a link', () => {
  const attachments = [
    { title: 'scan.PDF', title_link: '/file-upload/1/scan.PDF' },
    { title: 'photo', title_link: 'https://elsewhere.example/photo' },
    { title_link: '/a-quotation' },
  ]
  const shown = rows(message('Here', 0, { attachments }))
  expect(shown.map(({ text, file }) => [text, file?.type, file?.link])).toEqual([
    ['Here', 'pdf', `${settings.ROCKETCHAT_WEB_URL}/file-upload/1/scan.PDF?rc_uid=c1&rc_token=T`],
    ['', 'image', undefined],
  ])
})

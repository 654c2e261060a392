/*
 * Checks the rules for drafts and calendar entries: which times survive a change of day, when a
 * draft is complete or reversed, how a stored time becomes a draft and a request body, and what a
 * calendar lists. The present moment is a constant handed to onDay, so the results don't depend on
 * the clock.
 */
import type { BookingInterview, BookingInterviewRequest, InterviewSchedule } from '@/api/interviews'
import { t } from '@/i18n'
import { bodyOf, draftOf, emptySlot, entriesOf, isComplete, isReversed, kindOf, onDay, spanOf } from './rules'

const NOW = '2025-03-12 09:30:00'
const START_OF_BOOKING = '2025-03-20 08:00:00'
/**
 * Complete and in order, so each case below spoils one thing. Both limits fall between its times:
 * 07:30 is before the 09:30 of NOW and 09:45 after it, and the booking starts at 08:00.
 */
const slot = { ...emptySlot('first'), day: '2025-03-14', from: '07:30', to: '09:45', appearance_option: 'Storgatan 1' }

test.each([
  ['2025-03-15', '07:30', '09:45'],
  // What has passed by now, and what comes after the booking's start, is missing.
  ['2025-03-12', '', '09:45'],
  ['2025-03-20', '07:30', ''],
])('on %s there are the times "%s" and "%s"', (day, from, to) => {
  expect(onDay(slot, day, NOW, START_OF_BOOKING)).toMatchObject({ day, from, to })
})

// The last two values are isComplete and isReversed. An end equal to the start gives true for
// both, so completeness alone doesn't make a slot fit to send.
test.each([
  ['all is chosen', {}, true, false],
  ['there is no day', { day: '' }, false, false],
  ['there is no end', { to: '' }, false, false],
  ['there is no address', { appearance_option: ' ' }, false, false],
  ['it ends when it starts', { to: '07:30' }, true, true],
])('a time is judged when %s', (_, changes, isWhole, isWrong) => {
  expect([isComplete({ ...slot, ...changes }), isReversed({ ...slot, ...changes })]).toEqual([isWhole, isWrong])
})

const time = (id: number): InterviewSchedule => ({
  id,
  booking_interview_request_id: 5,
  start_date: '2025-03-14 10:00:00',
  end_date: '2025-03-14 11:00:00',
  appearance: 'Video',
  appearance_option: 'https://meet.example',
  accepted_by_talent: false,
  accepted_by_supplier: false,
})

test('a stored time keeps what the server knows of it; a new one brings no id', () => {
  // The id, request id and acceptance flags come through the stored object; start and end are
  // rebuilt from day and time, with ":00" for the seconds.
  expect(bodyOf({ ...draftOf(time(3)), to: '12:00' })).toEqual({ ...time(3), end_date: '2025-03-14 12:00:00' })
  expect(bodyOf(slot)).not.toHaveProperty('id')
})

test('the kind of an interview may be missing, or one that newer servers alone know', () => {
  // "Video" is translated by its key, "Telepathy" has none and stands as it came, and null is
  // dropped before the words are joined.
  const kinds = ['Video', 'Telepathy', null].map((appearance) => kindOf({ appearance } as InterviewSchedule, t))
  expect(kinds).toEqual(['Video Interview', 'Telepathy Interview', 'Interview'])
})

test('a calendar shows interviews, and the times of requests that nobody has accepted', () => {
  const request: BookingInterviewRequest = {
    id: 5,
    booking_id: 7,
    created_at: NOW,
    accepted_by_talent: false,
    accepted_by_talent_at: null,
    accepted_by_supplier_at: null,
    schedules: [time(3), time(4)],
  }
  const interview: BookingInterview = { ...time(3), status: 12 }
  // The copy of the request is answered by the supplier, so its two times are left out; otherwise
  // there would be five entries.
  const entries = entriesOf([interview], [request, { ...request, accepted_by_supplier_at: NOW }])
  expect(entries.map(({ id, status }) => [id, status])).toEqual([
    ['interview 3', 12],
    ['time 3', 1],
    ['time 4', 1],
  ])
  // The time's fields are spread over the request's, so the record's id is 3 and not the request's
  // 5.
  expect(entries[1]?.record).toMatchObject({ id: 3, booking_id: 7, booking_interview_request_id: 5 })
  expect(entries.map(({ record }) => spanOf(record))[0]).toBe('2025-03-14 @ 10:00 - 11:00')
})

/*
 * Checks what standingOf tells a talent about a request: the message on how it stands and which
 * answers are open to them. The outcome depends on the request's status, on who is assigned, on
 * the talent's own row and on whether the shift has begun.
 */
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { standingOf } from './rules'

/**
 * The same numbers serve as the status of the request and as the status in each talent's row.
 */
const [PENDING, APPROVED, DECLINED, REVIEW, REJECTED, OFFERED] = [1, 2, 3, 4, 5, 6]
/**
 * Dan has no row in the request, and that alone makes him someone who was taken off.
 */
const [ANNA, BEN, CLEO, DAN] = [1, 2, 3, 4]

/** Anna asked Ben, with his answer, and Cleo; Dan was taken off. */
const request = (status_id: number, assigned_user_id: number | null = null, answer = PENDING) =>
  ({
    status_id,
    assigned_user_id,
    requester_user_id: ANNA,
    booking_change_request_users: [
      { adopter_user_id: BEN, status_id: answer },
      { adopter_user_id: CLEO, status_id: PENDING },
    ],
  }) as BookingChangeRequest

test('a shift that has begun is taken over by nobody', () => {
  // The first row of the table below has the same request and talent without the third argument,
  // and there both answers are open.
  expect(standingOf(request(PENDING), BEN, true)).toEqual({
    standing: 'brv_label_shift_has_begun',
    canAccept: false,
    canReject: false,
  })
})

// The last column names the open answers, and an empty one means none. In "just now" the request
// and Ben's row are both still pending; that he is assigned is enough to count as accepted and to
// close both answers.
test.each<[string, BookingChangeRequest, number, string | undefined, string]>([
  ['who has not answered', request(PENDING), BEN, undefined, 'accept reject'],
  ['who has declined', request(PENDING, null, DECLINED), BEN, 'brv_label_you_declined', 'accept'],
  ['who has offered a shift', request(PENDING, null, OFFERED), BEN, undefined, 'accept reject'],
  ['who has accepted just now', request(PENDING, BEN), BEN, 'brv_label_you_accepted', ''],
  ['who has accepted', request(REVIEW, BEN, REVIEW), BEN, 'brv_label_you_accepted', 'reject'],
  ['who was slower', request(REVIEW, BEN), CLEO, 'brv_label_shift_is_taken', ''],
  ['who was taken off', request(PENDING), DAN, 'brv_label_you_are_no_longer_asked', ''],
  ['who has the shift now', request(APPROVED, BEN, APPROVED), BEN, 'brv_label_approved', ''],
  ['who reads of it too late', request(APPROVED, BEN), CLEO, 'brv_label_shift_is_taken', ''],
  ['whom the manager turned down', request(REJECTED, BEN, REJECTED), BEN, 'brv_label_rejected', ''],
  ['who has asked', request(REVIEW, BEN), ANNA, undefined, ''],
])('how a request stands for a talent %s', (_, asked, userId, standing, answers) => {
  // An answer that isn't open leaves false in the array and is filtered out, so a talent who may
  // only accept yields 'accept'.
  const { canAccept, canReject, ...told } = standingOf(asked, userId)
  expect([told.standing, [canAccept && 'accept', canReject && 'reject'].filter(Boolean).join(' ')]).toEqual([
    standing,
    answers,
  ])
})

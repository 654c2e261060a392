/*
 * Checks the texts a proposal is told in: its progress, its date, the reason of a rejection and
 * the talent's experience. The functions get small records, and the app's own t turns keys into
 * the English texts expected here.
 */
import type { BookingProposal } from '@/api/proposals'
import { t } from '@/i18n'
import { getPostedDate, getPreviousExperience, getProgressStatus, getRejectedReason } from './proposal'

const SENT = '2026-03-02 08:30:00'
const draft = { is_draft: true, updated_at: '2026-03-01 09:00:00', talent: { name: 'Anna' } }

// The first two rows also have submitted_at: a decision outweighs the sending.
test.each<[string, Partial<BookingProposal>, string | undefined]>([
  ['hired', { accepted_at: SENT, submitted_at: SENT }, 'Hired by customer'],
  ['rejected', { rejected_at: SENT, submitted_at: SENT }, 'Rejected by customer'],
  ['with the talent', { is_draft: true, forwarded_to_talent: true }, 'Forwarded to Anna'],
  ['with the supplier', { is_draft: true, submitted_to_supplier: true }, 'Proposal submitted to supplier'],
  ['sent', { is_draft: false, submitted_at: SENT }, 'Proposal submitted to customer'],
  ['not sent', { is_draft: true }, undefined],
])('the progress of a proposal that is %s', (_, changes, title) => {
  const proposal = { ...draft, ...changes } as BookingProposal
  expect(getProgressStatus(proposal, [], t)?.title).toBe(title)
  // The state 'submitted' covers both the supplier's and the customer's title, so hiding it leaves
  // just the others.
  const isNews = title && !title.startsWith('Proposal submitted')
  expect(getProgressStatus(proposal, ['submitted'], t)?.title).toBe(isNews ? title : undefined)
})

// The time of sending goes first; a proposal with the supplier falls back on updated_at, and a
// mere draft gets no date although it has updated_at too.
test.each<[Partial<BookingProposal>, string]>([
  [{ submitted_at: SENT, submitted_to_supplier: true }, '2026-03-02 @ 08:30'],
  [{ submitted_to_supplier: true }, '2026-03-01 @ 09:00'],
  [{ submitted_at_date_formatted: '2026-02-01', submitted_at_time_formatted: '10:00' }, '2026-02-01 @ 10:00'],
  [{}, ''],
])('the date of %j is %s', (changes, date) => {
  expect(getPostedDate({ ...draft, ...changes } as BookingProposal)).toBe(date)
})

// Reason 2 has its own wording, which replaces the text; 0 and null let the text through.
test.each([
  [2, 'Too far', "I'm not satisfied"],
  [0, 'Too far', 'Too far'],
  [null, 'Too far', 'Too far'],
] as const)('a rejection for reason %s, with the text "%s", says: %s', (reject_reason_id, reject_reason_text, told) => {
  expect(getRejectedReason({ reject_reason_id, reject_reason_text }, t)).toBe(told)
})

test('shifts are counted in words', () => {
  const texts = [0, 1, 3].map((total_timeslots_completed) =>
    getPreviousExperience({ total_timeslots_completed } as BookingProposal, t),
  )
  expect(texts).toEqual(['Never', '1 shift', '3 shifts'])
})

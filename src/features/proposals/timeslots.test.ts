/*
 * Runs getOfferedTimeslots on proposals with a single shift and compares verdict, reason and tick.
 * The slot helper builds a shift that nobody holds; small fragments then change the shift or the
 * proposal around it, and each table row names the outcome for that mix. A last test looks at a
 * held shift with the eyes of a talent instead of a customer.
 */
import type { ProposalTimeslot } from '@/api/proposals'
import { getOfferedTimeslots } from './timeslots'

const TALENT = 7
const OTHER = 8
const LATER = '2026-03-01 08:00:00'

/**
 * The reject text is always present, so a row that expects "No, thanks" proves that the shift's
 * own text is used when the proposal as a whole wasn't rejected.
 */
const slot = (changes: Partial<ProposalTimeslot> = {}) =>
  ({
    id: 1,
    start_date: '2026-03-02 10:00:00',
    end_date: '2026-03-02 11:00:00',
    talent_id: null,
    assigned_at: null,
    talent_name: 'Anna',
    reject_reason_text: 'No, thanks',
    ...changes,
  }) as ProposalTimeslot

const HELD = { talent_id: OTHER, assigned_at: LATER }
const OWN = { talent_id: TALENT, assigned_at: LATER }
const BUSY = { has_conflict: true }
const UNDECIDED = { accepted_at: null, rejected_at: null, reject_reason_id: null, reject_reason_text: '' }
const HIRED = { accepted_at: LATER }
/**
 * Reasons are compared as bare keys; the parameters of a translation, such as the talent's name,
 * are ignored here.
 */
const t = (key: string) => key.replace('brv_label_', '')

test.each<[string, Partial<ProposalTimeslot>, object, string, string?]>([
  ['nobody has it', {}, {}, 'open'],
  ['the talent has it through this proposal', { ...OWN, assigned_to_this_proposal: true }, HIRED, 'hired'],
  ['the talent has it in another way', OWN, {}, 'taken', 'already_hired_talent_for_this_timeslot'],
  ['another talent has it', HELD, {}, 'taken', 'already_hired_talent_for_this_timeslot'],
  ['another talent was hired for it later', HELD, HIRED, 'blocked', 'No, thanks'],
  ['the talent was hired for others', {}, HIRED, 'blocked', 'No, thanks'],
  ['the proposal was rejected', BUSY, { rejected_at: LATER, reject_reason_id: 2 }, 'blocked', 'not_satisfied'],
  ['the customer said no to it', { rejected_by_customer_at: LATER }, {}, 'blocked', 'No, thanks'],
  ['the talent took it back', { withdrawn_at: LATER }, HIRED, 'withdrawn', 'timeslot_withdrawn_by_talent'],
  [
    'they work elsewhere',
    { ...BUSY, conflicting_timeslots: [1] },
    {},
    'unavailable',
    'already_hired_for_this_timeslot',
  ],
  [
    'they are on leave',
    { ...BUSY, conflicting_holiday_requests: [1] },
    {},
    'unavailable',
    'talent_is_on_approved_leave',
  ],
  ['they are busy, nobody knows why', BUSY, {}, 'unavailable'],
])('a timeslot when %s', (_, changes, proposal, verdict, reason = '') => {
  const record = {
    talent_id: TALENT,
    ...UNDECIDED,
    ...proposal,
    booking_timeslots: [slot(changes)],
  }
  // Only these two verdicts tick a shift.
  const checked = verdict === 'open' || verdict === 'hired'
  expect(getOfferedTimeslots(record, { isTalent: false, t })).toMatchObject([{ verdict, reason, checked }])
})

test('talents learn of others only that a timeslot is no longer free for them', () => {
  const record = { talent_id: TALENT, ...UNDECIDED, booking_timeslots: [slot(HELD)] }
  // For a customer the same shift is "taken", as in the table above.
  expect(getOfferedTimeslots(record, { isTalent: true, t })).toMatchObject([{ verdict: 'open' }])
})

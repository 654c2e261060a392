/*
 * Checks which marks a talent gets for each mix of time sheet states, including an empty array for
 * no time at all.
 */
import { marksOf } from './rules'

/**
 * Called without states, all flags are false, which counts as approved.
 */
const sheets = (...states: ('pending' | 'rejected' | 'approved')[]) => ({
  has_pending_time_sheets: states.includes('pending'),
  has_rejected_time_sheets: states.includes('rejected'),
  has_approved_time_sheets: states.includes('approved'),
})

test.each([
  [[] as [], ['none']],
  [sheets('pending'), []],
  [sheets('pending', 'rejected'), ['rejected']],
  [sheets('approved', 'rejected'), ['approved', 'rejected']],
  [sheets(), ['approved']],
])('a talent whose time sheets are %j is marked %j', (state, marks) => expect(marksOf(state)).toEqual(marks))

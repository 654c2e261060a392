/*
 * Checks the rules for marketplace terms: when a deadline is refused, when a budget range is, and
 * which gaps are found in questions. All times are offsets in hours from a single moment, so the
 * cases don't depend on the date they run on.
 */
import { add, now } from '@/api/helpers/time'
import { NO_TERMS, toStamp, type FormQuestion } from '../form'
import { deadlineProblem, findGaps, isBudgetTurnedRound } from './rules'

// One moment for all, also when the minute turns meanwhile.
const begun = now()
/**
 * Negative hours lie in the past.
 */
const inHours = (hours: number) => toStamp(add(begun, hours, 'hours'))

test.each([
  ['is off', false, null, null],
  ['was never picked', true, null, 'brv_label_proposal_deadline'],
  ['is ahead', true, inHours(5), null],
  ['is the start itself', true, inHours(10), 'brv_label_proposal_deadline_must_be_before_start_date'],
  ['has passed', true, inHours(-1), 'brv_label_proposal_deadline_must_not_be_in_past'],
])('a deadline that %s', (_, has_proposal_deadline, proposal_deadline, problem) => {
  const marketplace_details = { ...NO_TERMS, has_proposal_deadline, proposal_deadline }
  expect(deadlineProblem({ marketplace_details, start_date: inHours(10) }, null)).toBe(problem)
})

// A stored deadline may be over. In the first row it isn't before the start, but neither has
// changed; in the second it is before the new start; in the third, 5 is not before 2 and the start
// did change, so it is refused.
test.each([
  ['stays as it is', -5, -5, null],
  ['starts later', -5, 5, null],
  ['starts before it', 5, 2, 'brv_label_proposal_deadline_must_be_before_start_date'],
])('the stored deadline of a booking that %s', (_, stored, start, problem) => {
  const proposal_deadline = inHours(stored)
  const marketplace_details = { ...NO_TERMS, has_proposal_deadline: true, proposal_deadline }
  // The first row passes only if two stamps of the same moment are ===, as deadlineProblem
  // compares them that way.
  const changed = { proposal_deadline, start_date: inHours(stored) }
  expect(deadlineProblem({ marketplace_details, start_date: inHours(start) }, changed)).toBe(problem)
})

// Equal amounts pass, also as string against number. An empty upper amount parses to NaN, and a
// comparison with NaN is false.
test.each([
  ['100', '50', true],
  ['100', 100, false],
  ['20', '100', false],
  ['100', '', false],
])('from %s to %s', (budget_from, budget_to, isRefused) => {
  expect(isBudgetTurnedRound({ budget_from, budget_to })).toBe(isRefused)
})

test('questions need a text and a type, and options where there is a choice', () => {
  const option = (id: number, value: string) => ({ id, value, deletable: false })
  const question = (id: number, text: string, type: FormQuestion['type']) => ({
    id,
    question: text,
    type,
    options: [option(id + 1, ' '), option(id + 2, 'Yes')],
  })
  // Question 10 has no type yet, so its blank option 11 isn't reported; 20 is answered with text,
  // so 21 isn't either. Of 30, only 31 is blank.
  const questions = [question(10, ' ', null), question(20, 'Why?', 'text'), question(30, 'Car?', 'radio')]
  expect(findGaps(questions)).toEqual({ 10: { question: true, type: true }, 31: { option: true } })
})

/*
 * Takes one proposal through the whole form: two submits that lack something, the answers that
 * fill the gaps, a new record, and a second opening that sends. The hook runs with the app's own
 * query client and a signed-in talent, while fetch is replaced, so what counts is the body that
 * would reach the server. The steps build on one another, and their order matters.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { Booking } from '@/api/bookings'
import { updateCurrentUser, type User } from '@/api/client/currentUser'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import type { BookingProposal, ProposalTimeslot } from '@/api/proposals'
import { useProposalForm } from './useProposalForm'

jest.mock('@/platform/log')

const USER: User = { id: 7, name: 'Anna', email: 'anna@local', roles: [3] }
const ANNA = describeUser(USER, { department_id: 5 })

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <UserSettingsContext value={ANNA}>{children}</UserSettingsContext>
  </QueryClientProvider>
)

/**
 * Holds the parsed bodies in the order of sending; requests without a body are answered but not
 * noted.
 */
const sent: unknown[] = []
globalThis.fetch = (async (_: string, { body }: { body?: string }) => {
  if (body) sent.push(JSON.parse(body))
  const data = { booking_proposals: [{ ...draft, is_draft: true }] }
  return { status: 200, json: async () => ({ status: 'success', data }) }
}) as unknown as typeof fetch

/**
 * Lasts from 08:00 to 12:00. The id is also the day, so it must be a single digit above 0.
 */
const slot = (id: number) =>
  ({ id, start_date: `2026-03-0${id} 08:00:00`, end_date: `2026-03-0${id} 12:00:00` }) as ProposalTimeslot

const question = { id: 1, question: 'Why?', type: 'text', options: [], required: true, answers: '' } as const
const shifts = {
  ...question,
  id: 2,
  type: 'checkbox',
  options: ['Day', 'Night'],
  required: false,
  answers: [],
} as const

/**
 * It has no id, so the unsent draft has the same key at both openings.
 */
const draft = {
  talent_id: 7,
  budget_enabled: true,
  booking_timeslots: [slot(1), slot(2)],
  screening_questions: [question, shifts] as unknown[],
} as BookingProposal

afterEach(() => queryClient.clear())

test('a proposal is sent once nothing is missing: first the answers, then letter and budget', async () => {
  await act(() => updateCurrentUser(USER))
  const open = () =>
    renderHook((proposal: BookingProposal) => useProposalForm({ id: 8 } as Booking, proposal), {
      wrapper,
      initialProps: draft,
    })
  const { result, rerender, unmount } = open()
  const { current } = result
  const submit = () => act(async () => result.current.eventHandlers.submit())
  const [why, when] = current.proposal.memos.getScreeningQuestions
  if (!why || !when) throw new Error('There are no questions.')
  // In the order first question, second question, letter, budget.
  const marked = () => {
    const { errorOf } = result.current.memos
    return [why, when, 'cover_letter' as const, 'budget' as const].map((key) => Boolean(errorOf(key)))
  }

  // Just the required question is marked: letter and budget are empty too, but are not looked at
  // before the questions are answered.
  await submit()
  expect(marked()).toEqual([true, false, false, false])
  act(() => result.current.eventHandlers.answer(why, 'I live next door.'))
  // Day is pressed twice and so goes again: ['Day'], ['Day', 'Night'], ['Night'].
  for (const option of ['Day', 'Night', 'Day']) act(() => result.current.eventHandlers.answer(when, option))
  await submit()
  expect(marked()).toEqual([false, false, true, true])
  act(() => result.current.eventHandlers.changeText('cover_letter', 'Hello'))
  act(() => result.current.eventHandlers.changeText('budget', '180'))
  // Shift 1 is unticked, which leaves 2 as the one to be sent.
  const [first] = result.current.proposal.memos.getSelectedTimeslots
  if (first) act(() => result.current.proposal.events.updateSelectedTimeSlots(first, false))
  // Somebody else changed the booking: the record is read anew, and what was written stays.
  rerender({ ...draft, booking_timeslots: [slot(1), slot(2)] })
  expect(sent).toEqual([])
  // The talent goes back, and opens the form again.
  unmount()
  const again = open().result
  await act(async () => again.current.eventHandlers.submit())
  // The hook also hands `shown` and `limits` to the mutation, but they are not part of the body.
  expect(sent).toEqual([
    {
      bookingID: 8,
      files: [],
      cover_letter: 'Hello',
      budget: '180',
      timeslot_ids: [2],
      screening_question_answers: [
        { screening_question_id: 1, answers: 'I live next door.' },
        { screening_question_id: 2, answers: ['Night'] },
      ],
    },
  ])
  // The draft was settled after the successful send, so the letter is empty again.
  expect(again.current.states.texts.cover_letter).toBe('')
})

/*
 * Runs the rating hook with the real query client and user settings, and only `fetch` replaced. A
 * test opens the form, fills it and submits; then it looks at the bodies in `sent`, the callbacks
 * in `outcomes` or the form's state. `role` and `server.status` steer who rates and how the server
 * answers, and both are set back after each test.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import { useRateBooking } from './useRateBooking'

/**
 * Read when the wrapper renders, so a test must set it before `open`.
 */
let role = 3
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <UserSettingsContext
      value={describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [role] }, { department_id: 5 })}
    >
      {children}
    </UserSettingsContext>
  </QueryClientProvider>
)

const sent: unknown[] = []
const server = { status: 'success' }
// The HTTP status stays 200 even for a refusal: only the `status` in the body tells success from
// error.
globalThis.fetch = (async (_: string, { body }: { body: string }) => {
  sent.push(JSON.parse(body))
  return { status: 200, json: async () => ({ status: server.status, message: 'Not now.' }) }
}) as unknown as typeof fetch

/**
 * Not emptied between tests, so look at its last entry rather than its length.
 */
const outcomes: string[] = []
const outcome = { onSuccess: () => outcomes.push('success'), onError: () => outcomes.push('error') }
const open = () => renderHook(() => useRateBooking({ itemId: 7, receiverInfo: { id: 9 } }, outcome), { wrapper })

type Form = ReturnType<typeof open>['result']

/**
 * Each change has its own `act`, so the next one uses handlers from a fresh render. The stars come
 * first, since changing them can drop the phrase.
 */
function fill(form: Form, stars: number, phrase: string, comment: string) {
  act(() => form.current.eventHandlers.onRateChange(stars))
  act(() => form.current.setters.setOption(phrase))
  act(() => form.current.setters.setComment(comment))
}

const submit = (form: Form) => act(async () => form.current.eventHandlers.onSubmit())

// The query client is shared by the tests, so what it remembers of mutations and queries has to go
// as well.
afterEach(() => {
  role = 3
  server.status = 'success'
  sent.length = 0
  queryClient.clear()
})

// A supplier has no receiver type: JSON leaves out the undefined field, and `toEqual` treats a
// missing key like an undefined one.
test.each([
  ['talent', 3, 2],
  ['customer', 2, 3],
  ['supplier', 4, undefined],
])('a %s rates the other side', async (_, from, to) => {
  role = from
  const { result } = open()
  fill(result, 4, 'Professional', 'Thanks')
  await submit(result)
  expect(sent).toEqual([
    {
      booking_id: 7,
      rating: 4,
      comment: 'Professional - Thanks',
      review_from_type: from,
      review_to_type: to,
      review_to_id: 9,
    },
  ])
})

// The typed comment is checked by itself. "Professional - A" would be long enough, but "A" isn't.
test('a short comment is not sent', async () => {
  const { result } = open()
  fill(result, 4, 'Professional', 'A')
  await submit(result)
  expect(result.current.state.errors.comment).toEqual(['Please enter at least 2 characters.'])
  expect(sent).toHaveLength(0)
})

// One form is sent twice, first refused and then accepted, and must hold its values after both.
test('a refused form stays as it was, and can be sent again', async () => {
  const { result } = open()
  fill(result, 5, 'Professional', 'Thanks')
  for (const status of ['error', 'success']) {
    server.status = status
    await submit(result)
    expect(outcomes.at(-1)).toBe(status)
    expect(result.current.state).toMatchObject({ rating: 5, option: 'Professional', comment: 'Thanks' })
  }
})

test('a phrase goes when it no longer fits the stars', () => {
  const { result } = open()
  fill(result, 5, 'Professional', 'Thanks')
  act(() => result.current.eventHandlers.onRateChange(1))
  expect(result.current.state).toMatchObject({ rating: 1, option: null, comment: 'Thanks' })
})

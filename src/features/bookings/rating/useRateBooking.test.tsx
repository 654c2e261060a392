import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import { useRateBooking } from './useRateBooking'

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
globalThis.fetch = (async (_: string, { body }: { body: string }) => {
  sent.push(JSON.parse(body))
  return { status: 200, json: async () => ({ status: server.status, message: 'Not now.' }) }
}) as unknown as typeof fetch

const open = () =>
  renderHook(({ itemId }: { itemId: number }) => useRateBooking({ itemId, receiverInfo: { id: 9 } }), {
    wrapper,
    initialProps: { itemId: 7 },
  })

type Form = ReturnType<typeof open>['result']

function fill(form: Form, stars: number, phrase: string, comment: string) {
  act(() => form.current.eventHandlers.onRateChange(stars))
  act(() => form.current.setters.setOption(phrase))
  act(() => form.current.setters.setComment(comment))
}

const submit = (form: Form) => act(async () => void form.current.eventHandlers.onSubmit())

afterEach(() => {
  role = 3
  server.status = 'success'
  sent.length = 0
  queryClient.clear()
})

test.each([
  ['talent', 3, 2],
  ['customer', 2, 3],
  ['supplier', 4, undefined],
])('a %s rates the other side', async (_, from, to) => {
  role = from
  const { result } = open()
  fill(result, 4, 'Professional', 'Thanks')
  await submit(result)
  await waitFor(() => expect(sent).toHaveLength(1))
  expect(sent[0]).toEqual({
    booking_id: 7,
    rating: 4,
    comment: 'Professional - Thanks',
    review_from_type: from,
    review_to_type: to,
    review_to_id: 9,
  })
})

test('a short comment is not sent', async () => {
  const { result } = open()
  fill(result, 4, 'Professional', 'A')
  await submit(result)
  expect(result.current.state.errors.comment).toEqual(['Please enter at least 2 characters.'])
  expect(sent).toHaveLength(0)
})

test('a refused form stays; a sent one and that of another booking start anew', async () => {
  const { result, rerender } = open()
  const anew = { rating: 1, option: null, comment: '' }
  const filled = { rating: 5, option: 'Professional', comment: 'Thanks' }

  server.status = 'error'
  fill(result, 5, 'Professional', 'Thanks')
  await submit(result)
  await waitFor(() => expect(result.current.state.isLoading).toBe(false))
  expect(result.current.state).toMatchObject(filled)

  server.status = 'success'
  await submit(result)
  await waitFor(() => expect(result.current.state).toMatchObject(anew))

  fill(result, 5, 'Professional', 'Thanks')
  act(() => result.current.eventHandlers.onRateChange(1))
  expect(result.current.state).toMatchObject({ rating: 1, option: null, comment: 'Thanks' })

  rerender({ itemId: 8 })
  expect(result.current.state).toMatchObject(anew)
})

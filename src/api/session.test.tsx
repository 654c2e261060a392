import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { stored } from '@/platform/storage'
import { getCurrentUser } from './client/currentUser'
import { queryClient } from './client/queryClient'
import { useSigninReq, useSignupReq } from './session'

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)

test('who signs in next finds nothing of the user before, and may have no role', async () => {
  const user = { id: 2, name: 'Bo', email: 'bo@example.se', token: 'new' }
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ status: 'success', data: { user } }))
  queryClient.setQueryData(['talents', 7], 'for the user before')

  const { result } = renderHook(useSigninReq, { wrapper })
  act(() => result.current.mutate({ email: user.email, password: 'secret', device_name: 'phone' }))
  await waitFor(() => expect(result.current.isSuccess).toBe(true))

  expect(queryClient.getQueryData(['talents', 7])).toBeUndefined()
  expect(getCurrentUser()).toMatchObject({ ...user, roles: [] })
  expect(await stored('user_type')).toBe('0')
  queryClient.clear()
})

const answer = (user: object) => Response.json({ status: 'success', data: { user } })

test("a session lacks nothing when the profile can't be read at once", async () => {
  const account = { id: 3, email: 'cy@example.se', token: 'third', roles: [2], departments: [{ id: 12 }] }
  let isBroken = true
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (!String(address).includes('/profile')) return answer(account)
    if (isBroken) throw new TypeError('Network request failed')
    return answer({ ...account, managed_departments: [{ id: 12 }], user_notification_emails: null })
  })
  const { result } = renderHook(useSigninReq, { wrapper })
  await act(() => result.current.mutateAsync({ email: account.email, password: 'secret', device_name: 'phone' }))
  expect(await stored('department_id')).toBe(12)
  isBroken = false
  await waitFor(() => expect(getCurrentUser()?.managed_departments).toEqual([{ id: 12 }]), { timeout: 4000 })
  queryClient.clear()
})

test("a slow sign-in doesn't replace an account that was created meanwhile", async () => {
  let answerSignIn = () => {}
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (String(address).includes('/token')) await new Promise<void>((resolve) => (answerSignIn = resolve))
    return answer(String(address).includes('/token') ? { id: 4, token: 'old' } : { id: 5, token: 'created' })
  })
  const signIn = renderHook(useSigninReq, { wrapper }).result
  const signUp = renderHook(useSignupReq, { wrapper }).result
  const account = { email: 'di@example.se', password: 'secret' }
  await act(async () => {
    const slow = signIn.current.mutateAsync({ ...account, device_name: 'phone' })
    await signUp.current.mutateAsync({ ...account, name: 'Di', password_confirmation: 'secret', roles: [2] })
    answerSignIn()
    await slow
  })
  expect(getCurrentUser()?.id).toBe(5)
  expect(await stored('accessToken')).toBe('created')
  queryClient.clear()
})

import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { stored } from '@/platform/storage'
import { getCurrentUser } from './client/currentUser'
import { queryClient } from './client/queryClient'
import { useSigninReq } from './session'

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

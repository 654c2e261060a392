// For tests that ask the local service as the app does.
import { QueryClientProvider, type UseMutationResult } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { settings } from '@/platform/settings'
import { localService } from '@/platform/settings.shared'
import { queryClient } from '../client/queryClient'
import { forgetSent } from '../client/sent'
import { Provider } from '../client/userSettings'
import { mutations } from '..'

/**
 * This is the app's own client, not a new one for each test, so answers stay in it until `signIn`
 * clears them.
 */
export const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <Provider>{children}</Provider>
  </QueryClientProvider>
)

/**
 * Changes the shared object in place, so modules that have already imported `settings` see the new
 * values too.
 */
export const connectTo = ({ address }: { address: string }) => Object.assign(settings, localService(address))

/** Runs a mutation once and answers its data. */
export async function run<Data, Failure, Variables>(
  useChange: () => UseMutationResult<Data, Failure, Variables>,
  variables: Variables,
) {
  const { result, unmount } = renderHook(useChange, { wrapper })
  try {
    // The `await` matters: without it `finally` would unmount the hook before the answer came. A
    // failure rejects, which callers can expect.
    return await act(() => result.current.mutateAsync(variables))
  } finally {
    unmount()
  }
}

export async function signIn(mailbox: string) {
  forgetSent()
  queryClient.clear()
  await run(mutations.auth.useSigninReq, {
    email: `${mailbox}@brovanta.test`,
    password: 'brovanta',
    device_name: 'test',
  })
}

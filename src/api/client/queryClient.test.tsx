/*
 * Checks with a real `useQuery` on the app's own client that a failed read recovers on
 * reconnecting.
 */
import { onlineManager, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { queryClient } from './queryClient'

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)

test('what could not be read is read by itself once there is a network again', async () => {
  // The rejection isn't an `Error`, so `retry` declines at once and `isError` shows without any
  // waiting between tries.
  const queryFn = jest.fn().mockRejectedValueOnce({ message: 'Not now.' }).mockResolvedValue('news')
  const { result, unmount } = renderHook(() => useQuery({ queryKey: ['news'], queryFn }), { wrapper })
  await waitFor(() => expect(result.current.isError).toBe(true))
  act(() => {
    // Listeners hear of changes only, so it must go offline first.
    onlineManager.setOnline(false)
    onlineManager.setOnline(true)
  })
  await waitFor(() => expect(result.current.data).toBe('news'))
  unmount()
  queryClient.clear()
})

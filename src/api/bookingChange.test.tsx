/*
 * Checks which rows of a cached list count as touched once a change has gone through
 * `useBookingChange`. Each case puts a list into the shared `queryClient`, runs the mutation in a
 * rendered hook and then asks `touchedRows` about two bookings.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { useBookingChange } from './bookingChange'
import { touchedRows } from './client/journal'
import { queryClient } from './client/queryClient'

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)

const ROWS = [7, 8].map((id) => ({ id, booking_group_id: null }))

// A bare `id` needn't be a booking's, so { id: 7 } is expected to touch row 8 as well as row 7,
// while { booking_id: 7 } touches row 7 alone.
test.each([
  ['the booking that it names', { booking_id: 7 }, [7]],
  ['any booking, where it names none', { id: 7 }, [7, 8]],
])('a change may have made another row of %s', async (_, payload, ids) => {
  const queryKey = [['active-bookings', 'list-infinite', { sortBy: '-created_at' }], null, 1]
  queryClient.setQueryData(queryKey, { pages: [], pageParams: [] })
  const useDecision = () => useBookingChange('decide', { mutationFn: async (_payload: object) => ({}) })
  const { result, unmount } = renderHook(useDecision, { wrapper })
  await act(() => result.current.mutateAsync(payload))
  expect(touchedRows(queryKey, ROWS).map(({ id }) => id)).toEqual(ids)
  unmount()
  // Both cases share this client, so the list is cleared before the next one.
  queryClient.clear()
})

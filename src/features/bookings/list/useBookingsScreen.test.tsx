/*
 * Takes one mounted hook through its opening, two later requests for a tab and two choices by the
 * user, and checks the tab, the filters and the number of list keys.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { RouteParams } from '@/app/routes'
import { useBookingsScreen } from './useBookingsScreen'

test('each change brings a new list with the same filters; whoever opens the screen may name a tab, and sees all', () => {
  const { result, rerender } = renderHook(useBookingsScreen, { initialProps: undefined as RouteParams['My Bookings'] })
  const keys = new Set<string>()
  const shown = () => {
    keys.add(result.current.memos.listKey)
    return { tab: result.current.states.tab, filters: result.current.states.filters, lists: keys.size }
  }
  expect(shown()).toEqual({ tab: 'upcoming', filters: {}, lists: 1 })

  rerender({ tab: 'historic' })
  expect(shown()).toEqual({ tab: 'historic', filters: {}, lists: 2 })

  act(() => result.current.eventHandlers.applyFilter(3))
  expect(shown()).toEqual({ tab: 'historic', filters: { service_id: 3 }, lists: 3 })

  act(() => result.current.eventHandlers.selectTab('upcoming'))
  expect(shown()).toEqual({ tab: 'upcoming', filters: { service_id: 3 }, lists: 4 })

  // TABS has no entry for 'closed', so the tab in view stays. The new params still count as an
  // opening, which empties the filters and brings a fifth key.
  rerender({ tab: 'closed' } as unknown as RouteParams['My Bookings'])
  expect(shown()).toEqual({ tab: 'upcoming', filters: {}, lists: 5 })
})

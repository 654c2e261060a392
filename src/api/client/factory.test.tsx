/*
 * Runs query hooks against a stubbed `fetch` and checks what a screen gets from them: a failure
 * where a needed record is missing, an empty value where there may be none, and paged lists that
 * stay whole while the server's records change. Each test sets the shared `answer` before it
 * renders a hook. The shared `queryClient` is emptied after each test, so that no row starts with
 * the records of another.
 */
import { keepPreviousData } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { queries } from '..'
import { wrapper } from '../contract/session'
import { queryClient } from './queryClient'

jest.mock('@/platform/log')

let answer: unknown
globalThis.fetch = (async (url: string) => ({
  status: 200,
  // A function is called when the body is read, so it can reply by page, and what it throws
  // rejects `json()` rather than `fetch`.
  json: async () => (typeof answer === 'function' ? answer(url) : answer),
})) as unknown as typeof fetch

afterEach(() => queryClient.clear())

const { bookings, holidays, leaves, services, shiftsChangeService, workingRules } = queries
const SPAN = { start: '2027-01-01', end: '2027-01-31' }

test.each([
  ['a booking', () => bookings.useFetchBookingItem({ id: 4 }), { booking: null }],
  ['the full record of a booking', () => bookings.useShowQuery({ booking_id: 4 }), { booking: null }],
  ['a service', () => services.useServiceInfo({ id: 1 }), { service: null }],
  ['a request for leave', () => holidays.useFetchHolidayRequestsByID({ id: 1 }), { holiday_request: null }],
  ['a working rule', () => workingRules.useFetchWorkingRules({ serviceId: 1, departmentId: 1 }), {}],
  ['the leave of a department', () => leaves.useFetchTalentLeaves(SPAN), null],
])('an answer without %s is a failure, in words for the user', async (_, useRead, data) => {
  // The status says success, so the failure comes from the missing record and not from a refusal.
  answer = { status: 'success', data }
  const { result } = renderHook<{ error: unknown }, unknown>(useRead, { wrapper })
  await waitFor(() => expect(result.current.error).toBeTruthy())
  expect(result.current.error).toEqual({ message: 'The server has a problem. Please try again later.' })
})

test('shifts are reckoned though the answer lacks its word of success', async () => {
  // Without a `status`, `refusedBy.status` would refuse this answer.
  answer = { data: { booking_timeslots: [] } }
  const { result } = renderHook(() => queries.timeslots.useGenerateTimeslotQuery({} as never), { wrapper })
  await waitFor(() => expect(result.current.data).toEqual(answer))
})

const ids = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)

type Server = { most?: number; breaksDown?: boolean; isCounted?: boolean }

// After the name come the server's ids once page 1 is shown, the ids shown after the next page,
// and the requests after the first; `2x15` is page 2 with 15 a page. With 51 and 52 added above,
// page 2 brings 14 to 28, and 14 and 15 must not show twice. With 2 gone, page 2 brings 17 to 31
// and would skip 16, so `1x30` reads both pages in one.
test.each<[string, number[], number[], string[], Server?]>([
  ['nothing has changed', ids(1, 50), ids(1, 30), ['2x15', '1x30']],
  ['others have added records above', [51, 52, ...ids(1, 50)], ids(1, 28), ['2x15', '1x30']],
  ['one above has gone', [1, ...ids(3, 50)], [1, ...ids(3, 31)], ['2x15', '1x30', '1x30']],
  ['one from below has moved up', [40, ...ids(1, 39)], [40, ...ids(1, 29)], ['2x15', '1x30', '1x30']],
  ['hardly any are left', [6, 7], [6, 7], ['2x15', '1x30', '1x30']],
  ['the server sends 20 at most', ids(1, 50), ids(1, 30), ['2x15', '1x30', '1x15', '2x15'], { most: 20 }],
  [
    'it breaks down over more',
    ids(1, 50),
    ids(1, 30),
    ['2x15', '1x30', '1x15', '2x15'],
    { most: 20, breaksDown: true },
  ],
  [
    'one has gone, and the server sends 20 at most',
    ids(2, 50),
    ids(1, 31),
    ['2x15', '1x30', '2x15', '1x15', '1x30', '1x15', '2x15'],
    { most: 20 },
  ],
  ['it counts none', ids(1, 50), ids(1, 30), ['2x15', '1x15', '1x30'], { isCounted: false }],
  ['so, and one has gone', ids(2, 50), ids(1, 31), ['2x15', '1x15', '1x30'], { isCounted: false }],
])('when %s, a list leaves nothing out', async (_, now, shown, requests, server = {}) => {
  const { most = 100, breaksDown = false, isCounted = true } = server
  let all = ids(1, 50)
  const asked: string[] = []
  answer = (url: string) => {
    const { searchParams } = new URL(url, 'http://local')
    const page = Number(searchParams.get('page'))
    asked.push(`${page}x${searchParams.get('per_page')}`)
    const wanted = Number(searchParams.get('per_page'))
    // Fails the request for 30 a page; the row then expects the same single pages of 15 as when
    // only 20 records come back.
    if (breaksDown && wanted > most) throw new Error('Too many')
    const size = Math.min(wanted, most)
    const records = all.slice((page - 1) * size, page * size).map((id) => ({ id }))
    // Without a total, the rows expect page 1 to be read again after page 2, even when nothing has
    // changed.
    const total = isCounted ? all.length : undefined
    const meta = { current_page: page, last_page: Math.ceil(all.length / size), total }
    return { status: 'success', data: { bookings: records }, meta }
  }
  const { result } = renderHook(() => bookings.useFetchBookingsList({ type: 'upcoming', active: true }), { wrapper })
  const idsShown = () => result.current.data?.list.map(({ id }) => id)
  await waitFor(() => expect(idsShown()).toEqual(ids(1, 15)))
  // Swaps the records between two pages: page 1 on screen still comes from the old ones.
  all = now
  await act(() => result.current.fetchNextPage())
  await waitFor(() => expect(idsShown()).toEqual(shown))
  await act(() => result.current.refetch())
  // A refetch also drops what is gone. With 1 deleted and 20 sent at most, 1 to 31 was shown
  // before, and 2 to 31 is left.
  await waitFor(() => expect(idsShown()).toEqual(now.slice(0, 30)))
  // Compares the order and number of requests as well, so one too many fails the row.
  expect(asked).toEqual(['1x15', ...requests])
})

test('what was found stays for the next search, but not in the list of another department', async () => {
  answer = { status: 'success', data: { users: [{ id: 1 }] } }
  const { rerender, result } = renderHook(
    ({ department_id, search }: { department_id: number; search: string }) =>
      queries.users.useFetchInternalPool(
        { filter: { department_id }, queryParams: { search } },
        { placeholderData: keepPreviousData },
      ),
    { wrapper, initialProps: { department_id: 1, search: '' } },
  )
  await waitFor(() => expect(result.current.data?.list).toHaveLength(1))
  rerender({ department_id: 1, search: 'Anna' })
  // Looked at without waiting, so this is the earlier result standing in for the new search.
  expect(result.current.data?.list).toHaveLength(1)
  rerender({ department_id: 2, search: 'Anna' })
  // `keepPreviousData` by itself would go on showing the user of department 1 here.
  expect(result.current.data).toBeUndefined()
})

test.each([
  ['shift policy', () => shiftsChangeService.useGetShiftSettings({ user_id: 1, department_id: 1 }), null, null],
  ['leave types', () => holidays.useFetchHolidayTypesByDID({ departmentId: 1, serviceId: 1 }), {}, []],
])('there may be no %s', async (_, useRead, data, none) => {
  // Here an empty answer is a valid one: it must end in success with `none`, not in the failure
  // that the first table expects.
  answer = { status: 'success', data }
  const { result } = renderHook<{ data: unknown; isSuccess: boolean }, unknown>(useRead, { wrapper })
  await waitFor(() => expect(result.current.isSuccess).toBe(true))
  expect(result.current.data).toEqual(none)
})

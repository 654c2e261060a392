/*
 * Runs the notification hooks against a fake `fetch` and the app's shared query client, to check
 * what stays on screen when the server refuses, a notification is read, or one arrives. Tests
 * steer the answers through the fields of `server`, which `answer` reads at each request. `open`
 * waits for the default two entries and a count of 2, so it has to come before a test changes
 * those fields. Afterwards the cache is emptied, as it would otherwise carry over into the next
 * test.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { addNotification } from './arrivals'
import { queryClient } from './client/queryClient'
import { describeUser, UserSettingsContext } from './client/userSettings'
import { useFetchNotifications, useFetchNotificationsCount, useMarkAsRead, type Notification } from './notifications'

const user = describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [3] }, { department_id: 5 })
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <UserSettingsContext value={user}>{children}</UserSettingsContext>
  </QueryClientProvider>
)

const server = { refuses: false, unread: 2, listsAsked: 0, secondPage: Promise.resolve() }

async function answer(url: string) {
  // The refusal stands in the body alone; the HTTP status is 200 here too.
  if (server.refuses) return { status: 'error', message: 'Not now.' }
  if (url.includes('/count')) return { status: 'success', data: { counter: server.unread } }
  if (url.includes('/read')) return { status: 'success', data: {} }
  // Counts and read marks have returned above, so this number rises for list requests only.
  server.listsAsked += 1
  // The base address lets a relative url be parsed as well. Without a `page` parameter this is
  // `Number(null)`, 0, which is answered like the first page.
  const page = Number(new URL(url, 'http://local').searchParams.get('page'))
  if (page > 1) await server.secondPage
  const notifications = (page > 1 ? [5] : [7, 8]).map((id) => ({ id, read_at: null }))
  return { status: 'success', data: { notifications }, meta: { current_page: page, last_page: 2 } }
}

globalThis.fetch = (async (url: string) => ({ status: 200, json: () => answer(url) })) as typeof fetch

function useScreen() {
  // Without retries a refused refetch ends at once, and the test need not wait for further
  // attempts.
  const list = useFetchNotifications({}, { retry: false })
  const count = useFetchNotificationsCount({}, { retry: false })
  return { list, count, markAsRead: useMarkAsRead() }
}

async function open() {
  const { result } = renderHook(useScreen, { wrapper })
  await waitFor(() => expect(result.current.list.data?.list).toHaveLength(2))
  await waitFor(() => expect(result.current.count.data?.data?.counter).toBe(2))
  return result
}

afterEach(() => {
  Object.assign(server, { refuses: false, unread: 2, listsAsked: 0 })
  queryClient.clear()
})

test('a refusal leaves the last good list and number', async () => {
  const screen = await open()
  server.refuses = true
  await act(() => Promise.all([screen.current.list.refetch(), screen.current.count.refetch()]))
  expect(screen.current.list.data?.list).toHaveLength(2)
  expect(screen.current.count.data?.data?.counter).toBe(2)
})

test('a read notification shows as such at once, and only the number is asked for again', async () => {
  const screen = await open()
  // Lowered before the marking, so that a count asked for afterwards brings 1.
  server.unread = 1
  await act(() => screen.current.markAsRead.mutateAsync(7))
  expect(screen.current.list.data?.list.map(({ read_at }) => Boolean(read_at))).toEqual([true, false])
  await waitFor(() => expect(screen.current.count.data?.data?.counter).toBe(1))
  // The one list request is that of `open`, so the read mark got into the list without loading it
  // again.
  expect(server.listsAsked).toBe(1)
})

test('an arrival stands first in the lists that it fits, once', async () => {
  // Being actionable, it fits the unfiltered list and `waiting` but not `others`, which must stay
  // at 7 and 8.
  const news = { id: 9, is_actionable: true, data: { message: 'news' } } as Notification
  const useLists = () => ({
    all: useFetchNotifications(),
    waiting: useFetchNotifications({ filter: { actionable: true } }),
    others: useFetchNotifications({ filter: { actionable: false } }),
  })
  const { result } = renderHook(useLists, { wrapper })
  const ids = () => Object.values(result.current).map(({ data }) => data?.list.map(({ id }) => id))
  await waitFor(() =>
    expect(ids()).toEqual([
      [7, 8],
      [7, 8],
      [7, 8],
    ]),
  )

  // The same notification with 2 in place of 3 must leave all three lists as they were.
  act(() => addNotification(news, 2))
  expect(ids()).toEqual([
    [7, 8],
    [7, 8],
    [7, 8],
  ])
  // Read from the server before it was pushed, it comes twice.
  act(() => [news, news].forEach((each) => addNotification(each, 3)))
  await waitFor(() =>
    expect(ids()).toEqual([
      [9, 7, 8],
      [9, 7, 8],
      [7, 8],
    ]),
  )
})

test('what is marked or arrives while the next page is on its way is kept', async () => {
  const screen = await open()
  let release = () => {}
  // A promise runs its function at once, so `release` is already the real one when the next page
  // is asked for.
  server.secondPage = new Promise((resolve) => (release = resolve))
  // `void` keeps `act` from waiting for the page, which cannot arrive before `release` is called.
  act(() => void screen.current.list.fetchNextPage())
  act(() => addNotification({ id: 9, data: { message: 'news' } } as Notification, 3))
  await act(() => screen.current.markAsRead.mutateAsync(7))
  // Only now can page two be answered, after 9 has arrived and 7 was marked. Its entry 5 must join
  // the end without undoing either: 9, 7 as read, 8, 5.
  release()
  const shown = () => screen.current.list.data?.list.map(({ id, read_at }) => [id, Boolean(read_at)])
  await waitFor(() =>
    expect(shown()).toEqual([
      [9, false],
      [7, true],
      [8, false],
      [5, false],
    ]),
  )
})

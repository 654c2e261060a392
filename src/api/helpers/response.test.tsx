/*
 * Drives `submit` and `readAgain` through real hooks of the query library and checks what the user
 * is told and what is sent a second time. Toasts and questions end in two mocks set as the message
 * host, and fake timers let a test decide when time passes. The query client, the mocks and the
 * record of what was sent are shared by the tests. So most tests clear the toasts first, and those
 * that leave something under way forget it before the next one begins.
 */
import { QueryClientProvider, useMutation, useQuery } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { setMessageHost, type Toast } from '@/platform/messages'
import { change } from '../client/answers'
import { updateCurrentUser, type User } from '../client/currentUser'
import { queryClient } from '../client/queryClient'
import { abortSession } from '../client/sessionSignal'
import { CONST_LIST } from '../constants/queryTypes'
import { useRecord } from '../client/factory'
import { LostAnswer, withStatus } from '../client/failures'
import { InSight } from '../client/inSight'
import { forgetSent, useUnderway } from '../client/sent'
import { useChange } from '../client/useChange'
import { hideRecords } from './cache'
import { readAgain, submit, type ResponseOptions } from './response'

// Time stands still until a test moves it, so waiting for a list that is never read takes no real
// second.
jest.useFakeTimers()

const showToast = jest.fn<void, [Toast]>()
/**
 * Every question is answered with "no" unless a test queues another answer, so a send that has to
 * ask ends as false.
 */
const ask = jest.fn(async () => 'no')
setMessageHost({ showToast, ask })
/**
 * Gives each toast as one text: "Booking: Not saved." with a title and a message, "Not saved."
 * with one of them alone.
 */
const told = () => showToast.mock.calls.map(([{ text1, text2 }]) => [text1, text2].filter(Boolean).join(': '))

/**
 * The wrapper reads this while it renders, so a new value counts only from the next render on.
 */
let isInSight = true
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <InSight value={isInSight}>{children}</InSight>
  </QueryClientProvider>
)

const REFUSAL = { status: 'error', message: 'Not saved.' }

type Case = { meta?: { errorTitle?: string; isSilent?: boolean }; options?: ResponseOptions<unknown, unknown> }

/** Sends a change that is refused, while the screen that sent it stays, lies behind another one, or goes. */
async function refuse({ meta, options }: Case, screen: 'stays' | 'lies behind' | 'goes') {
  showToast.mockClear()
  let answer = () => {}
  // The promise stays open until `answer` is called, which leaves time to change the screen first.
  // Each refusal is a copy, so nothing noted about one error object carries over to the next.
  const mutationFn = () => new Promise((_, reject) => (answer = () => reject({ ...REFUSAL })))
  const { result, rerender, unmount } = renderHook(() => useChange('save', { mutationFn, meta }), { wrapper })
  let sent: Promise<boolean> | undefined
  // The callback stores the promise and returns nothing. If `act` waited for it, the test would
  // hang, because the answer comes only further down.
  await act(async () => void (sent = submit(result.current, undefined, options)))
  isInSight = screen !== 'lies behind'
  rerender(undefined)
  // Set back at once, without a render: the screen on trial keeps what it was given, and the next
  // one starts in sight.
  isInSight = true
  if (screen === 'goes') unmount()
  // Wherever the screen is, the sender gets false. The timers run out before the toasts are
  // counted, so one that comes late is counted, too.
  await act(async () => {
    answer()
    expect(await sent).toBe(false)
    jest.runAllTimers()
  })
  return told()
}

const shown = jest.fn()

// `submit` calls the success handler outside its try block, so the error rejects the promise. The
// error title is given to show that it isn't used.
test('what is thrown after a success is no failure of the sending', async () => {
  showToast.mockClear()
  const { result } = renderHook(() => useMutation({ mutationFn: async () => 'saved' }), { wrapper })
  const onSuccess = () => {
    throw new Error('No such page')
  }
  await act(() =>
    expect(submit(result.current, undefined, { onSuccess, errorTitle: 'Not saved' })).rejects.toThrow('page'),
  )
  expect(told()).toEqual([])
})

// Each case is sent three times; the last column holds for the screen behind another one and for
// the one that is gone. With `onError` alone, the screen in sight shows the failure and no toast
// comes. Out of sight, `submit` doesn't call the handler and leaves the error unclaimed, and the
// server's words are expected in a toast.
test.each<[string, Case, whileThere: string[], afterLeaving: string[]]>([
  ['by itself', {}, ['Not saved.'], ['Not saved.']],
  [
    'under the title of its kind',
    { meta: { errorTitle: 'Booking' } },
    ['Booking: Not saved.'],
    ['Booking: Not saved.'],
  ],
  ['in words of the screen', { options: { errorMsg: 'Try later' } }, ['Try later'], ['Try later']],
  ['by the screen, as long as that is in sight', { options: { onError: shown } }, [], ['Not saved.']],
  ['to nobody, when nobody asked', { meta: { isSilent: true } }, [], []],
])('a refusal is told once: %s', async (_, given, whileThere, afterLeaving) => {
  expect(await refuse(given, 'stays')).toEqual(whileThere)
  if (given.options?.onError) expect(shown).toHaveBeenCalledWith(REFUSAL)
  expect(await refuse(given, 'lies behind')).toEqual(afterLeaving)
  expect(await refuse(given, 'goes')).toEqual(afterLeaving)
})

test('success is told though the lists take long; until they show it, it counts as under way', async () => {
  showToast.mockClear()
  // This read never ends, so the list can't show the new record at any time in this test.
  const queryFn = jest.fn(() => new Promise<string>(() => {}))
  // With data in the cache and an endless `staleTime`, mounting the page reads nothing; the list
  // is read only after a change makes it old.
  queryClient.setQueryData(['records'], [])
  const mutationFn = jest.fn(async (_record: string) => ({ data: { record: { id: 7 } } }))
  const open = () =>
    renderHook(
      () => {
        useQuery({ queryKey: ['records'], queryFn, staleTime: Infinity })
        const change = useChange('make', {
          mutationFn,
          makesOld: ['records'],
          // Only "new" makes a record. "known" stands for a change to one that exists, which may
          // be repeated without a question.
          makesRecord: (record) => record === 'new',
        })
        return { change, underway: useUnderway(change) }
      },
      { wrapper },
    ).result
  const page = open()
  const send = (record: string) =>
    act(async () => {
      // The second passes inside the same `act`, so `submit` can stop waiting for the list and
      // answer.
      const sent = submit(page.current.change, record, { successTitle: 'Made' })
      await jest.advanceTimersByTimeAsync(1000)
      return sent
    })
  expect(await send('new')).toBe(true)
  expect(told()).toEqual(['Made'])
  // Another page, mounted later, sees the same entry: what is under way is kept outside the
  // component that sent it.
  expect(open().current.underway).toEqual(['new'])

  // What changes a record may be undone and done again at once; a second record is made only for who wants one.
  expect(await send('new')).toBe(false)
  // Not awaited, so that the second "known" goes out half a second later, while the list is still
  // unread. Both answer true.
  const early = submit(page.current.change, 'known')
  await act(() => jest.advanceTimersByTimeAsync(500))
  expect(await send('known')).toBe(true)
  expect(await early).toBe(true)
  ask.mockResolvedValueOnce('yes')
  expect(await send('new')).toBe(true)
  // The four are the first "new", "known" twice, and the "new" that was confirmed. The one
  // answered with "no" never got here.
  expect(mutationFn).toHaveBeenCalledTimes(4)
  // The answer gave the record the id 7. Once that is hidden, there is no first record to ask
  // about, and "new" is sent though questions are answered with "no" again.
  act(() => hideRecords('records', [7]))
  expect(await send('new')).toBe(true)

  act(() => forgetSent())
  expect(open().current.underway).toEqual([])
})

test('a second record is asked about until the list of the first was read, which may lie behind its form', async () => {
  // Drops the list that the test before left in the cache under a key that also begins with
  // "records".
  queryClient.clear()
  const list = [['records', CONST_LIST]]
  queryClient.setQueryData(list, [])
  const adding = { mutationFn: async (_: string) => ({}), makesRecord: () => true }
  // The form mounts no query, so the list is in the cache but nobody watches it, and the second
  // send is still asked about.
  const form = renderHook(() => useChange('add', { ...adding, makesOld: ['records'] }), {
    wrapper,
  })
  const send = () => act(() => submit(form.result.current, 'new'))
  expect(await send()).toBe(true)
  expect(await send()).toBe(false)
  // Mounting the list gives it a reader. Its read ends within the next millisecond, and then a
  // further record needs no question.
  renderHook(() => useQuery({ queryKey: list, queryFn: async () => ['new'] }), { wrapper })
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(await send()).toBe(true)
})

// The last column says whether the second attempt is sent without a question, which makes two
// calls instead of one. In the last row `find` answers undefined, so no record was found and
// sending again can't double it.
test.each([
  ['a lost answer is asked, where nobody can tell whether it was made', new LostAnswer(), undefined, false],
  ['the server broke down is asked, too', withStatus({ ...REFUSAL }, 500), undefined, false],
  ['a refusal is not', withStatus({ ...REFUSAL }, 422), undefined, true],
  ['a lost answer is not, where that is found out', new LostAnswer(), async () => undefined, true],
])('who makes a record again after %s', async (_, failure, find, isSent) => {
  const mutationFn = jest.fn(async (_record: string) => {
    throw failure
  })
  const { result } = renderHook(() => useChange('make anew', { mutationFn, makesRecord: () => true, find }), {
    wrapper,
  })
  await act(() => submit(result.current, 'new'))
  await act(() => submit(result.current, 'new'))
  expect(mutationFn).toHaveBeenCalledTimes(isSent ? 2 : 1)
  // All cases use the same key and payload, so an unsettled record of one would make the next ask
  // at its first attempt.
  act(() => {
    forgetSent()
    jest.runAllTimers()
  })
})

test('what is on its way is not sent again from another page, until it has its answer; something else is', async () => {
  const answers: (() => void)[] = []
  const mutationFn = jest.fn(
    (_letter: { booking: number }) => new Promise<void>((resolve) => answers.push(() => resolve())),
  )
  const open = () => renderHook(() => useChange('write', { mutationFn }), { wrapper }).result
  // The promise is wrapped in an object because an async function would wait for a bare one, and
  // `act` with it, until the letter is answered.
  const sendFrom = (page: ReturnType<typeof open>, booking: number) =>
    act(async () => ({ answer: submit(page.current, { booking }, { successTitle: 'Sent' }) }))
  // `splice(0)` empties the list while answering, so each letter is answered once.
  const settle = () => act(async () => answers.splice(0).forEach((answer) => answer()))
  showToast.mockClear()

  const first = await sendFrom(open(), 1)
  const page = open()
  const same = await sendFrom(page, 1)
  const other = await sendFrom(page, 2)
  await settle()
  // Booking 1 is on its way from the first page, so the second page gets false and no toast;
  // booking 2 is another payload and goes out.
  expect(await Promise.all([first.answer, same.answer, other.answer])).toEqual([true, false, true])
  expect(told()).toEqual(['Sent', 'Sent'])

  const again = await sendFrom(page, 1)
  await settle()
  expect(await again.answer).toBe(true)
  // Two calls before the answers and one after them, when booking 1 is free to be sent again.
  expect(mutationFn).toHaveBeenCalledTimes(3)
})

const signIn = (id: number) => updateCurrentUser({ id } as User)

// In the first case user 2 signs in while the request is out. In the second the change itself is
// that sign-in: it succeeds, but `submit` finds that its sender may no longer hear of it.
test.each([
  ['it is answered', () => change('post', 'notes')],
  ['all is read again', () => signIn(2)],
])('who signs in before %s neither hears of a change nor does what follows on it', async (_, mutationFn) => {
  showToast.mockClear()
  await signIn(1)
  globalThis.fetch = (async () => {
    await signIn(2)
    return { status: 200, json: async () => ({ status: 'success' }) }
  }) as unknown as typeof fetch
  const { result } = renderHook(() => useMutation<unknown>({ mutationFn }), { wrapper })
  await act(async () => {
    // Both titles are given, so either outcome would leave a toast if it were told.
    expect(await submit(result.current, undefined, { successTitle: 'Saved', errorTitle: 'Not saved' })).toBe(false)
    jest.runAllTimers()
  })
  expect(told()).toEqual([])
})

// The session ends before the read fails, so `readAgain` answers null and keeps the error to
// itself.
test('nothing is saved, nor told, when the session ends before the record is read again', async () => {
  showToast.mockClear()
  const readAnew = async () => {
    abortSession()
    throw new Error('Too late')
  }
  expect(await readAgain({ readAnew })).toBeNull()
  expect(told()).toEqual([])
})

test('the record that is being saved is read again, though its page shows the next one by the answer', async () => {
  let answer = () => {}
  // Each read puts its own resolver into `answer`, so the variable holds the latest one only.
  const queryFn = ({ queryKey: [, owner] }: { queryKey: readonly unknown[] }) =>
    new Promise((resolve) => (answer = () => resolve({ owner })))
  const { rerender, result } = renderHook(
    ({ owner }: { owner: string }) => useRecord({ queryKey: ['rules', owner], queryFn, gcTime: 0 }),
    {
      wrapper,
      initialProps: { owner: 'ward' },
    },
  )
  await act(async () => answer())
  const reading = readAgain(result.current)
  // Keeps the resolver of the "ward" read before the next page's read replaces it.
  const answerFirst = answer
  rerender({ owner: 'talent' })
  // The next page is answered first, yet the reading must still give the "ward" record. With a
  // `gcTime` of 0 that record isn't kept for long once no page watches it.
  await act(async () => [answer, answerFirst].forEach((give) => give()))
  expect(await reading).toEqual({ owner: 'ward' })
})

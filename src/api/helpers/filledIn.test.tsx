/*
 * Mounts the hooks that list filled in forms, then asks whether pages or a sheet may close. The
 * forms, the presses and the open question are module state that the tests share, so each test
 * unmounts its form, which takes it off the list again.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { setMessageHost } from '@/platform/messages'
import { InSheet, leaveForms, mayClose, useFilledIn, usePressed, Waits } from './filledIn'

/**
 * The user declines each time: false means that a form was found, true that there was nothing to
 * ask.
 */
const ask = jest.fn(async () => 'decline')
setMessageHost({ showToast: jest.fn(), ask })

const inTab = ({ children }: { children: ReactNode }) => <Waits value>{children}</Waits>

test('a form stands in the way once something is filled in, until it is as before, or gone', async () => {
  const page = await renderHook(useFilledIn, { initialProps: { name: '' } })
  expect(await mayClose('above tabs')).toBe(true)
  await page.rerender({ name: 'Nina' })
  expect(await mayClose('above tabs')).toBe(false)
  await page.rerender({ name: '' })
  expect(await mayClose('above tabs')).toBe(true)
  await page.rerender({ name: 'Nina' })
  await page.unmount()
  expect(await mayClose('above tabs')).toBe(true)
})

test('one that was filled in and emptied again has nothing to lose', async () => {
  const page = await renderHook(useFilledIn, { initialProps: { address: '' } as object })
  await page.rerender({ address: 'S', coordinates: undefined, title: 'Ward' })
  expect(await mayClose('above tabs')).toBe(false)
  // The record has two fields more than at its opening, but `said` drops empty texts and
  // undefined, so both come out as {}.
  await page.rerender({ address: '', coordinates: undefined, title: '' })
  expect(await mayClose('above tabs')).toBe(true)
  await page.unmount()
})

test('one that comes back filled in stands in the way at once', async () => {
  // Without the blank second argument, Nina would be the opening state and nothing would count as
  // filled in.
  const page = await renderHook(() => useFilledIn({ name: 'Nina' }, { name: '' }))
  expect(await mayClose('above tabs')).toBe(false)
  await page.unmount()
})

test('one in a tab waits while the user is led to another tab', async () => {
  const page = await renderHook(useFilledIn, { initialProps: '', wrapper: inTab })
  await page.rerender('Nina')
  expect(await mayClose('above tabs')).toBe(true)
  expect(await mayClose('all')).toBe(false)
  await act(() => page.unmount())
})

test('a sheet closes at once while its form is being sent, and not while something else is', async () => {
  const sheet = Symbol()
  const inSheet = ({ children }: { children: ReactNode }) => <InSheet value={sheet}>{children}</InSheet>
  const approve = await renderHook(usePressed)
  const invite = await renderHook(usePressed, { wrapper: inSheet })
  const form = await renderHook(useFilledIn, { initialProps: '', wrapper: inSheet })
  await form.rerender('Nina')
  const close = jest.fn()
  let answer = () => {}
  const sending = new Promise<void>((resolve) => (answer = resolve))
  // This press is outside the sheet, so the sheet's form doesn't count as being sent and the user
  // is asked.
  approve.result.current(sending)
  await leaveForms(sheet, close)
  expect(close).not.toHaveBeenCalled()
  expect(await mayClose('above tabs')).toBe(false)
  invite.result.current(sending)
  await leaveForms(sheet, close)
  expect(close).toHaveBeenCalled()
  expect(await mayClose('above tabs')).toBe(true)
  // Ends both presses. A press without page or sheet that stayed in the shared set would make the
  // next test's form count as being sent, and no question would come.
  answer()
  await form.unmount()
})

test('two messages ask one question', async () => {
  const page = await renderHook(useFilledIn, { initialProps: '' })
  await page.rerender('Nina')
  ask.mockClear()
  // The second call finds the question of the first still open and waits for the same answer.
  await Promise.all([mayClose('above tabs'), mayClose('above tabs')])
  expect(ask).toHaveBeenCalledTimes(1)
  await page.unmount()
})

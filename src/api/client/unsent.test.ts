/*
 * Plays through which drafts survive sign-ins, sign-outs, changes of mode and late answers. The
 * drafts live in the module, not in the hook, so they outlast each mounted form and pass from one
 * test to the next. Signing in with another id empties them.
 */
import { act, renderHook } from '@testing-library/react-native'
import { wrapper } from '../contract/session'
import { forgetSession, setAppMode, updateCurrentUser, type User } from './currentUser'
import { keepUnsentOf, useUnsent } from './unsent'

const signIn = (id: number) =>
  act(async () => {
    await updateCurrentUser({ id, roles: [3] } as unknown as User)
    // For the same id this changes nothing, so the drafts stay; for another one the whole map is
    // replaced.
    keepUnsentOf(id)
  })

const open = () => renderHook(() => useUnsent('proposal 7', { letter: '' }), { wrapper }).result

const write = (form: ReturnType<typeof open>, letter: string) =>
  act(() => form.current.change((draft) => ({ ...draft, letter })))

test('what was written waits for its author, also when the session has ended, and for nobody else', async () => {
  await signIn(1)
  write(open(), 'Dear ward')
  act(forgetSession)
  expect(open().current.draft.letter).toBe('')
  await signIn(1)
  expect(open().current.draft.letter).toBe('Dear ward')
  await signIn(2)
  expect(open().current.draft.letter).toBe('')
  // User 2 has replaced the map, so nothing is left for user 1 to come back to.
  await signIn(1)
  expect(open().current.draft.letter).toBe('')
})

test('what comes back after its author has signed out is kept for nobody', async () => {
  await signIn(1)
  // This `change` keeps the user id of its render, 1, whoever signs in later.
  const { change } = open().current
  const comeBack = () => act(() => change(() => ({ letter: 'Not sent' })))
  act(forgetSession)
  comeBack()
  await signIn(1)
  expect(open().current.draft.letter).toBe('Not sent')

  act(forgetSession)
  // Now neither the owner nor the signed-in user is 1, so the late draft is dropped.
  act(() => keepUnsentOf(undefined))
  comeBack()
  await signIn(2)
  write(open(), 'Dear ward')
  comeBack()
  expect(open().current.draft.letter).toBe('Dear ward')
  await signIn(1)
  expect(open().current.draft.letter).toBe('')
})

test('what was written in the sandbox stays there', async () => {
  await signIn(4)
  await act(() => setAppMode('sandbox'))
  write(open(), 'Only trying')
  await act(() => setAppMode('live'))
  expect(open().current.draft.letter).toBe('')
  await act(() => setAppMode('sandbox'))
  expect(open().current.draft.letter).toBe('Only trying')
  await act(() => setAppMode('live'))
})

test('an answer empties only the form that was sent', async () => {
  await signIn(3)
  const form = open()
  write(form, 'First')
  const sent = form.current.draft
  write(form, 'Second')
  // `settle` compares objects, not letters: the draft is no longer the one that was sent, so it
  // stays.
  act(() => form.current.settle(sent))
  expect(form.current.draft.letter).toBe('Second')
  act(() => form.current.settle(form.current.draft))
  expect(form.current.draft.letter).toBe('')
})

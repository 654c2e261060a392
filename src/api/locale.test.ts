/*
 * Checks when the server is told a user's language, by counting the calls to a mocked `send` while
 * a choice waits in storage. Storage and mock are emptied before each test, since a leftover
 * choice could be sent by the next one.
 */
import { AsyncStorage } from '@/platform/storage'
import { send } from './client/answers'
import { updateCurrentUser, type User } from './client/currentUser'
import { tellFirstLocale, tellLocale, tellUnsentLocale } from './locale'

jest.mock('./client/answers', () => ({ send: jest.fn() }))
const sending = jest.mocked(send)

const signIn = (id: number) => updateCurrentUser({ id, name: '', email: '', roles: [2] } as User)

beforeEach(async () => {
  await AsyncStorage.clear()
  sending.mockReset()
})

test('a language that the server refused is sent again, for whoever chose it alone', async () => {
  await signIn(1)
  sending.mockRejectedValue({ message: 'Not now.' })
  await expect(tellLocale({ userId: 1, locale: 'se' })).rejects.toEqual({ message: 'Not now.' })
  await tellUnsentLocale()
  // The first attempt and its repeat; both are refused, so the choice stays stored.
  expect(sending).toHaveBeenCalledTimes(2)

  await signIn(2)
  await tellUnsentLocale()
  await signIn(1)
  await tellUnsentLocale()
  // Still two: under user 2 the stored choice of user 1 was dropped, so nothing waits when user 1
  // returns.
  expect(sending).toHaveBeenCalledTimes(2)
})

test('of a new account the server hears the language only if somebody has chosen it', async () => {
  await signIn(1)
  for (const language of ['en', 'se']) {
    await AsyncStorage.set('language', language)
    await tellUnsentLocale()
    await tellFirstLocale(1)
  }
  expect(sending.mock.calls).toMatchObject([[{ url: 'users/1/locale', payload: { locale: 'se' } }]])
})

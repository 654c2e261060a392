import deviceStore from '@react-native-async-storage/async-storage'
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { stored } from '@/platform/storage'
import { getActiveDepartment, getCurrentUser, updateCurrentUser, updateUserSettings } from './client/currentUser'
import { queryClient } from './client/queryClient'
import { tellLocale } from './locale'
import { renewUser, useLogout, useSigninReq, useSignupReq } from './session'

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)

test('who signs in next finds nothing of the user before, and may have no role', async () => {
  const user = { id: 2, name: 'Bo', email: 'bo@example.se', token: 'new' }
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ status: 'success', data: { user } }))
  queryClient.setQueryData(['talents', 7], 'for the user before')

  const { result } = renderHook(useSigninReq, { wrapper })
  act(() => result.current.mutate({ email: user.email, password: 'secret', device_name: 'phone' }))
  await waitFor(() => expect(result.current.isSuccess).toBe(true))

  expect(queryClient.getQueryData(['talents', 7])).toBeUndefined()
  expect(getCurrentUser()).toMatchObject({ ...user, roles: [] })
  expect(await stored('user_type')).toBe('0')
  queryClient.clear()
})

const answer = (user: object) => Response.json({ status: 'success', data: { user } })

test("a session lacks nothing when the profile can't be read at once", async () => {
  const account = { id: 3, email: 'cy@example.se', token: 'third', roles: [2], departments: [{ id: 12 }] }
  let isBroken = true
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (!String(address).includes('/profile')) return answer(account)
    if (isBroken) throw new TypeError('Network request failed')
    return answer({ ...account, managed_departments: [{ id: 12 }], user_notification_emails: null })
  })
  const { result } = renderHook(useSigninReq, { wrapper })
  await act(() => result.current.mutateAsync({ email: account.email, password: 'secret', device_name: 'phone' }))
  expect(await stored('department_id')).toBe(12)
  isBroken = false
  await waitFor(() => expect(getCurrentUser()?.managed_departments).toEqual([{ id: 12 }]), { timeout: 4000 })
  queryClient.clear()
})

test("a slow sign-in doesn't replace an account that was created meanwhile", async () => {
  let answerSignIn = () => {}
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (String(address).includes('/token')) await new Promise<void>((resolve) => (answerSignIn = resolve))
    return answer(String(address).includes('/token') ? { id: 4, token: 'old' } : { id: 5, token: 'created' })
  })
  const signIn = renderHook(useSigninReq, { wrapper }).result
  const signUp = renderHook(useSignupReq, { wrapper }).result
  const account = { email: 'di@example.se', password: 'secret' }
  await act(async () => {
    const slow = signIn.current.mutateAsync({ ...account, device_name: 'phone' })
    await signUp.current.mutateAsync({ ...account, name: 'Di', password_confirmation: 'secret', roles: [2] })
    answerSignIn()
    await slow
  })
  expect(getCurrentUser()?.id).toBe(5)
  expect(await stored('accessToken')).toBe('created')
  queryClient.clear()
})

const departments = (...ids: number[]) => ids.map((id) => ({ id, name: `Ward ${id}` }))

/** Somebody who acts as a talent in department 7. */
async function signInTalent() {
  const talent = { id: 6, name: 'Eva', email: 'eva@example.se', token: 'kept', phone: '0701' }
  const user = { ...talent, roles: [3, 2], talent_departments: departments(5, 7), departments: departments(12) }
  await updateCurrentUser(user as never)
  await updateUserSettings('department_id', 7)
  await updateUserSettings('roles', user.roles)
  return { id: 6, name: 'Eva', email: 'eva@example.se' }
}

test.each([
  ['a new role and department', { roles: [2, 3, 4], talent_departments: departments(7, 8) }, [3, 2, 4], 7],
  ['another department in place of the active one', { roles: [2, 3], talent_departments: departments(8) }, [3, 2], 8],
  ['no department', { roles: [3], talent_departments: [] }, [3], 7],
  ['another role in place of the active one', { roles: [4, 2], departments: departments(30) }, [4, 2], 30],
  ['no word about roles', { talent_departments: departments(8) }, [3, 2], 7],
])('a profile with %s is taken over, and nothing that it no longer has', async (_, changed, roles, department) => {
  const profile = { ...(await signInTalent()), ...changed }
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => answer(profile))
  await renewUser()
  expect(getCurrentUser()).toEqual({ ...profile, token: 'kept', roles })
  expect(getActiveDepartment()).toBe(department)
  expect([await stored('user_type'), await stored('user_roles'), await stored('department_id')]).toEqual([
    roles[0],
    roles,
    department,
  ])
})

test('each role comes back with the department that it had last', async () => {
  await signInTalent()
  const departmentIn = async (...roles: number[]) => {
    await updateUserSettings('roles', roles)
    return [getActiveDepartment(), await stored('department_id')]
  }
  // Customers have no department 7.
  expect(await departmentIn(2, 3)).toEqual([12, 12])
  // A notification leads to one that nobody can choose.
  await updateUserSettings('department_id', 40)
  expect(await departmentIn(3, 2)).toEqual([7, 7])
  expect(await departmentIn(2, 3)).toEqual([40, 40])
  await updateUserSettings('department_id', 12)
  expect(await departmentIn(3, 2)).toEqual([7, 7])
  await updateCurrentUser({ ...getCurrentUser(), departments: departments(13) } as never)
  expect(await departmentIn(2, 3)).toEqual([13, 13])
})

test('a profile that comes late takes nobody back to their former role', async () => {
  const profile = { ...(await signInTalent()), roles: [3, 2], talent_departments: departments(7) }
  let asked = 0
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    asked += 1
    if (asked === 1) await updateUserSettings('roles', [2, 3])
    return answer({ ...profile, name: `Answer ${asked}` })
  })
  await renewUser()
  expect(getCurrentUser()).toMatchObject({ name: 'Answer 2', roles: [2, 3] })
})

test('who signs out leaves nothing of theirs, not even a language that the server never got', async () => {
  await signInTalent()
  await updateUserSettings('roles', [2, 3])
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'))
  await tellLocale({ userId: 6, locale: 'se' }).catch(() => {})
  const { result } = renderHook(useLogout, { wrapper })
  await act(() => result.current.mutateAsync(false))
  expect(await deviceStore.getAllKeys()).toEqual(['BROVANTA.installed'])
  expect([await stored('user'), await stored('accessToken')]).toEqual([null, null])
})

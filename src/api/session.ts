// Signing in, up and out. The app starts with it: what else belongs to the account is in `account.ts`.
import { useMutation } from '@tanstack/react-query'
import { log } from '@/platform/log'
import { reset } from '@/platform/navigation'
import { push } from '@/platform/push'
import { settings } from '@/platform/settings'
import { AsyncStorage, stored } from '@/platform/storage'
import { read, refusedBy } from './client/answers'
import {
  forgetServerData,
  getCurrentUser,
  updateCurrentUser,
  updateUserSettings,
  type AppMode,
  type User,
} from './client/currentUser'
import { endSession } from './client/endSession'
import { request, type ApiResponse } from './client/gateway'
import { CUSTOMER, GUEST, SUPPLIER, TALENT } from './constants/users'

export type WithUser = { user?: User }

const PROFILE_INCLUDES = [
  'roles',
  'departments',
  'departments.company',
  'departments.company.municipality',
  'user_addresses',
  'talentDepartments',
  'userAddresses',
  'userContactNumbers',
  'industries',
  'userNotificationEmails',
  // The session's record answers who manages what, and who belongs to which group.
  'managedMunicipalities',
  'managedCompanies.municipality',
  'managedDepartments.company.municipality',
  'talentGroupMembers.talentGroup',
]

/** The signed-in user's profile, or null when it can't be read. */
export async function getUserProfile(): Promise<ApiResponse<WithUser> | null> {
  try {
    return await read<WithUser>(`profile/?include=${PROFILE_INCLUDES.join(',')}`)
  } catch {
    return null
  }
}

export const FALLBACK_DEPARTMENT = 1

/**
 * Takes over the user as the server of the new mode knows them, and drops what the other server told. An answer counts
 * only while mode and session are still those that it was asked for.
 */
export async function refreshUser(mode: AppMode) {
  const token = await stored<string>('accessToken')
  if (!token) return
  const profile = (await getUserProfile())?.data?.user
  const isCurrent = (await stored('activeAppMode')) === mode && (await stored('accessToken')) === token
  if (!isCurrent) return
  const user = getCurrentUser()
  if (profile && user) {
    await updateCurrentUser({ ...user, ...profile }, true)
    await updateUserSettings('department_id', defaultDepartment({ ...profile, roles: getCurrentUser()?.roles }))
  }
  await forgetServerData()
}

/** The department that a user starts in: the first of the active role's own. Admins start without one. */
export function defaultDepartment(user: Partial<User> = {}): number | null {
  const [role] = user.roles ?? []
  if (role === CUSTOMER || role === SUPPLIER) return user.departments?.[0]?.id ?? FALLBACK_DEPARTMENT
  if (role === TALENT) return user.talent_departments?.[0]?.id ?? FALLBACK_DEPARTMENT
  return null
}

/** Binds this device's push messages to the user and these addresses. */
export const initializeOneSignal = (userId: number, emails: string[]) => push.register(userId, emails)

type PushAddresses = { email: string; user_notification_emails?: { email: string; notification_type: string }[] }

export function pushEmails({ email, user_notification_emails = [] }: PushAddresses) {
  const others = user_notification_emails.filter((entry) => entry.notification_type === 'push')
  return [email, ...others.map((entry) => entry.email)]
}

/** Opens the session that an answer to sign-in or sign-up brings. */
async function openSession(answer: ApiResponse<WithUser>) {
  const user = answer.data?.user
  if (refusedBy.errors(answer) || answer.status === 'error' || !user?.token) throw answer
  // In this order: the profile is asked for with the new token and role.
  await AsyncStorage.set('accessToken', user.token)
  await AsyncStorage.set('user_type', String(user.roles?.[0] ?? GUEST))
  await AsyncStorage.remove('user_roles')

  const profile = (await getUserProfile())?.data?.user
  await updateUserSettings('department_id', defaultDepartment(profile))
  await updateCurrentUser({ ...user, ...profile })
  // Whoever was signed in before leaves nothing for the next one to see.
  void forgetServerData()
  initializeOneSignal(user.id, pushEmails({ ...profile, email: user.email }))
}

export type Credentials = { email: string; password: string; device_name: string }

export function useSigninReq() {
  return useMutation({
    async mutationFn(payload: Credentials) {
      const answer = await request<WithUser>({
        url: 'token?include=userNotificationEmails,departments,talentDepartments,roles',
        method: 'post',
        payload,
      })
      await openSession(answer)
      // Where the hosted application is on, the splash screen leads there.
      reset({ index: 0, routes: [{ name: settings.WEB_APP_BASE ? 'Splash' : 'Home' }] })
      return answer
    },
  })
}

export type Registration = {
  name: string
  email: string
  password: string
  password_confirmation: string
  roles: number[]
}

export function useSignupReq() {
  return useMutation({
    async mutationFn(payload: Registration) {
      const answer = await request<WithUser>({ url: 'register', method: 'post', payload })
      await openSession(answer)
      reset({ index: 0, routes: [{ name: 'Home' }] })
      return answer
    },
  })
}

/** Give it a true value to go on to "Signin". */
export const useLogout = () =>
  useMutation({
    mutationFn: (toSignin: unknown) => endSession(Boolean(toSignin)),
    onError: (error) => log.error('logout error', error),
  })

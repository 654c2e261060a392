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
  // What a talent's own profile shows above its tabs.
  'departmentTalentServices.service',
  'averageFeedbackRating',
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

const isCurrent = async (token?: string | null) => (await stored<string>('accessToken')) === token

/** Pauses before each attempt, in milliseconds. */
const ATTEMPTS = [0, 2_000, 10_000, 60_000]

/** Reads the profile where sign-in couldn't: only it says what the user manages. */
export async function readMissingProfile() {
  const token = await stored<string>('accessToken')
  for (const pause of ATTEMPTS) {
    await new Promise((resolve) => setTimeout(resolve, pause))
    if (!token || !getCurrentUser() || getCurrentUser()?.managed_departments) return
    const profile = (await getUserProfile())?.data?.user
    const user = getCurrentUser()
    if (!user || !(await isCurrent(token))) return
    if (profile) return updateCurrentUser({ ...user, ...profile }, true)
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
  if ((await stored('activeAppMode')) !== mode || !(await isCurrent(token))) return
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

type PushAddresses = {
  email: string
  user_notification_emails?: { email: string; notification_type: string }[] | null
}

export function pushEmails({ email, user_notification_emails }: PushAddresses) {
  const others = (user_notification_emails ?? []).filter((entry) => entry.notification_type === 'push')
  return [email, ...others.map((entry) => entry.email)]
}

/**
 * Asks for a session and opens it, with `home` as its first page. An answer that comes when another session has begun
 * meanwhile changes nothing.
 */
async function openSession(url: string, payload: unknown, home: 'Home' | 'Splash') {
  const before = await stored<string>('accessToken')
  const answer = await request<WithUser>({ url, method: 'post', payload })
  const user = answer.data?.user
  if (refusedBy.errors(answer) || answer.status === 'error' || !user?.token) throw answer
  if (!(await isCurrent(before))) return answer

  // In this order: the profile is asked for with the new token and role.
  await AsyncStorage.set('accessToken', user.token)
  await AsyncStorage.set('user_type', String(user.roles?.[0] ?? GUEST))
  await AsyncStorage.remove('user_roles')

  const profile = (await getUserProfile())?.data?.user
  if (!(await isCurrent(user.token))) return answer
  const record = { ...user, ...profile }
  await updateUserSettings('department_id', defaultDepartment(record))
  await updateCurrentUser(record)
  if (!profile) void readMissingProfile()
  // Whoever was signed in before leaves nothing for the next one to see.
  void forgetServerData()
  initializeOneSignal(user.id, pushEmails({ ...record, email: user.email }))
  reset({ index: 0, routes: [{ name: home }] })
  return answer
}

export type Credentials = { email: string; password: string; device_name: string }

const SIGN_IN = 'token?include=userNotificationEmails,departments,talentDepartments,roles'

export const useSigninReq = () =>
  useMutation({
    // Where the hosted application is on, the splash screen leads there.
    mutationFn: (payload: Credentials) => openSession(SIGN_IN, payload, settings.WEB_APP_BASE ? 'Splash' : 'Home'),
  })

export type Registration = {
  name: string
  email: string
  password: string
  password_confirmation: string
  roles: number[]
}

export const useSignupReq = () =>
  useMutation({ mutationFn: (payload: Registration) => openSession('register', payload, 'Home') })

/** Give it a true value to go on to "Signin". */
export const useLogout = () =>
  useMutation({
    mutationFn: (toSignin: unknown) => endSession(Boolean(toSignin)),
    onError: (error) => log.error('logout error', error),
  })

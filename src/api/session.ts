// Signing in, up and out. The app starts with it: what else belongs to the account is in `account.ts`.
import { useMutation } from '@tanstack/react-query'
import { useRef } from 'react'
import { getDeviceId } from '@/platform/device'
import { log } from '@/platform/log'
import { withdrawEveryToast, withdrawQuestions } from '@/platform/messages'
import { openAnew, reset } from '@/platform/navigation'
import { push } from '@/platform/push'
import { settings } from '@/platform/settings'
import { AsyncStorage, stored } from '@/platform/storage'
import { read, refusedBy } from './client/answers'
import {
  departmentFor,
  forgetServerData,
  getActiveDepartment,
  getAppMode,
  getCurrentUser,
  isSessionKnown,
  removeServerData,
  renewed,
  storeRoles,
  untilHeard,
  updateCurrentUser,
  updateUserSettings,
  withoutRelations,
  type User,
} from './client/currentUser'
import { endSession } from './client/endSession'
import { mayBeDone, withStatus } from './client/failures'
import { requestWithStatus, type ApiResponse, type RequestOptions } from './client/gateway'
import { MINUTE } from './client/queryClient'
import { abortSession, rememberSender } from './client/sessionSignal'
import { keepUnsentOf } from './client/unsent'
import { forgetSent } from './client/sent'
import { GUEST } from './constants/users'
import { defaultDepartment } from './helpers/departmentChoices'
import { findOwnDepartment } from './helpers/ownDepartment'
import { dropUnsentLocale, tellFirstLocale, tellUnsentLocale } from './locale'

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
  'managed_municipalities',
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

/** Takes over the signed-in user as the server has them now, with the role and the department that are left to them. */
export async function takeOverProfile(profile: User, departmentOf = departmentFor) {
  const kept = getCurrentUser()
  if (!kept) return
  const user = renewed(kept, profile)
  const hasRoles = Boolean(profile.roles?.length)
  const department = hasRoles ? await departmentOf(kept, user) : null
  // They have signed out this very moment.
  if (!getCurrentUser()) return
  if (hasRoles) await storeRoles(user.roles)
  // Both at once: no screen asks in the new role for the old department.
  await Promise.all([hasRoles && updateUserSettings('department_id', department), updateCurrentUser(user)])
  const isRoleGone = kept.roles.length > 0 && user.roles[0] !== kept.roles[0]
  // What is open may be a page that only the former role has. The hosted application sees to its own.
  if (isRoleGone && !settings.WEB_APP_BASE) reset({ index: 0, routes: [{ name: 'Home' }] })
}

/** News lead into departments that "Choose Department" doesn't offer. Who has lost such a one goes on in their own. */
async function leaveLostDepartment() {
  const user = getCurrentUser()
  const id = getActiveDepartment()
  const own = user && defaultDepartment(user)
  if (!id || !own || own === id) return
  const isTheirs = await findOwnDepartment(user, id).then(Boolean, () => true)
  const isLate = getCurrentUser() !== user || getActiveDepartment() !== id
  if (!isTheirs && !isLate) await updateUserSettings('department_id', own)
}

/** Pauses before each attempt, in milliseconds. */
const ATTEMPTS = [0, 2_000, 10_000, MINUTE]
/** When the profile was last asked for. */
let askedAt = 0

/** Reads who is signed in anew: somebody may have given them a role or a department since, or taken it away. */
export async function renewUser() {
  for (const pause of ATTEMPTS) {
    await new Promise((resolve) => setTimeout(resolve, pause))
    const user = getCurrentUser()
    const mode = getAppMode()
    if (!user) return
    askedAt = Date.now()
    const profile = (await getUserProfile())?.data?.user
    // The answer is late for who has signed out, switched role or server, or changed their profile meanwhile.
    const isLate = getCurrentUser() !== user || getAppMode() !== mode
    if (profile && !isLate) return takeOverProfile(profile).then(leaveLostDepartment)
  }
}

/** The same for each return to the app, but once a minute is enough. */
export async function renewOldUser() {
  if (Date.now() - askedAt > MINUTE) await renewUser()
}

/**
 * For who has changed over to the other server, which knows other departments, and other records by the same ids: nothing of
 * the first one stays. The user is read anew.
 */
export async function refreshUser() {
  const { mayGoOn } = rememberSender()
  const user = getCurrentUser()
  forgetSent()
  void updateUserSettings('department_id', null)
  if (user) void updateCurrentUser(withoutRelations(user))
  removeServerData()
  await untilHeard()
  openAnew()
  const profile = (await getUserProfile())?.data?.user
  if (!mayGoOn()) return
  if (profile) await takeOverProfile(profile, async (_, renewed) => defaultDepartment(renewed))
  else void renewUser()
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

const isCurrent = async (token: string) => (await stored<string>('accessToken')) === token

/** How many sessions have begun. */
let begun = 0

/**
 * Asks for a session and opens it, with `home` as its first page. An answer that comes when another session has begun
 * meanwhile changes nothing.
 */
async function openSession(asking: RequestOptions, home: 'Home' | 'Splash') {
  const before = begun
  const { body: answer, httpStatus } = await requestWithStatus<WithUser>({ method: 'post', ...asking })
  const user = answer.data?.user
  if (refusedBy.errors(answer) || answer.status === 'error' || !user?.token) throw withStatus(answer, httpStatus)
  if (begun !== before) return answer
  begun += 1
  abortSession()
  keepUnsentOf(user.id)

  // An earlier session that couldn't be read is over.
  if (!isSessionKnown()) await updateCurrentUser(null)
  // In this order: the profile is asked for with the new token and role.
  await AsyncStorage.set('accessToken', user.token)
  await AsyncStorage.set('user_type', String(user.roles?.[0] ?? GUEST))
  await AsyncStorage.remove('user_roles')
  await AsyncStorage.remove('role_departments')

  const profile = (await getUserProfile())?.data?.user
  if (!(await isCurrent(user.token))) return answer
  const record = renewed(user, profile ?? user)
  await updateUserSettings('department_id', defaultDepartment(record))
  await updateCurrentUser(record)
  if (!profile) void renewUser()
  void tellUnsentLocale()
  // Whoever was signed in before leaves nothing for the next one to see.
  void forgetServerData()
  initializeOneSignal(user.id, pushEmails({ ...record, email: user.email }))
  withdrawEveryToast()
  withdrawQuestions()
  reset({ index: 0, routes: [{ name: home }] })
  return answer
}

export type Credentials = { email: string; password: string; device_name: string }

const SIGN_IN = 'token?include=userNotificationEmails,departments,talentDepartments,roles'

/** Where the hosted application is on, the splash screen leads there. */
const signIn = (payload: Credentials) =>
  openSession({ url: SIGN_IN, payload, kind: 'reading' }, settings.WEB_APP_BASE ? 'Splash' : 'Home')

export const useSigninReq = () => useMutation({ mutationFn: signIn })

export type Registration = {
  name: string
  email: string
  password: string
  password_confirmation: string
  roles: number[]
}

export function useSignupReq() {
  const isLost = useRef(false)
  return useMutation({
    async mutationFn(payload: Registration) {
      const { email, password } = payload
      // Whoever tries again since no answer came may have their account: to them its address would be "taken".
      const known =
        isLost.current && (await signIn({ email, password, device_name: await getDeviceId() }).catch(() => null))
      const answer = known || (await openSession({ url: 'register', payload }, 'Home'))
      const user = getCurrentUser()
      if (user && user.id === answer.data?.user?.id) void tellFirstLocale(user.id)
      return answer
    },
    onError(error) {
      if (mayBeDone(error)) isLost.current = true
    },
  })
}

/** Give it a true value to go on to "Signin". */
export const useLogout = () =>
  useMutation({
    async mutationFn(toSignin: unknown) {
      await dropUnsentLocale()
      // What the end of the session interrupts is given back first.
      return endSession(Boolean(toSignin)).finally(() => keepUnsentOf(undefined))
    },
    onError: (error) => log.error('logout error', error),
  })

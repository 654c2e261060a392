// Who is signed in, with which settings. Both live in the cache and are stored, so that a restart finds them again.
import { notifyManager, useQuery } from '@tanstack/react-query'
import { withoutNulls } from '@/platform/json'
import { AsyncStorage, stored } from '@/platform/storage'
import type { Company } from '../companies'
import { MODE_TYPES } from '../constants/modes'
import type { ConfirmationFillSetting, Department, DepartmentName } from '../departments'
import { departmentAfter, type LastDepartments } from '../helpers/departmentChoices'
import type { Municipality } from '../municipalities'
import type { ServiceQuestion } from '../serviceQuestions'
import type { Service } from '../services'
import { queryClient } from './queryClient'

export type NotificationEmail = { id: number; email: string; notification_type: 'push' | 'email' }

/** The channels on which a user wants one kind of notification. */
export type NotificationPreference = {
  id: number
  notification_template_id: number
  notification_template: { id: number; name: string }
  send_push: boolean
  send_email: boolean
  send_sms: boolean
  send_fax: boolean
}

/** Lends talents to customers. */
export type Agency = { id: number; user: { name: string; avatar_url?: string } }

export type User = {
  id: number
  name: string
  email: string
  username?: string
  phone?: string
  avatar_url?: string
  /** The same address; some lists send only this one. */
  avatar_path?: string
  avatar_file?: { key: string; name: string } | null
  gender?: 'male' | 'female' | 'other'
  locale?: string
  /** Comes with the answers to sign-in and sign-up alone. */
  token?: string
  /** Role ids; the first is the active role. */
  roles: number[]
  departments?: Department[]
  talent_departments?: DepartmentName[]
  managed_municipalities?: Municipality[]
  managed_companies?: Company[]
  managed_departments?: Department[]
  talent_group_members?: { talent_group_id: number; talent_group: { id: number; name: string } }[]
  user_addresses?: { id: number; address: string; address_2?: string; town: string; postcode: string }[]
  user_contact_numbers?: { number: string }[]
  user_notification_emails?: NotificationEmail[]
  user_notification_preferences?: NotificationPreference[]
  /** Without the service's record where that is gone. */
  department_talent_services?: { service_id: number; department_id: number; service: Service | null }[]
  department_talent_answers?: {
    service_id: number
    department_id: number
    service_question_id: number
    service_question_answer_id: number
    is_booking_question: ServiceQuestion['is_booking_question']
  }[]
  average_feedback_rating?: number
  /** The agencies for which a talent works. */
  agency_talents?: { agency?: Agency | null }[]
  /** The agency through which a customer books. */
  customer_agency?: { id: number } | null
  confirmation_fill_setting?: ConfirmationFillSetting | null
  rocketchat_username?: string
}

export type Settings = { department_id: number | null; roles?: number[] }
export type AppMode = (typeof MODE_TYPES)[keyof typeof MODE_TYPES]

const CURRENT_USER = ['current_user']
const USER_SETTINGS = ['user_settings']
const APP_MODE = ['app_mode']

function parseUser(text: string): User | null {
  try {
    // Earlier versions kept the nulls of answers.
    const user: User | null = withoutNulls(JSON.parse(text))
    return user && { ...user, roles: user.roles ?? [] }
  } catch {
    return null
  }
}

/** The user of the stored session, or null when nobody is signed in. Fails where the phone lets nothing be read. */
async function restoreUser(): Promise<User | null> {
  const [text, token, roles] = await Promise.all([
    stored<string>('user'),
    stored<string>('accessToken'),
    stored<number[]>('user_roles'),
  ])
  // Who signed in meanwhile stays.
  if (isSessionKnown()) return getCurrentUser()
  const user = text && token ? parseUser(text) : null
  return user && roles ? { ...user, roles } : user
}

const restoreSettings = async (): Promise<Settings> => ({ department_id: await stored<number>('department_id') })

const restoreMode = async (): Promise<AppMode> => (await stored<AppMode>('activeAppMode')) ?? MODE_TYPES.LIVE

/** Read from storage once, then changed only by the functions below. What couldn't be read waits for `restoreSession`. */
const KEPT = {
  staleTime: Infinity,
  gcTime: Infinity,
  retry: false,
  retryOnMount: false,
  refetchOnReconnect: false,
  refetchOnWindowFocus: false,
} as const

const currentUser = { queryKey: CURRENT_USER, queryFn: restoreUser, ...KEPT }
const userSettings = { queryKey: USER_SETTINGS, queryFn: restoreSettings, ...KEPT }
const appMode = { queryKey: APP_MODE, queryFn: restoreMode, ...KEPT }

/** Reads the stored session ahead, so that the first screen finds it. */
export const restoreSession = () =>
  Promise.all([
    queryClient.prefetchQuery(currentUser),
    queryClient.prefetchQuery(userSettings),
    queryClient.prefetchQuery(appMode),
  ])

/** The signed-in user; null when nobody is. */
export const useCurrentUser = () => useQuery(currentUser)
export const useUserSettings = () => useQuery(userSettings)
export const useAppMode = () => useQuery(appMode)

export const getCurrentUser = () => queryClient.getQueryData<User | null>(CURRENT_USER) ?? null

/** Also in the hosted application alone, whose token is kept here. */
export const isSomebodySignedIn = async () => Boolean(getCurrentUser() ?? (await stored<string>('token')))

export const getAppMode = () => queryClient.getQueryData<AppMode>(APP_MODE)
export const getActiveDepartment = () => queryClient.getQueryData<Settings>(USER_SETTINGS)?.department_id ?? null

/** Whether storage has told who is signed in. */
export const isSessionKnown = () => queryClient.getQueryData(CURRENT_USER) !== undefined

/** Storage couldn't tell who is signed in: that doesn't mean nobody. */
export const isSessionUnreadable = () => queryClient.getQueryState(CURRENT_USER)?.status === 'error'

/** That role first, the others in their order. */
export const withActiveRole = (roles: number[], role: number) => [role, ...roles.filter((other) => other !== role)]

/**
 * The user as the server has them now, in place of the record that was kept: what was cleared there doesn't live on. Only
 * the token stays, and the roles where the profile names none. The active role stays the first unless it was taken away.
 */
export function renewed({ token, roles: kept = [] }: Partial<User>, profile: User): User {
  const roles = profile.roles?.length ? profile.roles : kept
  const [active] = kept
  return { ...profile, token, roles: active && roles.includes(active) ? withActiveRole(roles, active) : roles }
}

/** What every server knows of the user: the rest has the ids of one server's records. */
export const withoutRelations = ({ id, name, email, token, roles, avatar_url }: User): User => ({
  id,
  name,
  email,
  token,
  roles,
  avatar_url,
})

/** Replaces the current user, here and in storage. */
export async function updateCurrentUser(user: User | null) {
  queryClient.setQueryData(CURRENT_USER, user)
  // Stored as JSON text of its own, which the store writes as a JSON string.
  if (user) await AsyncStorage.set('user', JSON.stringify(user))
}

/** Switches the active department, or the active role: the first of `roles`. */
export async function updateUserSettings<Key extends keyof Settings>(key: Key, value: Settings[Key]) {
  queryClient.setQueryData<Settings>(USER_SETTINGS, (settings) => ({ department_id: null, ...settings, [key]: value }))
  if (key === 'department_id' && value) await AsyncStorage.set('department_id', value)
  if (key === 'roles' && value) await switchRoles(value as number[])
}

/** Comes before the roles are shown: what the new role's screens ask for must carry it. */
export async function storeRoles(roles: number[]) {
  await AsyncStorage.set('user_type', roles[0])
  await AsyncStorage.set('user_roles', roles)
}

/** The department in which `before` goes on as `after`; each role keeps its own for when it is taken up again. */
export async function departmentFor(before: User, after: User) {
  const last = (await stored<LastDepartments>('role_departments')) ?? {}
  const { id, departments } = departmentAfter({ before, after, active: getActiveDepartment(), last })
  await AsyncStorage.set('role_departments', departments)
  return id
}

async function switchRoles(roles: number[]) {
  const user = getCurrentUser()
  const department = user && (await departmentFor(user, { ...user, roles }))
  await storeRoles(roles)
  // Both at once: no screen asks in the new role for the old department.
  queryClient.setQueryData<User | null>(CURRENT_USER, (current) => current && { ...current, roles })
  if (user) await updateUserSettings('department_id', department)
}

export async function setAppMode(mode: AppMode) {
  // The other server has other departments, and may know the user by another name in the chat.
  await AsyncStorage.remove('role_departments')
  await AsyncStorage.remove('rocket-chat-user-token')
  await AsyncStorage.set('activeAppMode', mode)
  queryClient.setQueryData(APP_MODE, mode)
}

/** What a server told, as against the session itself. */
const isServerData = ({ queryKey }: { queryKey: readonly unknown[] }) =>
  ![CURRENT_USER, USER_SETTINGS, APP_MODE].some(([name]) => name === queryKey[0])

/** Drops what the server told; what is on screen is asked for again. */
export const forgetServerData = () => queryClient.resetQueries({ predicate: isServerData })

/** The same for when all screens are about to open anew, and will ask for themselves. */
export const removeServerData = () => queryClient.removeQueries({ predicate: isServerData })

/** For when something couldn't be drawn: what it had read may be the reason, and would be taken from the cache again. */
export const forgetUnshown = () =>
  queryClient.removeQueries({ predicate: (query) => isServerData(query) && query.getObserversCount() === 0 })

/** The same, and what other places show is read once more, also on pages out of sight. It stays there meanwhile. */
export async function readAnew() {
  forgetUnshown()
  const known = queryClient.getQueryCache().findAll({ predicate: isServerData })
  await Promise.all(known.map((query) => query.state.data !== undefined && query.fetch().catch(() => {})))
  await untilHeard()
}

/** Whoever shows something of the cache hears of its changes a moment later. */
export const untilHeard = () => new Promise<void>((resolve) => notifyManager.schedule(resolve))

/** Leaves nothing of the signed-in user in memory. */
export function forgetSession() {
  queryClient.setQueryData(CURRENT_USER, null)
  queryClient.setQueryData<Settings>(USER_SETTINGS, { department_id: null })
  queryClient.setQueryData(APP_MODE, MODE_TYPES.LIVE)
  removeServerData()
}

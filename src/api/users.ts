// The people that a department works with: the talents of its pool, who of them works today, customers, accounts.
import type { NonSendableReason } from './bookingRequests'
import type { Person } from './bookings'
import { change, refusedBy } from './client/answers'
import type { NotificationEmail, NotificationPreference, User } from './client/currentUser'
import { useDepartmentList, type DepartmentListOptions } from './client/departmentList'
import { useInfinite, useItem, type ItemQueryOptions, type ListQueryOptions } from './client/factory'
import type { ParamOptions } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { CUSTOMER } from './constants/users'
import type { Department } from './departments'
import type { StoredFile } from './files'
import { changeRecords, hideRecords, layOver } from './helpers/cache'
import type { Service } from './services'

export { useFetchRecipientPool } from './companies'
export { useFetchMarketplaceSuppliers, useFetchSupplierAgencies } from './departments'
export { useAttachFile } from './files'

export type Talent = Omit<User, 'token' | 'roles'> & {
  /** Not every server tells them. */
  roles?: number[]
  /** "YYYY-MM-DD" */
  dob: string
  talent_rating: number
  /** Shown in place of `talent_rating`, where there is one. */
  overall_feedback_rating: number
  services?: Service[]
  files?: StoredFile[]
  /** An empty list when the talent has none. */
  talent_time_sheets?:
    { has_pending_time_sheets: boolean; has_rejected_time_sheets: boolean; has_approved_time_sheets: boolean } | []
  /** Lists that offer talents say who can't be asked, and why. */
  sendable?: boolean
  non_sendable_reasons?: NonSendableReason[]
}

const USERS = 'users'
const POOL = 'internal-pool'

/** What shows the talents of the pool, or is made up of their services. */
const ABOUT_TALENTS = [USERS, POOL, 'internal-pool-services', 'internal-pool-services-setting', 'talent-groups']

type PoolOptions = DepartmentListOptions & { sortBy?: string }

/** The talents of the active department's pool, newest first. */
export const useFetchInternalPool = (
  { sortBy = '-created_at', ...request }: PoolOptions = {},
  options?: ListQueryOptions<Talent>,
) =>
  useDepartmentList<Talent>(
    {
      path: POOL,
      listKey: 'users',
      queryParams: { sortBy, inclusions: ['services', 'talent.files', 'talent_rating', 'talent.user_addresses'] },
    },
    request,
    options,
  )

/** The same list without the ratings. */
export const useFetchInternalPoolSelected = (
  { queryParams, filter }: DepartmentListOptions = {},
  options?: ListQueryOptions<Talent>,
) =>
  useFetchInternalPool(
    { filter, queryParams: { inclusions: ['services', 'talent.files', 'talent.user_addresses'], ...queryParams } },
    options,
  )

/** The pool's talents, each with whether they are free today, and what stands in the way. */
export const useFetchInternalPoolTalentAvailability = (
  request: DepartmentListOptions = {},
  options?: ListQueryOptions<Talent>,
) =>
  useDepartmentList<Talent>(
    { path: 'internal-pool-talents-availability', listKey: 'users', queryParams: {} },
    request,
    options,
  )

/** Every talent whom the user may see, in whatever pool. */
export const useFetchTalentsList = ({ keyword }: { keyword?: string } = {}, options?: ListQueryOptions<Talent>) =>
  useInfinite<Talent>('talents', { listKey: 'talents', queryParams: { search: keyword } }, options)

/** The suppliers for which the signed-in talent works. */
export const useFetchTalentAgencies = (options?: ItemQueryOptions<Department[]>) =>
  useItem<Department[]>('talent-departments', { dataKey: 'agencies' }, options)

const TALENT_RELATIONS = [
  'departments',
  'departmentTalents',
  'departmentTalentServices',
  'departmentTalentAnswers',
  'talentDepartments',
  'services',
  'userAddresses',
]

/** One talent, in `user` of the data. */
export const useFetchTalent = (
  { id, queryParams }: { id?: number | null; queryParams?: ParamOptions },
  options?: ItemQueryOptions<{ user: Talent }>,
) =>
  useItem<{ user: Talent }>(
    USERS,
    { id, queryParams: { inclusions: TALENT_RELATIONS, ...queryParams }, needs: 'user' },
    { enabled: Boolean(id), ...options },
  )

export type Customer = Pick<Person, 'id' | 'name' | 'avatar_url' | 'avatar_path'>

/** All customers of a department. */
export const useFetchCustomers = (
  { department_id, queryParams }: { department_id?: number | null; queryParams?: ParamOptions },
  options?: ListQueryOptions<Customer>,
) =>
  useInfinite<Customer>(
    USERS,
    {
      listKey: 'users',
      queryParams: {
        fields: { users: 'id,name,avatar_path' },
        filter: { role: CUSTOMER, department_id },
        showAll: true,
        ...queryParams,
      },
    },
    options,
  )

/** Without a name where the account is gone. */
type Working = { id: number; talent_name?: string; avatar_path: string }
type SheetTime =
  'booking_start_date' | 'check_in_time' | 'check_out_time' | 'actual_check_in_time' | 'actual_check_out_time'

/** Clocked sheets fill the check-in and check-out times, sheets by hand the actual ones. */
export type WorkingSheet = Working &
  Record<SheetTime, string | null> & {
    booking_id: number | null
    hours: number | null
    /** A break without `to` is running. */
    time_sheet_breaks: { from: string; to: string | null }[]
  }

export type WorkingBooking = Working & {
  booking_id: number
  start_date: string
  end_date: string
  booking: { status_id: number }
}

export type WorkingLeave = Working & {
  request_from_date_time_formatted: string
  request_to_date_time_formatted: string
  holiday_type: { name: string }
}

/** Today's time sheets, expected bookings and leave. */
export type WorkingTalents = {
  time_sheets: WorkingSheet[]
  bookings: WorkingBooking[]
  holiday_requests: WorkingLeave[]
}

type WorkingFilter = {
  /** Given by a screen that wants to ask anew whenever it comes to the front. */
  isFocused?: boolean
  keyword?: string
}

/**
 * Who works in the active department today, as three lists and as one. The server puts it together from sheets, bookings and
 * leave: whatever changes one of these has it read again.
 */
export function useFetchWorkingTalents(
  { isFocused, keyword }: WorkingFilter = {},
  options?: ItemQueryOptions<WorkingTalents>,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const query = useItem<WorkingTalents>(
    'working-talents',
    {
      dataKey: 'users',
      extraKey: [isFocused, department_id, keyword],
      fetchWithQuery: true,
      queryParams: { showAll: true, search: keyword, filter: { department_id }, extraParams: { department_id } },
    },
    options,
  )
  const { time_sheets: timesheets = [], bookings = [], holiday_requests: holidayRequests = [] } = query.data ?? {}
  const talents = [
    ...timesheets.map((entry) => ({ ...entry, type: 'time_sheets' as const })),
    ...bookings.map((entry) => ({ ...entry, type: 'bookings' as const })),
    ...holidayRequests.map((entry) => ({ ...entry, type: 'holiday_requests' as const })),
  ]
  return { ...query, talents, timesheets, bookings, holidayRequests }
}

/** A talent's account, as a manager fills it in. */
export type Account = {
  name: string
  email: string
  username: string
  dob: string | Date | null
  gender?: User['gender'] | null
  /** Given when the account is made. */
  password?: string
  password_confirmation?: string
  /** These three replace what there was, so do a service's answers; what is left out stays. */
  departments?: number[]
  services?: { id: number; questions?: object }[]
  addresses?: { address: string | null }[]
  address?: string | null
  company_id?: number | null
  municipality_id?: number | null
  avatar_file?: { key: string; name: string } | null
  roles?: number[]
  type?: number
  active?: boolean
  enabled?: boolean
  force_verify?: boolean
}

export const useCreateUser = () =>
  useChange('add talent', {
    mutationFn: (payload: Account) => change<{ user: Talent }>('post', USERS, payload, refusedBy.anySign),
    makesOld: ABOUT_TALENTS,
  })

export const useEditUser = () =>
  useChange('edit talent', {
    mutationFn: (payload: Account & { id: number }) =>
      change<{ user?: Talent }>('put', `${USERS}/${payload.id}`, payload, refusedBy.anySign),
    makesOld: ABOUT_TALENTS,
    show: ({ id }, { data }) => changeRecords(POOL, [id], () => data?.user ?? {}),
  })

/** Takes a talent out of the active department's pool. */
export const useRemoveTalentFromInternalPool = () =>
  useChange('remove talent', {
    mutationFn: (payload: { talent_id: number }) => change('post', `${POOL}/remove-talent`, payload, refusedBy.anySign),
    makesOld: ABOUT_TALENTS,
    show: ({ talent_id }) => hideRecords(POOL, [talent_id]),
  })

export type NotificationSettings = {
  user_id: number
  templates: Omit<NotificationPreference, 'id'>[]
  notification_emails: Omit<NotificationEmail, 'id'>[]
}

export const useUpdateNotificationSettings = () =>
  useChange('save notification settings', {
    mutationFn: (payload: NotificationSettings) => change('post', 'user-notification-preferences', payload),
    meta: { errorTitle: 'Failed to save settings' },
    makesOld: ['current_user_profile'],
    show: ({ templates, notification_emails }) =>
      layOver<User>(
        ['current_user_profile'],
        (user) =>
          user && {
            ...user,
            user_notification_preferences: user.user_notification_preferences?.map((preference) => ({
              ...preference,
              ...templates.find((one) => one.notification_template_id === preference.notification_template_id),
            })),
            user_notification_emails: notification_emails.map((address, id) => ({ ...address, id })),
          },
      ),
  })

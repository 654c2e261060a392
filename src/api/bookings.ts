// Bookings: the shifts that customers order, from the request to the finished work.
import { useMutation } from '@tanstack/react-query'
import { log } from '@/platform/log'
import { REQUESTS_COUNTER } from './arrivals'
import { useBookingChange } from './bookingChange'
import * as relations from './bookingRelations'
import { readBooking, type BatchesSettings, type ExternalBatch, type InternalBatch } from './bookingRequests'
import type { ChatRoom } from './chats'
import { change, readList } from './client/answers'
import { useDepartmentList, type DepartmentListOptions } from './client/departmentList'
import {
  READ_OFTEN,
  useAnswer,
  useItem,
  usePages,
  type AnswerOptions,
  type ItemQueryOptions,
  type ListOptions,
  type ListQueryOptions,
} from './client/factory'
import type { ApiResponse } from './client/gateway'
import type { ParamOptions, QueryParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import type { ConfirmationFill } from './confirmationFills'
import { BOOKING_STATUS } from './constants/bookings'
import { TALENT } from './constants/users'
import type { Department } from './departments'
import type { StoredFile } from './files'
import type { LocationManager } from './locationManagers'
import type { Feedback } from './ratings'
import type { Service } from './services'
import { showMoved } from './shownBookings'
import type { BookingChangeRequest } from './swapsAndTransfers'

export { useCancelBookingReq, useCancelBookingTimeslot, useCancelGroupBookingReq, useWithdraw } from './bookingEndings'
export {
  useGetMatchingTalents,
  useGetMatchingTalentsQuery,
  useGetPossibleMatchingTalents,
  useGetPossibleMatchingTalentsQuery,
  useReplyToPotentialBooking,
  useResendRequestToTalent,
} from './bookingRequests'
export { bookingQueries, invalidateQuery, useUpdateBookingItemCache, useUpdateMyBookingsCache } from './bookingCache'
export { useBookingConfirmFill, useFetchBookingConfirmationFills } from './confirmationFills'
export {
  useFetchBookingInterviewRequests,
  useFetchBookingInterviews,
  useReplyToInterviewRequest,
  useSendInterviewRequest,
  useUpdateInterview,
  useUpdateInterviewRequest,
} from './interviews'
export {
  useAcceptBookingProposal,
  useFetchBookingProposalDepartments,
  useFetchBookingProposalDetail,
  useFetchBookingProposals,
  useMarkProposalAsRead,
  useRejectBookingProposal,
  useSaveProposalRating,
  useStopHiring,
} from './proposals'

/** A user, as other records show them. */
export type Person = {
  id: number
  name: string
  email: string
  phone: string
  avatar_url: string
  /** The same address. */
  avatar_path: string
}

export type Timeslot = {
  id: number
  start_date: string
  end_date: string
  /** Working time: breaks are taken off. */
  timeslot_in_minutes: number
  /** Who has it, if anybody. */
  talent_id: number | null
  assigned_at: string | null
  talent?: Person | null
  /** The supplier through which the talent came. */
  external_department?: Department | null
}

/** The place of a booking: a saved one by its id, or the company's or department's own. */
export type BookingAddress = {
  id: number | 'company' | 'department' | null
  address_1: string
  address_2: string
  postcode: string
  town: string
  other_instruction: string
}

/** "from" and "to" are empty when the talent chooses the time. */
export type BookingBreak = { minutes: number; from: string; to: string }

export type NotificationType = { type: 'email' | 'push'; recipient: string }

export type ScreeningQuestion = {
  id: number
  question: string
  type: 'text' | 'dropdown' | 'radio' | 'checkbox'
  options: string[]
  required: boolean
}

/** A question of the service with the answers chosen. */
export type BookingQuestion = { id: number; question: string; answers: { id: number; answer: string }[] }

export type AssignedTalent = {
  id: number
  talent_id: number
  talent?: Person
  external_department?: Department | null
  /** Given when the talent came through a supplier. */
  department?: Department
  created_by?: Person
}

/** How a booking repeats. */
export type Repetition = {
  repeat_frequency: 'daily' | 'weekly' | 'monthly'
  /** Every so many days, weeks or months. */
  repeat_interval: number
  /** "YYYY-MM-DD"; counts for a single shift that repeats. */
  repeat_until: string | null
  /** Weekly "Mon", "Tue"; monthly "05" or "tuesday". */
  days_pattern: string[]
}

/** What a request may leave out, because it has to be asked for. */
type Relations = {
  status: { id: number; key: string }
  service: Service
  /** The colour of such shifts in calendars. */
  manage_booking_service: { color: string }
  customer: Person
  created_by: Person
  department: Department
  /** The supplier that handles the booking. */
  external_department: Department | null
  location_manager: LocationManager | null
  reject_reason: string | null
  booking_group: { id: number; group_id: number; all_bookings_created: boolean; bookings: Booking[] } | null
  timeslots: Timeslot[]
  assigned_timeslots: Timeslot[]
  assigned_booking_talents: AssignedTalent[]
  /** The first of them. */
  assigned_booking_talent: AssignedTalent | null
  batches_settings: BatchesSettings
  internal_batches: InternalBatch[]
  external_batches: ExternalBatch[]
  booking_breaks: BookingBreak[]
  feedbacks: Feedback[]
  /** A list, or the requests by id: read it with `Object.values`. */
  booking_change_requests: BookingChangeRequest[] | Record<string, BookingChangeRequest>
  address: BookingAddress
  files: (StoredFile & { key: string })[]
  questions: BookingQuestion[]
  screening_questions: ScreeningQuestion[]
  notification_types: NotificationType[]
  confirmation_fill: ConfirmationFill
  chat_rooms: ChatRoom[]
  selected_days: Record<string, unknown>
  /** Null for a booking that doesn't repeat. */
  repeat_options: Partial<Repetition> | null
}

/** Times are Stockholm's: "YYYY-MM-DD HH:mm:ss". */
export type Booking = Partial<Relations> & {
  id: number
  created_at: string
  updated_at: string
  status_id: number
  start_date: string
  end_date: string
  /** Of the whole group; shown in place of the booking's own where there is one. */
  first_start_date: string
  last_end_date: string
  booked_minutes: number
  service_id: number
  customer_id: number
  created_by_id: number
  department_id: number
  external_department_id: number | null
  /** The supplier that booked for the customer. */
  middleman_department_id: number | null
  is_created_by_middleman: boolean
  booking_group_id: number | null
  recurring_booking_id: number | null
  location_manager_id: number | null
  note: string
  is_urgent: boolean
  is_booking_urgent: boolean
  is_repeat_timeslot: boolean
  /** The whole period is one shift. */
  is_single_timeslot: boolean
  /** The only one of its group. */
  is_single_booking: boolean
  all_bookings_created: boolean
  require_approval: boolean
  force_assign: boolean
  cancelled_at: string | null
  cancelled_via: string
  /** On the marketplace talents and suppliers apply with proposals. */
  accepts_proposals: boolean
  /** They do so now: whoever stands in for somebody who is ill takes the shift at once. */
  for_proposal: boolean
  proposal_deadline: string | null
  /** Shown to talents in place of the other. */
  talent_proposal_deadline: string | null
  budget_enabled: boolean
  /** Kronor, in total or an hour. */
  budget_from: number | null
  budget_to: number | null
  budget_type: 'amount' | 'amount_per_hour'
  timeslots_count: number
  assigned_timeslots_count: number
  assigned_talents_count: number
  swap_requests_count: number
  talent_interview_requests_count: number
  supplier_interview_requests_count: number
  talent_proposals_count: number
  unread_talent_proposals_count: number
}

type BookingList = ListQueryOptions<Booking>

/** The user's own shifts. */
const MY_BOOKINGS = 'my-bookings'

/** The active department's, newest first, each with its status. What they are depends on the role too. */
function useBookings(
  path: string,
  queryParams: ParamOptions,
  { saveBy, ...narrowed }: DepartmentListOptions & Pick<ListOptions, 'saveBy'>,
  options?: BookingList,
) {
  const params = { append: 'status', sortBy: '-created_at', ...queryParams }
  return useDepartmentList<Booking>({ path, listKey: 'bookings', saveBy, queryParams: params }, narrowed, options)
}

type MyBookings = { filter?: QueryParams; inclusions?: string[]; showAll?: boolean; enabled?: boolean }

export const useFetchMyBookings = (
  { filter, inclusions = relations.SHIFT_RELATIONS, showAll, enabled = true }: MyBookings = {},
  options?: BookingList,
) => useBookings(MY_BOOKINGS, { inclusions, showAll }, { filter }, { enabled, ...options })

type BookingPages = typeof usePages<{ bookings?: Booking[] }>

/** The user's own shifts in other departments than the active one: a list for each, in their order. */
export const useFetchMyBookingsElsewhere = (
  { departmentIds, filter }: { departmentIds: number[]; filter?: QueryParams },
  options?: Parameters<BookingPages>[2],
): ReturnType<BookingPages> =>
  usePages(
    MY_BOOKINGS,
    departmentIds.map((department_id) => ({
      queryParams: {
        inclusions: relations.SHIFT_RELATIONS,
        append: 'status',
        filter: { department_id, ...filter },
        showAll: true,
      },
    })),
    options,
  )

type AllBookings = { filter?: QueryParams; status_id?: string; inclusions?: string[]; active?: boolean }

/** All at once, for boards. */
export const useFetchBookings = (
  { filter, status_id = '1,2,3,4', inclusions = relations.CUSTOMER_LIST_RELATIONS, active = true }: AllBookings = {},
  options?: BookingList,
) =>
  useBookings(
    'bookings',
    { inclusions, showAll: true },
    { filter: { status_id, ...filter } },
    { enabled: active, ...options },
  )

type TalentsBookings = {
  user_id: number
  filter?: QueryParams
  keyword?: string
  sortBy?: string
  showAll?: boolean
}

const ofTalent = (user_id: number) => ({ includeUserType: false, extraParams: { user_type: TALENT, user_id } })

/** Those of one talent, as others see them. */
export const useFetchUserBookngs = (
  { user_id, filter, keyword, sortBy = '-created_at', showAll }: TalentsBookings,
  options?: BookingList,
) =>
  useBookings(
    'user-bookings',
    {
      inclusions: relations.TALENT_SHIFT_RELATIONS,
      sortBy,
      showAll,
      search: keyword,
      ...ofTalent(user_id),
    },
    { filter },
    options,
  )

/** The same, all at once, at the moment of the call: for what is asked before something is done. */
export const readUserBookings = (user_id: number, filter: QueryParams) =>
  readList<Booking>('user-bookings', 'bookings', {
    inclusions: ['timeslots', 'assigned_booking_talents'],
    filter,
    ...ofTalent(user_id),
  })

type TabOfBookings = {
  type: 'upcoming' | 'historic'
  active: boolean
  /** What to sort by: "-created_at" */
  filter?: string
  filters?: QueryParams
  keyword?: string
  queryParams?: ParamOptions
}

/** Where the bookings of a tab are: those that lie ahead or run, and the others. */
export const pathOfBookings = (type: TabOfBookings['type']) =>
  type === 'upcoming' ? 'active-bookings' : 'historic-bookings'

export const useFetchBookingsList = (
  { type, active, filter, filters, keyword, queryParams }: TabOfBookings,
  options?: BookingList,
) =>
  useBookings(
    pathOfBookings(type),
    { inclusions: relations.ROW_RELATIONS, search: keyword, sortBy: filter },
    { filter: filters, queryParams },
    { enabled: active, ...options },
  )

type Groups = { type: TabOfBookings['type']; groupIds: number[]; departmentId?: number }

/** In a tab's list a group is one row. This reads all bookings of some groups, in the order of their ids. */
export function useFetchBookingsOfGroups(
  { type, groupIds, departmentId }: Groups,
  options?: Parameters<BookingPages>[2],
): ReturnType<BookingPages> {
  const { getActiveDeptID } = useUserSettingsContext()
  const department_id = departmentId ?? getActiveDeptID
  return usePages(
    pathOfBookings(type),
    groupIds.map((booking_group_id) => {
      const filter = { department_id, booking_group_id }
      const queryParams = { inclusions: relations.OWN_ROW_RELATIONS, append: 'status', filter, showAll: true }
      return { queryParams }
    }),
    options,
  )
}

type PotentialBookings = { active?: boolean; filters?: QueryParams; queryParams?: ParamOptions }

/** What the talent or the supplier is asked to take. */
export function useFetchPotentialBookingsList(
  { active, filters, queryParams, includes = [] }: PotentialBookings & { includes?: string[] } = {},
  options?: BookingList,
) {
  const { getActiveDeptID: external_department_id, isSupplier } = useUserSettingsContext()
  return useBookings(
    isSupplier ? 'supplier-potential-bookings' : 'potential-bookings',
    { inclusions: [...relations.POTENTIAL_BOOKING_RELATIONS, ...includes] },
    { saveBy: 'id', filter: { ...filters, ...(isSupplier && { external_department_id }) }, queryParams },
    { enabled: active, ...options },
  )
}

/** The single requests of one group: `filters: { booking_group_id }`. */
export const useFetchPotentialGroupBookingsList = (
  { active, filters, queryParams }: PotentialBookings,
  options?: BookingList,
) =>
  useBookings(
    'potential-group-bookings',
    { inclusions: relations.POTENTIAL_BOOKING_RELATIONS },
    { saveBy: 'id', filter: filters, queryParams },
    { enabled: active, ...options },
  )

type DashboardRequests = { status: 'pending' | 'inprogress'; limit: number; isCustomer?: boolean }

/** The newest requests, for everybody but customers. */
export const useFetchBookingRequests = ({ status, limit, isCustomer = true }: DashboardRequests) =>
  useBookings(
    'potential-bookings',
    { inclusions: relations.DASHBOARD_RELATIONS, limit },
    { filter: { status_id: BOOKING_STATUS[status] } },
    { enabled: !isCustomer, ...READ_OFTEN },
  )

/** How many requests wait for an answer. Nobody tells of new ones. */
export function useFetchPotentialBookingsCount(options?: ItemQueryOptions<{ counter: number }>) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useItem<{ counter: number }>(
    REQUESTS_COUNTER,
    {
      fetchWithQuery: true,
      queryParams: { filter: { department_id } },
    },
    { ...READ_OFTEN, ...options },
  )
}

type WithBooking = { booking?: Booking }

const withFirstTalent = (data: WithBooking | null) =>
  data?.booking
    ? { ...data, booking: { ...data.booking, assigned_booking_talent: data.booking.assigned_booking_talents?.[0] } }
    : data

type OneBooking = { id?: number | null; includes?: string[]; queryParams?: ParamOptions; extraKey?: unknown }

/** One booking with all that belongs to it, in `booking` of the data. */
export function useFetchBookingItem(
  { id, includes = [], queryParams, extraKey }: OneBooking,
  options?: ItemQueryOptions<WithBooking>,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const params: ParamOptions = {
    inclusions: [...relations.DETAIL_RELATIONS, ...includes],
    filter: { department_id },
    append: 'status',
    ...queryParams,
  }
  return useItem<WithBooking>(
    'bookings',
    { id, extraKey, queryParams: params, needs: 'booking' },
    { enabled: Boolean(id), select: withFirstTalent, ...options },
  )
}

type FullRecord = { booking_id: number; includes?: string[] }

/** Reads the full record, as the active role may have it. */
function useFullRecord() {
  const { getActiveDeptID: department_id, isSupplier } = useUserSettingsContext()
  const inclusions = [...relations.RECORD_RELATIONS, ...(isSupplier ? [] : relations.RECORD_RELATIONS_OF_OTHERS)]
  return ({ booking_id, includes = [] }: FullRecord) =>
    readBooking({ booking_id, department_id }, ...inclusions, ...includes)
}

/** The full record at the moment of the call. */
export const useShow = () => useMutation({ mutationFn: useFullRecord() })

/** The same for a screen that shows it. */
export function useShowQuery(record: FullRecord, options?: AnswerOptions<Booking>) {
  const { getActiveDeptID } = useUserSettingsContext()
  const readRecord = useFullRecord()
  return useAnswer('bookings/record', [record, getActiveDeptID], () => readRecord(record), options)
}

/** The fields of the booking form; the server keeps to those that it knows. */
export type BookingPayload = Record<string, unknown> & {
  service_id: number | null
  start_date: string
  end_date: string
  /** Set when a supplier books for a customer. */
  is_supplier?: 'bookings/as-middleman' | '' | null
}

/** What makes it the same booking to a user, whatever else was changed in the form. */
const subjectOf = ({ service_id, department_id, start_date, end_date }: BookingPayload) => [
  service_id,
  department_id,
  start_date,
  end_date,
]

export const useCreateBookingReq = () =>
  useBookingChange('book', {
    mutationFn: (payload: BookingPayload) =>
      change<{ booking: Booking }>('post', payload.is_supplier ? 'bookings/as-middleman' : 'bookings', payload),
    errorTitle: 'Failed to create booking.',
    makesRecord: () => true,
    subject: subjectOf,
  })

type BookingUpdate = { payload: BookingPayload; bookingId: number }

type Updated = ApiResponse<{ booking?: Booking }>

const showUpdated = (_: BookingUpdate, { data }: Updated) => data?.booking && showMoved(data.booking)

/** The names alone: the values are people's data. */
const logUpdate = ({ payload, bookingId }: BookingUpdate) =>
  log.info('Booking update', bookingId, Object.keys(payload).join())

export const useUpdateBookingReq = () =>
  useBookingChange('edit booking', {
    mutationFn(update: BookingUpdate): Promise<Updated> {
      logUpdate(update)
      return change('put', `bookings/${update.bookingId}`, update.payload)
    },
    errorTitle: 'Failed to create booking.',
    show: showUpdated,
  })

/** The same change to its user. A refusal carries `talent_name` and `reason` in its data. */
export const useUpdateAssignedBookingReq = () =>
  useBookingChange('edit booking', {
    mutationFn(update: BookingUpdate): Promise<Updated> {
      logUpdate(update)
      return change('put', `bookings/${update.bookingId}/assigned`, update.payload)
    },
    show: showUpdated,
  })

// Requests for leave, their review, and how much leave is left.
import { useBookingChange } from './bookingChange'
import type { Person } from './bookings'
import { change, readList } from './client/answers'
import { getCurrentUser, type Agency } from './client/currentUser'
import { note } from './client/journal'
import { useDepartmentList } from './client/departmentList'
import { useItem, type ItemQueryOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import type { QueryParams } from './client/params'
import { useChange } from './client/useChange'
import { useUserSettingsContext } from './client/userSettings'
import { LEAVE_STATUS } from './constants/leavesType'
import type { Department } from './departments'
import { changeRecords, showRecord } from './helpers/cache'
import { dayOf, format, isValid, toDate, type Time } from './helpers/time'
import type { HolidayType } from './holidayTypes'

export {
  useFetchHolidayTypes,
  useFetchHolidayTypesByDID,
  useGetHolidayTypes,
  useUpdateHolidayTypes,
  useUpdateHolidayTypesByDID,
} from './holidayTypes'
export { useDeleteLeaveSetting, useHandleLeaveSettings } from './leaveSettings'

export type LeaveStatus = (typeof LEAVE_STATUS)[keyof typeof LEAVE_STATUS]

/** How much leave of one type a talent may take and has taken. */
export type HolidayAllocation = {
  holiday_type: HolidayType
  color: string
  quota: number
  consumed: number
  unlimited: boolean
  /** Who grants it, where talents work for agencies. */
  agency?: Agency
}

export type HolidayRequest = {
  id: number
  /** A review that treats the days differently splits a request into children, which name it here. */
  parent_id: number | null
  children?: HolidayRequest[]
  holiday_type_id: number
  holiday_type?: HolidayType
  holiday_allocation?: Omit<HolidayAllocation, 'holiday_type'>
  requester_id: number
  requester?: Person
  department_id: number
  department?: Department
  request_from_date: string
  request_to_date: string
  approved_from_date: string | null
  approved_to_date: string | null
  rejected_from_date: string | null
  rejected_to_date: string | null
  request_status: LeaveStatus
  status_id: LeaveStatus
  status: { id: LeaveStatus; key: string }
  /** One for each day; `start_date` carries the request's time of day. */
  date_statuses?: { id: number; start_date: string; status: LeaveStatus; reason: string }[]
  reason: string
  hours: number
  projects?: string[]
  tags?: string[]
}

const REQUESTS = 'holiday-requests'
const MY_REQUESTS = 'my-holiday-requests'
const MY_ACTIVE_REQUESTS = 'my-active-holiday-requests'
const MY_HISTORIC_REQUESTS = 'my-historic-holiday-requests'
const ALLOCATIONS = 'holiday-allocations'

type RequestList = ListQueryOptions<HolidayRequest>

const ownRequests = (path: string) => ({
  path,
  listKey: 'holiday_requests',
  queryParams: { sortBy: '-created_at', inclusions: ['holiday_type'], includeUserType: false },
})

/** The user's own requests that are pending or not yet over. */
export const useFetchHolidayRequests = (options?: RequestList) =>
  useDepartmentList<HolidayRequest>(ownRequests(MY_ACTIVE_REQUESTS), {}, options)

export const useFetchHistoricHolidayRequests = (options?: RequestList) =>
  useDepartmentList<HolidayRequest>(ownRequests(MY_HISTORIC_REQUESTS), {}, options)

type RequestsFilter = {
  /** The user's own requests, or the department's. */
  endpoint?: typeof MY_REQUESTS | typeof REQUESTS
  talent_id?: number | null
  filter?: QueryParams
}

/** All requests that the filter lets through. */
export const useGetHolidayRequests = (
  { endpoint = MY_REQUESTS, talent_id, filter }: RequestsFilter = {},
  options?: RequestList,
) =>
  useDepartmentList<HolidayRequest>(
    {
      path: endpoint,
      listKey: 'holiday_requests',
      queryParams: {
        sortBy: '-created_at',
        showAll: true,
        inclusions: ['requester', 'holiday_allocation', 'holiday_type'],
      },
    },
    { filter: { requester_id: talent_id, ...filter } },
    options,
  )

type Filtered = Pick<RequestsFilter, 'filter'>

const NOT_CANCELLED = [LEAVE_STATUS.PENDING, LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED]

/** The user's own requests, whatever became of them. */
export const useGetMyHolidayRequests = ({ filter }: Filtered = {}, options?: RequestList) =>
  useGetHolidayRequests({ filter }, options)

/** The user's own requests, without the cancelled ones unless the filter asks for them. */
export const useFetchMyHolidayRequests = ({ filter }: Filtered = {}, options?: RequestList) =>
  useGetHolidayRequests({ filter: { request_status: NOT_CANCELLED, ...filter } }, options)

/** The department's leave: what is approved, unless the filter asks for more. */
export const useFetchHolidays = ({ filter }: Filtered = {}, options?: RequestList) =>
  useGetHolidayRequests({ endpoint: REQUESTS, filter: { request_status: LEAVE_STATUS.APPROVED, ...filter } }, options)

/** One request; the id of a child gives its parent. */
export const useFetchHolidayRequestsByID = (
  { id }: { id?: number | null },
  options?: ItemQueryOptions<HolidayRequest>,
) =>
  useItem<HolidayRequest>(
    REQUESTS,
    {
      id,
      dataKey: 'holiday_request',
      queryParams: { inclusions: ['holiday_type', 'holiday_allocation', 'requester'] },
    },
    { enabled: Boolean(id), ...options },
  )

export const useGetHolidayRequest = (id?: number | null, options?: ItemQueryOptions<HolidayRequest>) =>
  useFetchHolidayRequestsByID({ id }, options)

type AllocationFilter = {
  talent_id?: number | null
  /** By the working rules, or by the agencies for which the talent works. */
  listKey?: 'working_rule_leaves' | 'holiday_allocations'
}

/** What a talent may take and has taken, type by type. */
export const useFetchHolidayAllocation = (
  { talent_id, listKey = 'working_rule_leaves' }: AllocationFilter,
  options?: ListQueryOptions<HolidayAllocation>,
) =>
  useDepartmentList<HolidayAllocation>(
    {
      path: ALLOCATIONS,
      listKey,
      queryParams: { showAll: true, inclusions: ['department', 'holiday_type'], extraParams: { talent_id } },
    },
    {},
    { enabled: Boolean(talent_id), ...options },
  )

export const useGetHolidayAllocation = useFetchHolidayAllocation

const ABOUT_LEAVE = [
  REQUESTS,
  MY_REQUESTS,
  MY_ACTIVE_REQUESTS,
  MY_HISTORIC_REQUESTS,
  ALLOCATIONS,
  'talent-users',
  'working-talents',
]

export type LeaveForm = {
  holiday_type_id: number | null
  request_from_date: string
  request_to_date: string
  /** The talent who will be away. */
  requester_id: number
  /** Without one it is the active department. */
  department_id?: number | null
  talent_id?: number | null
  agency_id?: number | null
}

type WithRequest = ApiResponse<{ holiday_request: HolidayRequest }>

/** Forms write their times in several ways. */
const minuteOf = (time: string) => {
  const moment: Time = isValid(time) ? time : toDate(time, 'DD-MM-YYYY H:mm:ss')
  return format(moment, 'YYYY-MM-DD HH:mm')
}

/** The request that the form has made, as long as it holds. */
async function findRequest(form: LeaveForm): Promise<WithRequest | undefined> {
  const { requester_id, department_id, holiday_type_id } = form
  const requests = await readList<HolidayRequest>(
    requester_id === getCurrentUser()?.id ? MY_REQUESTS : REQUESTS,
    'holiday_requests',
    {
      inclusions: ['holiday_type'],
      filter: { requester_id, department_id, request_status: [LEAVE_STATUS.PENDING, LEAVE_STATUS.APPROVED] },
    },
  )
  const holiday_request = requests.find(
    (request) =>
      request.holiday_type_id === holiday_type_id &&
      minuteOf(request.request_from_date) === minuteOf(form.request_from_date) &&
      minuteOf(request.request_to_date) === minuteOf(form.request_to_date),
  )
  return holiday_request && { status: 'success', data: { holiday_request } }
}

const requestLeave = (form: LeaveForm): Promise<WithRequest> => change('post', REQUESTS, form)

export function useApplyLeaveRequest() {
  const { isActiveDepartmentAdmin } = useUserSettingsContext()

  /** Leave can't be changed once it is asked for. Managers who may cancel none refuse it. */
  function takeBack({ id, requester_id }: HolidayRequest) {
    const isOwn = requester_id === getCurrentUser()?.id
    const verdict = isOwn ? 'cancel' : isActiveDepartmentAdmin ? 'force-cancel' : 'reject'
    return change('put', `${REQUESTS}/${id}/${verdict}`, { id, approval_type: 'range' })
  }

  return useChange('request leave', {
    mutationFn: requestLeave,
    makesOld: ABOUT_LEAVE,
    show({ requester_id }, { data }) {
      const isOwn = requester_id === getCurrentUser()?.id
      if (isOwn) showRecord(MY_ACTIVE_REQUESTS, data?.holiday_request, {})
    },
    makesRecord: () => true,
    find: findRequest,
    /** What was granted meanwhile stays. */
    async correct({ data }, form) {
      const made = data?.holiday_request
      if (made?.request_status === LEAVE_STATUS.PENDING) await takeBack(made)
      return requestLeave(form)
    },
  })
}

export const useSubmitHolidayRequest = useApplyLeaveRequest

type Review = {
  id: number
  /** All days, those named, or those of a request that an earlier review has split. */
  approval_type: 'range' | 'custom' | 'child'
  reviewer_id?: number
  /** Every day of the request, "YYYY-MM-DD". */
  all_dates?: string[]
  reason?: string
}

/** The days, the ids of their `date_statuses`, and the span where it is the whole request. So too in the others. */
export type Approval = Review & {
  approval_dates?: string[]
  approval_ids?: number[] | null
  approved_from_date?: string
  approved_to_date?: string
  approver_id?: number
  request_status?: LeaveStatus
  /** Whether the other days are rejected; else they stay as they are. */
  reject_other?: boolean
}

export type Rejection = Review & {
  rejected_dates?: string[]
  rejected_ids?: number[] | null
  reject_from_date?: string
  reject_to_date?: string
  approve_other?: boolean
}

export type ForcedCancellation = Review & {
  cancelled_dates?: string[]
  cancelled_ids?: number[]
  cancelled_from_date?: string
  cancelled_to_date?: string
}

/** Gives these days of a request that state, wherever it is shown, and the request itself if they are all it has. */
function showDays({ id, all_dates = [], reason = '' }: Review, status: LeaveStatus, dates: string[] = []) {
  const isWhole = dates.length === all_dates.length
  changeRecords<HolidayRequest>(REQUESTS, [id], (request) => ({
    ...(isWhole && { request_status: status, status: { ...request.status, id: status } }),
    date_statuses: request.date_statuses?.map((day) =>
      isWhole || dates.includes(dayOf(day.start_date)) ? { ...day, status, reason } : day,
    ),
  }))
}

const useVerdict = <Body extends { id: number }>(verdict: string, show?: (payload: Body) => void) =>
  useChange(`${verdict} leave`, {
    mutationFn: (payload: Body) => change('put', `${REQUESTS}/${payload.id}/${verdict}`, payload),
    makesOld: ABOUT_LEAVE,
    show,
  })

/** Whoever asks for the same leave anew isn't asked whether they mean it. */
const forgetRequest = ({ id }: { id: number }) => note({ gone: { path: REQUESTS, ids: [id] } })

export const useApproveLeaves = () =>
  useVerdict<Approval>('approve', (review) => showDays(review, LEAVE_STATUS.APPROVED, review.approval_dates))
export const useRejectLeaves = () =>
  useVerdict<Rejection>('reject', (review) => showDays(review, LEAVE_STATUS.REJECTED, review.rejected_dates))
/** Cancels leave that was asked for or granted, on behalf of the department. */
export const useForceCancelLeaves = () =>
  useVerdict<ForcedCancellation>('force-cancel', (review) => {
    showDays(review, LEAVE_STATUS.CANCELLED, review.cancelled_dates)
    forgetRequest(review)
  })
/** Takes back a request of one's own. */
export const useDeleteLeaves = () => useVerdict<{ id: number }>('cancel', forgetRequest)

const SICK_LEAVE_BOOKINGS = 'sick-leave-booking-handlings'

/** Stops the search for somebody who takes over from a talent on sick leave. */
export const useCancelSickLeaveBookingHandlingRequests = () =>
  useBookingChange('keep bookings of sick talent', {
    mutationFn: (payload: { id: number }) => change('delete', `${SICK_LEAVE_BOOKINGS}/${payload.id}/cancel`, payload),
  })

/** Sends that booking to others at once. */
export const useExecuteSickLeaveBookingHandlingRequests = () =>
  useBookingChange('free bookings of sick talent', {
    mutationFn: (payload: { id: number }) => change('put', `${SICK_LEAVE_BOOKINGS}/${payload.id}/execute`, payload),
  })

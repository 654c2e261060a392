// Talents pass shifts on: a swap gives one of the colleague's shifts back, a transfer doesn't.
import { useMutation } from '@tanstack/react-query'
import { t } from '@/i18n'
import { showToast, type Toast } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import { DONE, useBookingChange } from './bookingChange'
import { readBooking, timesOfTalent } from './bookingRequests'
import type { Booking, Person } from './bookings'
import { change, needed, readList, send } from './client/answers'
import { getActiveDepartment } from './client/currentUser'
import {
  useAnswer,
  useInfinite,
  useItem,
  type AnswerOptions,
  type ItemQueryOptions,
  type ListQueryOptions,
} from './client/factory'
import { claim, isNoAnswer, tellFailure } from './client/failures'
import type { ApiResponse } from './client/gateway'
import { unlessChanged } from './client/overLatest'
import { stringifyParams, type QueryParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { CANCELLED_REQUEST, DECLINED_CHANGE_REQUEST, REJECTED_CHANGE_REQUEST } from './constants/changeRequests'
import type { ShiftSetting } from './shiftSettings'
import { showNewRequest, showStep, steps } from './shownSwapsAndTransfers'
import type { Talent } from './users'

/** 1 is a swap, 2 a transfer. */
export type RequestType = 1 | 2

/** Somebody who may take a shift. */
export type Colleague = Person & Pick<Talent, 'services' | 'department_talent_services'>

/** A colleague who was asked. */
export type ChangeRequestUser = {
  id: number
  request_id: number
  adopter_user_id: number
  adopter_user?: Colleague
  status_id: number
  created_at: string
  /** The colleague's own shift, offered in return. */
  swappable_booking_id: number | null
  swappable_booking: Booking | null
}

export type BookingChangeRequest = {
  id: number
  request_type: RequestType
  status_id: number
  status: { id: number; key: string }
  booking_id: number
  /** Missing where the request comes with its booking. */
  booking?: Booking
  requester_user_id: number
  requester_user?: Person
  /** Who takes the shift. */
  assigned_user_id: number | null
  assigned_user: Person | null
  /** The manager who decided. */
  approver_user_id: number | null
  approver_user: Person | null
  /** The text, or a record that holds it. */
  reject_reason: string | { reject_reason: string | null } | null
  is_potential_booking_change_request: boolean
  booking_change_request_users: ChangeRequestUser[]
  created_at: string
}

const PATH = 'booking-change-requests'

type TalentsFilter = {
  search?: string
  sortBy?: string
  includes?: string[]
  /** `booking_id` and `request_type`. */
  extraParams?: QueryParams
}

/** The colleagues who may be asked, by name. */
export function useGetShiftRequestsTalents(
  { search, sortBy = 'name', includes = ['services'], extraParams }: TalentsFilter = {},
  options?: ListQueryOptions<Colleague>,
) {
  const { getActiveDeptID: pool_department_id } = useUserSettingsContext()
  return useInfinite<Colleague>(
    `${PATH}/potential-talents`,
    {
      listKey: 'users',
      queryParams: { search, sortBy, inclusions: includes, extraParams: { pool_department_id, ...extraParams } },
    },
    options,
  )
}

const PEOPLE = ['requester_user', 'assigned_user', 'approver_user']
const OFFERS = [
  'booking_change_request_users.swappable_booking',
  'booking_change_request_users.swappable_booking.service',
  'booking_change_request_users.swappable_booking.manage_booking_service',
]
const COLLEAGUES = 'booking_change_request_users.adopter_user'

type RequestsFilter = {
  /** `user_id` replaces the signed-in user, `user_type` the active role. */
  extraParams?: QueryParams & { user_id?: number }
  sort?: string
  filter?: QueryParams
}

/** The requests that a talent has sent, newest first. */
export function useShowRegularBookingRequests(
  { extraParams, sort = '-created_at', filter }: RequestsFilter = {},
  options?: ListQueryOptions<BookingChangeRequest>,
) {
  const { getActiveUserID } = useUserSettingsContext()
  const user_id = extraParams?.user_id ?? getActiveUserID
  return useInfinite<BookingChangeRequest>(
    `users/${user_id}/${PATH}`,
    {
      listKey: 'booking_change_requests',
      queryParams: {
        sortBy: sort,
        inclusions: [...PEOPLE, 'booking.service', 'booking_change_request_users', ...OFFERS, COLLEAGUES],
        filter,
        extraParams: { ...extraParams, user_id },
      },
    },
    options,
  )
}

type OfUser = {
  /** The signed-in user, unless another is named. */
  user_id?: number
  department_id?: number
  sort?: string
  /** In place of the active role. */
  user_type?: number
}

function useRequestsOfUser(
  list: 'potential' | 'historic',
  { user_id, department_id, sort = '-created_at', user_type }: OfUser,
  options?: ListQueryOptions<BookingChangeRequest>,
) {
  const { getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  const user = user_id ?? getActiveUserID
  return useInfinite<BookingChangeRequest>(
    `users/${user}/${PATH}/${list}`,
    {
      listKey: 'booking_change_requests',
      queryParams: {
        sortBy: sort,
        inclusions: [...PEOPLE, ...OFFERS, 'booking.service'],
        filter: { 'booking.department.id': department_id ?? getActiveDeptID },
        extraParams: { user_id: user, ...(user_type && { user_type }) },
      },
    },
    options,
  )
}

/** The requests in which colleagues wait for the user's answer. */
export const useShowPotentialBookingRequests = (
  request: OfUser = {},
  options?: ListQueryOptions<BookingChangeRequest>,
) => useRequestsOfUser('potential', request, options)

/** The requests that have ended, the user's own and those of colleagues. */
export const useShowHistoricShiftRequests = (request: OfUser = {}, options?: ListQueryOptions<BookingChangeRequest>) =>
  useRequestsOfUser('historic', request, options)

/** All requests of a department, for its managers. */
export function useShowReviewShiftRequests(
  { sortBy = '-created_at', department_id }: { sortBy?: string; department_id?: number } = {},
  options?: ListQueryOptions<BookingChangeRequest>,
) {
  const { getActiveDeptID } = useUserSettingsContext()
  return useInfinite<BookingChangeRequest>(
    PATH,
    {
      listKey: 'booking_change_requests',
      queryParams: {
        sortBy,
        inclusions: [...PEOPLE, 'booking', 'booking.service', ...OFFERS, COLLEAGUES],
        filter: { 'booking.department.id': department_id ?? getActiveDeptID },
      },
    },
    options,
  )
}

/** How long the signed-in talent works. */
export const useGetTalentWorkingTime = () =>
  useItem<Record<string, unknown>>('talent-working-time', { dataKey: 'talent_working_time' })

/** The user's own shifts that may be offered in return. What stands beside the request's `id` is sent as it is. */
export const useGetSwappableShifts = (request: QueryParams & { id?: number }, options?: ListQueryOptions<Booking>) =>
  useInfinite<Booking>(
    `${PATH}/${request.id}/swappable-shifts`,
    {
      listKey: 'bookings',
      queryParams: {
        inclusions: ['address', 'service', 'manage_booking_service', 'service_count', 'timeslots'],
        extraParams: request,
      },
    },
    options,
  )

/** The shift policy that applies to a talent in a department; to the user in the active one, unless told otherwise. */
export function useGetShiftSettings(
  { user_id, department_id }: { user_id?: number; department_id?: number } = {},
  options?: ItemQueryOptions<Partial<ShiftSetting>>,
) {
  const { getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  const user = user_id ?? getActiveUserID
  const department = department_id ?? getActiveDeptID
  return useItem<Partial<ShiftSetting>>(
    `users/${user}/${department}/shift-setting`,
    { dataKey: 'shift_setting' },
    options,
  )
}

const DETAILS = [
  'booking',
  'booking.service',
  ...PEOPLE,
  'booking_change_request_users.adopter_user.department_talent_services.service',
  ...OFFERS,
  COLLEAGUES,
]

async function readRequest({ id }: { id: number }) {
  const url = `${PATH}/${id}?${stringifyParams({ id, include: DETAILS })}`
  const { data } = await send<{ booking_change_request?: BookingChangeRequest }>({ url })
  return needed(data?.booking_change_request)
}

/** One request for a screen that shows it. The `status` of its `error` is "fail" where it no longer exists. */
export const useGetShiftRequestsDetailsQuery = (one: { id: number }, options?: AnswerOptions<BookingChangeRequest>) =>
  useAnswer(`${PATH}/details`, one, () => readRequest(one), options)

/** Reads one request when asked to. Where it no longer exists, the user is told and taken back. */
export const useGetShiftRequestsDetails = () =>
  useMutation<BookingChangeRequest, ApiResponse, { id: number }>({
    mutationFn: readRequest,
    onError(failure) {
      if (failure.status !== 'fail') return
      claim(failure)
      showToast({ type: 'error', text1: t('brv_label_error'), text2: t('brv_label_no_data_found') })
      goBack()
    },
  })

/** A step that says itself when it is done, and `show`s what it makes of the request. */
const useStep = <Variables extends object, Data>(
  name: string,
  mutationFn: (variables: Variables) => Promise<ApiResponse<Data>>,
  textsFor: (variables: Variables) => Pick<Toast, 'text1' | 'text2'>,
  show?: (variables: Variables, answer: ApiResponse<Data>) => void,
  find?: (variables: Variables) => Promise<ApiResponse<Data> | undefined>,
) =>
  useBookingChange(name, {
    mutationFn,
    show,
    find,
    subject: (variables) => ({ ...variables, shown: undefined }),
    onSuccess: (_, variables) => showToast({ type: 'success', text1: t('brv_label_success'), ...textsFor(variables) }),
  })

/** For who takes a step again since its answer was lost: whether the request shows that it was taken. */
const isTaken =
  <Variables extends { id: number } | { request_id: number }>(
    isDone: (request: BookingChangeRequest, variables: Variables) => boolean,
  ) =>
  async (variables: Variables) => {
    const id = 'id' in variables ? variables.id : variables.request_id
    return isDone(await readRequest({ id }), variables) ? DONE : undefined
  }

const isCancelled = ({ status_id }: BookingChangeRequest) => status_id === CANCELLED_REQUEST

const hasEnded = ({ status_id }: BookingChangeRequest) =>
  [CANCELLED_REQUEST, REJECTED_CHANGE_REQUEST].includes(status_id)

const rowOf = ({ booking_change_request_users: users }: BookingChangeRequest, userId: number) =>
  users.find(({ adopter_user_id }) => adopter_user_id === userId)

type Colleagues = { adopter_user_id: number }[]

export type NewChangeRequest = {
  booking_id: number
  requester_user_id: number
  request_type: RequestType
  booking_change_request_users: Colleagues
}

async function findSent(sent: NewChangeRequest) {
  const { booking_id, requester_user_id: user_id, request_type, booking_change_request_users: asked } = sent
  const requests = await readList<BookingChangeRequest>(`users/${user_id}/${PATH}`, 'booking_change_requests', {
    inclusions: ['booking_change_request_users'],
    filter: { booking_id },
    extraParams: { user_id },
  })
  const booking_change_request = requests.find(
    (request) =>
      request.request_type === request_type &&
      !hasEnded(request) &&
      asked.every(({ adopter_user_id }) => rowOf(request, adopter_user_id)),
  )
  return booking_change_request && { status: 'success' as const, data: { booking_change_request } }
}

export const useSendShiftChangeRequests = () =>
  useStep(
    'ask for shift change',
    (payload: NewChangeRequest) => change<{ booking_change_request?: BookingChangeRequest }>('post', PATH, payload),
    ({ request_type, booking_change_request_users: { length } }) => ({
      text1: t('brv_label_request_sent'),
      text2: t('brv_label_type_request_sent_to_no_talents', {
        requestType: t(request_type === 1 ? 'brv_label_swap' : 'brv_label_transfer'),
        no: length,
        s: length > 1 ? 's' : '',
      }),
    }),
    (_, { data }) => data?.booking_change_request && showNewRequest(data.booking_change_request),
    findSent,
  )

type WithColleagues = { id: number; users: Colleagues }

const idsOf = (users: Colleagues) => users.map(({ adopter_user_id }) => adopter_user_id)

export const useAddToShiftRequests = () =>
  useStep(
    'ask more colleagues',
    ({ id, users }: WithColleagues) =>
      change('put', `${PATH}/${id}/add-talents`, { booking_change_request_users: users }),
    () => ({ text1: t('Talent(s) added'), text2: t('The selected talents are added to the shift request') }),
    ({ id, users }) => showStep(id, steps.ask(idsOf(users))),
  )

export const useRemoveFromShiftRequests = () =>
  useStep(
    'ask fewer colleagues',
    ({ id, users }: WithColleagues) =>
      change('put', `${PATH}/${id}/remove-talents`, { booking_change_request_users: users }),
    () => ({ text1: t('Talent removed'), text2: t('The talent is removed from the shift request') }),
    ({ id, users }) => showStep(id, steps.askNoMore(idsOf(users))),
  )

/** Takes a request of either kind back. */
export const useCancelShiftChangeRequest = () =>
  useStep(
    'take back shift change',
    ({ id }: { id: number }) => change('put', `${PATH}/${id}/cancel`, { id }),
    () => ({}),
    ({ id }) => showStep(id, steps.takeBack()),
    isTaken(isCancelled),
  )

export const useMarkAsReadShiftRequest = () =>
  useBookingChange('mark shift change as read', {
    mutationFn: (payload: { id: number }) => change('put', `${PATH}/${payload.id}/mark-as-read`, payload),
  })

type Cancellation = { id: number; type: 'swap' | 'transfer' }

const cancellation = (type: Cancellation['type'], status: 'success' | 'failed') =>
  t('brv_label_swap_transfer_process_cancellation_status', { type: t(type), status: t(status) })

/** Takes a request back. */
export const useCancelShiftSwapTransferProcess = () =>
  useStep(
    'take back shift change',
    (payload: Cancellation) =>
      change('put', `${PATH}/${payload.id}/cancel`, payload).catch((error) => {
        claim(error)
        tellFailure(error, cancellation(payload.type, 'failed'))
        throw error
      }),
    ({ type }) => ({ text2: cancellation(type, 'success') }),
    ({ id }) => showStep(id, steps.takeBack()),
    isTaken(isCancelled),
  )

/** What a request is about: who takes the shift, and when each of those is worked that somebody gives away. */
export function changeOfHands(request: BookingChangeRequest, bookings: readonly Booking[]) {
  const { booking_id, requester_user_id, assigned_user_id, booking_change_request_users: users = [] } = request
  const timesOf = (booking: Booking) => {
    const offer = users.find(({ swappable_booking_id }) => swappable_booking_id === booking.id)
    const giverId = booking.id === booking_id ? requester_user_id : offer?.adopter_user_id
    return timesOfTalent(booking, giverId)
  }
  return { assigned_user_id, times: Object.fromEntries(bookings.map((booking) => [booking.id, timesOf(booking)])) }
}

type ChangeOfHands = ReturnType<typeof changeOfHands>

async function readChangeOfHands(id: number, { times }: ChangeOfHands) {
  const department_id = getActiveDepartment()
  const bookingIds = Object.keys(times).map(Number)
  const readWhole = (booking_id: number) =>
    readBooking({ booking_id, department_id }, 'timeslots').catch((failure) => {
      if (isNoAnswer(failure)) throw failure
    })
  const [request, ...found] = await Promise.all([readRequest({ id }), ...bookingIds.map(readWhole)])
  // Not everybody who is asked may read the booking: then it is what the request knows of it.
  const offered = request.booking_change_request_users.map((each) => each.swappable_booking)
  const copies = [request.booking, ...offered].flatMap((copy) => copy ?? [])
  const bookings = bookingIds.flatMap((known, index) => found[index] ?? copies.find((copy) => copy.id === known) ?? [])
  return changeOfHands(request, bookings)
}

type Decision = {
  request_id: number
  /** Isn't sent: what the user decides on, as they have seen it. */
  shown?: ChangeOfHands
}

type Acceptance = Decision & {
  /** The colleague who takes the shift. */
  assigned_user_id: number
  original_talent?: string
  /** The accepted offer of a swap. */
  swappable_booking_id?: number
}

/** Says yes to a request, unless a shift of it has been moved since. */
async function agree(method: 'put' | 'post', step: string, { shown, ...payload }: Acceptance) {
  const { request_id } = payload
  const readTimes = async (known: ChangeOfHands) => (await readChangeOfHands(request_id, known)).times
  if (shown) await unlessChanged(shown.times, readTimes(shown))
  return change(method, `${PATH}/${request_id}/${step}`, payload)
}

export const useAcceptShiftChangeRequest = () =>
  useStep(
    'accept shift change',
    (acceptance: Acceptance) => agree('put', 'accept', acceptance),
    ({ original_talent }) => ({ text2: t('brv_label_accept_orignal_talents_shift', { original_talent }) }),
    ({ request_id, assigned_user_id }) => showStep(request_id, steps.accept(assigned_user_id)),
    isTaken((request, { assigned_user_id }) => request.assigned_user_id === assigned_user_id && !hasEnded(request)),
  )

export function useDeclineShiftChangeRequest() {
  const { getActiveUserID: userId = 0 } = useUserSettingsContext()
  return useStep(
    'decline shift change',
    ({ request_id, status_id = DECLINED_CHANGE_REQUEST }: { request_id: number; status_id?: number }) =>
      change('put', `${PATH}/${request_id}/decline`, { request_id, status_id }),
    () => ({ text2: t('brv_label_request_declined') }),
    ({ request_id }) => showStep(request_id, steps.decline(userId)),
    isTaken((request) => rowOf(request, userId)?.status_id === DECLINED_CHANGE_REQUEST),
  )
}

/** Offers a shift of one's own in return. */
export const useSendCounterSwapRequest = () =>
  useStep(
    'offer shift in return',
    (offer: Acceptance & { swappable_booking_id: number }) => agree('post', 'offer', offer),
    () => ({ text2: t('The counter offer has been sent') }),
    ({ request_id, assigned_user_id, swappable_booking_id }) =>
      showStep(request_id, steps.offer(assigned_user_id, swappable_booking_id)),
    isTaken(
      (request, { assigned_user_id, swappable_booking_id }) =>
        rowOf(request, assigned_user_id)?.swappable_booking_id === swappable_booking_id,
    ),
  )

const APPROVED = 2
const REJECTED = 5

type Review = Decision & ({ status_id: typeof APPROVED } | { status_id: typeof REJECTED; reject_reason: string | null })

/** The manager's decision, unless somebody else takes the shift by now, or it was moved. A reason of blanks counts as none. */
export const useReviewShiftChangeRequest = () =>
  useStep(
    'review shift change',
    async ({ shown, ...review }: Review) => {
      if (shown) await unlessChanged(shown, readChangeOfHands(review.request_id, shown))
      return change('put', `${PATH}/${review.request_id}/approval`, {
        ...review,
        ...(review.status_id === REJECTED && {
          reject_reason: review.reject_reason?.trim() ? review.reject_reason : null,
        }),
      })
    },
    ({ status_id }) => ({
      text2: t(status_id === APPROVED ? 'brv_label_request_approved' : 'brv_label_request_rejected'),
    }),
    undefined,
    isTaken((request, { status_id }) => request.status_id === status_id),
  )

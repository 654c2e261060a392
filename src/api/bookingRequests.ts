// Asking talents and suppliers to take a booking, and their answers.
import { useMutation } from '@tanstack/react-query'
import { useBookingChange } from './bookingChange'
import type { Booking, Person } from './bookings'
import { change, needed, readList, refusedBy, send } from './client/answers'
import { useAnswer, type AnswerOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { latestOf, unlessChanged } from './client/overLatest'
import { stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { CANCELLED, OPEN_STATUSES } from './constants/bookings'
import type { Department } from './departments'
import { showAssigned } from './shownBookings'
import type { Talent } from './users'

type Sending = {
  will_send_at: string
  /** Null while it waits. */
  sent_at: string | null
}

/** A sender of 0 is the service itself. */
type SendingHistory = { sending_history: { user_id: number; user_name: string }[] }

export type NonSendableReason = {
  key: string
  data?: { holiday_request_approved_to_date?: string }
}

/** Goes out to talents. */
export type InternalBatch = Sending & {
  /** Set when they are another department's. */
  recipient_pool_type?: string | number | null
  department?: Department
  entries: (SendingHistory & {
    /** Null once the account is gone. */
    talent: Person | null
    declined_at: string | null
    sendable: boolean
    non_sendable_reasons: NonSendableReason[]
  })[]
}

/** Goes out to a supplier. */
export type ExternalBatch = Sending &
  SendingHistory & { department: Department; is_from_marketplace: boolean; declined_at: string | null }

type Interval = { sending_interval_minutes: number; sending_interval_unit: 'min' | 'hour' | 'day' }
/** Without a list of members everybody in the pool is asked. */
type Pool = Interval & { count_per_group: number; talents?: number[]; suppliers?: number[] }

/** Who is asked, in which order. Empty when the booking was given straight to a talent. */
export type BatchesSettings = Partial<{
  /** Ids of pools: "internal_pool", "custom_pool_5", or a recipient pool's number. */
  pools_config: Interval & { order: (string | number)[] }
  internal_pool: Pool
  external_pool: Pool
  marketplace_pool: Pool
  recipient_pools: (Pool & {
    id: number
    key: string
    company_id: number
    department_id: number
    department_name: string
  })[]
  custom_pools: (Pool & { key: string; name: string })[]
}>

type WithTalents = { users: Talent[] }
type Matching<Payload> = { payload: Payload; sort?: string; search?: string }

const meta = { errorTitle: 'Failed to get matching talents.' }

type ForBooking = Matching<{ booking_id: number }>

function findTalents({ payload, sort, search: q = '' }: ForBooking, department_id: number | null) {
  const query = stringifyParams({ sort, q, all: 'true', include: 'sendability', department_id })
  return send<WithTalents>({ url: `bookings/${payload.booking_id}/matching-talents?${query}` }, refusedBy.status)
}

/** Who of the active department's pool could take a booking, at the moment of the call. */
export function useGetMatchingTalents() {
  const { getActiveDeptID } = useUserSettingsContext()
  return useMutation({ mutationFn: (request: ForBooking) => findTalents(request, getActiveDeptID), meta })
}

/** The same for a list on screen. */
export function useGetMatchingTalentsQuery(request: ForBooking, options?: AnswerOptions<ApiResponse<WithTalents>>) {
  const { getActiveDeptID: id } = useUserSettingsContext()
  return useAnswer('bookings/matching-talents', [request, id], () => findTalents(request, id), options)
}

/** A booking that isn't made yet. */
export type BookingDraft = {
  department_id: number | null
  service_id: number | null
  start_date: string
  end_date: string
  customer_id?: number | null
  questions: unknown[]
  is_avatars: true
  search?: string
}

function findTalentsForDraft({ payload, sort = 'name', search: q = '' }: Matching<BookingDraft>) {
  const url = `bookings/possible-matching-talents?${stringifyParams({ sort, q })}`
  return send<WithTalents>({ method: 'post', url, payload, kind: 'reading' }, refusedBy.status)
}

/** Who could take a booking that isn't made yet, at the moment of the call. */
export const useGetPossibleMatchingTalents = () => useMutation({ mutationFn: findTalentsForDraft, meta })

/** The same for a list on screen. */
export const useGetPossibleMatchingTalentsQuery = (
  request: Matching<BookingDraft>,
  options?: AnswerOptions<ApiResponse<WithTalents>>,
) => useAnswer('bookings/possible-matching-talents', request, () => findTalentsForDraft(request), options)

type Resending = {
  id: number
  sending_intensity: 'normal' | 'intense'
  override_dnd: boolean
  include_unavailable?: boolean
  /** Both empty: everybody. */
  talents?: number[]
  suppliers?: number[]
}

export const useResendRequestToTalent = () =>
  useBookingChange('send request', {
    mutationFn: (payload: Resending) => change('post', `bookings/${payload.id}/resend`, payload),
    errorTitle: 'Failed to resend.',
  })

type Reply = {
  booking_id: number
  action: 'accept' | 'decline' | 'forward'
  department_id?: number | null
  same_talent?: boolean
  /** The first of these that is given counts. */
  supplier_id?: number | null
  talent_id?: number | null
  talent_ids?: number[]
  /** Aren't sent: the times to which the user agrees by accepting, as `timesOf` tells them. */
  times?: ReturnType<typeof timesOf>
}

/** When a booking is to be worked: its shifts, or all bookings of its group but those that were cancelled. */
export function timesOf({ timeslots = [], booking_group, ...booking }: Booking) {
  const days = booking_group?.bookings.filter(({ status_id }) => status_id !== CANCELLED) ?? []
  return [booking, ...timeslots, ...days].map(({ id, start_date, end_date }) => [id, start_date, end_date])
}

/** The same for one talent: the shifts that are theirs, or all of it where none is known to be. */
export function timesOfTalent(booking: Booking, talentId: number | undefined) {
  const own = booking.timeslots?.filter(({ talent_id }) => talent_id === talentId) ?? []
  return (own.length ? own : [booking]).map(({ start_date, end_date }) => [start_date, end_date])
}

export function replyBody({ booking_id, department_id, same_talent, supplier_id, talent_id, talent_ids }: Reply) {
  const recipient = supplier_id ? { supplier_id } : talent_id ? { talent_id } : { talent_ids }
  return { booking_id, department_id: department_id || undefined, same_talent: same_talent || undefined, ...recipient }
}

/** Whether the request no longer waits for them: then there is nothing left to decline. */
async function isDeclined({ booking_id, department_id, supplier_id }: Reply) {
  const open = await readList<Pick<Booking, 'id' | 'booking_group'>>(
    supplier_id ? 'supplier-potential-bookings' : 'potential-bookings',
    'bookings',
    {
      inclusions: ['booking_group.bookings'],
      filter: { department_id, external_department_id: supplier_id ? department_id : undefined },
    },
  )
  // A group is one row, which has the id of one of its bookings alone.
  const ids = open.flatMap(({ id, booking_group }) => [id, ...(booking_group?.bookings ?? []).map((each) => each.id)])
  return !ids.includes(booking_id)
}

/** A booking as it is at the moment of the call. */
export async function readBooking(
  { booking_id, department_id }: Pick<Reply, 'booking_id' | 'department_id'>,
  ...inclusions: string[]
) {
  const query = stringifyParams({
    include: inclusions.join(','),
    append: 'status',
    'filter[department_id]': department_id || undefined,
  })
  const { data } = await send<{ booking?: Booking }>({ url: `bookings/${booking_id}?${query}` }, refusedBy.status)
  return needed(data?.booking)
}

/** How many of its shifts the talent has. */
const countOwn = ({ assigned_booking_talents = [] }: Booking, { talent_id }: Reply) =>
  assigned_booking_talents.filter((assigned) => assigned.talent_id === talent_id).length

/** The same before the reply was sent: who has a shift of a booking may get the others, too. */
const ownBefore = new Map<string, number>()
const keyOf = ({ booking_id, talent_id }: Reply) => `${booking_id} ${talent_id}`

async function readTimes(reply: Reply) {
  const booking = await readBooking(reply, 'timeslots,booking_group.bookings,assigned_booking_talents')
  ownBefore.set(keyOf(reply), countOwn(booking, reply))
  return timesOf(booking)
}

/** Whether the server has taken that very reply. */
async function isTaken(reply: Reply) {
  const { action, talent_ids = [] } = reply
  if (action === 'decline') return isDeclined(reply)
  const booking = await readBooking(reply, 'assigned_booking_talents,internal_batches.entries.talent')
  const { status_id, internal_batches = [] } = booking
  if (action === 'accept') return countOwn(booking, reply) > (ownBefore.get(keyOf(reply)) ?? 0)
  // Of a booking that somebody has, or had, the requests are over.
  const entries = OPEN_STATUSES.includes(status_id) ? internal_batches.flatMap((batch) => batch.entries ?? []) : []
  return talent_ids.every((id) => entries.some(({ talent, declined_at }) => talent?.id === id && !declined_at))
}

/** Answers a request for a booking. The outcome names the `action`; a refusal has `reasons` in its data. */
export const useReplyToPotentialBooking = () =>
  useBookingChange('reply to request', {
    async mutationFn(reply: Reply): Promise<ApiResponse & Pick<Reply, 'action'>> {
      const { action, booking_id, times } = reply
      if (times) await unlessChanged(times, readTimes(reply))
      else if (action === 'accept') await latestOf(readTimes(reply))
      const answer = await change('post', `bookings/${booking_id}/${action}`, replyBody(reply)).catch(
        // The very refusal: its HTTP status tells whether the reply may have been taken all the same.
        (failure: object) => Promise.reject(Object.assign(failure, { action })),
      )
      return { ...answer, action }
    },
    show: ({ action, booking_id, talent_id }) =>
      action === 'accept' && talent_id && showAssigned(booking_id, talent_id),
    subject: (reply) => [reply.action, replyBody(reply)],
    find: async (reply) =>
      (await isTaken(reply)) ? { status: 'success' as const, data: {}, action: reply.action } : undefined,
  })

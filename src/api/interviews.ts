// Interviews for marketplace bookings: the customer suggests times, the applicant chooses.
import { DONE, useBookingChange } from './bookingChange'
import type { Booking, Person } from './bookings'
import { change, readList } from './client/answers'
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { overLatest, unlessChanged } from './client/overLatest'
import type { QueryParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import type { APPEARANCE_OPTION } from './constants/interviews'
import { SUPPLIER, TALENT } from './constants/users'
import type { Department } from './departments'
import { changeRecords, hideRecords } from './helpers/cache'
import { format, now } from './helpers/time'
import { proposalsOf, showProposal } from './proposals'

/** A time for an interview, and where it takes place. */
export type InterviewSlot = {
  start_date: string
  end_date: string
  appearance: (typeof APPEARANCE_OPTION)[keyof typeof APPEARANCE_OPTION]
  /** The address, phone number or video link. */
  appearance_option: string
}

export type InterviewSchedule = InterviewSlot & {
  id: number
  booking_interview_request_id: number
  accepted_by_talent: boolean
  accepted_by_supplier: boolean
}

/**
 * Comes along as far as the `inclusions` of a reading name it, hence `Partial` in the records
 * below: readers must allow for a gap.
 */
type Relations = {
  booking: Booking & { booking_sector?: { customer: Person; department: Department } }
  created_by: Person
  talent: Person
  department: Department | null
  external_department: Department | null
}

/** Open until one side has accepted it. */
export type BookingInterviewRequest = Partial<Relations> & {
  id: number
  booking_id: number
  created_at: string
  accepted_by_talent: boolean
  accepted_by_talent_at: string | null
  accepted_by_supplier_at: string | null
  schedules?: InterviewSchedule[]
}

/**
 * The slot lies on the interview itself, whereas a request keeps its slots in `schedules`.
 */
export type BookingInterview = Partial<Relations> & InterviewSlot & { id: number; status: number }

/** Talents and suppliers have paths of their own. */
const PREFIXES: Record<number, string> = { [TALENT]: 'talent-', [SUPPLIER]: 'supplier-' }

/**
 * Readings and the changes to their cached records both build the path here, so that they meet
 * under the same one. For booking 7 a talent gets "bookings/7/talent-interviews"; a role without a
 * prefix gets "bookings/7/interviews".
 */
const pathOf = (bookingID: number | null | undefined, role: number, name: 'interviews' | 'interview-requests') =>
  `bookings/${bookingID}/${PREFIXES[role] ?? ''}${name}`

type OfBooking = { bookingID?: number | null }
type Family = { name: 'interviews' | 'interview-requests'; listKey: string; inclusions: string[] }

/**
 * Without a booking the path would contain "null" or "undefined", so the query waits for an id.
 * The caller's `options` come last and can override even that. Only talents get the filter by
 * their active department; for others it stays undefined.
 */
function useOfBooking<Item>({ bookingID }: OfBooking, family: Family, options?: ListQueryOptions<Item>) {
  const { getActiveDeptID, getActiveRole, isTalent } = useUserSettingsContext()
  const { name, listKey, inclusions } = family
  const filter = isTalent ? { external_department_id: getActiveDeptID } : undefined
  return useInfinite<Item>(
    pathOf(bookingID, getActiveRole, name),
    { listKey, queryParams: { showAll: true, inclusions, filter } },
    { enabled: Boolean(bookingID), ...options },
  )
}

export const useFetchBookingInterviewRequests = (
  booking: OfBooking,
  options?: ListQueryOptions<BookingInterviewRequest>,
) =>
  useOfBooking<BookingInterviewRequest>(
    booking,
    {
      name: 'interview-requests',
      listKey: 'booking_interview_requests',
      inclusions: ['created_by', 'schedules', 'department', 'talent', 'external_department'],
    },
    options,
  )

export const useFetchBookingInterviews = (booking: OfBooking, options?: ListQueryOptions<BookingInterview>) =>
  useOfBooking<BookingInterview>(
    booking,
    {
      name: 'interviews',
      listKey: 'booking_interviews',
      inclusions: ['created_by', 'booking', 'booking.service', 'talent', 'external_department'],
    },
    options,
  )

type BetweenDates = {
  startDate: string
  endDate: string
  filter?: QueryParams
  sortBy?: string
  showAll?: boolean
  includes?: string[]
  /** In place of the active department. */
  departmentID?: number
}

/** A department's interview requests with times between two days. */
export function useFetchDeptInterviewRequests(
  { startDate, endDate, filter, sortBy, showAll = true, includes = ['schedules'], departmentID }: BetweenDates,
  options?: ListQueryOptions<BookingInterviewRequest>,
) {
  const { getActiveDeptID } = useUserSettingsContext()
  // Start and end are held against the same range, such as "2027-03-01,2027-03-07". The caller's
  // `filter` is spread after both and can replace either.
  const dates = `${startDate},${endDate}`
  const queryParams = {
    sortBy: sortBy || '-created_at',
    showAll,
    inclusions: includes,
    filter: { between_start_dates: dates, between_end_dates: dates, ...filter },
  }
  return useInfinite<BookingInterviewRequest>(
    `department/${departmentID ?? getActiveDeptID}/interview-requests`,
    { listKey: 'booking_interview_requests', queryParams },
    options,
  )
}

/** Until requests are read again, they show what was done with them. */
const showRequest = (
  bookingID: number,
  role: number,
  requestId: number,
  changesOf: (request: BookingInterviewRequest) => Partial<BookingInterviewRequest>,
) => changeRecords(pathOf(bookingID, role, 'interview-requests'), [requestId], changesOf)

/**
 * Both inclusions are needed to recognise an earlier step: `schedules` tells what was accepted,
 * `talent` tells who was asked. Without them the `find` functions below would come back with
 * nothing.
 */
const readRequests = (path: string) =>
  readList<BookingInterviewRequest>(path, 'booking_interview_requests', { inclusions: ['schedules', 'talent'] })

/** The times that a request has by now; nothing where it is gone. */
const readSchedules = async (path: string, id: number) =>
  (await readRequests(path)).find((request) => request.id === id)?.schedules

/**
 * Cuts a record down to the four fields that make up a slot, so that ids and acceptance marks play
 * no part in comparisons. A field that the input lacks is still set, to undefined, and blanks the
 * old value when the result is spread over a record.
 */
const slotOf = ({ start_date, end_date, appearance, appearance_option }: Partial<InterviewSlot>) =>
  ({ start_date, end_date, appearance, appearance_option }) as InterviewSlot

/** Neither says anything without the other. */
const TOGETHER = [
  ['start_date', 'end_date'],
  ['appearance', 'appearance_option'],
]

type Acceptance = {
  booking_id: number
  booking_interview_request_id: number
  schedule_ids: number[]
  /** Aren't sent: the times as the user has seen them. */
  shown?: InterviewSchedule[]
}

export function useAcceptInterviewRequest() {
  const { getActiveRole: role } = useUserSettingsContext()
  return useBookingChange('accept interview', {
    async mutationFn({ shown, ...payload }: Acceptance): Promise<ApiResponse> {
      const { booking_id, booking_interview_request_id: id, schedule_ids } = payload
      const requests = pathOf(booking_id, role, 'interview-requests')
      // Keeps the order of the schedules, not that of `schedule_ids`, and gives an empty list
      // where the request is gone.
      const chosen = (schedules: InterviewSchedule[] = []) =>
        schedules.filter((schedule) => schedule_ids.includes(schedule.id)).map(slotOf)
      // Only the chosen times are compared, so a change to another time of the request doesn't
      // matter. This is awaited before the post: if it fails, nothing is accepted.
      if (shown) await unlessChanged(chosen(shown), readSchedules(requests, id).then(chosen))
      return change('post', `${requests}/${id}/accept`, payload)
    },
    // Leaves out `shown`, so the same choice gives the same subject whatever times the screen had.
    subject: ({ shown: _, ...payload }) => payload,
    async find({ booking_id, booking_interview_request_id: id, schedule_ids }) {
      const schedules = await readSchedules(pathOf(booking_id, role, 'interview-requests'), id)
      const accepted = schedules?.filter((schedule) => schedule.accepted_by_talent).map((schedule) => schedule.id)
      // Every chosen time must be accepted: with [5, 6] chosen and only 5 accepted, the step
      // doesn't count as done. The length is asked first because `every` is true for an empty
      // list.
      return schedule_ids.length && schedule_ids.every((each) => accepted?.includes(each)) ? DONE : undefined
    },
    // The request as a whole counts as accepted, but only the chosen times are marked. A moment of
    // acceptance that is already known is kept; else the present one stands in until the next
    // reading.
    show: ({ booking_id, booking_interview_request_id, schedule_ids }) =>
      showRequest(booking_id, role, booking_interview_request_id, ({ accepted_by_talent_at, schedules }) => ({
        accepted_by_talent: true,
        accepted_by_talent_at: accepted_by_talent_at ?? format(now(), 'YYYY-MM-DD HH:mm:ss'),
        schedules: schedules?.map((schedule) =>
          schedule_ids.includes(schedule.id) ? { ...schedule, accepted_by_talent: true } : schedule,
        ),
      })),
  })
}

type NewRequest = {
  booking_id: number
  schedules: InterviewSlot[]
  talent_id: number
  external_department_id: number | null
}

export const useSendInterviewRequest = () =>
  useBookingChange('ask for interview', {
    mutationFn: (payload: NewRequest): Promise<ApiResponse> =>
      change('post', `bookings/${payload.booking_id}/interview-requests`, payload),
    // Goes by the talent alone: a request for them on this booking counts as this one, whatever
    // its times.
    async find({ booking_id, talent_id }) {
      const requests = await readRequests(`bookings/${booking_id}/interview-requests`)
      return requests.some(({ talent }) => talent?.id === talent_id) ? DONE : undefined
    },
  })

type ChangedRequest = {
  booking_id: number
  booking_interview_request_id: number
  /** Replaces the set: those with an id stay. */
  schedules: (InterviewSlot & { id?: number })[]
  /** Isn't sent: the set as its editor found it. */
  before?: InterviewSlot[]
}

export const useUpdateInterviewRequest = () =>
  useBookingChange('change interview request', {
    // `before` and `schedules` are taken out of the payload: the first is never sent, the second
    // goes only as `overLatest` returns it. That is awaited before the put, so a failure there
    // leaves the request as it was.
    async mutationFn({ before, schedules, ...payload }: ChangedRequest) {
      const { booking_id, booking_interview_request_id: id } = payload
      const requests = `bookings/${booking_id}/interview-requests`
      const read = () => readSchedules(requests, id)
      return change('put', `${requests}/${id}`, {
        ...payload,
        schedules: await overLatest<InterviewSlot[]>({ read, before, after: schedules }, TOGETHER),
      })
    },
  })

/**
 * `id` is that of an interview or of a suggested time, depending on the hook. Only "delete" is
 * treated differently; "edit", "update" and no type at all mean a change.
 */
type Edit = Partial<InterviewSlot> & {
  type?: 'edit' | 'update' | 'delete'
  booking_id: number
  id: number
  /** Isn't sent: as its editor found it. */
  before?: InterviewSlot
}

/**
 * What interviews and schedules have in common, which lets `sendEdit` serve both.
 */
type Known = InterviewSlot & { id: number }

/** Changes a time, with what others have changed of it since it was opened, or calls it off. */
async function sendEdit(url: string, { before, ...payload }: Edit, readAll: () => Promise<Known[] | undefined>) {
  // Calling off needs no merging, so it goes out without reading the latest state.
  if (payload.type === 'delete') return change('delete', url, payload)
  const read = async () => {
    const latest = (await readAll())?.find(({ id }) => id === payload.id)
    // Where the record is gone this stays undefined; `slotOf` would turn it into a slot of empty
    // fields.
    return latest && slotOf(latest)
  }
  const slot = await overLatest({ read, before: before && slotOf(before), after: slotOf(payload) }, TOGETHER)
  // The merged slot comes last, so it wins over the fields that the payload brought.
  return change('put', url, { ...payload, ...slot })
}

/** Changes an interview, or calls it off. */
export function useUpdateInterview() {
  const { getActiveRole: role } = useUserSettingsContext()
  return useBookingChange('change interview', {
    mutationFn(payload: Edit) {
      const interviews = `bookings/${payload.booking_id}/interviews`
      return sendEdit(`${interviews}/${payload.id}`, payload, () =>
        readList<BookingInterview>(interviews, 'booking_interviews', {}),
      )
    },
    show(payload) {
      const { booking_id, id, type } = payload
      const isOff = type === 'delete'
      // The change is sent to the path without a prefix, but the user's list was read under that
      // of their role. A talent's list for booking 7 is found under
      // "bookings/7/talent-interviews".
      const interviews = pathOf(booking_id, role, 'interviews')
      if (isOff) hideRecords(interviews, [id])
      else changeRecords(interviews, [id], () => slotOf(payload))
      // Proposals hold a copy of their interview, which would go on showing the old time. Calling
      // off clears the interview request along with it; proposals with another interview are
      // passed over.
      showProposal(
        proposalsOf(booking_id),
        ({ interview }) => interview?.id === id,
        ({ interview }) =>
          isOff
            ? { interview: null, interview_request: null }
            : { interview: interview && { ...interview, ...slotOf(payload) } },
      )
    },
  })
}

/** Changes one suggested time, or drops it. */
export function useReplyToInterviewRequest() {
  const { getActiveRole: role } = useUserSettingsContext()
  return useBookingChange('reply to interview request', {
    mutationFn(payload: Edit & { booking_interview_request_id: number }) {
      const { booking_id, booking_interview_request_id: id } = payload
      const requests = `bookings/${booking_id}/interview-requests`
      // Two ids are in play: request 3 of booking 7 with the time 5 gives
      // "bookings/7/interview-requests/3/schedules/5". The latest times are read from the request,
      // then searched for `payload.id`.
      return sendEdit(`${requests}/${id}/schedules/${payload.id}`, payload, () => readSchedules(requests, id))
    },
    // Dropping the last time leaves the request in the list with no times; it isn't hidden.
    show: (payload) =>
      showRequest(payload.booking_id, role, payload.booking_interview_request_id, ({ schedules = [] }) => ({
        schedules:
          payload.type === 'delete'
            ? schedules.filter(({ id }) => id !== payload.id)
            : schedules.map((schedule) =>
                schedule.id === payload.id ? { ...schedule, ...slotOf(payload) } : schedule,
              ),
      })),
  })
}

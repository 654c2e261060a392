// A talent's bookings, leave and interviews as entries of one calendar.
import type { Booking } from '@/api/bookings'
import { daysOfRequest } from '@/api/helpers/leaveDays'
import { byStart, dayOf, endOf, format, startOf, toDate, type Time } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import type { BookingInterviewRequest, InterviewSchedule } from '@/api/interviews'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { asTaken, calendarEntries, entriesOfTalent, hasNoBatches, type CalendarEntry } from '@/features/bookings'
import { theme } from '@/ui'

/** One time of an interview request. */
export type Interview = InterviewSchedule & {
  type: 'interview'
  booking?: Booking
  department?: { name: string } | null
}

type ServerRecord = Booking | HolidayRequest | Interview

/** Days are "YYYY-MM-DD", times "HH:mm": as the server wrote them. */
type Span = { start: string; end: string }

type Common = {
  id: number
  /** Tells it from all others: a booking has several shifts. */
  key: string
  startDate: Date
  endDate: Date
  date: Span
  time: Span
  label: string
  color: string
  status: { id?: number; key?: string }
  change_requests: BookingChangeRequest[]
  /** The same list. */
  booking_change_requests: BookingChangeRequest[]
  series_id?: number | null
  location_manager_id?: number | null
  department?: string
}

/** How the event is shown, and whether a tap chooses it instead of opening its menu. */
type Display = { highlighted?: boolean; selected?: boolean; selectable?: boolean }

/** One shift of a booking. The `id` is the booking's. */
export type BookingEvent = Common &
  Display & {
    type: 'booking'
    booking: Booking
    /** Of the talent's first shift in the booking: swaps and withdrawals concern all that they have in it. */
    start_date: string
    /** The talent's other department that has it, where the active one doesn't. */
    elsewhere?: string
    batches_settings: Booking['batches_settings']
    is_force_assigned: boolean
    breaks: NonNullable<Booking['booking_breaks']>
    address?: string
    service: string
    icon_url?: string
    require_approval: boolean
    swap_requests_count?: number
    change_requests_count: number
    customer: Booking['customer']
    /** The talent who has the shift. */
    assignee?: number
    department_id: number
    is_created_by_middleman: boolean
  }

export type LeaveEvent = Common & Display & { type: 'leave'; icon?: string }

export type InterviewEvent = Common &
  Display &
  Pick<Interview, 'booking' | 'appearance' | 'appearance_option'> & { type: 'interview' }

export type EventSchema = BookingEvent | LeaveEvent | InterviewEvent

const isInterview = (record: ServerRecord): record is Interview => 'type' in record && record.type === 'interview'
const isLeave = (record: ServerRecord): record is HolidayRequest =>
  'holiday_type_id' in record && Boolean(record.holiday_type_id)

export function getEventType(record: ServerRecord): EventSchema['type'] {
  if (isInterview(record)) return 'interview'
  return isLeave(record) ? 'leave' : 'booking'
}

const between = (start: Time, end: Time) => ({
  startDate: toDate(start),
  endDate: toDate(end),
  date: { start: dayOf(start), end: dayOf(end) },
  time: { start: format(start, 'HH:mm'), end: format(end, 'HH:mm') },
})

/** The server sends a list, or the requests by their ids. */
export const changeRequestsOf = ({ booking_change_requests: requests }: Pick<Booking, 'booking_change_requests'>) =>
  Array.isArray(requests) ? requests : Object.values(requests ?? {})

const assignmentOf = ({ assigned_booking_talents }: Booking) => assigned_booking_talents?.[0]

const NOTHING_KNOWN = 'N/A'
const PLAIN = '#f9f3fb'
const { green2 } = theme.colors.palettes
const GRAY = theme.colors.background.dark

function bookingEvent(
  { key, booking, start_date, end_date, talent_id }: CalendarEntry,
  first: Pick<CalendarEntry, 'start_date'>,
): BookingEvent {
  const { service, address, booking_change_requests } = booking
  const assignment = booking.assigned_booking_talents?.find((each) => each.talent_id === talent_id)
  const requests = changeRequestsOf(booking)
  const { status_id, status } = talent_id ? asTaken(booking) : booking
  return {
    id: booking.id,
    type: 'booking',
    booking,
    key,
    start_date: first.start_date,
    ...between(start_date, end_date),
    label: address?.address_1 || NOTHING_KNOWN,
    color: booking.manage_booking_service?.color || PLAIN,
    status: { id: status_id, ...status },
    series_id: booking.recurring_booking_id,
    change_requests: requests,
    booking_change_requests: requests,
    change_requests_count: Array.isArray(booking_change_requests) ? requests.length : 0,
    swap_requests_count: booking.swap_requests_count,
    location_manager_id: booking.location_manager_id,
    batches_settings: booking.batches_settings,
    is_force_assigned: hasNoBatches(booking),
    breaks: booking.booking_breaks ?? [],
    address: address?.address_1,
    service: service?.name || NOTHING_KNOWN,
    icon_url: service?.icon_url,
    require_approval: booking.require_approval,
    customer: booking.customer,
    assignee: talent_id,
    department: assignment?.external_department?.name ?? booking.department?.name,
    department_id: booking.department_id,
    is_created_by_middleman: booking.is_created_by_middleman,
  }
}

const leaveEvent = (leave: HolidayRequest, start: Time, end: Time): LeaveEvent => ({
  id: leave.id,
  key: `leave-${leave.id}-${dayOf(start)}`,
  type: 'leave',
  ...between(start, end),
  label: leave.holiday_type?.name || NOTHING_KNOWN,
  color: GRAY,
  status: { ...leave.status, id: leave.status?.id ?? leave.status_id },
  icon: leave.holiday_type?.icon_name?.replace('mdi-', ''),
  change_requests: [],
  booking_change_requests: [],
})

const interviewEvent = (interview: Interview): InterviewEvent => ({
  id: interview.id,
  key: `interview-${interview.id}`,
  type: 'interview',
  ...between(interview.start_date, interview.end_date),
  label: 'Customer',
  color: green2,
  status: {},
  department: interview.department?.name,
  booking: interview.booking,
  appearance: interview.appearance,
  appearance_option: interview.appearance_option,
  change_requests: [],
  booking_change_requests: [],
})

/** Of a booking each shift, or those of one talent; of leave each day, with its own hours. */
function eventsOf(record: ServerRecord, talentId?: number): EventSchema[] {
  if (isInterview(record)) return [interviewEvent(record)]
  if (isLeave(record)) return daysOfRequest(record).map(({ start, end }) => leaveEvent(record, start, end))
  const shifts = talentId ? entriesOfTalent(record, talentId) : calendarEntries(record)
  const [first = record] = shifts
  return shifts.map((shift) => bookingEvent(shift, first))
}

type Extra = Display & { color?: string; elsewhere?: string }

/** The events of all records, in their order. What is given besides wins over what the records say. */
export const applyEventsSchema = (records: readonly ServerRecord[] = [], extra?: Extra, talentId?: number) =>
  records.flatMap((record) => eventsOf(record, talentId)).map((event) => ({ ...event, ...extra }))

/** When the first shift begins that this talent has in a booking. */
export const firstStart = (booking: Booking | null | undefined, holderId: number) =>
  booking ? entriesOfTalent(booking, holderId)[0]?.start_date : undefined

type Flashing = Extra & { booking?: Booking | null; holderId: number }

/** A schedule in which the shifts that this talent has in a booking flash, whether it holds them or not. */
export function withFlashing(events: EventSchema[], { booking, holderId, ...extra }: Flashing) {
  const flashing = booking ? applyEventsSchema([booking], { highlighted: true, ...extra }, holderId) : []
  return [...events.filter(({ key }) => !flashing.some((event) => event.key === key)), ...flashing]
}

/** The times that were suggested for an interview; once the talent has chosen, the earliest of theirs alone. */
export function interviewsOf({ schedules = [] }: Pick<BookingInterviewRequest, 'schedules'>): Interview[] {
  const [agreed] = schedules.filter(({ accepted_by_talent }) => accepted_by_talent).sort(byStart)
  return (agreed ? [agreed] : schedules).map((schedule) => ({ ...schedule, type: 'interview' }))
}

export const isBookingEvent = (event: EventSchema): event is BookingEvent => event.type === 'booking'

export const isLeaveEvent = (event: EventSchema): event is LeaveEvent => event.type === 'leave'

/** Set for a booking that has a talent, and for every leave. */
export const isEventAssigned = (record: Booking | HolidayRequest) =>
  isLeave(record) ? record.requester_id : assignmentOf(record)?.talent_id

export const getEventsByStatus = (
  records: readonly (Booking | HolidayRequest)[],
  status: 'all' | 'assigned' | 'unassigned' = 'all',
) => records.filter((record) => status === 'all' || Boolean(isEventAssigned(record)) === (status === 'assigned'))

/** Also those that the talent shares with colleagues. */
export const getEventsByTalent = (records: readonly (Booking | HolidayRequest)[], talentId: number) =>
  records.filter((record) =>
    isLeave(record)
      ? record.requester_id === talentId
      : record.assigned_booking_talents?.some(({ talent_id }) => talent_id === talentId),
  )

/** What covers that day. What ends at midnight doesn't cover the day that begins then. */
export function getEventsByDate(records: readonly ServerRecord[], date: Time) {
  const [first, last] = [startOf(date, 'day'), endOf(date, 'day')]
  return records.filter((record) => {
    if (isInterview(record)) return false
    const [start, end] = isLeave(record)
      ? [record.request_from_date, record.request_to_date]
      : [record.start_date, record.end_date]
    return toDate(start) <= last && toDate(end) > first
  })
}

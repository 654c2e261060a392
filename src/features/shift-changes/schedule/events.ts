// A talent's bookings, leave and interviews as entries of one calendar.
import type { Booking } from '@/api/bookings'
import { dayOf, endOf, format, startOf, toDate, type Time } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import type { InterviewSchedule } from '@/api/interviews'
import type { BookingChangeRequest } from '@/api/shiftsChangeService'
import { hasNoBatches } from '@/features/bookings'
import { theme } from '@/ui'

/** One suggested time of an interview request. */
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

export type BookingEvent = Common &
  Display & {
    type: 'booking'
    booking: Booking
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

const between = (start: string, end: string) => ({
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
const { white, green2 } = theme.colors.palettes

function bookingEvent(booking: Booking): BookingEvent {
  const { service, address, booking_change_requests } = booking
  const assignment = assignmentOf(booking)
  const requests = changeRequestsOf(booking)
  return {
    id: booking.id,
    type: 'booking',
    booking,
    ...between(booking.start_date, booking.end_date),
    label: address?.address_1 || NOTHING_KNOWN,
    color: booking.manage_booking_service?.color || PLAIN,
    status: { id: booking.status_id, ...booking.status },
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
    assignee: assignment?.talent_id,
    department: assignment?.external_department?.name ?? booking.department?.name,
    department_id: booking.department_id,
    is_created_by_middleman: booking.is_created_by_middleman,
  }
}

const leaveEvent = (leave: HolidayRequest): LeaveEvent => ({
  id: leave.id,
  type: 'leave',
  ...between(leave.request_from_date, leave.request_to_date),
  label: leave.holiday_type?.name || NOTHING_KNOWN,
  color: white,
  status: { ...leave.status, id: leave.status?.id ?? leave.status_id },
  icon: leave.holiday_type?.icon_name?.replace('mdi-', ''),
  change_requests: [],
  booking_change_requests: [],
})

const interviewEvent = (interview: Interview): InterviewEvent => ({
  id: interview.id,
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

function getEventSchema(record: ServerRecord): EventSchema {
  if (isInterview(record)) return interviewEvent(record)
  return isLeave(record) ? leaveEvent(record) : bookingEvent(record)
}

/** One event for each record, in their order. What is given besides wins over what the records say. */
export const applyEventsSchema = (records: readonly ServerRecord[] = [], extra?: Display & { color?: string }) =>
  records.map((record) => ({ ...getEventSchema(record), ...extra }))

export const isBookingEvent = (event: EventSchema): event is BookingEvent => event.type === 'booking'

export const isLeaveEvent = (event: EventSchema): event is LeaveEvent => event.type === 'leave'

/** Set for a booking that has a talent, and for every leave. */
export const isEventAssigned = (record: Booking | HolidayRequest) =>
  isLeave(record) ? record.requester_id : assignmentOf(record)?.talent_id

export const getEventsByStatus = (
  records: readonly (Booking | HolidayRequest)[],
  status: 'all' | 'assigned' | 'unassigned' = 'all',
) => records.filter((record) => status === 'all' || Boolean(isEventAssigned(record)) === (status === 'assigned'))

export const getEventsByTalent = (records: readonly (Booking | HolidayRequest)[], talentId: number) =>
  records.filter((record) => isEventAssigned(record) === talentId)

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

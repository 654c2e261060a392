// News for users: stored, and sent on the notification socket.
import type { Database } from '../frame/database'
import type { Booking, SickLeaveHandling } from '../records/bookings'
import type { Notification, User } from '../records/people'
import type { BookingChangeRequest, HolidayRequest } from '../records/time'
import { avatarOf } from '../present/people'
import { holidayRequest, leaveTypeOf } from '../present/time'
import { CHANGE, REVIEW } from '../records/time'
import { dayOf } from '../frame/time'
import { spanOf, spanOfTalent } from './slots'

export type News = {
  type: string
  /** Who acted, and for which department. */
  by: User
  byDepartmentId: number
  /** Who learns of it, in which role, and to which of their departments it belongs. */
  to: User[]
  role: number
  departmentId: number
  isActionable?: boolean
  /** Put together with `aboutBooking`, `aboutLeave` or `aboutChange`. */
  data: Record<string, unknown>
}

export function notify(db: Database, news: News, stored: Partial<Notification> = {}) {
  const common = {
    message: `brv_notif_${news.type.replaceAll('-', '_')}`,
    avatar_url: avatarOf(news.by),
    department_name: db.departments.find(news.byDepartmentId)?.name ?? '',
    created_by: { name: news.by.name },
  }
  for (const { id } of news.to) {
    const notification = db.notifications.add({
      user_id: id,
      role: news.role,
      type: news.type,
      department_id: news.departmentId,
      read_at: null,
      actioned_at: null,
      is_actionable: news.isActionable ?? false,
      data: { ...common, ...news.data },
      ...stored,
    })
    db.shared.push(notification)
  }
}

/** `talentId`: whose shifts of it are meant, where not all are. */
export function aboutBooking(db: Database, booking: Booking, talentId?: number) {
  const talent = db.users.find(talentId ?? booking.assignments[0]?.talent_id)
  const { start_date, end_date } = talentId ? spanOfTalent(booking, talentId) : booking
  return {
    booking_id: booking.id,
    booking_group_id: booking.booking_group_id,
    group_booking_id: booking.booking_group_id,
    service_id: booking.service_id,
    service_name: db.services.find(booking.service_id)?.name ?? '',
    start_date,
    booking_end_date: end_date,
    talent_name: talent?.name ?? '',
    customer_department_name: db.departments.find(booking.department_id)?.name ?? '',
  }
}

/** A talent is on sick leave for some of its shifts, or all. */
export const aboutReplacing = (db: Database, { id, booking_id, talent_id, timeslot_ids }: SickLeaveHandling) => {
  const booking = db.bookings.get(booking_id)
  const { start_date, end_date } = spanOf(booking.timeslots.filter((slot) => timeslot_ids.includes(slot.id)))
  return {
    ...aboutBooking(db, booking, talent_id),
    start_date,
    booking_end_date: end_date,
    sick_leave_booking_handling_id: id,
    created_by_id: booking.created_by_id,
    is_created_by_middleman: booking.is_created_by_middleman,
  }
}

/** After a review also the days decided, and those still to decide. What was taken back counts as rejected. */
export function aboutLeave(db: Database, request: HolidayRequest) {
  const days = request.days.map((day) => (day.status === REVIEW.cancelled ? { ...day, status: REVIEW.rejected } : day))
  const dates = holidayRequest(db, { ...request, days })
  const daysOf = (status: number) =>
    days.filter((day) => day.status === status).map(({ start_date }) => dayOf(start_date))
  return {
    holiday_request_id: request.id,
    talent_name: db.users.find(request.requester_id)?.name ?? '',
    leave_type: leaveTypeOf(db, request.department_id, request.holiday_type_id)?.name ?? '',
    request_from_date: dates.request_from_date,
    request_to_date: dates.request_to_date,
    approved_from_date: dates.approved_from_date,
    approved_to_date: dates.approved_to_date,
    rejected_from_date: dates.rejected_from_date,
    rejected_to_date: dates.rejected_to_date,
    approved_dates: daysOf(REVIEW.approved),
    rejected_dates: daysOf(REVIEW.rejected),
    pending_review: daysOf(REVIEW.pending),
  }
}

/** `colleagueId`: the other party, where it is not settled yet who that will be. */
export function aboutChange(db: Database, request: BookingChangeRequest, colleagueId = request.assigned_user_id) {
  const requester = db.users.find(request.requester_user_id)?.name ?? ''
  const { status_id, assigned_user_id, requester_user_id } = request
  const holderId = (status_id === CHANGE.approved && assigned_user_id) || requester_user_id
  return {
    ...aboutBooking(db, db.bookings.get(request.booking_id), holderId),
    booking_change_request_id: request.id,
    talent_name: requester,
    talent1_name: requester,
    talent2_name: db.users.find(colleagueId)?.name ?? '',
  }
}

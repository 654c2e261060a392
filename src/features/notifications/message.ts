/*
 * Turns the data of a notification into a sentence for the user. `getNotificationMsg` gathers the
 * fields into one flat set of placeholders and hands it, with the message, to `wordsOf`, along
 * with the `translate` it was given. A notification that is missing or has no data gives an empty
 * text. `isActionNeeded` stands apart: the flag may sit on the notification or in its data, and a
 * filled `actioned_at` overrules both.
 */
import { format } from '@/api/helpers/time'
import type { Notification, NotificationData } from '@/api/notifications'
import { wordsOf, type t } from '@/i18n'

/** Whoever it concerns has yet to do something about it. */
export const isActionNeeded = ({ is_actionable, actioned_at, data }: Notification) =>
  Boolean((is_actionable || data?.is_actionable) && !actioned_at)

/** Without a date it stays empty. */
const day = (date?: string | null) => (date ? format(date, 'YYYY-MM-DD') : '')

/**
 * `start_date` wins over `date_time`, and the end time is added only where `start_date` is absent.
 * A `date_time` of 5 March 2024 at 10:00 with a `booking_end_date` at 18:00 gives "2024-03-05 @
 * 10:00 – 18:00"; the same end beside a `start_date` is left out. Without a start the result is
 * empty, even if an end is known.
 */
function momentOf({ start_date, date_time, booking_end_date }: NotificationData) {
  const start = start_date || date_time
  if (!start) return ''
  const end = !start_date && booking_end_date ? ` – ${format(booking_end_date, 'HH:mm')}` : ''
  return format(start, 'YYYY-MM-DD @ HH:mm') + end
}

/**
 * The keys are the names that a message can refer to, so renaming one breaks the messages that use
 * it. Some values go by two names, such as `booking_group_id` and `group_booking_id`. Lists of
 * dates are joined by commas without spaces, and their counts are undefined, not 0, when the list
 * is absent.
 */
const placeholders = (data: NotificationData) => ({
  talent_name: data.talent_name || data.talent?.name,
  talent1_name: data.talent1_name,
  talent2_name: data.talent2_name,
  original_talent_name: data.talent_name || data.talent1_name,
  adopter_talent_name: data.talent2_name,
  talent: data.talent?.name,
  first_talent: data.old_talent_name,
  second_talent: data.new_talent_name,
  number_of_talents: data.number_of_talents,
  supplier: data.supplier?.name,
  created_by_name: typeof data.created_by === 'object' ? data.created_by.name : data.created_by,

  leave_type: data.leave_type,
  request_from_date: day(data.request_from_date),
  request_to_date: day(data.request_to_date),
  approved_from_date: day(data.approved_from_date),
  approved_to_date: day(data.approved_to_date),
  rejected_from_date: day(data.rejected_from_date),
  rejected_to_date: day(data.rejected_to_date),
  approved_dates: data.approved_dates?.join(),
  rejected_dates: data.rejected_dates?.join(),
  pending_dates: data.pending_review?.join(),
  approved_dates_count: data.approved_dates?.length,
  rejected_dates_count: data.rejected_dates?.length,
  pending_dates_count: data.pending_review?.length,

  booking: data.booking?.id,
  booking_id: data.booking_id,
  booking_group_id: data.booking_group_id,
  group_booking_id: data.booking_group_id,
  booking_change_request_id: data.booking_change_request_id,
  number_of_offers_received: data.number_of_offers_received,
  booking_date_time: momentOf(data),
  no_of_timeslots: data.no_of_timeslots,
  service_name: data.service_name,
  sector_name: data.sector_name,
  chat_name: data.chat_name,
  department_name: data.department_name,
  supplier_department: data.department_name,
  customer_department_name: data.customer_department_name,
})

/** What the notification says, in the language of `t`. */
export const getNotificationMsg = (notification: Notification | null | undefined, translate: typeof t) =>
  notification?.data ? wordsOf(translate, notification.data.message, placeholders(notification.data)) : ''

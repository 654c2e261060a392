// What requests for bookings ask to have sent along. Several names may share an entry; they are sent in this order.
export const SHIFT_RELATIONS = [
  'address,swap_requests_count,location_manager,manage_booking_service',
  'assigned_booking_talents,assigned_booking_talents.talent,assigned_booking_talents.external_department',
  'booking_change_requests,bookingChangeRequests.bookingChangeRequestUsers',
  'bookingChangeRequests.bookingChangeRequestUsers.adopterUser',
  'booking_change_requests.requester_user,booking_change_requests.approver_user',
  'service,customer,created_by,external_department,department.company,booking_group_time_range',
  'timeslots_count,assigned_timeslots_count,supplier_interview_requests_count,talent_interview_requests_count',
  'talent_proposals_count,reject_reason,timeslots',
]

/**
 * Used for another person's shifts, in `useFetchUserBookngs`. The spread keeps every name of the
 * shorter list in front, so whatever is added to or dropped from that one changes this request
 * too.
 */
export const TALENT_SHIFT_RELATIONS = [...SHIFT_RELATIONS, 'questions,questions.answers,files,feedbacks']

/**
 * The default of `useFetchBookings`, which reads with `showAll`, so a name added here is loaded
 * for all bookings of a board at once. A caller that passes its own `inclusions` replaces this
 * list instead of adding to it.
 */
export const CUSTOMER_LIST_RELATIONS = [
  'service,customer,questions,questions.answers,internal_batches.entries,notification_types',
  'assigned_booking_talents,assigned_booking_talents.talent,feedbacks,files,department,confirmationFill',
]

/** For lists in which a booking is a row: who has it, and how much of it is filled. */
export const ROW_RELATIONS = [
  'service,assigned_booking_talents.talent,timeslots,assigned_timeslots,timeslots_count,assigned_timeslots_count',
  'booking_group_time_range',
]

/** For the user's own bookings, whose rows tell of proposals, feedback and whom they were made for. */
export const OWN_ROW_RELATIONS = [
  'service,assigned_booking_talents.talent,timeslots,assigned_timeslots,timeslots_count,assigned_timeslots_count',
  'booking_group_time_range,supplier_interview_requests_count,talent_interview_requests_count,talent_proposals_count',
  'department,created_by,customer,timeslots.conflicts,assigned_timeslots.talent,assigned_timeslots.external_department',
  'feedbacks',
]

/** A customer sees all bookings of a group, whoever has them. */
export const CUSTOMER_ROW_RELATIONS = [...OWN_ROW_RELATIONS, 'booking_group.bookings']

/**
 * Shared by the list of requests and the list of one group's single requests; the former puts the
 * caller's `includes` after these. `timeslots` and `booking_group.bookings` are what `timesOf`
 * reads, and it takes a missing one for an empty list. A booking with three shifts and no group
 * gives four entries, but only one if its shifts weren't loaded, so keep both wherever rows are
 * handed to it.
 */
export const POTENTIAL_BOOKING_RELATIONS = [
  'service,customer,questions,notification_types,files,department,confirmationFill,booking_group_time_range',
  'booking_group.bookings,external_department,assigned_booking_talents.talent,department.company',
  'supplier_interview_requests_count,talent_interview_requests_count',
  'timeslots,timeslots.conflicts,assigned_timeslots,created_by,talent_proposals_count',
  'timeslots_count,assigned_timeslots_count',
]

/**
 * Goes to the same `potential-bookings` path as the list above, but for a few rows, cut off by
 * `limit`. It asks for the batches with their talents and leaves out the shifts and their counts,
 * so code that shows these rows can't rely on `timeslots` being set.
 */
export const DASHBOARD_RELATIONS = [
  'service,customer,questions,notification_types,files,department,questions.answers',
  'internal_batches.entries,internal_batches.entries.talent,external_batches.department',
  'feedbacks,address,confirmationFill,screening_questions,booking_group_time_range,booking_group.bookings',
]

/**
 * `useFetchBookingItem` adds the caller's `includes` to these, but `inclusions` within its
 * `queryParams` replace both. `assigned_booking_talents` has to stay: `withFirstTalent` fills the
 * singular `assigned_booking_talent` from its first element. Talents 3 and 5 give 3; an empty or
 * missing list gives undefined, not null.
 */
export const DETAIL_RELATIONS = [
  'service,customer,questions,questions.answers,notification_types,feedbacks,files,department',
  'assigned_booking_talents,assigned_booking_talents.createdBy,assigned_booking_talents.talent',
  'confirmationFill,address,booking_group_time_range,department.company,department.company.municipality',
  'internal_batches.entries.talent,external_batches.department,external_department,location_manager,booking_breaks',
  'assigned_booking_talents.external_department,assigned_talents_count',
  'timeslots,assigned_timeslots,assigned_timeslots.talent,assigned_timeslots.external_department',
  'timeslots_count,assigned_timeslots_count,talent_proposals_count,created_by',
  'booking_group.bookings,screening_questions',
]

/** The full record, as a supplier may have it. */
export const RECORD_RELATIONS = [
  'service,files,customer,department,booking_group_time_range,department.company,department.company.municipality',
  'questions,questions.answers,location_manager,booking_breaks,feedbacks',
  'assigned_booking_talent,assigned_booking_talent.created_by,assigned_booking_talent.talent',
  'assigned_booking_talent.external_department,address,screening_questions,timeslots,timeslots.conflicts',
  'assigned_timeslots,assigned_timeslots.talent,assigned_timeslots.external_department,chat_rooms,timeslots_count',
  'booking_group.bookings,internal_batches.entries.talent,external_batches.department',
]

/** What everybody else has besides. */
export const RECORD_RELATIONS_OF_OTHERS = [
  'external_department,notification_types,assigned_talents_count,confirmationFill,assigned_timeslots_count',
  'talent_proposals_count,created_by,booking_change_requests,manage_booking_service',
  'booking_change_requests.booking_change_request_users',
  'booking_change_requests.booking_change_request_users.adopter_user',
]

// Bookings and what belongs to them, as they are stored. `present/bookings.ts` puts them together.
import type { Stamp } from '../frame/time'
import type { Row } from './people'

export const BOOKING = {
  pending: 1,
  assigned: 2,
  started: 3,
  completed: 4,
  cancelled: 5,
  expired: 6,
  inprogress: 7,
  rejected: 8,
  interviewing: 9,
  hired: 10,
  withdrawn: 11,
  accepted: 12,
} as const

export type Timeslot = Row & {
  start_date: Stamp
  end_date: Stamp
  /** Set = taken. */
  talent_id: number | null
  external_department_id: number | null
  assigned_at: Stamp | null
  /** In the marketplace: what was agreed with whoever has it, or had it last. */
  hire_budget: number | null
}

/** One talent on a booking; in the marketplace one entry per slot. */
export type Assignment = Row & {
  talent_id: number
  timeslot_id: number | null
  /** The supplier that sent the talent. */
  external_department_id: number | null
  created_by_id: number
}

export type SendingHistory = Row & { user_id: number; user_name: string }

export type InternalBatch = Row & {
  /** Set when it goes to the talents of another department. */
  recipient_pool_type: string | null
  department_id: number
  will_send_at: Stamp
  sent_at: Stamp | null
  entries: (Row & { talent_id: number; declined_at: Stamp | null; sending_history: SendingHistory[] })[]
}

export type ExternalBatch = Row & {
  /** The supplier that is asked. */
  department_id: number
  is_from_marketplace: boolean
  will_send_at: Stamp
  sent_at: Stamp | null
  declined_at: Stamp | null
  sending_history: SendingHistory[]
}

export type PoolSettings = {
  sending_interval_minutes: number
  sending_interval_unit: 'min' | 'hour' | 'day'
  count_per_group: number
  talents?: number[]
  suppliers?: number[]
}
export type RecipientPool = PoolSettings & {
  id: number
  key: string
  company_id: number
  department_id: number
  department_name: string
}
export type CustomPool = PoolSettings & { id: number; key: string; name: string }

/** Who is asked, and in which order; empty when the talent was settled at once. */
export type BatchesSettings = {
  pools_config?: { order: (string | number)[] } & Pick<
    PoolSettings,
    'sending_interval_minutes' | 'sending_interval_unit'
  >
  internal_pool?: PoolSettings
  external_pool?: PoolSettings
  marketplace_pool?: PoolSettings
  recipient_pools?: RecipientPool[]
  custom_pools?: CustomPool[]
}

export type ScreeningQuestion = Row & {
  question: string
  type: 'text' | 'dropdown' | 'radio' | 'checkbox'
  options: string[]
  required: boolean
}

export type Feedback = Row & {
  booking_id: number
  rating: number
  comment: string
  review_from_type: number
  review_from_id: number
  review_to_type: number
  review_to_id: number
}

export type BookingAddress = {
  /** A saved location; "company" or "department": the address of that one. */
  id: number | string | null
  address_1: string
  address_2: string
  postcode: string
  town: string
  other_instruction: string
}

export type ConfirmationFill = {
  booker_name: string
  staff_name: string
  reference: string
  additional_field: string
  phone: string[]
}

export type Booking = Row & {
  updated_at: Stamp
  status_id: number
  service_id: number
  customer_id: number
  created_by_id: number
  department_id: number
  external_department_id: number | null
  middleman_department_id: number | null
  booking_group_id: number | null
  recurring_booking_id: number | null
  location_manager_id: number | null
  start_date: Stamp
  end_date: Stamp
  /** The shift without its breaks. */
  booked_minutes: number
  note: string
  is_created_by_middleman: boolean
  is_urgent: boolean
  urgency_minutes: number | null
  is_repeat_timeslot: boolean
  is_single_timeslot: boolean
  repeat_options: Record<string, unknown> | null
  selected_days: Record<string, unknown>
  require_approval: boolean
  force_assign: boolean
  /** A marketplace booking: talents send proposals for its slots. */
  accepts_proposals: boolean
  proposal_deadline: Stamp | null
  budget_from: number | null
  budget_to: number | null
  budget_type: 'amount' | 'amount_per_hour'
  cancelled_at: Stamp | null
  cancelled_via: string
  reject_reason: string | null
  timeslots: Timeslot[]
  assignments: Assignment[]
  batches_settings: BatchesSettings
  internal_batches: InternalBatch[]
  external_batches: ExternalBatch[]
  booking_breaks: (Row & { minutes: number; from: string; to: string })[]
  feedbacks: Feedback[]
  address: BookingAddress
  /** The answers chosen to the service's questions. */
  answers: { service_question_id: number; answer_ids: number[] }[]
  screening_questions: ScreeningQuestion[]
  notification_types: { type: 'email' | 'push'; recipient: string }[]
  confirmation_fill: ConfirmationFill
}

export type BookingGroup = Row

export type Proposal = Row & {
  updated_at: Stamp
  booking_id: number
  talent_id: number
  /** The supplier through which it came. */
  department_id: number | null
  budget: number | null
  hire_budget: number | null
  cover_letter: string
  timeslot_ids: number[]
  screening_question_answers: { screening_question_id: number; answers: string | string[] }[]
  ratings: (Row & { created_by_id: number; rating: number; comment: string })[]
  is_draft: boolean
  is_read: boolean
  submitted_at: Stamp | null
  accepted_at: Stamp | null
  rejected_at: Stamp | null
  withdrawn_at: Stamp | null
  reject_reason_id: number | null
  reject_reason_text: string
}

export type InterviewSlot = Row & {
  start_date: Stamp
  end_date: Stamp
  appearance: 'In person' | 'Phone' | 'Video'
  /** The address, number or link that goes with the appearance. */
  appearance_option: string
}

type InterviewParties = {
  booking_id: number
  created_by_id: number
  talent_id: number
  external_department_id: number | null
}

export type InterviewRequest = Row &
  InterviewParties & {
    accepted_by_talent_at: Stamp | null
    accepted_by_supplier_at: Stamp | null
    schedules: (InterviewSlot & { accepted_by_talent: boolean; accepted_by_supplier: boolean })[]
  }

export type Interview = InterviewSlot & InterviewParties & { status: number }

export type BookingPrefill = Row & {
  service_id: number
  department_id: number
  is_marketplace: 0 | 1
  /** The pools by id, `confirmation_setting`, and an inner `pools_config` with the order. */
  pools_config: Record<string, unknown>
  answers: { service_question_id: number; service_question_answer_id: number }[]
  confirmation_fill: ConfirmationFill
  address: BookingAddress
  notification_types: { type: 'email' | 'push'; recipient: string }[]
}

export const POOL_TYPES = { talents: 1, suppliers: 2, recipients: 3, marketplace: 4 } as const

export type CustomResourcePool = Row & {
  name: string
  department_id: number
  service_id: number
  is_marketplace: 0 | 1
  pool_type_id: number
  pool_data: { talents?: number[]; suppliers?: number[] }
}

export type ChatRoom = Row & {
  room_id: string
  model_type: 'bookings'
  model_id: number
  /** A talent, or the supplier department. */
  member_id: number
  is_supplier: boolean
  created_by_id: number
}

/** Shifts of a booking that a talent misses by one sick leave. */
export type SickLeaveHandling = Row & {
  booking_id: number
  talent_id: number
  holiday_request_id: number
  timeslot_ids: number[]
  settled_at: Stamp | null
}

// Time sheets, leave and exchanged shifts, as they are stored. `present/time.ts` puts them together.
import type { Day, Stamp } from '../frame/time'
import type { Row } from './people'

/** Of time sheets, of leave and of its days. */
export const REVIEW = { pending: 1, approved: 2, rejected: 3, cancelled: 4 } as const

export const TRACKER_MODES = { checkIn: 1, byHand: 2, hours: 3 } as const

export type TimeSheet = Row & {
  date: Day
  check_in_type: string
  description: string
  check_in_time: Stamp | null
  check_out_time: Stamp | null
  hours: number | null
  mode_id: number
  over_time: number
  short_time: number
  logged_minutes: number
  booking_id: number | null
  talent_id: number
  department_id: number
  approval_status_id: number
  is_manual: boolean
  projects: string[]
  tags: string[]
  time_sheet_breaks: { id: number; from: Stamp; to: Stamp | null }[]
}

/** Whose settings these are. Those of a talent, a group or a service hold below one department. */
export type SettingsOwner = {
  owner_type: 'departments' | 'companies' | 'municipalities' | 'talent-groups' | 'users' | 'services'
  owner_id: number
  level_id: number | null
}

export type TimeSheetSetting = Row &
  SettingsOwner & {
    department_id: number | null
    functionality_active: boolean
    can_check_in_from_app: boolean
    can_check_in_from_kiosk: boolean
    can_register_break: boolean
    can_register_manual_entry: boolean
    can_register_working_hours: boolean
    qr_scanning_required: boolean
    can_checkout_automatically: boolean
    automatic_checkout_minutes: number
    should_send_check_in_reminder: boolean
    should_send_check_in_reminder_minutes: number
    should_send_check_out_reminder: boolean
    should_send_check_out_reminder_minutes: number
    send_check_in_reminder_to_customer: boolean
    send_check_in_reminder_to_talent: boolean
    send_check_in_reminder_to_supplier: boolean
    geofencing_enabled: boolean
    geofencing_distance_threshold: number
    should_add_description: boolean
    should_add_projects: boolean
    should_add_tags: boolean
    reminder_notification_enabled: boolean
    reminder_notification_frequency_enabled: boolean
    reminder_notification_frequency: 'weekly' | 'monthly'
    reminder_notification_send_on: 'last' | 'first' | 'on'
    reminder_notification_time: string
    reminder_notification_via: string[]
    reminder_notification_days: string[]
    projects: string[]
    tags: string[]
  }

export type ShiftSetting = Row &
  SettingsOwner & {
    department_id: number | null
    sector_id: number | null
    sector_type: string
    activate_settings: boolean
    can_cancel_shift: boolean
    cancel_shift_type: 'before'
    cancel_shift_value: number
    cancel_shift_unit: 'hours' | 'minutes'
    can_initiate_change_request_before: boolean
    can_initiate_change_request_before_value: number
    can_initiate_change_request_before_unit: 'hours' | 'minutes'
    activate_swap: boolean
    approve_all_swap_requests: boolean
    notify_swap_only: boolean
    supervisor_swap_approval_required: boolean
    approve_swap_silently: boolean
    activate_transfer: boolean
    approve_all_transfer_requests: boolean
    notify_transfer_only: boolean
    supervisor_transfer_approval_required: boolean
  }

/** The same type has the same `type_id` in every department; each may word it and count it its own way. */
export type HolidayType = Row & {
  type_id: number
  department_id: number
  name: string
  verbiage_key: string | null
  icon_name: string
  default_quota: number
  unlimited: boolean
  can_edit: boolean
  /** Taken off the department's list; old requests still name it. */
  is_deleted: boolean
}

export type WorkingRule = Row & {
  department_id: number
  service_id: number
  working_rule_leaves: { id: number; holiday_type_id: number; quota: number; unlimited: boolean }[]
}

/** One day of leave: it begins at the request's own start time. */
export type LeaveDay = { id: number; start_date: Stamp; status: number; reason: string }

export type HolidayRequest = Row & {
  holiday_type_id: number
  requester_id: number
  department_id: number
  request_from_date: Stamp
  request_to_date: Stamp
  reason: string
  /** Every day of the request; its status and its children follow from them. A child's id is its first day's. */
  days: LeaveDay[]
  projects: string[]
  tags: string[]
}

export type SickLeaveSetting = Row & {
  department_id: number
  /** Both lists empty = everyone. */
  allowed_to_apply_sick_leave: { talents: number[]; talent_groups: number[] }
}

export type TriggerSetting = Row & {
  triggerable_id: number
  enabled: 0 | 1
  limit_number: number
  limit_unit: 'Days' | 'Month'
  duration: '1 Month' | '3 Months' | '6 Months' | '12 Months' | '1 Year'
  holiday_type_id: number
  type: number
  recipients: string[]
  notifications_via: string[]
  notification_to: unknown[]
}

export type UnavailableTime = Row & {
  talent_id: number
  department_id: number | null
  description: string
  unavailable_for: string
  unavailable_from_date: Stamp
  unavailable_to_date: Stamp
}

export const CHANGE = {
  pending: 1,
  approved: 2,
  declined: 3,
  customerReview: 4,
  rejected: 5,
  awaitingShift: 6,
  cancelled: 7,
} as const

export const CHANGE_TYPES = { swap: 1, transfer: 2 } as const

export type BookingChangeRequest = Row & {
  booking_id: number
  request_type: number
  status_id: number
  requester_user_id: number
  assigned_user_id: number | null
  approver_user_id: number | null
  reject_reason: string | null
  /** The colleagues asked, each with the shift offered in return. */
  users: (Row & { adopter_user_id: number; status_id: number; swappable_booking_id: number | null })[]
}

/** A shift of the older schedule. */
export type ShiftManager = Row & {
  department_id: number
  service_id: number
  assigned_talent_id: number
  /** As of a request. */
  status_id: number
  shift_start: Stamp
  shift_end: Stamp
}

/** Asks colleagues to swap such a shift, or to take it over. */
export type ShiftChangeRequest = Row & {
  shift_manager_id: number
  request_type: number
  status_id: number
  requester_user_id: number
  assigned_user_id: number | null
  approver_user_id: number | null
  users: (Row & { adopter_user_id: number; status_id: number; swappable_shift_manager_id: number | null })[]
}

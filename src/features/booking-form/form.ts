// The record that all steps of the booking form fill in. `body.ts` makes the request of it.
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { BatchesSettings } from '@/api/bookingRequests'
import type { Booking, BookingBreak, NotificationType, Repetition, ScreeningQuestion } from '@/api/bookings'
import type { ConfirmationFill } from '@/api/confirmationFills'
import { ASSIGNED } from '@/api/constants/bookings'
import type { StoredFile } from '@/api/files'
import { add, endOf, format, isSame, withTime, type Time } from '@/api/helpers/time'
import type { Talent } from '@/api/users'
import type { UploadedFile } from '@/ui'
import type { FormAddress } from './address/rules'

/** "YYYY-MM-DD HH:mm:ss", as the server writes times. The form holds all of its times so. */
export type Stamp = string

/** To the minute, as people choose times. */
export const toStamp = (time: Time): Stamp => format(time, 'YYYY-MM-DD HH:mm:00')

export type IntervalUnit = 'min' | 'hour' | 'day'

/** The amount counts in the unit, in spite of its name; the server's is in minutes. */
export type Interval = { sending_interval_minutes: number; sending_interval_unit: IntervalUnit }

/** Without a list of members everybody in the pool is asked, with an empty one nobody. */
export type FormPool = Interval & { count_per_group: number; talents?: number[]; suppliers?: number[] }

export type CustomPoolId = `custom_pool_${string}`
type FormCustomPool = FormPool & { id?: number; key?: string; name?: string; pool_type_id?: number }
export type RecipientPool = FormPool & Omit<NonNullable<BatchesSettings['recipient_pools']>[number], keyof FormPool>
export type PoolId = string | number

export const isCustomPool = (id: PoolId): id is CustomPoolId => String(id).startsWith('custom_pool_')

export type Span = { start_date: Stamp; end_date: Stamp }
/** Its id lasts: that of the stored timeslot, or the day for which the server reckons the shift. */
export type Shift = Span & { id: string }

/** What sets single shifts apart from the schedule: times of their own ("HH:mm:ss"), or null for one that is cancelled. */
export type Exceptions = Record<Shift['id'], { start?: string; end?: string } | null>

export const WEEKDAYS = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'] as const
export type Weekday = (typeof WEEKDAYS)[number]

export type RepeatOptions = Repetition & { selected_days: Partial<Record<Weekday, boolean>> }

export type Answer = { service_question_id: number; is_for_matching: true; is_for_sorting: false; answers: number[] }

export type FormQuestion = {
  id: number
  question: string
  type: ScreeningQuestion['type'] | null
  options: { id: number; value: string; deletable: boolean }[]
  required?: boolean
}

export type MarketplaceDetails = {
  has_proposal_deadline: boolean
  /** Null until the user picks one. */
  proposal_deadline: Stamp | null
  talent_proposal_deadline: Stamp | null
  has_budget: boolean
  budget_from: number | string
  budget_to: number | string
  budget_type: 'amount' | 'amount_per_hour'
  required_talent_count: number
  has_screening_questions: boolean
  screening_questions: FormQuestion[]
}

/** Who is told in that way. */
export const recipientsOf = (told: readonly NotificationType[] = [], way: NotificationType['type']) =>
  told.filter(({ type }) => type === way).map(({ recipient }) => recipient)

export type ConfirmationFills = ConfirmationFill & { isEmail: boolean; isPush: boolean; push: string }

type Pools = {
  pools_config: Interval & { order: PoolId[] }
  /** Absent until the recipients are known. */
  internal_pool?: FormPool
  external_pool?: FormPool
  marketplace_pool?: FormPool
  recipient_pools: RecipientPool[]
  /** The service with the answers for which they were chosen; of a copy also without any. */
  recipients_for?: string[]
  [custom: CustomPoolId]: FormCustomPool | undefined
}

export type BookingForm = Pools & {
  service_id: number | null
  /** Null: whoever books. */
  customer_id: number | null
  department_id: number | null
  is_urgent: boolean
  selected_days: Record<string, unknown>
  is_repeat_timeslot: boolean
  /** One shift that may last for days. */
  is_single_timeslot: boolean
  /** Null where a stored booking came without them. */
  repeat_options: RepeatOptions | null
  /** What the user chose of a month, as it was shown. */
  active_tab: string
  start_date: Stamp
  end_date: Stamp
  exceptions: Exceptions
  /** What all of this makes (`shiftsOf`): never set, and null while the server still reckons it. */
  bookings: Shift[] | null
  is_break_flexible: boolean
  /** Of the break, as typed. */
  minutes: string
  booking_breaks: BookingBreak[]
  /** On: a talent or pools get the booking. The server knows it by this name. */
  isRemoveAssignment: boolean
  force_assign: boolean
  assigned_talent_id: number | null
  forceAssignToTalent: Partial<Talent>
  questions: Answer[]
  booking_files: (StoredFile | UploadedFile)[]
  notification_types: NotificationType[]
  confirmation_fills: Partial<ConfirmationFills> & { booking_id?: number }
  address: FormAddress
  location_manager_id: number | null
  note: string
  marketplace_details: MarketplaceDetails

  /**
   * Who is told about the booking unless the user says otherwise: what the service's shortcut says, or null for what the
   * department does. Missing once it is settled.
   */
  confirmation_setting?: BookingPrefill['pools_config']['confirmation_setting'] | null
  has_service_shortcut?: boolean

  /** Of a stored booking that is changed. */
  isEdit?: boolean
  status_id?: number
  accepts_proposals?: boolean
  booking_group_id?: number | null
  /** Of one booking of a series: how the series repeats. It goes back as it came. */
  series_repetition?: Booking['repeat_options']
  cancelled_at?: string | null
  cancelled_via?: string

  /** Of a supplier that books for a customer. */
  external_department_id?: number | null
  is_supplier?: 'bookings/as-middleman'
  behalf_of?: Record<'customer' | 'company' | 'municipality' | 'department', string>
}

export const AT_ONCE: Interval = { sending_interval_minutes: 0, sending_interval_unit: 'min' }

const NO_DAYS = Object.fromEntries(WEEKDAYS.map((day) => [day, false]))

export const NO_REPETITION: RepeatOptions = {
  repeat_frequency: 'daily',
  repeat_interval: 1,
  repeat_until: null,
  days_pattern: [],
  selected_days: NO_DAYS,
}

export const NO_TERMS: MarketplaceDetails = {
  has_proposal_deadline: false,
  proposal_deadline: null,
  talent_proposal_deadline: null,
  has_budget: false,
  budget_from: 0,
  budget_to: 0,
  budget_type: 'amount',
  required_talent_count: 1,
  has_screening_questions: false,
  screening_questions: [],
}

/** Four hours, to the minute, but never past midnight: that would make two shifts. */
export function firstTimes(start: Date) {
  const end = add(start, 4, 'hours')
  return {
    start_date: toStamp(start),
    end_date: toStamp(isSame(start, end, 'day') ? end : endOf(start, 'day')),
  }
}

/** A booking from now on, or on another day at this time. */
export const initialForm = (now: Date, day: Time = now): BookingForm => ({
  service_id: null,
  customer_id: null,
  department_id: null,
  is_urgent: false,
  selected_days: NO_DAYS,
  is_repeat_timeslot: false,
  is_single_timeslot: false,
  repeat_options: NO_REPETITION,
  active_tab: '',
  ...firstTimes(withTime(day, now)),
  exceptions: {},
  bookings: null,
  is_break_flexible: false,
  minutes: '',
  booking_breaks: [],
  isRemoveAssignment: true,
  force_assign: false,
  assigned_talent_id: null,
  forceAssignToTalent: {},
  pools_config: { ...AT_ONCE, order: ['internal_pool', 'external_pool', 'marketplace_pool'] },
  recipient_pools: [],
  questions: [],
  booking_files: [],
  notification_types: [],
  confirmation_fills: {},
  confirmation_setting: null,
  address: {},
  location_manager_id: null,
  note: '',
  marketplace_details: NO_TERMS,
})

/** The form changes one booking of a series, and only that one: how the series repeats isn't up to it. */
export const isOneOfSeries = ({ booking_group_id }: BookingForm) => Boolean(booking_group_id)

/** A talent has the booking that is being changed: service, recipients and place stay. */
export const isAssigned = ({ status_id }: BookingForm) => status_id === ASSIGNED

/** Whether how it repeats is up to the form. */
export const isRepeated = (form: BookingForm) => form.is_repeat_timeslot && !isOneOfSeries(form) && !isAssigned(form)

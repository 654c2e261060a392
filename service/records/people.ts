// People and the organisation, as they are stored: relations by id. `present/people.ts` puts them together.
import type { Day, Stamp } from '../frame/time'

export type Row = { id: number; created_at: Stamp }

export const ROLES = {
  admin: 1,
  customer: 2,
  talent: 3,
  supplier: 4,
  departmentAdmin: 5,
  companyAdmin: 6,
  municipalityAdmin: 7,
  supervisor: 8,
} as const

/** Does a level follow the one above it? */
type Inheritance = { shift_setting: 'inherit' | 'none'; time_sheet_settings: 'inherit' | 'none' }
type Place = { address: string; address_2: string; post_code: string; town_name: string; additional_info: string }

export type Municipality = Row & Inheritance & { name: string }
export type Company = Row & Inheritance & Place & { name: string; municipality_id: number; is_supplier: boolean }

export type Department = Row &
  Inheritance &
  Place & {
    name: string
    company_id: number
    is_supplier: boolean
    /** A supplier's services. */
    service_ids: number[]
    /** A supplier that takes part in the marketplace. */
    in_marketplace: boolean
    /** The suppliers that serve a customer department. */
    supplier_ids: number[]
    /** The suppliers chosen to book for a customer department; none = every one. */
    behalf_supplier_ids: number[]
  }

export type UserAddress = { id: number; address: string; address_2: string; town: string; postcode: string }

export type NotificationPreference = {
  id: number
  notification_template_id: number
  send_push: boolean
  send_email: boolean
  send_sms: boolean
  send_fax: boolean
}

export type User = Row & {
  name: string
  email: string
  username: string
  /** The first of the contact numbers. */
  phone: string
  gender: 'male' | 'female' | 'other'
  dob: Day
  locale: 'en' | 'se'
  /** Salted and hashed: see `frame/secrets.ts`. */
  password: string
  is_verified: boolean
  avatar_file: { key: string; name: string } | null
  /** The first one is the role with which the user starts. */
  roles: number[]
  department_ids: number[]
  /** The pools that a talent belongs to. */
  talent_department_ids: number[]
  managed_municipality_ids: number[]
  managed_company_ids: number[]
  /** The suppliers that lend a talent out, or through which a customer books, in the agency model. */
  agency_ids: number[]
  managed_department_ids: number[]
  /** A talent's services, with the answers given to their questions; they hold in every pool. */
  services: { service_id: number; answer_ids: number[] }[]
  addresses: UserAddress[]
  notification_emails: { id: number; email: string; notification_type: 'push' | 'email' }[]
  notification_preferences: NotificationPreference[]
  rating: number
}

export type Service = Row & {
  name: string
  slug: string
  is_active: boolean
  questions: ServiceQuestion[]
}

export type ServiceQuestion = Row & {
  service_id: number
  question: string
  is_required: boolean
  is_booking_question: 0 | 1
  answers: { id: number; answer: string }[]
}

export type LocationManager = Row & {
  department_id: number
  address: string
  location: string
  postcode: string
  town: string
  additional_info: string
  /** "lat,lng" */
  coordinates: string
}

type ConfirmationField = 'booker_name' | 'staff_name' | 'reference_name' | 'phone' | 'additional_field'

export type ConfirmationFillSetting = Row &
  Record<`${ConfirmationField}_enabled` | `${ConfirmationField}_required`, boolean> &
  Record<`${ConfirmationField}_placeholder`, string> & {
    address_1_field_required: boolean
    allow_booking_on_behalf: boolean
    inherit: boolean
    default_notification_type: 'email' | 'push' | 'both'
    default_email: string[]
    entity_id: number
    entity_type: 'departments' | 'users'
  }

export type TalentGroup = Row & {
  name: string
  service_id: number
  /** One of the three levels; the others are null. */
  department_id: number | null
  company_id: number | null
  municipality_id: number | null
  member_ids: number[]
  supervisor_ids: number[]
}

export type UserComment = Row & { talent_id: number; commented_by_id: number; comment: string; is_viewable: boolean }

export type StoredFile = Row & {
  name: string
  display_name: string
  /** The extension that belongs to the stored type. */
  type: string
  /** Where its bytes are: the key in the storage. */
  path: string
  entity_type: string
  entity_id: number
  is_viewable: boolean
  is_temporary: boolean
  expire_at: Stamp | null
}

export type InvitationTemplate = Row & { name: string; content: string }
export type Invitation = Row & {
  recipient: string
  service_id: number | null
  invitation_template_id: number | null
  message: string
  notification_type: string
}
export type NotificationTemplate = Row & { name: string }

export type Notification = Row & {
  user_id: number
  role: number
  type: string
  department_id: number
  read_at: Stamp | null
  actioned_at: Stamp | null
  is_actionable: boolean
  data: Record<string, unknown>
}

// Who confirms the booking, where it takes place, and who is told about it.
import type { ConfirmationFillSetting } from '@/api/departments'
import { recipientsOf, type BookingForm } from '../form'

type Name = 'booker_name' | 'staff_name' | 'reference' | 'phone' | 'additional_field'

/** What can be asked. Settings know the reference by another name. */
const FIELDS = [
  { field: 'booker_name', setting: 'booker_name', label: 'brv_label_booker_name' },
  { field: 'staff_name', setting: 'staff_name', label: 'brv_label_staff_name' },
  { field: 'reference', setting: 'reference_name', label: 'brv_label_reference' },
  { field: 'phone', setting: 'phone', label: 'brv_label_phone_number' },
  { field: 'additional_field', setting: 'additional_field', label: 'brv_label_additional_field' },
] as const satisfies { field: Name; setting: string; label: string }[]

export type DetailField = { field: Name; label: string; placeholder: string; isRequired: boolean }

/** What the department asks for. */
export const basicDetails = (settings: Partial<ConfirmationFillSetting>): DetailField[] =>
  FIELDS.filter(({ setting }) => settings[`${setting}_enabled`]).map(({ field, setting, label }) => ({
    field,
    label,
    placeholder: settings[`${setting}_placeholder`] ?? '',
    isRequired: Boolean(settings[`${setting}_required`]),
  }))

type Notified = Pick<BookingForm, 'notification_types' | 'confirmation_fills'>

export const emailsOf = ({ notification_types }: Pick<Notified, 'notification_types'>) =>
  recipientsOf(notification_types, 'email')

/** The addresses are kept while the switch is off. */
export const withEmails = (
  { notification_types, confirmation_fills }: Notified,
  isEmail: boolean,
  emails: string[],
) => ({
  notification_types: [
    ...emails.map((recipient) => ({ type: 'email' as const, recipient })),
    ...notification_types.filter(({ type }) => type !== 'email'),
  ],
  confirmation_fills: { ...confirmation_fills, isEmail },
})

/** Without a recipient nobody gets messages on a phone. */
export const withPush = ({ notification_types, confirmation_fills }: Notified, push: string) => ({
  notification_types: [
    ...notification_types.filter(({ type }) => type !== 'push'),
    ...(push ? [{ type: 'push' as const, recipient: push }] : []),
  ],
  confirmation_fills: { ...confirmation_fills, isPush: Boolean(push), push },
})

type Defaults = Partial<Pick<ConfirmationFillSetting, 'default_notification_type' | 'default_email'>>

/** Without an address there is nobody to write to. */
const settingOf = ({ default_notification_type: way, default_email }: Defaults) => ({
  is_enabled_email: (way === 'email' || way === 'both') && Boolean(default_email?.length),
  is_enabled_push: way === 'push' || way === 'both',
})

/** Until the user says otherwise, the shortcut decides who is told, or the department, which also has the addresses. */
export function withDefaults(
  form: BookingForm,
  department: Defaults,
  user: string,
  changed: { email: boolean; push: boolean },
) {
  const { is_enabled_email = false, is_enabled_push = false } = form.confirmation_setting ?? settingOf(department)
  const defaults = department.default_email ?? []
  const emails = is_enabled_email && defaults.length ? defaults : emailsOf(form)
  const notified = changed.email ? form : { ...form, ...withEmails(form, is_enabled_email, emails) }
  const isPush = is_enabled_push || form.notification_types.some(({ type }) => type === 'push')
  const { notification_types, confirmation_fills } = changed.push ? notified : withPush(notified, isPush ? user : '')
  return { notification_types, confirmation_fills, confirmation_setting: undefined }
}

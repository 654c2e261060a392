// The rules of time tracking as they are edited, and the record that is saved.
import { notificationOptions } from '@/api/constants/jsonData'
import { format, today } from '@/api/helpers/time'
import { hasSettings, type TimesheetSetting, type TimesheetSettingForm } from '@/api/timesheetSettings'
import type { TrackerMode } from '../rules'

type Channel = (typeof notificationOptions)[number]['value']

/** What the page edits. The id is the stored record's, and the mode stands beside it. */
export type SettingsForm = Omit<
  TimesheetSetting,
  | 'id'
  | 'department_id'
  | 'reminder_notification_via'
  | 'reminder_notification_frequency'
  | 'geofencing_distance_threshold'
> & {
  reminder_notification_via: Channel | null
  reminder_notification_frequency: TimesheetSetting['reminder_notification_frequency'] | null
  /** As typed. */
  geofencing_distance_threshold: string
}

const WIRE_TIME = 'YYYY-MM-DD HH:mm:ss'
export const timeOnWire = (time: Date | string) => format(time, WIRE_TIME)

const blank = (): SettingsForm => ({
  functionality_active: false,
  can_check_in_from_kiosk: false,
  can_check_in_from_app: false,
  can_register_break: false,
  can_register_manual_entry: false,
  can_register_working_hours: false,
  qr_scanning_required: false,
  can_checkout_automatically: false,
  automatic_checkout_minutes: 0,
  should_send_check_in_reminder: false,
  should_send_check_out_reminder: false,
  should_send_check_in_reminder_minutes: 0,
  should_send_check_out_reminder_minutes: 0,
  geofencing_distance_threshold: '1',
  geofencing_enabled: false,
  should_add_projects: false,
  should_add_tags: false,
  should_add_description: false,
  projects: [],
  tags: [],
  send_check_in_reminder_to_customer: true,
  send_check_in_reminder_to_talent: false,
  send_check_in_reminder_to_supplier: false,
  reminder_notification_enabled: false,
  reminder_notification_frequency_enabled: false,
  reminder_notification_frequency: null,
  reminder_notification_send_on: 'on',
  reminder_notification_via: null,
  reminder_notification_days: [],
  reminder_notification_time: timeOnWire(today()),
})

/** Who hears of a late talent is one choice, and so is the day of a reminder. */
export const TOGETHER = [
  ['send_check_in_reminder_to_customer', 'send_check_in_reminder_to_talent', 'send_check_in_reminder_to_supplier'],
  ['reminder_notification_frequency', 'reminder_notification_send_on'],
]

const CHANNELS: Record<Channel, TimesheetSetting['reminder_notification_via']> = {
  'Mobile only': ['push'],
  'Email only': ['email'],
  'Both Mobile & Email': ['email', 'push'],
}

function channelOf(via: TimesheetSetting['reminder_notification_via'] | null | undefined): Channel | null {
  if (via?.includes('push')) return via.includes('email') ? 'Both Mobile & Email' : 'Mobile only'
  return via?.includes('email') ? 'Email only' : null
}

/** The form of a stored record, or of a target that has none. */
export function formOf(record: Partial<TimesheetSetting>): SettingsForm {
  const form = blank()
  if (!hasSettings(record)) return form
  // Records tell more than the rules, such as whose they are: that isn't sent back.
  const rules = Object.entries(record).filter(([field]) => field in form)
  const stored = Object.fromEntries(rules) as Omit<typeof record, 'id' | 'department_id'>
  const { geofencing_distance_threshold: distance, reminder_notification_time: time } = stored
  return {
    ...form,
    ...stored,
    automatic_checkout_minutes: stored.automatic_checkout_minutes || 0,
    should_send_check_in_reminder_minutes: stored.should_send_check_in_reminder_minutes || 0,
    should_send_check_out_reminder_minutes: stored.should_send_check_out_reminder_minutes || 0,
    // On in a new record, but what a stored one leaves out is off.
    send_check_in_reminder_to_customer: stored.send_check_in_reminder_to_customer ?? false,
    projects: stored.projects ?? [],
    tags: stored.tags ?? [],
    reminder_notification_send_on: stored.reminder_notification_send_on || 'on',
    reminder_notification_frequency: stored.reminder_notification_frequency || 'weekly',
    reminder_notification_days: stored.reminder_notification_days ?? [],
    reminder_notification_via: channelOf(stored.reminder_notification_via),
    reminder_notification_time: timeOnWire(time || today()),
    geofencing_distance_threshold: String(distance ?? ''),
  }
}

/** Of a month it is the first or the last such day: the first, until somebody chooses. */
export const sendOnOf = ({
  reminder_notification_frequency: frequency,
  reminder_notification_send_on: on,
}: SettingsForm) => (frequency === 'monthly' && on === 'on' ? 'first' : on)

type Saving = { id: number | null; mode: TrackerMode; department_id: number | null }

/** What is saved: the chosen mode says how time is recorded, whatever the form held before. */
export function payloadOf(form: SettingsForm, { id, mode, department_id }: Saving): TimesheetSettingForm {
  const { reminder_notification_frequency: frequency, reminder_notification_via: channel, ...fields } = form
  const days = form.reminder_notification_days
  return {
    id,
    ...fields,
    can_check_in_from_app: mode === 'mode1',
    can_check_in_from_kiosk: mode === 'mode1' && form.can_check_in_from_kiosk,
    can_register_manual_entry: mode === 'mode2',
    can_register_working_hours: mode === 'mode3',
    geofencing_distance_threshold: Number(form.geofencing_distance_threshold.replace(',', '.')) || 0,
    reminder_notification_days: days.length ? days : null,
    ...(frequency && { reminder_notification_frequency: frequency }),
    reminder_notification_send_on: sendOnOf(form),
    ...(channel && { reminder_notification_via: CHANNELS[channel] }),
    ...(department_id && { department_id }),
  }
}

/** Each once, without the commas that part them. */
export const splitLabels = (known: string[], text: string) => [
  ...new Set([...known, ...text.split(',').map((label) => label.trim())].filter(Boolean)),
]

type Side = 'customer' | 'supplier'
export type Recipient = Side | 'talent' | 'both'

/** Who hears that a talent is late: the customer or supplier who sets it, the talent, or both. */
export function recipientOf(form: SettingsForm, side: Side): Recipient | null {
  const { send_check_in_reminder_to_talent: isTalent, send_check_in_reminder_to_customer: isCustomer } = form
  if (isTalent) return isCustomer || form.send_check_in_reminder_to_supplier ? 'both' : 'talent'
  return form[`send_check_in_reminder_to_${side}`] ? side : null
}

export const withRecipient = (recipient: Recipient, side: Side): Partial<SettingsForm> => ({
  [`send_check_in_reminder_to_${side}`]: recipient !== 'talent',
  send_check_in_reminder_to_talent: recipient !== side,
})

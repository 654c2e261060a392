// The shift policy as it is edited.
import type { ShiftConfiguration, ShiftSetting } from '@/api/shiftSettings'
import type { Configuration } from '@/app/routes'
import type { targets } from '@/ui'

export const initialFormState: ShiftSetting = {
  id: null,
  department_id: null,
  activate_settings: false,
  can_cancel_shift: false,
  cancel_shift_type: 'before',
  cancel_shift_value: 1,
  cancel_shift_unit: 'hours',
  can_initiate_change_request_before: false,
  can_initiate_change_request_before_value: 1,
  can_initiate_change_request_before_unit: 'hours',
  activate_swap: false,
  approve_all_swap_requests: false,
  supervisor_swap_approval_required: false,
  notify_swap_only: false,
  approve_swap_silently: false,
  activate_transfer: false,
  approve_all_transfer_requests: false,
  supervisor_transfer_approval_required: false,
  notify_transfer_only: false,
}

/** A deadline has an amount and a unit, and of two ways of approval one holds. */
export const TOGETHER = [
  ['cancel_shift_value', 'cancel_shift_unit'],
  ['can_initiate_change_request_before_value', 'can_initiate_change_request_before_unit'],
  ['approve_all_swap_requests', 'supervisor_swap_approval_required'],
  ['approve_all_transfer_requests', 'supervisor_transfer_approval_required'],
]

/** The form of a stored policy, or of a target that has none. */
export const formOf = (stored: Partial<ShiftSetting>): ShiftSetting => ({
  ...initialFormState,
  ...stored,
  activate_settings: Boolean(stored.id),
  cancel_shift_type: stored.cancel_shift_type || 'before',
  cancel_shift_value: stored.cancel_shift_value ?? 1,
  cancel_shift_unit: stored.cancel_shift_unit || 'hours',
  can_initiate_change_request_before_value: stored.can_initiate_change_request_before_value ?? 1,
  can_initiate_change_request_before_unit: stored.can_initiate_change_request_before_unit || 'hours',
})

const FLAGS = {
  cancel_shift: 'can_cancel_shift',
  can_initiate_change_request_before: 'can_initiate_change_request_before',
} as const

/** Both say how long before the shift something is still possible. */
export type Deadline = keyof typeof FLAGS
export type Unit = ShiftSetting['cancel_shift_unit']

/** A deadline that counts is one hour or minute at least. One that doesn't stays as it is stored, also at 0. */
const amountOf = (form: ShiftSetting, deadline: Deadline) =>
  form[FLAGS[deadline]] ? form[`${deadline}_value`] || 1 : form[`${deadline}_value`]

/** The form as it is saved. */
export const sentForm = (form: ShiftSetting): ShiftSetting => ({
  ...form,
  cancel_shift_value: amountOf(form, 'cancel_shift'),
  can_initiate_change_request_before_value: amountOf(form, 'can_initiate_change_request_before'),
})

export const LONGEST: Record<Unit, number> = { hours: 24, minutes: 60 }

/** Fewer hours than minutes can be chosen, so the amount starts again. */
export const withUnit = (form: ShiftSetting, deadline: Deadline, unit: Unit): Partial<ShiftSetting> => ({
  [`${deadline}_unit`]: unit,
  ...(unit === 'hours' && form[`${deadline}_unit`] === 'minutes' && { [`${deadline}_value`]: 1 }),
})

export type ChangeKind = 'swap' | 'transfer'

/** Requests are approved by themselves or by a supervisor, never both. */
export const withApproval = (kind: ChangeKind, isAutomatic: boolean): Partial<ShiftSetting> => ({
  [`approve_all_${kind}_requests`]: isAutomatic,
  [`supervisor_${kind}_approval_required`]: !isAutomatic,
})

/** Whose policy is edited: the level's own, unless one of its talents, groups or services is chosen. */
export function configurationOf(level: Configuration, target: targets.SettingsOwner | null): ShiftConfiguration {
  if (!target || target.type === 'departments') return { selected: level.selected, id: level.id }
  const { type: selected, id } = target
  return { selected, id: selected === 'talent-groups' ? id : `${id}/${level.id}` }
}

// What is asked when a booking is confirmed, and what was answered before.
import { answer } from '../frame/answers'
import { flag, listOf, number, oneOf, text, whole, changes } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { settingOf } from '../present/people'
import type { ConfirmationFillSetting } from '../records/people'

/**
 * One shape serves both ways of saving: `whole` reads it for a new record, `changes` for an
 * existing one. The owner is not part of it, so a body can't move settings to someone else.
 */
const SETTING = {
  booker_name_enabled: flag,
  booker_name_required: flag,
  booker_name_placeholder: text,
  staff_name_enabled: flag,
  staff_name_required: flag,
  staff_name_placeholder: text,
  reference_name_enabled: flag,
  reference_name_required: flag,
  reference_name_placeholder: text,
  phone_enabled: flag,
  phone_required: flag,
  phone_placeholder: text,
  additional_field_enabled: flag,
  additional_field_required: flag,
  additional_field_placeholder: text,
  address_1_field_required: flag,
  allow_booking_on_behalf: flag,
  inherit: flag,
  default_notification_type: oneOf('email', 'push', 'both'),
  default_email: listOf(text),
}

const saved = (setting: ConfirmationFillSetting) => answer({ confirmation_fill_setting: setting })

function requireOwner(
  call: Call,
  { entity_type, entity_id }: Pick<ConfirmationFillSetting, 'entity_type' | 'entity_id'>,
) {
  // A department's settings take its manager; anything else is a user's and only that user may
  // save it.
  if (entity_type === 'departments') call.requireManager(entity_id)
  else call.requireSelf(entity_id)
}

export const confirmation = endpoints({
  'GET confirmation-fills': ({ db, caller, activeDepartmentId }) => {
    const bookings = db.bookings.where(({ department_id }) => department_id === activeDepartmentId)
    // Drops repeats and empty values, keeping the order: 'Desk', '', 'Desk' becomes just 'Desk'.
    const known = (values: string[]) => [...new Set(values)].filter(Boolean)
    const fills = bookings.map(({ confirmation_fill }) => confirmation_fill)
    const recipients = bookings.flatMap(({ notification_types }) => notification_types)
    // Settings of the active department win over the caller's own, and without either they are an
    // empty object. The suggestions come only from bookings of the active department.
    return {
      confirmation_fill: {
        settings: settingOf(db, 'departments', activeDepartmentId) ?? settingOf(db, 'users', caller.id) ?? {},
        booker_name: known(fills.map(({ booker_name }) => booker_name)),
        staff_name: known(fills.map(({ staff_name }) => staff_name)),
        reference: known(fills.map(({ reference }) => reference)),
        phone: known(fills.flatMap(({ phone }) => phone)),
        email: { options: known(recipients.filter(({ type }) => type === 'email').map(({ recipient }) => recipient)) },
      },
    }
  },

  'POST confirmation-fill-settings': (call) => {
    const { entity_id } = whole(call.body, { entity_id: number })
    // An `entity_id` of 0 means the caller's own settings.
    const owner = entity_id
      ? ({ entity_type: 'departments', entity_id } as const)
      : ({ entity_type: 'users', entity_id: call.caller.id } as const)
    requireOwner(call, owner)
    const known = settingOf(call.db, owner.entity_type, owner.entity_id)
    // Each owner keeps one record: posting again updates the one that is there instead of adding a
    // second.
    if (known) return saved(Object.assign(known, changes(call.body, SETTING)))
    return saved(call.db.confirmationFillSettings.add({ ...whole(call.body, SETTING), ...owner }))
  },

  'PUT confirmation-fill-settings/:id': (call) => {
    const record = call.db.confirmationFillSettings.get(call.params.id)
    // The owner is read from the stored record, so the right is checked against whom it really
    // belongs to, before anything is changed.
    requireOwner(call, record)
    return saved(Object.assign(record, changes(call.body, SETTING)))
  },
})

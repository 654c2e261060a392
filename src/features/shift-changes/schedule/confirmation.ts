// How the bookings of a department are confirmed.
import type { ConfirmationFills } from '@/api/confirmationFills'

/** What the booking form asks for, with earlier answers, and who is told of a booking by which way. */
export function confirmationOf(fills: ConfirmationFills | null | undefined) {
  const { settings = {}, booker_name, staff_name, reference, phone, email } = fills ?? {}
  const { default_notification_type: type } = settings
  return {
    confirmationOptions: { ...settings, booker_name, staff_name, reference, phone, email: email?.options },
    isConfirmationSectionEnabled: Boolean(
      settings.booker_name_enabled ||
      settings.staff_name_enabled ||
      settings.reference_name_enabled ||
      settings.phone_enabled ||
      settings.additional_field_enabled,
    ),
    isConfirmationEmailEnabled: type === 'email' || type === 'both',
    isConfirmationPushEnabled: type === 'push' || type === 'both',
  }
}

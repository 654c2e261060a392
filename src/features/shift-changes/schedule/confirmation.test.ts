/*
 * Checks how confirmationOf turns a department's settings into form options and three flags.
 */
import type { ConfirmationFills } from '@/api/confirmationFills'
import { confirmationOf } from './confirmation'

/**
 * Of these lists `email` alone is wrapped in an object; the result must hold its bare options.
 */
const KNOWN = { booker_name: ['Clara'], staff_name: [], reference: [], phone: [], email: { options: ['a@b.test'] } }

// After the settings come the expected section, email and push flags. The second row shows that a
// required field doesn't bring up the section by itself.
test.each<[ConfirmationFills['settings'], boolean, boolean, boolean]>([
  [{}, false, false, false],
  [{ booker_name_required: true, default_notification_type: 'email' }, false, true, false],
  [{ reference_name_enabled: true, default_notification_type: 'push' }, true, false, true],
  [{ additional_field_enabled: true, default_notification_type: 'both' }, true, true, true],
])('with %j', (settings, hasSection, byEmail, byPush) =>
  expect(confirmationOf({ ...KNOWN, settings })).toEqual({
    confirmationOptions: { ...settings, ...KNOWN, email: ['a@b.test'] },
    isConfirmationSectionEnabled: hasSection,
    isConfirmationEmailEnabled: byEmail,
    isConfirmationPushEnabled: byPush,
  }),
)

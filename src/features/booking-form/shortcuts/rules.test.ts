/*
 * Checks that a saved shortcut is turned into the shape used for editing, and that nothing saved
 * gives the defaults.
 */
import type { BookingPrefill } from '@/api/bookingPrefills'
import { defaultPrefills, prefillsFrom } from './rules'

test('a saved shortcut tells its recipients by kind, and its files by their keys', () => {
  const saved = {
    notification_types: [
      { type: 'push', recipient: 'clara@brovanta.test' },
      { type: 'email', recipient: 'ward@brovanta.test' },
    ],
    pools_config: { confirmation_setting: { is_enabled_email: true, is_enabled_push: false } },
    files: [{ id: 4, name: 'Map', path: 'files/map.pdf' }],
  } as unknown as BookingPrefill
  // Compares just the fields listed, so the defaults around them may grow. The key has to equal
  // the stored path.
  expect(prefillsFrom(saved)).toMatchObject({
    notification_types: {
      email: ['ward@brovanta.test'],
      push: ['clara@brovanta.test'],
      is_enabled_email: true,
      is_enabled_push: false,
    },
    booking_files: [{ id: 4, key: 'files/map.pdf' }],
  })
  expect(prefillsFrom(undefined)).toEqual(defaultPrefills())
})

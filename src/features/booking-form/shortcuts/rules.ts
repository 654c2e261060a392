// A shortcut while it is edited: its recipients by kind, its files by the keys under which they were uploaded.
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { ConfirmationFill } from '@/api/confirmationFills'
import type { StoredFile } from '@/api/files'
import type { FormAddress } from '../address/rules'
import { AT_ONCE, recipientsOf, type Answer, type BookingForm } from '../form'
import { NEW_POOL } from '../pools/rules'

/**
 * The pools that batches_settings holds by name; pools_config.order lists the same three.
 */
type NamedPools = 'internal_pool' | 'external_pool' | 'marketplace_pool'

export type ServicePrefills = {
  /**
   * Recipients are kept apart by kind, while the two flags say whether each kind is enabled at
   * all.
   */
  notification_types: { push: string[]; email: string[]; is_enabled_email: boolean; is_enabled_push: boolean }
  confirmation_fills: Partial<ConfirmationFill>
  questions: Answer[]
  address: FormAddress
  /**
   * Required leaves no pool optional, so code that edits a shortcut needn't check whether one is
   * there.
   */
  batches_settings: Required<Pick<BookingForm, NamedPools | 'pools_config'>>
  booking_files: (StoredFile & { key: string })[]
}

/** Of a service for which nothing is saved. */
export const defaultPrefills = (): ServicePrefills => ({
  notification_types: { push: [], email: [], is_enabled_email: false, is_enabled_push: false },
  confirmation_fills: {},
  questions: [],
  address: {},
  batches_settings: {
    internal_pool: { ...NEW_POOL, talents: [] },
    external_pool: { ...NEW_POOL, suppliers: [] },
    marketplace_pool: { ...NEW_POOL, suppliers: [] },
    pools_config: { ...AT_ONCE, order: ['internal_pool', 'external_pool', 'marketplace_pool'] },
  },
  booking_files: [],
})

/** What is saved for a service, if anything is. */
export function prefillsFrom(saved: BookingPrefill | undefined): ServicePrefills {
  // Built anew on each call, so changing one result leaves the arrays and pools of the next
  // untouched.
  const prefills = defaultPrefills()
  if (!saved) return prefills
  const { notification_types, pools_config, files = [] } = saved
  // Saved flags are spread over the defaults, so a shortcut without confirmation_setting keeps
  // both at false. The recipient lists come last and replace the empty ones. With no files saved,
  // booking_files is an empty list.
  return {
    ...prefills,
    notification_types: {
      ...prefills.notification_types,
      ...pools_config?.confirmation_setting,
      email: recipientsOf(notification_types, 'email'),
      push: recipientsOf(notification_types, 'push'),
    },
    booking_files: files.map((file) => ({ ...file, key: file.path })),
  }
}

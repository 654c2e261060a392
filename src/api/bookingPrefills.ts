// Shortcuts of a department: what the booking form starts with for a service.
import type { BatchesSettings } from './bookingRequests'
import type { BookingAddress, NotificationType } from './bookings'
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { ConfirmationFill } from './confirmationFills'
import type { StoredFile } from './files'

/** A pool as the shortcut keeps it. */
export type PrefillPool = { pool_type_id?: number; talents?: number[]; suppliers?: number[] }

export type BookingPrefill = {
  id: number
  service_id: number
  department_id: number
  is_marketplace: 0 | 1
  /** The pools by id ("internal_pool", "custom_pool_5"), beside their order and the channels of confirmations. */
  pools_config: Pick<BatchesSettings, 'pools_config'> & {
    confirmation_setting: { is_enabled_email: boolean; is_enabled_push: boolean }
  } & { [pool: `${string}_pool` | `custom_pool_${string}`]: PrefillPool }
  answers?: { service_question_id: number; service_question_answer_id: number }[]
  files?: StoredFile[]
  confirmation_fill?: ConfirmationFill
  address?: BookingAddress
  notification_types?: NotificationType[]
}

type Prefills = { filter: { department_id: number | null; is_marketplace: BookingPrefill['is_marketplace'] } }

export const useFetchBookingPrefills = ({ filter }: Prefills, options?: ListQueryOptions<BookingPrefill>) =>
  useInfinite<BookingPrefill>(
    'booking-prefills',
    {
      listKey: 'booking_prefills',
      queryParams: {
        inclusions: ['answers.serviceQuestion', 'confirmation_fill', 'address', 'notificationTypes', 'files'],
        filter,
        showAll: true,
        extraParams: { 'field[booking_prefills]': 'service_id' },
      },
    },
    options,
  )

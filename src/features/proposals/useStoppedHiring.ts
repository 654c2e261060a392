import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { hasStoppedHiring } from './proposal'

/** Whether a booking hires nobody any more, for whoever applies. Its customer may have filled or cancelled it since. */
export const useStoppedHiring = (id: number) =>
  hasStoppedHiring(queries.bookings.useFetchBookingItem({ id }, READ_OFTEN).data?.booking)

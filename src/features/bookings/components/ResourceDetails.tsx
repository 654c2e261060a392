import type { BatchesSettings } from '@/api/bookingRequests'

/** Still to come. */
export const ResourceDetails = (_: { batchesSettings: BatchesSettings }) => null

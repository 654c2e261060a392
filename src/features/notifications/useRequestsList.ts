import { useEffect } from 'react'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'

/**
 * The requests for bookings that wait for the user. They are read again when the user comes for a new one; whenever they
 * are, so is their count.
 */
export function useRequestsList(newBookingId?: number) {
  const list = queries.bookings.useFetchPotentialBookingsList({}, READ_OFTEN)
  // Nothing of it is shown here.
  const unseen = { enabled: false, notifyOnChangeProps: [] }
  const { refetch: readCount } = queries.bookings.useFetchPotentialBookingsCount(unseen)
  const { isFetching, refetch } = list
  useEffect(() => {
    if (isFetching) void readCount({ cancelRefetch: false })
  }, [isFetching, readCount])
  useEffect(() => {
    if (newBookingId) void refetch({ cancelRefetch: false })
  }, [newBookingId, refetch])
  return list
}

/*
 * Writes the period of a booking as one line, with its length in whole days behind it.
 */
import type { Booking } from '@/api/bookings'
import { difference, format } from '@/api/helpers/time'

/** "05 Mar 10:00 - 07 Mar 18:00 (2d)"; "--" while one end is open. */
export function getRange({ start_date, end_date }: Pick<Booking, 'start_date' | 'end_date'>) {
  // Both ends are formatted before the test, so an end that formats to an empty text also leads to
  // "--".
  const [start, end] = [start_date, end_date].map((time) => format(time, 'DD MMM HH:mm'))
  return start && end ? `${start} - ${end} (${difference(start_date, end_date, 'days')}d)` : '--'
}

/*
 * Renders the read-only view of one booking and checks that its main facts appear as text, with
 * the start and end joined into one span of times.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { render, screen } from '@testing-library/react-native'
import type { Booking } from '@/api/bookings'
import { queryClient } from '@/api/client/queryClient'
import { BookingDetailsView } from './BookingDetailsView'

test('tells all of a booking', async () => {
  const booking = {
    id: 6,
    start_date: '2027-03-01 08:00:00',
    end_date: '2027-03-01 16:00:00',
    customer: { id: 1, name: 'Clara Holm' },
    service: { id: 1, name: 'Nurse' },
    address: { address_1: 'Elm Ward' },
    notification_types: [{ type: 'email', recipient: 'ward@brovanta.test' }],
  } as Booking
  await render(
    <QueryClientProvider client={queryClient}>
      <BookingDetailsView booking={booking} />
    </QueryClientProvider>,
  )
  // getByText throws unless exactly one element matches, and it compares the whole text, so "6"
  // isn't satisfied by "16:00".
  for (const text of ['6', 'Clara Holm', '08:00 - 16:00', 'Nurse', 'Elm Ward', 'ward@brovanta.test']) {
    expect(screen.getByText(text)).toBeTruthy()
  }
})

// Bookings that are cancelled, or given up, while others change them.
import { startForTests, type TestService } from '../../../service/testing'
import type { Booking } from '../bookings'
import { queryClient } from '../client/queryClient'
import { mutations } from '..'
import { connectTo, run, signIn } from './session'

const { bookings } = mutations
const [ANNA, BEN] = [102, 103]

let service: TestService
beforeAll(async () => {
  service = await startForTests()
  connectTo(service)
})
// Several cases change the same bookings, such as 2 and 7, so each has to start from fresh data.
beforeEach(async () => {
  await service.reset()
  await signIn('customer')
})
afterAll(async () => {
  queryClient.clear()
  await service.close()
})

/** As it is on screen. */
async function see(id: number): Promise<Booking> {
  const customer = await service.as('customer')
  return (await customer.get(`bookings/${id}?include=timeslots`)).body.data.booking
}

/** Each looks, and answers what sends it. */
const cancel = (bookingId: number) => async () => {
  const shown = [await see(bookingId)]
  // `shown` keeps what was read at the time of the look, however much later the returned function
  // is called. Changes made in between are therefore missing from it.
  return () => run(bookings.useCancelBookingReq, { bookingId, shown })
}
const cancelAll = (ids: number[]) => async () => {
  const shown = await Promise.all(ids.map(see))
  // The series is addressed by the group id of its first booking, but all the bookings seen go
  // along, so a change to one day in the middle can be noticed.
  return () => run(bookings.useCancelGroupBookingReq, { bookingId: shown[0]?.booking_group_id ?? 0, shown })
}
const cancelShift = (booking_id: number, timeslot_id: number) => async () => {
  const shown = await see(booking_id)
  return () => run(bookings.useCancelBookingTimeslot, { booking_id, timeslot_id, shown })
}
const withdraw = (booking_id: number, talent_id: number) => async () => {
  const shown = await see(booking_id)
  return () => run(bookings.useWithdraw, { booking_id, talent_id, shown })
}

const give = (id: number, talent_id: number) =>
  ['post', `bookings/${id}/accept`, { talent_id, department_id: 1 }] as const
const take = (id: number, talent_id: number) => ['post', `bookings/${id}/withdraw`, { talent_id }] as const

const on = (day: string, from = '08') => ({
  start_date: `2025-03-${day} ${from}:00:00`,
  end_date: `2025-03-${day} 18:00:00`,
})
const move = ['put', 'bookings/2/assigned', { ...on('28'), timeslots: [on('28')] }] as const
/**
 * Only the first day starts at 10:00; the other two get the default start of 08:00.
 */
const moveFirst = ['put', 'bookings/7', { ...on('24', '10'), bookings: [on('24', '10'), on('25'), on('26')] }] as const

test.each([
  ['a booking that somebody has taken', cancel(6), [give(6, ANNA)]],
  ['a booking that somebody else has by now', cancel(2), [take(2, ANNA), give(2, BEN)]],
  ['a booking on another day', cancel(2), [move]],
  ['a series of which one day was taken over', cancelAll([27, 28, 29, 30]), [take(28, 122), give(28, BEN)]],
  ['a shift at other hours', cancelShift(7, 1), [moveFirst]],
  ['a talent whose shift has moved', withdraw(2, ANNA), [move]],
])('%s goes only once that was seen', async (_, look, changes) => {
  const customer = await service.as('customer')
  const send = await look()
  // The order matters: a shift is taken from one talent before the next one gets it. Each change
  // must have succeeded, or the refusal below would not be due to it.
  for (const [method, path, body] of changes) expect(await customer[method](path, body)).toMatchObject({ status: 200 })
  // `send` still carries the old view, so it has to fail.
  await expect(send()).rejects.toMatchObject({ message: expect.stringMatching(/^This has changed meanwhile/) })
  // A second look gives a new `shown`, and with it the same request goes through. This also shows
  // that the refused try had not ended the booking already.
  await expect((await look())()).resolves.toMatchObject({ status: 'success' })
})

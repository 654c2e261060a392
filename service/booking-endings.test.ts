/*
 * Ends bookings by cancelling or taking them back, gives feedback on them, and compares the
 * answers with what the service then holds. One service runs for all tests and is reset before
 * each, so a test may change the records freely: booking 40 can be cancelled by the supplier in
 * one row and by the customer in the next. Requests go through a signed-in person, while
 * `bookingOf` reads the stored record directly.
 */
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const bookingOf = (id: number) => service.shared.live.bookings.get(id)

describe('cancelling', () => {
  test.each([
    ['customer', 6, 200],
    ['customer', 33, 200],
    ['customer', 31, 422],
    ['customer2', 6, 403],
    ['talent', 2, 403],
    // Made on behalf of the customer: both sides may.
    ['supplier', 40, 200],
    ['customer2', 40, 200],
  ])('%s, booking %i: %i', async (who, id, status) => {
    // The number is read before the request, so a refused one can be shown to leave the status as
    // it was; success gives 5.
    const before = bookingOf(id).status_id
    expect((await (await service.as(who)).post(`bookings/${id}/cancel`)).status).toBe(status)
    expect(bookingOf(id).status_id).toBe(status === 200 ? 5 : before)
  })

  test('ends requests to exchange the shift, and tells who was to come', async () => {
    const clara = await service.as('customer')
    await clara.post('bookings/4/cancel')
    const { live } = service.shared
    expect(live.bookingChangeRequests.get(1).status_id).toBe(7)
    expect(live.notifications.all().at(-1)).toMatchObject({ user_id: 121, type: 'booking-cancelled-by-customer' })
  })

  test.each([
    ['supplier', 'Birch Staffing', [108, 112]],
    ['customer2', 'Harbour Canteen', [105]],
  ])('of a booking on behalf, by %s: the other side learns who did it', async (who, department_name, told) => {
    await (await service.as(who)).post('bookings/40/cancel')
    // Only news of this booking counts, and its order matters: `told` lists the receivers as they
    // were notified.
    const news = service.shared.live.notifications.where(({ data }) => data.booking_id === 40)
    expect(news.map(({ user_id }) => user_id)).toEqual(told)
    expect(news[0]?.data).toMatchObject({ department_name })
  })

  test('a group takes every booking that can still be cancelled', async () => {
    const clara = await service.as('customer')
    // Written straight into the store: this one can't be cancelled, so it keeps 6 while its
    // neighbours go to 5. The second request finds nothing left to cancel and is refused.
    bookingOf(22).status_id = 6
    await clara.post('booking-groups/1/cancel')
    expect([21, 22, 23].map((id) => bookingOf(id).status_id)).toEqual([5, 6, 5])
    expect((await clara.post('booking-groups/1/cancel')).body.message).toBe('This booking can no longer be cancelled.')
  })

  test('single open timeslots go one by one', async () => {
    const clara = await service.as('customer')
    // The second slot is skipped on purpose: it stays along with the first, so two slots are left
    // and the booking ends with the later of them.
    const [first, , ...open] = bookingOf(9).timeslots.map(({ id }) => id)
    expect((await clara.put(`bookings/9/timeslots/${first}/cancel`)).body.message).toBe('This timeslot is filled.')
    for (const id of open) await clara.put(`bookings/9/timeslots/${id}/cancel`)
    expect((await clara.get('bookings/9')).body.data.booking).toMatchObject({
      timeslots_count: 2,
      end_date: '2025-04-01 16:00:00',
      status_id: 2,
    })
  })
})

// Success puts the booking back to 1, a refusal leaves it at 2. Booking 11 shows the difference
// between the sides: talent 102 can't take it back, but the customer can.
test.each([
  ['talent', 10, 102, 200],
  ['talent', 11, 102, 422],
  ['talent', 3, 103, 403],
  ['customer', 11, 102, 200],
  ['customer', 11, 103, 422],
])('%s takes back booking %i from talent %i: %i', async (who, id, talent_id, status) => {
  const { status: answered } = await (await service.as(who)).post(`bookings/${id}/withdraw`, { talent_id })
  expect(answered).toBe(status)
  expect(bookingOf(id).status_id).toBe(status === 200 ? 1 : 2)
})

test('of a shared booking, talents take back their day until that begins', async () => {
  // At 08:05 the day of talent 103 has begun and that of talent 104 has not.
  await service.ask('PUT', 'test/clock', { now: '2025-03-31 08:05:00' })
  const withdraw = async (who: string, talent_id: number) =>
    (await (await service.as(who)).post('bookings/9/withdraw', { talent_id })).status
  expect([await withdraw('talent2', 103), await withdraw('talent3', 104)]).toEqual([422, 200])
})

describe('feedback', () => {
  const feedback = { rating: 5, comment: 'Good', review_from_type: 3, review_to_type: 2, review_to_id: 101 }
  test('is given once by each side', async () => {
    const anna = await service.as('talent')
    expect((await anna.post('bookings/15/feedback', feedback)).status).toBe(200)
    expect((await anna.post('bookings/15/feedback', feedback)).body.message).toBe('Feedback has already been given.')
    // The customer's feedback was there already and doesn't block the talent's. The sender's id
    // isn't sent; the stored 102 is the person signed in.
    expect(bookingOf(15).feedbacks).toMatchObject([{ review_from_id: 101 }, { review_from_id: 102, rating: 5 }])
  })

  test.each([
    ['talent', 2, feedback, 422],
    ['talent', 15, { ...feedback, rating: 6 }, 422],
    ['talent', 14, { ...feedback, review_from_type: 2, review_to_type: 3 }, 403],
    ['talent2', 14, feedback, 403],
    ['supplier', 18, { rating: 4, review_from_type: 4, review_to_id: 101 }, 200],
    ['supplier', 14, { rating: 4, review_from_type: 4, review_to_id: 101 }, 403],
  ])('%s, booking %i: %j', async (who, id, sent, status) => {
    expect((await (await service.as(who)).post(`bookings/${id}/feedback`, sent)).status).toBe(status)
  })
})

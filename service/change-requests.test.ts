import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const holderOf = (id: number) => service.shared.live.bookings.get(id).assignments.map(({ talent_id }) => talent_id)

/** What has been told since this was last asked, as "user:type". */
let told = 0
beforeEach(() => (told = service.shared.live.notifications.size))
function news() {
  const all = service.shared.live.notifications.all().map(({ user_id, type }) => `${user_id}:${type}`)
  const fresh = all.slice(told)
  told = all.length
  return fresh
}
const customers = (type: string) => [101, 107, 108, 113].map((id) => `${id}:${type}`)

const ask = (request_type: 1 | 2, ...colleagues: number[]) => ({
  booking_id: 2,
  requester_user_id: 102,
  request_type,
  booking_change_request_users: colleagues.map((adopter_user_id) => ({ adopter_user_id })),
})

test('two talents swap their shifts', async () => {
  const [anna, ben, clara] = [await service.as('talent'), await service.as('talent2'), await service.as('customer')]
  const pool = 'booking-change-requests/potential-talents?pool_department_id=1&booking_id=2&request_type=1&q='
  expect((await anna.get(`${pool}Berg`)).body.data.users).toEqual([])
  const [found] = (await anna.get(`${pool}Dahl`)).body.data.users
  expect(found).not.toHaveProperty('dob')

  const { id } = (await anna.post('booking-change-requests', ask(1, found.id, 121))).body.data.booking_change_request
  const path = `booking-change-requests/${id}`
  const status = async () => (await anna.get(path)).body.data.booking_change_request.status_id
  expect(await status()).toBe(1)
  expect(news()).toEqual([
    '102:swap-created-to-original-talent',
    '103:swap-created-to-colleagues',
    '121:swap-created-to-colleagues',
  ])
  expect((await anna.post('booking-change-requests', ask(1, 103))).body.message).toBe(
    'There is already a request for this shift.',
  )

  const offers = (await ben.get(`${path}/swappable-shifts?filter[between_dates]=2025-03-17,2025-03-23`)).body.data
  expect(offers.bookings.map((booking: { id: number }) => booking.id)).toEqual([3])
  expect((await ben.post(`${path}/offer`, { swappable_booking_id: 10, assigned_user_id: 103 })).status).toBe(422)
  await ben.post(`${path}/offer`, { swappable_booking_id: 3, assigned_user_id: 103 })
  expect(await status()).toBe(1)
  const { booking } = (await anna.get('bookings/2?include=booking_change_requests.booking_change_request_users')).body
    .data
  expect(booking).toMatchObject({
    swap_requests_count: 1,
    booking_change_requests: [{ id, booking_change_request_users: [{ status_id: 6, swappable_booking_id: 3 }, {}] }],
  })
  expect(news()).toEqual(['102:swap-counter-offer-to-original-talent', '103:swap-counter-offer-to-counter-talent'])

  expect((await clara.put(`${path}/approval`, { status_id: 2 })).body.message).toBe('Nobody has taken this shift yet.')
  expect((await ben.put(`${path}/accept`, { assigned_user_id: 103, swappable_booking_id: 3 })).status).toBe(403)
  await anna.put(`${path}/accept`, { assigned_user_id: 103, swappable_booking_id: 3 })
  expect(await status()).toBe(4)
  expect([holderOf(2), holderOf(3)]).toEqual([[102], [103]])
  expect(news()).toEqual([
    ...customers('swap-request'),
    '103:swap-accepted-to-counter-talent',
    '121:swap-accepted-to-colleagues',
  ])

  expect((await anna.put(`${path}/approval`, { status_id: 2 })).status).toBe(403)
  await clara.put(`${path}/approval`, { status_id: 2 })
  expect((await clara.put(`${path}/approval`, { status_id: 5 })).body.message).toBe('This request has ended.')
  expect(await status()).toBe(2)
  expect([holderOf(2), holderOf(3)]).toEqual([[103], [102]])
  expect(news()).toEqual(['102:swap-approved-to-original-talent', '103:swap-approved-to-counter-talent'])
  const own = (await anna.get('my-bookings?all=true')).body.data.bookings
  expect(own.map((each: { id: number }) => each.id)).toEqual(expect.arrayContaining([3]))
})

test('a shift is handed over; after a rejection it can be asked for again', async () => {
  const [anna, ben, clara] = [await service.as('talent'), await service.as('talent2'), await service.as('customer')]
  const send = async () =>
    (await anna.post('booking-change-requests', ask(2, 103, 109))).body.data.booking_change_request
  const first = await send()
  const path = `booking-change-requests/${first.id}`
  await ben.put(`${path}/accept`, { assigned_user_id: 103, original_talent: 'Anna Berg' })
  const tor = await service.as('tracker')
  expect((await tor.put(`${path}/accept`, {})).body.message).toBe('Someone else has taken this shift.')
  news()
  await clara.put(`${path}/approval`, { status_id: 5, reject_reason: 'Ben is needed elsewhere.' })
  expect((await anna.get(path)).body.data.booking_change_request).toMatchObject({
    status: { id: 5, key: 'rejected' },
    reject_reason: 'Ben is needed elsewhere.',
    approver_user: { name: 'Clara Holm' },
  })
  expect(news()).toEqual(['102:transfer-rejected-to-original-talent', '103:transfer-rejected-to-counter-talent'])

  const second = await send()
  await ben.put(`booking-change-requests/${second.id}/accept`, { assigned_user_id: 103 })
  expect(news().slice(3)).toEqual([
    ...customers('transfer-request'),
    '103:transfer-accepted-to-counter-talent',
    '102:transfer-accepted-to-original-talent',
    '109:transfer-accepted-to-other-colleagues',
  ])
  await clara.put(`booking-change-requests/${second.id}/approval`, { status_id: 2 })
  expect(holderOf(2)).toEqual([103])
  const sent = (await anna.get('users/102/booking-change-requests?filter[booking_id]=2')).body.data
  expect(sent.booking_change_requests.map(({ status_id }: { status_id: number }) => status_id).sort()).toEqual([2, 5])
})

test('who is not free by then can’t take a shift', async () => {
  const [clara, live] = [await service.as('customer'), service.shared.live]
  const away = { unavailable_from_date: '2025-03-20 12:00:00', unavailable_to_date: '2025-03-20 13:00:00' }
  live.unavailableTimes.add({ ...live.unavailableTimes.get(1), ...away, id: undefined, talent_id: 122 })
  const refused = await clara.put('booking-change-requests/1/approval', { status_id: 2 })
  expect(refused.body.message).toBe('Pool 02 is marked as unavailable.')
  expect(holderOf(4)).toEqual([121])
  expect(live.bookingChangeRequests.get(1)).toMatchObject({ status_id: 4, approver_user_id: null })
})

test('a policy may agree in place of a manager', async () => {
  const [anna, ben] = [await service.as('talent'), await service.as('talent2')]
  Object.assign(service.shared.live.shiftSettings.get(1), {
    approve_all_transfer_requests: true,
    notify_transfer_only: true,
  })
  const { id } = (await anna.post('booking-change-requests', ask(2, 103))).body.data.booking_change_request
  news()
  await ben.put(`booking-change-requests/${id}/accept`, { assigned_user_id: 103 })
  expect(holderOf(2)).toEqual([103])
  expect(news()).toEqual([
    '102:transfer-approved-to-original-talent',
    '103:transfer-approved-to-counter-talent',
    ...customers('transfer-auto-approved'),
  ])
})

test('colleagues come and go until the request is taken back', async () => {
  const [anna, ben] = [await service.as('talent'), await service.as('talent2')]
  const { id } = (await anna.post('booking-change-requests', ask(2, 103))).body.data.booking_change_request
  const path = `booking-change-requests/${id}`
  const colleagues = async () =>
    (await anna.get(path)).body.data.booking_change_request.booking_change_request_users.map(
      (row: { adopter_user_id: number; status_id: number }) => [row.adopter_user_id, row.status_id],
    )
  await anna.put(`${path}/add-talents`, ask(2, 103, 109, 121))
  await anna.put(`${path}/remove-talents`, ask(2, 121))
  await ben.put(`${path}/decline`, { request_id: id, status_id: 3 })
  expect(await colleagues()).toEqual([
    [103, 3],
    [109, 1],
  ])
  await ben.put(`${path}/accept`, { assigned_user_id: 103 })
  await anna.put(`${path}/remove-talents`, ask(2, 103))
  expect((await anna.get(path)).body.data.booking_change_request).toMatchObject({
    status_id: 1,
    assigned_user_id: null,
  })
  await anna.put(`${path}/add-talents`, ask(2, 103))
  news()
  expect((await ben.put(`${path}/cancel`, { type: 'transfer' })).status).toBe(403)
  await anna.put(`${path}/cancel`, { type: 'transfer' })
  expect(news()).toEqual(['109:transfer-cancelled-to-colleagues', '103:transfer-cancelled-to-colleagues'])
  expect((await ben.put(`${path}/accept`, {})).body.message).toBe('This request has ended.')
  expect((await anna.get(path)).body.data.booking_change_request.status).toEqual({ id: 7, key: 'cancel' })
})

test('of a shared booking, colleagues are told the day that the talent has', async () => {
  const { live } = service.shared
  live.bookings.get(9).status_id = 2
  const cleo = await service.as('talent3')
  await cleo.post('booking-change-requests', { ...ask(2, 114), booking_id: 9, requester_user_id: 104 })
  expect(live.notifications.all().at(-1)).toMatchObject({
    user_id: 114,
    data: { start_date: '2025-04-01 08:00:00', booking_end_date: '2025-04-01 16:00:00' },
  })
})

test.each([
  ['talent', { booking_id: 14 }, 422, 'This shift can no longer be exchanged.'],
  ['talent', { booking_id: 3 }, 403, 'You are not allowed to do this.'],
  ['talent', { requester_user_id: 103 }, 403, 'You are not allowed to do this.'],
  ['talent', ask(1, 104), 422, 'This person is not in the pool.'],
  ['talent', ask(1), 422, 'Choose at least one colleague.'],
])('%s asks for %j: refused', async (who, wrong, status, message) => {
  const refused = await (await service.as(who)).post('booking-change-requests', { ...ask(1, 103), ...wrong })
  expect([refused.status, refused.body.message]).toEqual([status, message])
  expect(news()).toEqual([])
})

test('the policy for the shift says whether and until when', async () => {
  const anna = await service.as('talent')
  const policy = service.shared.live.shiftSettings.get(1)
  const refusal = async () => (await anna.post('booking-change-requests', ask(1, 103))).body.message
  const lead = { can_initiate_change_request_before: true, can_initiate_change_request_before_value: 200 }
  Object.assign(policy, lead)
  expect(await refusal()).toBe('You can ask for this until 200 hours before the shift.')
  Object.assign(policy, { activate_swap: false })
  expect(await refusal()).toBe('This is not allowed here.')
})

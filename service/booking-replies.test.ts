import { assignTalent } from './rules/assignments'
import { openSlot } from './rules/new-booking'
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const bookingOf = (id: number) => service.shared.live.bookings.get(id)

/** What each user was told since the start, as "user:type:department". */
const news = () =>
  service.shared.live.notifications
    .where(({ created_at }) => created_at >= '2025-03-12 09:00:00')
    .map(({ user_id, type, department_id }) => `${user_id}:${type}:${department_id}`)

describe('a talent', () => {
  test('takes a booking: the others are no longer asked, and everybody concerned learns of it', async () => {
    const [anna, ben] = [await service.as('talent'), await service.as('talent2')]
    const countOf = async (person: typeof ben) => (await person.get('count-potential-bookings')).body.data.counter
    const before = await countOf(ben)
    expect((await anna.post('bookings/6/accept', { talent_id: 102, department_id: 1 })).body.status).toBe('success')

    expect(bookingOf(6)).toMatchObject({ status_id: 2, assignments: [{ talent_id: 102 }] })
    expect(await countOf(ben)).toBe(before - 1)
    const { bookings } = (await anna.get('active-bookings?all=true')).body.data
    expect(bookings).toContainEqual(expect.objectContaining({ id: 6, assigned_timeslots_count: 1 }))
    expect(news()).toEqual([
      ...[101, 107, 108, 113].map((id) => `${id}:booking-assigned:1`),
      '102:booking-accepted-to-talent:1',
    ])
    const late = await ben.post('bookings/6/accept', { talent_id: 103 })
    expect(late.body.data.reasons).toEqual(['This booking is already assigned.'])
  })

  test('takes or declines a group as a whole', async () => {
    const [anna, ben] = [await service.as('talent'), await service.as('talent2')]
    await ben.post('bookings/25/decline', { talent_id: 103, department_id: 1 })
    expect((await ben.get('potential-bookings?filter[booking_group_id]=2')).body.meta.total).toBe(0)
    await anna.post('bookings/24/accept', { talent_id: 102 })
    expect([24, 25, 26].map((id) => bookingOf(id).status_id)).toEqual([2, 2, 2])
    expect(news()).toEqual(
      expect.arrayContaining(['101:group-booking-rejected:1', '102:group-booking-accepted-to-talent:1']),
    )
  })

  test('takes the last open shift of a group: that is told as one', async () => {
    bookingOf(24).status_id = 5
    bookingOf(25).status_id = 2
    await (await service.as('talent2')).post('bookings/26/decline', { talent_id: 103, department_id: 1 })
    await (await service.as('talent')).post('bookings/26/accept', { talent_id: 102 })
    expect(news()).toEqual(
      expect.arrayContaining(['101:booking-rejected:1', '101:booking-assigned:1', '102:booking-accepted-to-talent:1']),
    )
  })
})

test.each([
  [
    'talent',
    5,
    'accept',
    { talent_id: 102 },
    422,
    /^Anna Berg is already booked 2025-03-18 08:00 - 2025-03-18 16:00\.$/,
  ],
  ['talent', 12, 'accept', { talent_id: 102 }, 422, /no open request/],
  ['talent', 8, 'accept', { talent_id: 102 }, 422, /takes proposals/],
  ['talent', 6, 'accept', { talent_id: 103 }, 403, undefined],
  ['talent', 2, 'decline', { talent_id: 102 }, 422, /no open request/],
  ['supplier', 12, 'accept', { talent_id: 102, department_id: 30 }, 422, /not in the pool/],
  ['supplier', 6, 'accept', { talent_id: 104, department_id: 30 }, 422, /no open request/],
  ['supplier', 12, 'forward', { talent_ids: [104, 116], department_id: 30 }, 422, /^Fia Quist is on approved leave/],
  ['supplier', 31, 'forward', { talent_ids: [104], department_id: 30 }, 422, /no open request/],
  ['customer', 6, 'accept', { talent_id: 104 }, 422, /not in the pool/],
  ['customer', 6, 'accept', { talent_id: 130 }, 422, /unavailable/],
  ['customer2', 6, 'accept', { talent_id: 103 }, 403, undefined],
  ['talent', 6, 'forward', { talent_ids: [103] }, 403, undefined],
] as const)('%s, booking %i: %s %j is refused', async (who, id, action, body, status, reason) => {
  const before = structuredClone(bookingOf(id))
  const refused = await (await service.as(who)).post(`bookings/${id}/${action}`, body)
  expect(refused.status).toBe(status)
  if (reason) expect(refused.body.data.reasons).toEqual([expect.stringMatching(reason)])
  expect(bookingOf(id)).toEqual(before)
  expect(news()).toEqual([])
})

describe('a supplier', () => {
  test('passes a request on; whoever takes it comes through the supplier', async () => {
    const [sam, cleo, dan] = [await service.as('supplier'), await service.as('talent3'), await service.as('talent4')]
    const forward = () => sam.post('bookings/12/forward', { talent_ids: [104, 114], department_id: 30 })
    await forward()
    await forward()
    expect(bookingOf(12).internal_batches).toHaveLength(1)
    expect((await cleo.get('potential-bookings?filter[department_id]=30')).body.data.bookings).toMatchObject([
      { id: 12 },
    ])

    await dan.post('bookings/12/decline', { talent_id: 114, department_id: 30 })
    expect((await dan.get('count-potential-bookings')).body.data.counter).toBe(0)
    await cleo.post('bookings/12/accept', { talent_id: 104, department_id: 30 })
    expect(bookingOf(12)).toMatchObject({ status_id: 2, external_department_id: 30, assignments: [{ talent_id: 104 }] })
    expect((await sam.get('active-bookings?filter[department_id]=30&q=12')).body.data.bookings).toMatchObject([
      { id: 12 },
    ])
    expect((await sam.get('count-potential-bookings')).body.data.counter).toBe(3)
    expect(news()).toEqual(
      expect.arrayContaining([
        '101:booking-rejected:1',
        '101:booking-assigned:1',
        '104:booking-accepted-to-talent:30',
        '105:supplier-assigned-booking-to-supplier:30',
      ]),
    )
  })

  test('sends one of its talents', async () => {
    const sam = await service.as('supplier')
    await sam.post('bookings/13/accept', { talent_id: 115, same_talent: true, department_id: 30 })
    expect(bookingOf(13)).toMatchObject({ status_id: 2, external_department_id: 30 })
    expect(news()).toEqual([
      ...[101, 107, 108, 113].map((id) => `${id}:supplier-assigned-talent-to-customer:1`),
      '115:supplier-assigned-booking-to-talent:30',
      '105:supplier-assigned-booking-to-supplier:30',
    ])
  })

  test('gives all days of a series that it has booked for a customer to one of its talents', async () => {
    const days = [21, 22, 23].map(bookingOf)
    days.forEach((day) => Object.assign(day, { middleman_department_id: 30 }))
    await (await service.as('supplier')).post('bookings/21/accept', { talent_id: 114, department_id: 30 })
    expect(days.map(({ status_id }) => status_id)).toEqual([2, 2, 2])
  })

  test('declines for itself and for those whom it asked', async () => {
    const [sam, cleo] = [await service.as('supplier'), await service.as('talent3')]
    await sam.post('bookings/12/forward', { talent_ids: [104], department_id: 30 })
    await sam.post('bookings/12/decline', { supplier_id: 105, department_id: 30 })
    expect((await cleo.get('count-potential-bookings')).body.data.counter).toBe(0)
    expect((await sam.post('bookings/12/decline', { supplier_id: 105, department_id: 30 })).status).toBe(422)
  })

  test('declines, and what its talents offered can no longer be hired; asked again they offer anew', async () => {
    const { live } = service.shared
    const proposal = live.proposals.first(({ booking_id, department_id }) => booking_id === 7 && department_id === 30)
    const agreed = live.interviews.first(() => true)
    if (agreed) Object.assign(agreed, { booking_id: 7, talent_id: proposal?.talent_id })
    await (await service.as('supplier')).post('bookings/7/decline', { supplier_id: 105, department_id: 30 })
    expect(live.interviews.all()).toEqual([])
    const hiring = await (
      await service.as('customer')
    ).post(`bookings/7/proposals/${proposal?.id}/accept`, {
      timeslot_ids: proposal?.timeslot_ids,
    })
    expect(hiring.body.data.reasons).toEqual(['This proposal was withdrawn.'])

    await (await service.as('customer')).post('bookings/7/resend', { talents: [], suppliers: [30] })
    await (await service.as('supplier')).post('bookings/7/forward', { talent_ids: [104], department_id: 30 })
    const { bookings } = (await (await service.as('talent3')).get('potential-bookings')).body.data
    expect(bookings).toContainEqual(expect.objectContaining({ id: 7 }))
  })
})

test('a booking whose talent is on leave can be given to somebody else', async () => {
  const clara = await service.as('customer')
  await clara.post('bookings/42/accept', { talent_id: 125, department_id: 1 })
  expect(bookingOf(42).assignments).toMatchObject([{ talent_id: 124 }])
  await clara.post('bookings/42/forward', { talent_ids: [126], department_id: 1 })
  expect(bookingOf(42)).toMatchObject({ status_id: 1, assignments: [] })
  await (await service.as('pool06')).post('bookings/42/accept', { talent_id: 126 })
  expect(bookingOf(42)).toMatchObject({ status_id: 2, assignments: [{ talent_id: 126 }] })
})

test.each([
  ['given to somebody else', 'post', 'bookings/42/accept', [127, 124, 126], 2],
  ['sent out again', 'put', 'sick-leave-booking-handlings/1/execute', [127, 124], 1],
] as const)('the shift of an ill talent is %s, others are kept', async (_, method, path, talents, status) => {
  const { live } = service.shared
  const booking = bookingOf(42)
  booking.timeslots.push(openSlot(live, booking))
  assignTalent(live, booking, 127, { byId: 101 })
  booking.timeslots.push(openSlot(live, { start_date: '2025-03-20 08:00:00', end_date: '2025-03-20 16:00:00' }))
  assignTalent(live, booking, 124, { byId: 101 })
  const clara = await service.as('customer')
  await clara[method](path, { talent_id: 126, department_id: 1 })
  expect(booking.assignments.map(({ talent_id }) => talent_id)).toEqual(talents)
  expect(booking.status_id).toBe(status)
})

test('of a series a talent who is ill is replaced on that day, and suppliers answer where they are asked', async () => {
  const [{ live }, sam] = [service.shared, await service.as('supplier')]
  const holders = () => [21, 22, 23].map((id) => bookingOf(id).assignments[0]?.talent_id)
  const ofDay = ({ start_date, end_date }: ReturnType<typeof bookingOf>) => ({
    request_from_date: start_date,
    request_to_date: end_date,
    days: [live.part({ start_date, status: 2, reason: '' })],
  })
  for (const [id, talentId, supplierId] of [
    [21, 124],
    [22, 104, 30],
  ] as const) {
    assignTalent(live, bookingOf(id), talentId, { byId: 101, supplierId })
    bookingOf(id).status_id = 2
    const { id: _, ...leave } = live.holidayRequests.get(7)
    live.holidayRequests.add({ ...leave, ...ofDay(bookingOf(id)), requester_id: talentId })
  }
  await sam.post('bookings/22/accept', { talent_id: 114, department_id: 30 })
  expect(holders()).toEqual([124, 114, undefined])
  await (await service.as('customer')).post('bookings/23/accept', { talent_id: 126, department_id: 1 })
  expect(holders()).toEqual([124, 114, 126])
})

test('requests are sent again: to one who declined, or to everybody who is free', async () => {
  const [clara, anna] = [await service.as('customer'), await service.as('talent')]
  await anna.post('bookings/6/decline', { talent_id: 102 })
  const sentTo = () =>
    bookingOf(6).internal_batches.flatMap(({ entries }) => entries.map(({ sending_history }) => sending_history.length))

  await clara.post('bookings/6/resend', { sending_intensity: 'normal', suppliers: [], talents: [] })
  expect(sentTo()).toEqual([1, 2, 1])
  await clara.post('bookings/6/resend', { sending_intensity: 'normal', talents: [102] })
  expect(sentTo()).toEqual([2, 2, 1])
  expect((await anna.get('potential-bookings?q=6')).body.data.bookings).toContainEqual(
    expect.objectContaining({ id: 6 }),
  )

  const unavailable = await clara.post('bookings/6/resend', { talents: [130] })
  expect(unavailable.body.message).toBe('Pool 10 is marked as unavailable.')
  await clara.post('bookings/6/resend', { talents: [130], include_unavailable: true, override_dnd: true })
  expect(sentTo()).toEqual([2, 2, 2])
})

test('the booking of a talent who is ill is sent to the pool, once, though it was given to them unasked', async () => {
  bookingOf(42).batches_settings = {}
  const clara = await service.as('customer')
  expect((await (await service.as('customer2')).put('sick-leave-booking-handlings/1/execute')).status).toBe(403)
  await clara.put('sick-leave-booking-handlings/1/execute')
  expect(bookingOf(42)).toMatchObject({ status_id: 1, assignments: [] })
  const { bookings } = (await (await service.as('pool06')).get('potential-bookings')).body.data
  expect(bookings).toMatchObject([{ id: 42 }])
  const again = await clara.delete('sick-leave-booking-handlings/1/cancel')
  expect(again.body.message).toBe('This has already been settled.')
})

import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const idsOf = ({ body }: { body: { data: { bookings: { id: number }[] } } }) =>
  body.data.bookings.map(({ id }) => id).sort((one, other) => one - other)

describe('lists of bookings', () => {
  test.each([
    ['customer', 2, 'active-bookings?filter[department_id]=2&page=3', 15, 45],
    ['customer', 2, 'active-bookings?filter[department_id]=4', 0, 0],
    ['supplier', 4, 'supplier-potential-bookings?filter[external_department_id]=30&filter[department_id]=30', 4, 4],
    ['talent3', 3, 'my-bookings?filter[department_id]=30', 2, 2],
    ['talent', 3, 'my-bookings?filter[single_date]=2025-03-18 00:00:00', 1, 1],
    ['talent', 3, 'user-bookings?user_id=104', 2, 2],
    ['customer2', 2, 'user-bookings?user_id=102', 0, 0],
    ['customer', 2, 'my-bookings?filter[assigned_booking_talent.talent.id]=103', 3, 3],
    ['customer', 2, 'bookings?q=anna berg&filter[between_dates]=2025-03-17,2025-03-23', 1, 1],
  ])('%s in role %i: %s', async (who, role, path, length, total) => {
    const { body } = await (await service.as(who, role)).get(path)
    expect([body.data.bookings.length, body.meta.total]).toEqual([length, total])
  })

  test('a group is one row, until its bookings are asked for', async () => {
    const clara = await service.as('customer')
    const list = (filter = '') =>
      clara.get(`active-bookings?filter[department_id]=1&show_all=true&sort=-created_at${filter}`)
    const rows = (await list()).body.data.bookings.filter(
      ({ booking_group_id }: { booking_group_id: number }) => booking_group_id === 1,
    )
    expect(rows).toMatchObject([
      { id: 21, first_start_date: '2025-03-18 09:00:00', last_end_date: '2025-03-20 13:00:00' },
    ])
    expect(idsOf(await list('&filter[booking_group_id]=1'))).toEqual([21, 22, 23])
  })

  test('talents see what they have and where they applied, and are asked what is open', async () => {
    const anna = await service.as('talent')
    expect(idsOf(await anna.get('active-bookings?all=true'))).toEqual([2, 7, 10, 11])
    expect(idsOf(await anna.get('potential-bookings?all=true'))).toEqual([5, 6, 8, 24, 34])
    expect(idsOf(await anna.get('potential-group-bookings?filter[booking_group_id]=2'))).toEqual([24, 25, 26])
    expect((await anna.get('count-potential-bookings')).body.data.counter).toBe(5)
  })

  test.each([
    ['talent', 12, 200],
    ['talent3', 12, 403],
    ['supplier', 12, 200],
    ['supplier', 6, 403],
    ['customer2', 12, 403],
    ['admin', 12, 200],
  ])('%s opens booking %i: %i', async (who, id, status) => {
    expect((await (await service.as(who)).get(`bookings/${id}`)).status).toBe(status)
  })
})

describe('who could take a booking', () => {
  test('the pool of a supplier, with what stands in the way', async () => {
    const sam = await service.as('supplier')
    const { users } = (await sam.get('bookings/12/matching-talents?department_id=30&all=true')).body.data
    expect(users).toMatchObject([
      ...[104, 114, 115].map((id) => ({ id, sendable: true, non_sendable_reasons: [] })),
      { id: 116, sendable: false, non_sendable_reasons: [{ key: 'talent_is_on_approved_leave' }] },
    ])
  })

  test('for a series whoever is taken on any of its days', async () => {
    const clara = await service.as('customer')
    const { users } = (await clara.get('bookings/21/matching-talents?department_id=1&all=true')).body.data
    const taken = users.filter(({ sendable }: { sendable: boolean }) => !sendable)
    expect(taken.map(({ id }: { id: number }) => id)).toEqual([102, 103, 121])
  })

  test.each([
    [{ service_question_id: '11', answers: [111, 113] }, 16],
    [{ service_question_id: 11, answers: [112] }, 0],
    [{ id: 12, question: 'Is there night work?', answers: [{ id: 121, answer: 'Yes' }] }, 16],
  ])('for a new booking that asks %j', async (question, total) => {
    const clara = await service.as('customer')
    const draft = { department_id: 1, service_id: 1, start_date: '', end_date: '', questions: [question] }
    const { body } = await clara.post('bookings/possible-matching-talents?sort=name&q=', draft)
    expect(body.data.users).toHaveLength(total)
  })
})

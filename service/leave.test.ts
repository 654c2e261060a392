/*
 * These tests drive the leave endpoints over requests, as talents, customers, suppliers and
 * managers, and check what comes back. Most follow one path: somebody posts a request, somebody
 * else gives a verdict on some of its days, and the test then reads the statuses, the children and
 * the notifications that result. Where an answer doesn't show an effect, they look into the
 * service's live database, which the tests can reach directly and sometimes change. One service is
 * shared by the whole file and reset before each test, so the ids and totals expected here hold
 * only from that starting state.
 */
import { assignTalent } from './rules/assignments'
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
// Many tests give verdicts on the same stored leave or expect exact ids, such as 406 for a newly
// saved type. Without a reset, the second verdict on leave 1 would meet days that are already
// decided.
beforeEach(() => service.reset())
afterAll(() => service.close())

/** What each user was told since the start, as "user:type". */
const news = () =>
  service.shared.live.notifications
    .where(({ created_at }) => created_at >= '2025-03-12 09:00:00')
    .map(({ user_id, type }) => `${user_id}:${type}`)

const VACATION = 404
/**
 * The dates stand day first, a form that readStamp turns round: "07-04-2025 8:00:00" is 2025-04-07
 * 08:00:00. The span covers three days, 7 to 9 April. Tests spread this object and put their own
 * members after it, since the later member wins.
 */
const REQUEST = {
  holiday_type_id: VACATION,
  request_from_date: '07-04-2025 8:00:00',
  request_to_date: '09-04-2025 16:00:00',
  requester_id: 102,
  department_id: 1,
}
/**
 * One number for each day of the request, in order. As the verdicts below show, 1 is a day still
 * undecided, 2 approved, 3 rejected and 4 taken back by force-cancel.
 */
const statuses = ({ date_statuses }: { date_statuses: { status: number }[] }) =>
  date_statuses.map(({ status }) => status)

test('leave is asked for, granted for two days of three, and uses them up', async () => {
  const [anna, clara] = [await service.as('talent'), await service.as('customer')]
  const consumed = async () => {
    const { data } = (await anna.get('holiday-allocations?talent_id=102&filter[department_id]=1')).body
    return data.working_rule_leaves.map((row: { quota: number; consumed: number }) => [row.consumed, row.quota])
  }
  // Pairs of consumed and quota. The second row is the one to watch: it starts at 3 of 10 and
  // stands at 5 of 10 once two days are approved, so asking alone uses up nothing and the
  // undecided third day isn't counted.
  expect(await consumed()).toEqual([
    [0, 10],
    [3, 10],
    [0, 5],
  ])
  const { id } = (await anna.post('holiday-requests', REQUEST)).body.data.holiday_request
  // The order counts, as toEqual compares the whole list: first those who decide for the
  // department, then the talent who asked.
  expect(news()).toEqual([
    ...[101, 107, 108, 113].map((userId) => `${userId}:leave-request-to-customer`),
    '102:leave-request-to-talent',
  ])

  const days = ['2025-04-07', '2025-04-08', '2025-04-09']
  const review = { id, reviewer_id: 101, all_dates: days, reason: '', reject_other: false }
  // Only the first two days are named, and reject_other is false in the review, so the third stays
  // open instead of being refused.
  const partly = { ...review, approval_type: 'custom', approval_dates: days.slice(0, 2), approval_ids: null }
  await clara.put(`holiday-requests/${id}/approve`, partly)
  const read = async () => (await anna.get(`holiday-requests/${id}`)).body.data.holiday_request
  const split = await read()
  expect(split).toMatchObject({ request_status: 1, approved_to_date: '2025-04-08 16:00:00' })
  expect(statuses(split)).toEqual([2, 2, 1])
  // Neighbouring days with the same status form one child. The statuses 2, 2, 1 give two: 7 to 8
  // April approved and 9 April open, each with the daily hours of the request at its ends. The
  // parent itself stays at 1 while a day is undecided.
  expect(split.children).toMatchObject([
    { parent_id: id, request_status: 2, request_to_date: '2025-04-08 16:00:00' },
    { parent_id: id, request_status: 1, request_from_date: '2025-04-09 08:00:00' },
  ])
  expect(await consumed()).toEqual([
    [0, 10],
    [5, 10],
    [0, 5],
  ])
  expect(news().at(-1)).toBe('102:leave-partially-approved-to-talent')

  const lists = await Promise.all(['my-active-holiday-requests', 'my-holiday-requests'].map((path) => anna.get(path)))
  expect(lists.map(({ body }) => body.meta.total)).toEqual([2, 5])
  // The id sent is that of the day's status inside the second child, not the id of the child
  // itself; the path and rejected_ids both carry it. The verdict shows on the parent: with no day
  // left open its status becomes 2, and the reason stands at the third day alone.
  const child = split.children[1].date_statuses[0].id
  await clara.put(`holiday-requests/${child}/reject`, { approval_type: 'child', rejected_ids: [child], reason: 'Full' })
  expect(await read()).toMatchObject({ request_status: 2, reason: 'Full', date_statuses: [{}, {}, { reason: 'Full' }] })

  const { users } = (await clara.get('bookings/6/matching-talents?department_id=1&all=true')).body.data
  expect(users.find((user: { id: number }) => user.id === 102).sendable).toBe(true)
  // The shift is moved in the database to the evening of 8 April, 18:00 to 20:00. The approved
  // leave ends at 16:00 that day, yet accepting is still refused: for this check the whole last
  // day counts as leave.
  service.shared.live.bookings.get(6).timeslots.forEach((slot) => {
    Object.assign(slot, { start_date: '2025-04-08 18:00:00', end_date: '2025-04-08 20:00:00' })
  })
  const refused = await anna.post('bookings/6/accept', { talent_id: 102 })
  expect(refused.body.data.reasons).toEqual(['Anna Berg is on approved leave until 2025-04-08.'])
})

// Each row has the verdict, its body, the statuses expected for the three days, the number of
// children and the middle of the notification's type. Children are runs of equal statuses: 3, 2, 3
// makes three, 4, 1, 1 makes two, and a request whose days all agree isn't split, so it has 0. The
// "range" type needs no dates, as it covers every day.
test.each([
  [
    'approve',
    { approval_type: 'custom', approval_dates: ['2025-03-24', '2025-03-25'] },
    [2, 2, 1],
    2,
    'partially-approved',
  ],
  [
    'approve',
    { approval_type: 'custom', approval_dates: ['2025-03-25'], reject_other: true },
    [3, 2, 3],
    3,
    'partially-approved',
  ],
  ['approve', { approval_type: 'range', request_status: 2, reject_other: false }, [2, 2, 2], 0, 'approved'],
  ['reject', { approval_type: 'range', reason: 'No' }, [3, 3, 3], 0, 'rejected'],
  ['force-cancel', { approval_type: 'custom', cancelled_dates: ['2025-03-24'] }, [4, 1, 1], 2, 'partially-rejected'],
  ['force-cancel', { approval_type: 'range' }, [4, 4, 4], 0, 'rejected'],
])('%s %j', async (verdict, body, expected, children, told) => {
  const clara = await service.as('customer')
  await clara.put(`holiday-requests/1/${verdict}`, body)
  const { holiday_request } = (await clara.get('holiday-requests/1')).body.data
  expect(statuses(holiday_request)).toEqual(expected)
  expect(holiday_request.children).toHaveLength(children)
  expect(news()).toEqual([`103:leave-${told}-to-talent`])
  // The talent reads how many days they don't get, whether these were refused or taken back.
  const { rejected_dates } = service.shared.live.notifications.all().at(-1)?.data ?? {}
  // Above 2 are both the refused days (3) and those taken back (4). For 3, 2, 3 that is two dates,
  // for 4, 1, 1 one, and for a full approval the list must be there but empty.
  expect(rejected_dates).toHaveLength(expected.filter((status) => status > 2).length)
})

test('sick leave leaves each shift that it meets to the customer or the supplier, once', async () => {
  const [clara, sam] = [await service.as('customer'), await service.as('supplier')]
  // What is sent comes last in the spread, so a caller may replace the dates, the requester and
  // the department; the type stays 402, sick leave, unless it is sent too.
  const ask = async (by: typeof clara, sent: object) =>
    (await by.post('holiday-requests', { ...REQUEST, holiday_type_id: 402, ...sent })).body.data.holiday_request.id
  const days = { request_from_date: '2025-03-17 08:00', request_to_date: '2025-03-19 16:00' }
  const approve = (by: typeof clara, id: number, day: string) =>
    by.put(`holiday-requests/${id}/approve`, { approval_type: 'custom', approval_dates: [day] })

  const ofPool = await ask(clara, { ...days, requester_id: 122 })
  // The days are approved one at a time, the middle one first. That approval brings no news of a
  // shift, while the two that follow bring a single notification to each of the four recipients,
  // not one per approval.
  await approve(clara, ofPool, '2025-03-18')
  expect(news().filter((each) => each.includes('sick'))).toEqual([])
  await approve(clara, ofPool, '2025-03-17')
  await approve(clara, ofPool, '2025-03-19')
  const type = 'sick-auto-reassign-notification-to-customer'
  expect(news().filter((each) => each.includes('sick'))).toEqual([101, 107, 108, 113].map((id) => `${id}:${type}`))
  const [first] = service.shared.live.notifications.where((each) => each.type === type && each.data.booking_id === 27)
  expect(first).toMatchObject({
    is_actionable: true,
    data: { talent_name: 'Pool 02', sick_leave_booking_handling_id: 2, created_by_id: 101 },
  })

  // The supplier's talent must have the shift before falling ill, or there would be nothing to
  // reassign. The supplier is told of a manual reassignment, where the customer above was told of
  // an automatic one.
  await sam.post('bookings/13/accept', { talent_id: 115, department_id: 30 })
  const ofSupplier = await ask(await service.as('talent5'), { ...days, requester_id: 115, department_id: 30 })
  expect(news()).toContain('105:leave-request-to-supplier')
  await approve(sam, ofSupplier, '2025-03-19')
  expect(news().at(-1)).toBe('105:sick-manual-reassign-notification-to-supplier')
  await sam.post('bookings/13/accept', { talent_id: 114, department_id: 30 })
  // toMatchObject compares the length of arrays too, so this also proves that talent 115 no longer
  // stands in the booking: the new talent replaces the sick one and isn't added beside them.
  expect(service.shared.live.bookings.get(13).assignments).toMatchObject([{ talent_id: 114 }])
})

test('of a shared booking each illness leaves the shifts that it meets, and frees these alone', async () => {
  const [clara, ben] = [await service.as('customer'), await service.as('talent2')]
  const { live } = service.shared
  // A reference to the stored timeslots, taken once. The checks at the end read from it what the
  // requests have changed in the meantime.
  const slots = live.bookings.get(9).timeslots
  assignTalent(live, live.bookings.get(9), 103, { byId: 101 })
  // Reports one day of sick leave, has it approved and gives back the data of the latest
  // notification, which names the shift that was met and the handling to execute.
  const fallIll = async (day: string) => {
    const days = { request_from_date: `2025-${day} 08:00`, request_to_date: `2025-${day} 16:00` }
    const sent = { ...REQUEST, holiday_type_id: 402, requester_id: 103, ...days }
    const { id } = (await ben.post('holiday-requests', sent)).body.data.holiday_request
    await clara.put(`holiday-requests/${id}/approve`, { approval_type: 'range' })
    return live.notifications.all().at(-1)?.data
  }
  expect(await fallIll('03-31')).toMatchObject({
    start_date: slots[0]?.start_date,
    booking_end_date: slots[0]?.end_date,
  })
  const second = await fallIll('04-03')
  expect(second).toMatchObject({ start_date: slots[3]?.start_date, booking_end_date: slots[3]?.end_date })
  await clara.put(`sick-leave-booking-handlings/${second?.sick_leave_booking_handling_id}/execute`)
  // Only the second handling was executed, so only the fourth slot is empty. The first slot still
  // has talent 103, although an illness met it too, because its handling is still waiting; the
  // slot of talent 104 is untouched.
  expect(slots.map(({ talent_id }) => talent_id)).toEqual([103, 104, 103, null, 103])
})

// The shift lasts from 8:00 to 16:00 on 20 March. Leave that starts as it ends, or ends as it
// starts, only touches it and misses nothing. The number is the count of days the request gets:
// noon to noon makes one day although it meets two dates, while 19 March 17:00 to 21 March 23:59
// makes three.
test.each([
  ['from noon to noon', '2025-03-19 12:00', '2025-03-20 12:00', 1, true],
  ['for the days after an evening', '2025-03-19 17:00', '2025-03-21 23:59', 3, true],
  ['once it is over', '2025-03-20 16:00', '2025-03-20 23:59', 1, false],
  ['until it begins', '2025-03-20 06:00', '2025-03-20 08:00', 1, false],
])(
  'who is ill %s misses a shift from 8 to 16 or not',
  async (_, request_from_date, request_to_date, days, isMissed) => {
    const clara = await service.as('customer')
    const sent = { ...REQUEST, holiday_type_id: 402, request_from_date, request_to_date, requester_id: 121 }
    const { id } = (await clara.post('holiday-requests', sent)).body.data.holiday_request
    await clara.put(`holiday-requests/${id}/approve`, { approval_type: 'range' })
    const { holidayRequests, sickLeaveHandlings } = service.shared.live
    expect(holidayRequests.get(id).days).toHaveLength(days)
    expect(sickLeaveHandlings.where((each) => each.booking_id === 4 && each.talent_id === 121)).toHaveLength(
      Number(isMissed),
    )
  },
)

test.each([
  [
    'talent',
    { request_from_date: '2025-04-01 08:00', request_to_date: '2025-04-01 16:00' },
    'holiday_requests.holiday_request_exists',
  ],
  ['talent', { holiday_type_id: 406 }, 'holiday_requests.allocation_not_exists'],
  ['talent', { request_to_date: '07-04-2025 8:00:00' }, 'The end must lie after the start.'],
  ['talent', { requester_id: 103 }, 'You are not allowed to do this.'],
  ['customer', { requester_id: 104 }, 'You are not allowed to do this.'],
])('%s asks for %j: refused', async (who, wrong, message) => {
  const { live } = service.shared
  // A copy of a stored type under the type id 406, so that the row with 406 names a type that is
  // there and is refused for the missing allocation.
  live.holidayTypes.add({ ...live.holidayTypes.get(1), id: undefined, type_id: 406 })
  const refused = await (await service.as(who)).post('holiday-requests', { ...REQUEST, ...wrong })
  expect(refused.body.message).toBe(message)
  // A refused request must leave no trace with anybody: neither the talent nor those who decide
  // are told.
  expect(news()).toEqual([])
})

test('leave from the middle of a day to that of another lasts through those between', async () => {
  const clara = await service.as('customer')
  const sent = { ...REQUEST, request_from_date: '2025-04-07 14:20', request_to_date: '2025-04-09 12:00' }
  const { id } = (await clara.post('holiday-requests', sent)).body.data.holiday_request
  // Refusing the first day splits the request, which brings the inner borders to light: the first
  // child runs to 23:59 and the next begins at 00:00, because this leave goes on through the night
  // and has no daily hours.
  await clara.put(`holiday-requests/${id}/reject`, { approval_type: 'custom', rejected_dates: ['2025-04-07'] })
  const { children } = (await clara.get(`holiday-requests/${id}`)).body.data.holiday_request
  expect(children).toMatchObject([
    { request_from_date: '2025-04-07 14:20:00', request_to_date: '2025-04-07 23:59:00' },
    { request_from_date: '2025-04-08 00:00:00', request_to_date: '2025-04-09 12:00:00' },
  ])

  await clara.put(`holiday-requests/${id}/approve`, { approval_type: 'custom', approval_dates: ['2025-04-08'] })
  // The list of working talents depends on the current time, so the clock is moved into the day
  // just approved. As a day in the middle of the leave, it shows from 00:00 to 23:59.
  await service.ask('PUT', 'test/clock', { now: '2025-04-08 10:00:00' })
  const { users } = (await clara.get('working-talents?filter[department_id]=1')).body.data
  expect(users.holiday_requests).toMatchObject([
    { request_from_date_time_formatted: '00:00:00', request_to_date_time_formatted: '23:59:00' },
  ])
})

test('a manager enters leave for a talent; nights end on the morning after', async () => {
  const clara = await service.as('customer')
  const nights = { request_from_date: '2025-04-07 22:00', request_to_date: '2025-04-09 06:00' }
  const { holiday_request } = (await clara.post('holiday-requests', { ...REQUEST, ...nights })).body.data
  // Two nights from 22:00 to 06:00 are 2 × 8 = 16 hours. Each belongs to the day on which it
  // begins, so 9 April, where the last one ends, has no status of its own.
  expect(holiday_request).toMatchObject({
    hours: 16,
    date_statuses: [{ start_date: '2025-04-07 22:00:00' }, { start_date: '2025-04-08 22:00:00' }],
  })
  // Nobody is asked to decide when a manager enters the leave; the talent alone hears of it.
  expect(news()).toEqual(['102:leave-applied-on-behalf-to-talent'])
})

// Who may give which verdict on which leave. Leave 1 belongs to talent2, who may cancel it but not
// approve it. A 403 means that the person may not do this; the 422 meets the talent who is allowed
// to, but whose leave 2 can't be cancelled any more as it stands.
test.each([
  ['talent2', 'cancel', 1, 200],
  ['talent2', 'cancel', 2, 403],
  ['talent', 'cancel', 2, 422],
  ['talent2', 'approve', 1, 403],
  ['customer2', 'approve', 1, 403],
  // Works in the department, but has no care of it.
  ['everyone', 'force-cancel', 1, 403],
  ['everyone', 'approve', 1, 200],
  ['manager', 'force-cancel', 1, 200],
])('%s, %s of leave %i: %i', async (who, verdict, id, status) => {
  expect((await (await service.as(who)).put(`holiday-requests/${id}/${verdict}`, { id })).status).toBe(status)
})

// The number after the name is the role the person acts in. A department outside the caller's
// reach gives an empty list, 0, and no refusal. Several values of one filter are joined by commas,
// and a span is written as FROM,TO.
test.each([
  ['talent', 3, 'my-historic-holiday-requests', 2],
  ['talent', 3, 'holiday-requests?filter[request_status]=1,2,3', 3],
  ['talent', 3, 'holiday-requests?filter[requester_id]=103', 1],
  ['talent', 3, 'my-holiday-requests?filter[filter_between]=2025-03-31,2025-04-06', 1],
  ['customer', 2, 'holiday-requests?filter[department_id]=1&filter[request_status]=2', 5],
  ['customer', 2, 'holiday-requests?filter[department_id]=30', 0],
  ['supplier', 4, 'holiday-requests?filter[department_id]=30', 1],
])('%s in role %i: %s', async (who, role, path, total) => {
  expect((await (await service.as(who, role)).get(path)).body.meta.total).toBe(total)
})

test('leave types and quotas are kept as whole lists', async () => {
  const [clara, anna] = [await service.as('customer'), await service.as('talent')]
  const path = 'departments/1/holiday-type'
  const { holiday_types } = (await clara.get(path)).body.data
  const [sick, vacation] = holiday_types
  const parental = { id: null, name: 'Parental leave', default_quota: 60, unlimited: false, can_edit: true }
  // The list sent is the whole list, so a type that is missing from it counts as deleted. This one
  // leaves out Sick, which is refused.
  expect((await clara.post(path, { holiday_types: [parental] })).body.message).toBe("Sick can't be deleted.")
  expect((await anna.post(path, { holiday_types })).status).toBe(403)
  const sent = [sick, parental, { ...vacation, name: 'Fun', default_quota: '30' }]
  const saved = (await clara.post(path, { holiday_types: sent })).body.data.holiday_types
  // The new type had a null id and gets 406. Vacation keeps its name although "Fun" was sent,
  // while its quota is taken over and turned from the text "30" into a number.
  expect(saved).toMatchObject([
    { id: 402 },
    { id: 406, name: 'Parental leave' },
    { name: 'Vacation', default_quota: 30 },
  ])
  expect((await anna.get('holiday-types?filter[department_id]=1')).body.meta.total).toBe(3)

  const rule = [{ id: null, holiday_type_id: 406, quota: 20, unlimited: false }]
  await clara.post('departments/1/1/working-rule', { working_rule_leaves: rule })
  // The relation is asked for in camel case and answered as working_rule_leaves, the way askedBy
  // turns capitals into an underscore and a small letter.
  const read = async (serviceId: number) =>
    (await clara.get(`departments/1/${serviceId}/working-rule?include[]=workingRuleLeaves`)).body.data.working_rule
  expect(await read(1)).toMatchObject({ working_rule_leaves: [{ quota: 20, name: 'Parental leave' }] })
  expect(await read(2)).toEqual({ working_rule_leaves: [] })
  // The rule saved above has replaced the leaves of service 1 with parental leave alone. Vacation
  // has no allocation any more, so the very request that the first test makes with success is
  // refused.
  expect((await anna.post('holiday-requests', REQUEST)).body.message).toBe('holiday_requests.allocation_not_exists')
})

test('triggers are kept as a whole list, each with recipients', async () => {
  const clara = await service.as('customer')
  const path = 'talents/102/trigger-settings'
  const [known] = (await clara.get(path)).body.data.trigger_settings
  // A trigger as a client adds it: a text for an id and a member that serves the client alone. The
  // service must give it a numeric id and drop that member, as the checks below show.
  const added = { ...known, id: '7c1k', isLocaL: true, duration: '1 Year' }
  expect(Object.keys((await clara.post(path, [known, { ...added, recipients: [] }])).body.errors)).toEqual([
    'recipients',
  ])
  const { trigger_settings } = (await clara.post(path, [{ ...known, limit_number: 8 }, added])).body.data
  expect(trigger_settings).toMatchObject([{ id: known.id, limit_number: 8 }, { id: expect.any(Number) }])
  expect(trigger_settings[1]).not.toHaveProperty('isLocaL')
  await clara.delete(`trigger-settings/${known.id}`)
  expect((await clara.get(path)).body.data.trigger_settings).toHaveLength(1)
})

test('unavailable times are the talent’s own business, and their managers’', async () => {
  const [anna, ben, clara] = [await service.as('talent'), await service.as('talent2'), await service.as('customer')]
  // Gives two totals, the current times first and the historic ones second. Somebody without a
  // right to them gets 0 and 0 and no refusal, whereas writing for another talent is answered with
  // 403.
  const counts = (person: typeof anna) =>
    Promise.all(
      [0, 1].map(async (historic) => {
        const path = `unavailable-times?filter[talent_id]=102&filter[historic]=${historic}`
        return (await person.get(path)).body.meta.total
      }),
    )
  expect([await counts(anna), await counts(clara), await counts(ben)]).toEqual([
    [2, 1],
    [2, 1],
    [0, 0],
  ])
  const time = {
    talent_id: 102,
    department_id: 1,
    description: 'School',
    unavailable_from_date: '2025-04-10 08:00',
    unavailable_to_date: '2025-04-10 12:00',
  }
  expect((await ben.post('unavailable-times', time)).status).toBe(403)
  expect((await anna.post('unavailable-times', { ...time, unavailable_to_date: '2025-04-10 08:00' })).status).toBe(422)
  await anna.post('unavailable-times', time)
  // Just one more than before: the two refused attempts stored nothing. The new time lies in
  // April, after the test's present, so it joins the current ones.
  expect(await counts(anna)).toEqual([3, 1])
})

test('the calendar of a pool shows who is away, and can be had as a spreadsheet', async () => {
  const clara = await service.as('customer')
  const span = 'filter[holiday_requests_start_date]=2025-03-10&filter[holiday_requests_end_date]=2025-03-31'
  // Takes the first day off Ben Dahl's leave, so that his entry in the calendar must begin on 25
  // March; the refused day may not show up as an entry of its own.
  await clara.put('holiday-requests/1/reject', { approval_type: 'custom', rejected_dates: ['2025-03-24'] })
  const { users, meta } = (await clara.get(`talent-users?${span}&filter[department_id]=1&withColor=true`)).body.data
  expect(meta.total).toBe(users.length)
  // The calendar lists everybody in the pool, also those without leave, whose holiday_requests are
  // empty.
  const away = users.filter((user: { holiday_requests: unknown[] }) => user.holiday_requests.length)
  expect(away.map(({ name }: { name: string }) => name)).toEqual(['Ben Dahl', 'Pool 04', 'Pool 05', 'Pool 09'])
  expect(away[0]).toMatchObject({
    color: expect.stringMatching(/^#[0-9a-f]{6}$/),
    holiday_requests: [{ request_from_date: '2025-03-25 08:00:00', holiday_type: { name: 'Vacation' } }],
  })
  // The export answers a JSON string, quotes included, that names a stored file. Parsed, it goes
  // to the file endpoint, which gives the address from which the spreadsheet is then fetched.
  const path = (await clara.get(`talent-users/holiday-requests/export?${span}`)).body
  const { url } = (await clara.get(`file?path=${JSON.parse(path)}`)).body.data
  expect(await (await fetch(url)).text()).toContain('Ben Dahl')
})

/*
 * Takes bookings through proposals, interviews, hiring, rejection, sick leave and takeovers, and
 * checks what each party may see and do. One service is started for all tests and reset before
 * each, so a test can change data freely and count on fixed record ids. Requests go through the
 * client that as() returns for a mailbox, while service.shared.live reaches the same data
 * directly, to prepare a state or check a result. Requests change those records in place, so a
 * booking or interview held in a variable shows the new state without being fetched again.
 */
import { assignTalent, replaceTalent } from './rules/assignments'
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

test('a talent proposes, is interviewed, and hired for some of the timeslots', async () => {
  const [anna, ben, clara] = [await service.as('talent'), await service.as('talent2'), await service.as('customer')]
  const readDraft = async () =>
    (await anna.get('bookings/8/talent-proposals?show_all=true')).body.data.booking_proposals
  const [draft] = await readDraft()
  expect(draft).toMatchObject({
    is_draft: true,
    offered_booking_timeslots_count: 3,
    proposal_status: { key: 'pending' },
  })
  const [why, when] = draft.screening_questions
  const [first, second, third] = draft.booking_timeslots.map(({ id }: { id: number }) => id)
  const letter = {
    cover_letter: 'Hello',
    budget: '180',
    files: [{ key: 'seed-cv', name: 'CV.docx' }],
    timeslot_ids: [first, second, third],
  }
  const answers = [
    { screening_question_id: why.id, answers: 'I live next door.' },
    { screening_question_id: when.id, answers: ['Morning', 'Night'] },
  ]
  const send = (person: typeof anna, sent: object) => person.post('bookings/8/talent-proposals', sent)
  // Each refused attempt lacks one thing, first the answers and then the timeslots. Neither uses
  // up the draft: the complete letter still goes through, and only sending it once more gives 422.
  expect((await send(anna, letter)).body.message).toBe('Answer all required questions.')
  const nothing = await send(anna, { ...letter, timeslot_ids: [], screening_question_answers: answers })
  expect(nothing.body.data).toEqual({ reasons: ['Choose at least one timeslot.'] })
  await send(anna, { ...letter, screening_question_answers: answers })
  expect((await send(anna, { ...letter, screening_question_answers: answers })).status).toBe(422)
  expect((await anna.get('potential-bookings?q=8')).body.data.bookings).toEqual([])

  const own = 'bookings/8/proposals'
  const { booking_proposals } = (await clara.get(`${own}?sort=-budget&q=berg`)).body.data
  // An array in toMatchObject must have the same length, so exactly one proposal may come back. It
  // keeps the id of the draft, and the budget sent as the text '180' returns as a number.
  expect(booking_proposals).toMatchObject([
    {
      id: draft.id,
      budget: 180,
      is_read: false,
      files: [{ type: 'docx' }],
      screening_questions: [{ answers: 'I live next door.' }, { answers: ['Morning', 'Night'] }],
    },
  ])
  expect((await ben.get(own)).body.meta.total).toBe(0)
  expect((await ben.get(`${own}/${draft.id}`)).status).toBe(403)
  await clara.put(`${own}/${draft.id}/read`)
  // The second rating replaces the first: the average read later is 4, where counting both would
  // give (2 + 4) / 2 = 3.
  await clara.post(`${own}/${draft.id}/ratings`, { rating: 2, comment: '' })
  await clara.post(`${own}/${draft.id}/ratings`, { rating: 4, comment: 'Close by' })

  const at = (day: number) => ({
    id: 0,
    start_date: `2025-03-${day} 10:00:00`,
    end_date: `2025-03-${day} 10:30:00`,
    appearance: 'Phone',
    appearance_option: '+46 1',
  })
  await clara.post('bookings/8/interview-requests', { schedules: [at(14), at(13)], talent_id: 102 })
  const requests = async () =>
    (await anna.get('bookings/8/talent-interview-requests?filter[external_department_id]=1')).body.data
      .booking_interview_requests
  const [request] = await requests()
  const path = `bookings/8/interview-requests/${request.id}`
  const [kept] = request.schedules
  // This list replaces the earlier one instead of adding to it, so two times become three, not
  // five. They stay in the order sent, 14, 13, 15, and the time sent with its stored id keeps that
  // id.
  await clara.put(path, { schedules: [kept, { ...at(13), id: '1', booking_interview_request_id: request.id }, at(15)] })
  const schedules = (await requests())[0].schedules
  expect(schedules.map(({ start_date }: { start_date: string }) => start_date.slice(8, 10))).toEqual(['14', '13', '15'])
  expect(schedules[0].id).toBe(kept.id)
  await clara.delete(`${path}/schedules/${schedules[2].id}`)
  const accept = (schedule_ids: number[]) =>
    anna.post(`bookings/8/talent-interview-requests/${request.id}/accept`, { schedule_ids })
  expect((await accept([])).body.message).toBe('Choose at least one time.')
  // Two accepted times make one interview, at the earlier of them: the 13th, though the 14th
  // stands first in the list.
  await accept([schedules[0].id, schedules[1].id])
  const interviews = async () => (await clara.get('bookings/8/interviews')).body.data.booking_interviews
  expect(await interviews()).toMatchObject([{ start_date: '2025-03-13 10:00:00', status: 12, talent: { id: 102 } }])
  const [interview] = await interviews()
  // Spreading at(15) last also sets the id in the body to 0, so the path has to name the
  // interview. The request follows the move: the 13th gives way to the 15th, which counts as
  // accepted, while the 14th does not.
  await clara.put(`bookings/8/interviews/${interview.id}`, { ...interview, ...at(15) })
  expect((await requests())[0].schedules).toMatchObject([
    { start_date: '2025-03-14 10:00:00', accepted_by_talent: false },
    { start_date: '2025-03-15 10:00:00', accepted_by_talent: true },
  ])
  expect((await clara.get(`${own}/${draft.id}`)).body.data.booking_proposal).toMatchObject({
    average_rating: 4,
    is_read: true,
    proposal_status: { key: 'interviewing' },
  })

  // Two of three timeslots are filled and close_hiring is false, so the booking stays at status 1.
  // Assigned talents are listed once per shift, hence 102 twice, yet the hire sends a single
  // notification.
  await clara.post(`${own}/${draft.id}/accept`, { timeslot_ids: [first, third], close_hiring: false })
  expect((await clara.get('bookings/8?include=assigned_booking_talents')).body.data.booking).toMatchObject({
    status_id: 1,
    timeslots_count: 3,
    assigned_timeslots_count: 2,
    assigned_booking_talents: [{ talent_id: 102 }, { talent_id: 102 }],
  })
  expect(news()).toEqual(['102:booking-force-assigned-to-talent:1'])
  const [bens] = (await ben.get('bookings/8/talent-proposals')).body.data.booking_proposals
  expect(bens.booking_timeslots).toMatchObject([{ id: second }])
  const late = { ...letter, screening_question_answers: answers, timeslot_ids: [first] }
  expect((await send(ben, late)).body.message).toBe('This timeslot is filled.')

  await clara.put('bookings/8/close-hiring')
  expect(bookingOf(8).status_id).toBe(2)
  // No timeslots are chosen here, yet the answer is about the booking, so closed hiring is checked
  // before the timeslots.
  expect((await send(ben, { ...late, timeslot_ids: [] })).body.message).toBe('This booking takes no more proposals.')
})

test('hiring for one slot can end it; the talent comes through their supplier', async () => {
  const clara = await service.as('customer')
  await clara.put('bookings/7/proposals/31/read')
  await clara.post('bookings/7/proposals/31/accept', { timeslot_ids: [1], close_hiring: true })
  const { booking } = (await clara.get('bookings/7')).body.data
  expect(booking).toMatchObject({ status_id: 2, assigned_timeslots_count: 1, unread_talent_proposals_count: 0 })
  const { booking_proposals } = (await clara.get('bookings/7/proposals?filter[proposal_status]=hired')).body.data
  expect(booking_proposals).toMatchObject([{ id: 31, hire_budget: 200 }])

  const cleo = bookingOf(9)
    .timeslots.slice(2)
    .map(({ id }) => id)
  // Hiring is refused for a slot that the proposal does not offer, so the slots from the third on
  // are first added to proposal 36 directly in the live data.
  service.shared.live.proposals.get(36).timeslot_ids.push(...cleo)
  await clara.post('bookings/9/proposals/36/accept', { timeslot_ids: cleo })
  expect(bookingOf(9)).toMatchObject({ status_id: 2, external_department_id: null })
  // The slice skips the notification from the hire in booking 7. Hiring a supplier's talent tells
  // both the talent and user 105, each under department 30.
  expect(news().slice(1)).toEqual([
    '104:booking-force-assigned-to-talent:30',
    '105:supplier-assigned-booking-to-supplier:30',
  ])
})

test('whoever takes over a shift is among the hired; who gives it up no longer, and its customer is told', async () => {
  const [clara, ben, anna] = [await service.as('customer'), await service.as('talent2'), await service.as('talent')]
  const hired = async () =>
    (
      await clara.get('bookings/9/proposals?filter[proposal_status]=hired&include=talent')
    ).body.data.booking_proposals.map(({ talent }: { talent: { name: string } }) => talent.name)
  const listed = async (talent: typeof ben) =>
    (await talent.get('active-bookings?show_all=true')).body.data.bookings.map(({ id }: { id: number }) => id)

  const transfer = { booking_id: 9, requester_user_id: 103, request_type: 2 }
  const colleagues = { booking_change_request_users: [{ adopter_user_id: 102 }] }
  const { id } = (await ben.post('booking-change-requests', { ...transfer, ...colleagues })).body.data
    .booking_change_request
  // The takeover needs two consents: the colleague who was asked accepts, then the customer
  // approves. The lists are read after both.
  await anna.put(`booking-change-requests/${id}/accept`, { assigned_user_id: 102 })
  await clara.put(`booking-change-requests/${id}/approval`, { status_id: 2 })
  expect(await hired()).toEqual(['Cleo Ek', 'Anna Berg'])
  expect([await listed(ben), await listed(anna)]).toEqual([
    expect.not.arrayContaining([9]),
    expect.arrayContaining([9]),
  ])

  await (await service.as('talent3')).post('bookings/9/withdraw', { talent_id: 104 })
  expect(await hired()).toEqual(['Anna Berg'])
  // The slice leaves out whatever the takeover brought before. One withdrawal tells four users
  // under department 1 and, since this talent comes through a supplier, user 105 under department
  // 30.
  expect(news().slice(-5)).toEqual([
    ...[101, 107, 108, 113].map((user) => `${user}:booking-rejected:1`),
    '105:booking-rejected:30',
  ])
})

// All rows share one preparation: a leave is approved and slot 1 is filled through proposal 32.
// For proposal 33, slot 1 is therefore filled and slot 2 falls in the leave. Only the last row
// adds a rejection, recognised by how its expected reason ends.
test.each([
  [31, [], 'Choose at least one timeslot.'],
  [33, [3], 'This timeslot is not offered.'],
  [33, [1], 'This timeslot is filled.'],
  [33, [2], 'Ben Dahl is on approved leave until 2025-03-26.'],
  [31, [2], 'This proposal was rejected.'],
])('hiring through proposal %i for %j is refused: %s', async (id, timeslot_ids, reason) => {
  const clara = await service.as('customer')
  await clara.put('holiday-requests/1/approve', { approval_type: 'range' })
  await clara.post('bookings/7/proposals/32/accept', { timeslot_ids: [1] })
  if (reason.endsWith('rejected.')) await clara.put(`bookings/7/proposals/${id}/reject`, { reject_reason_id: 2 })
  // The booking is changed in place, so a plain reference would be compared with itself. The clone
  // shows that a refused hire changes nothing, not even the status, although close_hiring is true.
  const before = structuredClone(bookingOf(7))
  const refused = await clara.post(`bookings/7/proposals/${id}/accept`, { timeslot_ids, close_hiring: true })
  expect(refused.body.data.reasons).toEqual([reason])
  expect(bookingOf(7)).toEqual(before)
})

// The total depends on the reader: booking 7 shows four proposals to its customer, one to the
// supplier, one to talent2 and none to customer2. In the date filter, the week from 17 March holds
// two interview requests and the following week none.
test.each([
  ['customer', 2, 'bookings/7/proposals', 4],
  ['customer', 2, 'bookings/7/proposals?filter[department_id]=30', 1],
  ['customer', 2, 'bookings/7/proposal-departments', 1],
  ['supplier', 4, 'bookings/7/proposals', 1],
  ['talent2', 3, 'bookings/7/proposals', 1],
  ['customer2', 2, 'bookings/7/proposals', 0],
  ['customer', 2, 'bookings/36/interview-requests', 2],
  ['supplier', 4, 'bookings/36/supplier-interviews', 1],
  ['talent3', 3, 'bookings/36/talent-interview-requests?filter[external_department_id]=30', 1],
  ['talent3', 3, 'bookings/36/talent-interviews', 0],
  ['customer', 2, 'department/1/interview-requests?filter[between_start_dates]=2025-03-17,2025-03-23', 2],
  ['customer', 2, 'department/1/interview-requests?filter[between_start_dates]=2025-03-24,2025-03-30', 0],
  ['talent3', 3, 'department/30/interview-requests?filter[talent_id]=114', 1],
  ['talent5', 3, 'department/30/interview-requests', 0],
])('%s in role %i reads %s: %i', async (who, role, path, total) => {
  expect((await (await service.as(who, role)).get(path)).body.meta.total).toBe(total)
})

test('a proposal is rejected with a reason; without anybody hired the booking ends', async () => {
  const [clara, anna] = [await service.as('customer'), await service.as('talent')]
  const reason = { reject_reason_id: 0, reject_reason_text: 'Too far', custom_reject_reason: 'Too far' }
  expect((await anna.put('bookings/7/proposals/33/reject', reason)).status).toBe(403)
  // Proposal 33 belongs to booking 7, so under booking 9 it is not found: 404, not 403, even for
  // the customer who may reject it.
  expect((await clara.put('bookings/9/proposals/33/reject', reason)).status).toBe(404)
  await clara.put('bookings/7/proposals/33/reject', reason)
  const { booking_proposal } = (await clara.get('bookings/7/proposals/33')).body.data
  expect(booking_proposal).toMatchObject({ reject_reason_text: 'Too far', proposal_status: { key: 'rejected' } })
  await clara.put('bookings/7/close-hiring')
  // Closing with nobody hired leads to status 5, where closing after a hire leads to 2. A second
  // closing is then refused.
  expect(bookingOf(7).status_id).toBe(5)
  expect((await clara.put('bookings/7/close-hiring')).status).toBe(422)
})

// The const assertion keeps each method as the literal 'put' or 'post', so that it can index the
// client; a plain string would not type-check. The first column only completes the test's name.
test.each([
  ['rejected', 'customer', 'put', 'bookings/36/proposals/38/reject', { reject_reason_id: 2 }],
  ['of no use, since the booking is cancelled', 'customer', 'post', 'bookings/36/cancel', {}],
] as const)('no interview lies ahead of a talent whose proposal is %s', async (_, who, method, path, body) => {
  const ahead = () => service.shared.live.interviews.where(({ talent_id }) => talent_id === 114).length
  expect(ahead()).toBe(1)
  await (await service.as(who))[method](path, body)
  expect(ahead()).toBe(0)
})

test('an interview that is called off can be arranged anew', async () => {
  const [clara, cleo] = [await service.as('customer'), await service.as('talent3')]
  const { live } = service.shared
  const [request] = live.interviewRequests.all()
  if (!request) throw new Error('There is no request.')
  // This repeats the talent and times of the existing request, so it is refused at first. Once the
  // interview that came from that request is deleted, the very same body is accepted.
  const invitation = { schedules: request.schedules, talent_id: 104, external_department_id: 30 }
  expect((await clara.post('bookings/36/interview-requests', invitation)).body.message).toBe(
    'This talent is already invited.',
  )
  const schedule_ids = request.schedules.map(({ id }) => id)
  await cleo.post(`bookings/36/talent-interview-requests/${request.id}/accept`, { schedule_ids })
  const interview = live.interviews.first(({ talent_id }) => talent_id === 104)
  const path = `bookings/36/interviews/${interview?.id}`
  expect((await cleo.put(path, { appearance: 'Phone' })).status).toBe(403)
  // The new appearance is kept, but the status 1 sent along is not: it stays 12, so a client
  // cannot set it this way.
  await clara.put(path, { ...interview, appearance: 'Phone', status: 1 })
  expect(interview).toMatchObject({ appearance: 'Phone', status: 12, external_department_id: 30 })
  await clara.delete(path, { type: 'delete' })
  expect((await clara.post('bookings/36/interview-requests', invitation)).status).toBe(200)
})

// The prefix decides on whose behalf the request is accepted, and the reader must fit it. The
// request is for talent 104, so talent3 succeeds under "talent-" while talent5 gets 403; without a
// prefix the customer succeeds and the talent does not.
test.each([
  ['talent3', 'talent-', 200],
  ['talent5', 'talent-', 403],
  ['supplier', 'supplier-', 200],
  ['customer', 'supplier-', 403],
  ['customer', '', 200],
  ['talent3', '', 403],
])('%s accepts an interview under "%s": %i', async (who, prefix, status) => {
  const request = service.shared.live.interviewRequests.first(({ talent_id }) => talent_id === 104)
  const path = `bookings/36/${prefix}interview-requests/${request?.id}/accept`
  const schedule_ids = request?.schedules.map(({ id }) => id)
  expect((await (await service.as(who)).post(path, { schedule_ids })).status).toBe(status)
})

/** The agency's talent is on sick leave on the day of their shift in booking 9. */
async function fallIll(mailbox: string, requester_id: number) {
  // The leave covers just the first shift found for this talent, even if they hold several. The
  // talent asks for it and the supplier approves it.
  const shift = bookingOf(9).timeslots.find(({ talent_id }) => talent_id === requester_id)
  const days = { request_from_date: shift?.start_date, request_to_date: shift?.end_date }
  const sick = { ...days, holiday_type_id: 402, requester_id, department_id: 30 }
  const { id } = (await (await service.as(mailbox)).post('holiday-requests', sick)).body.data.holiday_request
  await (await service.as('supplier')).put(`holiday-requests/${id}/approve`, { approval_type: 'range' })
}

// Talent 103 holds the first slot, 104 the second, and 103 is given the other three before the
// fifth is set to the row's value. The second slot goes to 115 in each row. An open fifth slot
// also goes to 115 in the second row, at status 1, but is dropped in the third, at status 2. Four
// slots then remain, and budget_from is 2000 * 4 = 8000 instead of 10000.
test.each([
  ['after the deadline', '2025-03-11 12:00:00', 2, 103, [103, 115, 103, 103, 103]],
  ['after it, with one that nobody was hired for', '2025-03-11 12:00:00', 1, null, [103, 115, 103, 103, 115]],
  ['before it, but none for which hiring has stopped', null, 2, null, [103, 115, 103, 103]],
])(
  'who stands in for an ill talent takes the shift for the same price %s',
  async (_, proposal_deadline, status_id, last, holders) => {
    const [sam, ben, eli] = [await service.as('supplier'), await service.as('talent2'), await service.as('talent5')]
    const booking = bookingOf(9)
    assignTalent(service.shared.live, booking, 103, { byId: 101 })
    Object.assign(booking, { status_id, proposal_deadline })
    Object.assign(booking.timeslots[4] ?? {}, { talent_id: last })
    await fallIll('talent3', 104)

    await sam.post('bookings/9/forward', { talent_ids: [115], department_id: 30 })
    expect((await ben.get('potential-bookings?q=9')).body.data.bookings).toEqual([])
    await eli.post('bookings/9/accept', { talent_id: 115 })
    expect(booking.timeslots.map(({ talent_id }) => talent_id)).toEqual(holders)
    expect(booking.budget_from).toBe(2000 * holders.length)
    const proposal = service.shared.live.proposals.first(({ talent_id }) => talent_id === 115)
    expect(proposal).toMatchObject({ budget: 275, hire_budget: 275 })
  },
)

test('an agency that replaces its talent is asked itself; who takes it gets no shift of who falls ill meanwhile', async () => {
  const [sam, eli] = [await service.as('supplier'), await service.as('talent5')]
  const booking = bookingOf(9)
  const requests = async () => (await sam.get('supplier-potential-bookings?q=9')).body.data.bookings
  await sam.post('bookings/9/decline', { supplier_id: 105, department_id: 30 })
  assignTalent(service.shared.live, booking, 114, { byId: 101, supplierId: 30 })
  booking.status_id = 2
  await fallIll('talent3', 104)
  await sam.post('bookings/9/forward', { talent_ids: [115], department_id: 30 })
  expect(await requests()).toMatchObject([{ id: 9 }])
  // Talent 114 falls ill only after the shift of 104 was forwarded. Accepting gives 115 that one
  // shift, the second slot, and leaves 114 the last three, so a shift that opens after the
  // forwarding is not included.
  await fallIll('talent4', 114)
  await eli.post('bookings/9/accept', { talent_id: 115 })
  expect(booking.timeslots.map(({ talent_id }) => talent_id)).toEqual([103, 115, 114, 114, 114])
})

test('who takes over a shift has its price, and not what they or a colleague had offered it for', async () => {
  const clara = await service.as('customer')
  const { live } = service.shared
  const booking = bookingOf(7)
  const [first, second] = booking.timeslots.map(({ id }) => id)
  await clara.post('bookings/7/proposals/31/accept', { timeslot_ids: [first] })
  await clara.post('bookings/7/proposals/32/accept', { timeslot_ids: [second] })
  // Proposal 33 already exists for 103, and the takeover overwrites its price with 200, the price
  // at which proposal 31 is hired. The hire through proposal 32 puts a second price into the
  // booking, which must not be picked instead.
  replaceTalent(live, booking, 102, 103, 101)
  expect(live.proposals.get(33)).toMatchObject({ talent_id: 103, budget: 200, hire_budget: 200 })
})

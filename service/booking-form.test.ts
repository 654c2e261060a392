/*
 * Sends the booking form as customers and suppliers do and checks what the service makes of it:
 * the shifts of a schedule, new bookings, and changes to existing ones. The helpers build small
 * forms from shared defaults, and each test overrides only what it is about. One service runs for
 * all tests and is reset before each, which also undoes a moved clock or a record changed by hand.
 * Answers show what a person gets to see; `bookingOf` and `groupOf` look into the store itself.
 */
import { addDays, dayOf } from './frame/time'
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

type Person = Awaited<ReturnType<TestService['as']>>

/**
 * One shift in April 2025. The day needs two digits, as it goes into the date unchanged: '07'
 * gives 2025-04-07 08:00:00 to 2025-04-07 16:00:00.
 */
const span = (day: string, from = '08:00', to = '16:00') => ({
  start_date: `2025-04-${day} ${from}:00`,
  end_date: `2025-04-${day} ${to}:00`,
})
const ELM = { department_id: 1, service_id: 1, customer_id: null }
const POOLS = { sending_interval_minutes: 0, sending_interval_unit: 'min', count_per_group: 1 }
/**
 * Asks only the internal pool, without waiting between talents, in the order given.
 */
const toPool = (...talents: number[]) => ({
  pools_config: { ...POOLS, order: ['internal_pool'] },
  internal_pool: { ...POOLS, talents },
})

/**
 * The form is spread last, so it can replace the defaults. The status isn't checked here; tests of
 * refusals post the form themselves to see it.
 */
const book = async (person: Person, form: object) => {
  const { body } = await person.post('bookings', { ...ELM, ...form })
  return body.data.booking
}
const bookingOf = (id: number) => service.shared.live.bookings.get(id)
const groupOf = (id: number) => service.shared.live.bookings.where(({ booking_group_id }) => booking_group_id === id)
/**
 * How many bookings this person could take. Tests mostly compare it before and after, so as not to
 * depend on the bookings that exist from the start.
 */
const countOf = async (person: Person) => (await person.get('count-potential-bookings')).body.data.counter

describe('the shifts of a schedule', () => {
  const monthly = (pattern: string) => ({ repeat_frequency: 'monthly', repeat_interval: 1, days_pattern: [pattern] })
  // Each expected shift reads "day hour-day hour". From 3 March 22:00 to 5 March 06:00 there are
  // two nights, not three, because a third would end after the schedule. `repeat_until` limits the
  // start of a shift, not its end: the one of 31 March runs into 1 April. A monthly weekday keeps
  // its place in the month: 11 March, 8 April and 13 May are each the second Tuesday.
  test.each([
    [true, {}, '2025-03-03 08:00', '2025-03-05 16:00', ['03 08-05 16']],
    [false, {}, '2025-03-03 08:00', '2025-03-05 16:00', ['03 08-03 16', '04 08-04 16', '05 08-05 16']],
    [false, {}, '2025-03-03 22:00', '2025-03-05 06:00', ['03 22-04 06', '04 22-05 06']],
    [
      false,
      { repeat_frequency: 'weekly', repeat_interval: 1, days_pattern: ['Mon', 'Wed'] },
      '2025-03-03 08:00',
      '2025-03-23 16:00',
      ['03 08-03 16', '05 08-05 16', '10 08-10 16', '12 08-12 16', '17 08-17 16', '19 08-19 16'],
    ],
    [
      true,
      { repeat_frequency: 'weekly', repeat_interval: 2, days_pattern: [], repeat_until: '2025-03-31' },
      '2025-03-03 22:00',
      '2025-03-04 06:00',
      ['03 22-04 06', '17 22-18 06', '31 22-01 06'],
    ],
    [
      false,
      { repeat_frequency: 'daily', repeat_interval: 3 },
      '2025-03-03 08:00',
      '2025-03-09 16:00',
      ['03 08-03 16', '06 08-06 16', '09 08-09 16'],
    ],
    [false, monthly('05'), '2025-03-05 08:00', '2025-05-30 16:00', ['05 08-05 16', '05 08-05 16', '05 08-05 16']],
    [false, monthly('tuesday'), '2025-03-11 08:00', '2025-05-30 16:00', ['11 08-11 16', '08 08-08 16', '13 08-13 16']],
  ])('single: %s, %j, %s to %s', async (is_single_timeslot, repeat_options, start_date, end_date, shifts) => {
    const clara = await service.as('customer')
    // The flag follows from the options, so a row with `{}` is a schedule that doesn't repeat.
    const is_repeat_timeslot = 'repeat_frequency' in repeat_options
    const schedule = { start_date, end_date, is_single_timeslot, is_repeat_timeslot, repeat_options }
    const { booking_timeslots } = (await clara.post('bookings/calculate-timeslots', schedule)).body.data
    // Keeps day and hour: '2025-03-05 08:00:00' becomes '05 08'. The month is lost, which is why a
    // monthly row can name the same shift three times.
    const short = (stamp: string) => stamp.slice(8, 13)
    expect(
      booking_timeslots.map((slot: typeof schedule) => `${short(slot.start_date)}-${short(slot.end_date)}`),
    ).toEqual(shifts)
  })
})

describe('a new booking', () => {
  test('reaches its pool, and goes to whoever takes it first', async () => {
    const [clara, anna, ben] = [await service.as('customer'), await service.as('talent'), await service.as('talent2')]
    const before = await countOf(ben)
    // The form is sent as untidy as a real one can be: a shift without dates, numbers as text, an
    // empty break time, and a status that the sender has no say in.
    const booking = await book(clara, {
      ...span('07'),
      ...toPool(103, 102, 104),
      bookings: [span('07'), { start_date: null, end_date: null }],
      booking_breaks: [{ minutes: '30', from: '', to: '' }],
      questions: [{ service_question_id: '12', answers: [121] }],
      address: { id: 1, address_1: 'Parkgatan 1' },
      confirmation_fills: { booker_name: 'Clara', phone: ['1'], isEmail: true },
      status_id: 4,
    })
    // The shift without dates is dropped, so one remains and no group is made. Eight hours are 480
    // minutes, less the break of 30 gives 450. The status sent as 4 is ignored: a new booking
    // starts at 1.
    expect(booking).toMatchObject({
      status_id: 1,
      booked_minutes: 450,
      customer: { id: 101 },
      booking_group: null,
      location_manager_id: 1,
      confirmation_fill: { booker_name: 'Clara', staff_name: '' },
      questions: [{ id: 12, answers: [{ answer: 'Yes' }] }],
      // Somebody of another pool is left out.
      internal_batches: [{ sent_at: expect.any(String), entries: [{ talent: { id: 103 } }, { talent: { id: 102 } }] }],
    })
    expect(await countOf(ben)).toBe(before + 1)
    await anna.post(`bookings/${booking.id}/accept`, { talent_id: 102 })
    // Once talent 102 has taken the booking, it is no longer on offer to talent 103, whose count
    // falls back.
    expect(await countOf(ben)).toBe(before)
    const { body } = await clara.get(`bookings/${booking.id}?include=assigned_booking_talent`)
    expect(body.data.booking).toMatchObject({
      status: { key: 'assigned' },
      assigned_booking_talent: { talent_id: 102 },
    })
  })

  test('with several shifts makes a group, each with its files', async () => {
    const clara = await service.as('customer')
    const files = [{ key: 'seed-cv', name: 'Plan.docx' }]
    const shifts = [span('07'), span('08', '09:00')]
    const first = await book(clara, { ...span('07'), bookings: shifts, ...toPool(102), booking_files: files })
    expect(first.booking_group.bookings).toMatchObject(shifts)
    const group = `bookings?include=files&filter[booking_group_id]=${first.booking_group_id}`
    const { bookings } = (await clara.get(group)).body.data
    // The file was sent once, yet each of the two bookings must have it, and no longer as a
    // temporary one.
    expect(bookings).toMatchObject([1, 2].map(() => ({ files: [{ name: 'Plan.docx', is_temporary: false }] })))
    // An absolute number: it depends on the bookings that exist from the start as well as on the
    // new ones.
    expect(await countOf(await service.as('talent'))).toBe(6)
  })

  test('goes from pool to pool in its time', async () => {
    const [clara, sam, ben] = [await service.as('customer'), await service.as('supplier'), await service.as('talent2')]
    const before = [await countOf(ben), await countOf(sam)]
    // The 60 minutes lie between one pool and the next. The custom pool sets its own 10 minutes
    // after the shared values, which would otherwise make it 0.
    const booking = await book(clara, {
      ...span('07'),
      pools_config: {
        order: ['custom_pool_1', 'external_pool'],
        sending_interval_minutes: 60,
        sending_interval_unit: 'hour',
      },
      custom_pools: [{ id: 'custom_pool_1', title: 'Night staff', ...POOLS, sending_interval_minutes: 10 }],
    })
    expect(booking.batches_settings.custom_pools).toMatchObject([{ key: 'custom_pool_1', name: 'Night staff' }])
    // What each has gained since the start: first the talent of the custom pool, then the supplier
    // of the external one.
    const asked = async () => [(await countOf(ben)) - Number(before[0]), (await countOf(sam)) - Number(before[1])]
    expect(await asked()).toEqual([0, 0])
    // The clock is moved instead of waiting. At 09:11 the custom pool's interval has passed but
    // not the hour between pools; at 10:01 both have.
    await service.ask('PUT', 'test/clock', { now: '2025-03-12 09:11' })
    expect(await asked()).toEqual([1, 0])
    await service.ask('PUT', 'test/clock', { now: '2025-03-12 10:01' })
    expect(await asked()).toEqual([1, 1])
  })

  test('on the marketplace has all shifts, and reaches talents as drafts', async () => {
    const [clara, anna] = [await service.as('customer'), await service.as('talent')]
    const booking = await book(clara, {
      ...span('07'),
      ...toPool(102),
      accepts_proposals: true,
      timeslots: [span('07'), span('09')],
      budget_from: '150',
      budget_type: 'amount',
      screening_questions: [{ question: 'Why?', type: 'text', options: [], required: true }],
    })
    // Both shifts stay in one booking instead of making a group, so it ends with the later one, on
    // the 9th. The budget sent as text is stored as a number.
    expect(booking).toMatchObject({
      end_date: '2025-04-09 16:00:00',
      timeslots_count: 2,
      budget_from: 150,
      screening_questions: [{ question: 'Why?' }],
      chat_rooms: [{ member_id: 102 }],
    })
    expect((await anna.get(`bookings/${booking.id}`)).status).toBe(200)
    expect(service.shared.live.proposals.all().at(-1)).toMatchObject({ booking_id: booking.id, is_draft: true })
  })

  test('can be given to a talent at once', async () => {
    const clara = await service.as('customer')
    // `force_assign` goes past the pools: the booking is at status 2 at once, without any batches,
    // and the talent is told rather than asked.
    const booking = await book(clara, { ...span('07'), force_assign: true, assigned_talent_id: 103, pools_config: {} })
    expect(booking).toMatchObject({ status_id: 2, batches_settings: {}, assigned_booking_talent: { talent_id: 103 } })
    expect(service.shared.live.notifications.all().at(-1)).toMatchObject({
      user_id: 103,
      type: 'booking-force-assigned-to-talent',
    })
  })

  // A day on which talent 102 has approved leave; the change of an assigned booking below runs
  // into the same day.
  const leave = { start_date: '2025-04-01 08:00', end_date: '2025-04-01 16:00' }
  // An end equal to the start is refused too, not only an earlier one. A row without a message is
  // checked for its status alone.
  test.each([
    ['customer', { ...span('07'), end_date: '2025-04-07 08:00' }, 422, 'The end must lie after the start.'],
    ['customer', { ...span('07'), bookings: [] }, 422, 'Add at least one shift.'],
    ['customer', { ...span('07'), booking_files: [{ key: 'nothing', name: 'x' }] }, 422, 'A file is missing.'],
    ['customer', { ...span('07'), customer_id: 112 }, 422, 'This person does not belong to the department.'],
    ['customer', { ...leave, force_assign: true, assigned_talent_id: 102 }, 422, /^Anna Berg is on approved leave/],
    [
      'customer',
      { ...span('07'), force_assign: true, assigned_talent_id: 104 },
      422,
      'This person is not in the pool.',
    ],
    ['customer', { ...span('07'), department_id: 4 }, 403, undefined],
    ['talent', span('07'), 403, undefined],
  ])('%s: %j is refused', async (who, form, status, message) => {
    // Taken out as a number before the request, to show that a refused form leaves no booking
    // behind.
    const { size } = service.shared.live.bookings
    const answer = await (await service.as(who)).post('bookings', { ...ELM, ...form })
    expect(answer.status).toBe(status)
    if (message) expect(answer.body.message).toEqual(expect.stringMatching(message))
    expect(service.shared.live.bookings.size).toBe(size)
  })

  test('comes from a supplier only where the customer allows it', async () => {
    const sam = await service.as('supplier')
    const form = { ...ELM, ...span('07'), customer_id: 101, external_department_id: 30, ...toPool(104) }
    const { body } = await sam.post('bookings/as-middleman', form)
    // The department sent as external is the supplier's own: it is stored as the middleman, and
    // the external field is cleared.
    expect(body.data.booking).toMatchObject({
      is_created_by_middleman: true,
      middleman_department_id: 30,
      external_department_id: null,
      internal_batches: [{ entries: [{ talent: { id: 104 } }] }],
    })
    expect(service.shared.live.notifications.all().at(-1)).toMatchObject({ type: 'supplier-created-booking', role: 2 })
    // The same form is refused for another department, and also at the address where customers
    // book.
    expect((await sam.post('bookings/as-middleman', { ...form, department_id: 2 })).status).toBe(403)
    expect((await sam.post('bookings', form)).status).toBe(403)
  })
})

describe('a change', () => {
  test('of a pending booking keeps its first shift; the others join its group', async () => {
    const clara = await service.as('customer')
    const change = { note: 'New', ...span('07'), bookings: [span('07'), span('08')], ...toPool(103) }
    const { booking } = (await clara.put('bookings/6', change)).body.data
    expect(booking).toMatchObject({ id: 6, note: 'New', start_date: '2025-04-07 08:00:00', status_id: 1 })
    // The change names no service, so the new booking in the group must have taken it over from
    // booking 6.
    expect(groupOf(booking.booking_group_id)).toMatchObject([{ id: 6 }, { note: 'New', service_id: 1 }])
    expect(await countOf(await service.as('talent'))).toBe(4)
    expect((await clara.put('bookings/2', change)).body.message).toBe('Only a pending booking can be changed.')
    // With a day before it, it stays on its own.
    await clara.put('bookings/6', { ...span('04'), bookings: [span('04'), span('07')] })
    // The 4th comes first in the list and in the form's own dates, yet booking 6 keeps the 7th.
    expect(bookingOf(6).start_date).toBe('2025-04-07 08:00:00')
  })

  test('of anything but the pools asks nobody again; what is not sent stays, but for the break', async () => {
    const clara = await service.as('customer')
    const before = bookingOf(43)
    // `before` is the stored record and changes with the request, so what should stay the same has
    // to be copied first.
    const { address, internal_batches } = structuredClone(before)
    await clara.put('bookings/43', { note: 'New' })
    // The break wasn't sent and is therefore removed, which brings the shift back to its full 480
    // minutes.
    expect(before).toMatchObject({ note: 'New', address, internal_batches, booking_breaks: [], booked_minutes: 480 })
    const files = (await clara.get('bookings/43?include=files')).body.data.booking.files
    expect(files).toHaveLength(2)
  })

  test('of the marketplace keeps what is filled', async () => {
    const clara = await service.as('customer')
    const [first, second, third] = structuredClone(bookingOf(9).timeslots)
    const send = (timeslots: unknown[]) => clara.put('bookings/9', { accepts_proposals: true, timeslots })
    // The second slot is filled and missing from the list, which would take it from its talent.
    expect((await send([first, third])).body.message).toBe('This timeslot is filled.')
    await send([first, second, span('07')])
    // The new dates go into the third slot, which keeps its id. The list must match in length, so
    // the open slots that weren't sent are gone.
    expect(bookingOf(9).timeslots).toMatchObject([first, second, { id: third?.id, ...span('07') }])
    // The form sends a budget only while there is one.
    expect(bookingOf(9).budget_from).toBeNull()
  })

  test('moves each talent along with the shift, where all shifts move alike', async () => {
    const clara = await service.as('customer')
    const { timeslots } = bookingOf(9)
    // The holders are noted before the change. The slots are sent without ids or talents, so the
    // service can only match them by position.
    const holders = timeslots.map(({ talent_id }) => talent_id)
    const later = timeslots.map((slot) => {
      const day = addDays(dayOf(slot.start_date), 1)
      return { start_date: `${day} 09:00:00`, end_date: `${day} 16:00:00` }
    })
    await clara.put('bookings/9', { accepts_proposals: true, timeslots: later })
    expect(bookingOf(9).timeslots).toMatchObject(later.map((span, index) => ({ ...span, talent_id: holders[index] })))
  })

  test('of an assigned booking needs its talent to be free', async () => {
    const clara = await service.as('customer')
    const move = (day: string) => {
      const times = { start_date: `${day} 08:00:00`, end_date: `${day} 16:00:00` }
      return clara.put('bookings/2/assigned', { ...times, timeslots: [times], external_department_id: null })
    }
    // Besides the status, the refusal names the talent and a reason as a key, and the booking
    // stays where it was.
    expect(await move('2025-04-01')).toMatchObject({
      status: 422,
      body: { data: { talent_name: 'Anna Berg', reason: 'talent_is_on_approved_leave' } },
    })
    expect(bookingOf(2).start_date).toBe('2025-03-18 08:00:00')
    const { booking } = (await move('2025-04-02')).body.data
    expect(booking).toMatchObject({ start_date: '2025-04-02 08:00:00', assigned_booking_talent: { talent_id: 102 } })
  })

  test('that talents share moves with each day in their hands, but for what has been worked', async () => {
    const clara = await service.as('customer')
    // Set in the store so that the booking counts as shared by its talents instead of being open
    // to proposals. Talent 126 then takes the days that are still open.
    bookingOf(9).accepts_proposals = false
    await clara.post('bookings/9/accept', { talent_id: 126, department_id: 1 })
    // The first day is over by now, so it has to stay as it is while the others move.
    await service.ask('PUT', 'test/clock', { now: '2025-03-31 18:00:00' })
    const [worked, ...days] = bookingOf(9).timeslots.map(({ start_date, end_date }) => ({ start_date, end_date }))
    // The worked day is sent unchanged; the four others go to 5, 6, 7 and 8 April, as index 0
    // gives '05'.
    const timeslots = [worked, ...days.map((_, index) => span(`0${index + 5}`))]
    const moved = { ...worked, end_date: timeslots.at(-1)?.end_date, timeslots }
    expect((await clara.put('bookings/9/assigned', moved)).status).toBe(200)
    // Each day keeps its talent by position, 103 on the worked day and 104 on the 5th, and the
    // booking isn't split into a group.
    expect(bookingOf(9)).toMatchObject({
      booking_group_id: null,
      timeslots: [103, 104, 126, 126, 126].map((talent_id, index) => ({ talent_id, ...timeslots[index] })),
    })
  })
})

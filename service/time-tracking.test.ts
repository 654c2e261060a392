/*
 * Drives one service over HTTP, signed in as various seeded users, and checks how shifts are
 * recorded, compared with their booking, approved and exported, and who may read or change the
 * settings for this. The service is started once and reset before each test, so tests may move its
 * clock or alter its records through `service.shared` without disturbing the next. Ids and totals
 * in the expectations come from the seeds and change with them. Where a test alters records
 * directly, it does so to reach a state that the seeds don't hold.
 */
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

/**
 * Moves the clock of the service alone; the process that runs the tests keeps its own time.
 */
const setClock = (now: string) => service.ask('PUT', 'test/clock', { now })

/** The rows of a stored spreadsheet, as a reader of its first sheet gets them. */
async function rowsOf(person: Awaited<ReturnType<TestService['as']>>, path: string) {
  const { url } = (await person.get(`file?path=${path}`)).body.data
  const response = await fetch(url)
  expect(response.headers.get('content-type')).toMatch(/spreadsheetml\.sheet$/)
  // Searching the bytes as text works only while the sheet lies uncompressed in the file. A packed
  // one would give no rows at all.
  const file = Buffer.from(await response.arrayBuffer()).toString()
  // Takes what stands in `<v>` or `<t>` of each cell, so numbers come out as strings too: nine
  // hours are '9'.
  return [...file.matchAll(/<row>(.*?)<\/row>/g)].map(([, row = '']) =>
    [...row.matchAll(/<c.*?<(?:v|t.*?)>(.*?)</g)].map(([, value]) => value),
  )
}

test('a shift from check-in to its spreadsheet', async () => {
  const [tor, clara] = [await service.as('tracker'), await service.as('customer')]
  const details = 'check-in-details?include=booking,time_sheet_breaks&filter[department_id]=1'
  // Without a running shift `time_sheets` is an empty object, otherwise the one open sheet itself,
  // not a list.
  const open = async () => (await tor.get(details)).body.data.time_sheets
  const words = { description: 'Early', projects: ['Training'], tags: ['Travel'] }
  const checkIn = { booking_id: 1, check_in_type: 'work', talent_id: 109, department_id: 1, ...words }
  expect(await open()).toEqual({})
  await setClock('2025-03-12 08:00:40')
  const { id } = (await tor.post('check-in', checkIn)).body.data.time_sheet
  // The same request a second time must not open a second sheet; the running one is still there
  // with its first check-in time.
  expect((await tor.post('check-in', checkIn)).body.message).toBe('You are already checked in.')
  expect(await open()).toMatchObject({ id, check_in_time: '2025-03-12 08:00:40', booking: { booked_minutes: 480 } })

  await setClock('2025-03-12 12:00:00')
  await tor.post(`start-break/${id}`)
  expect((await tor.post(`start-break/${id}`)).body.message).toBe('A break is already running.')
  await setClock('2025-03-12 12:30:00')
  await tor.post(`end-break/${id}`)
  expect((await open()).time_sheet_breaks).toMatchObject([{ from: '12:00:00', to: '12:30:00' }])

  // Only works out what a check-out at that time would mean. The sheet stays open, which is why it
  // can be asked three times before the real check-out.
  const validate = async (check_out_time: string) =>
    (await tor.put(`validate-check-out/${id}`, { check_out_time, hours: null })).body.data.time_sheet
  // The shift ends at 16:00. Fifteen minutes more count as nothing, but with the sixteenth all 16
  // count, not just the one beyond. Leaving at 15:00 is 60 short.
  expect(await validate('16:15')).toMatchObject({ over_time: 0, short_time: 0 })
  expect(await validate('16:16')).toMatchObject({ over_time: 16, short_time: 0 })
  expect(await validate('15:00')).toMatchObject({ over_time: 0, short_time: 60 })
  await setClock('2025-03-12 17:00:10')
  await tor.post(`check-out/${id}`, { description: 'Ran late' })
  expect((await tor.post(`check-out/${id}`)).body.message).toBe('You are not checked in.')
  expect(await open()).toEqual({})

  const span = { from: '2025-03-12 00:00', to: '2025-03-12 23:59', department_id: 1 }
  // Without `force_export` a single sheet that isn't approved holds back the whole export, and the
  // answer gives the reason in place of a file.
  const refused = await tor.post('my-time-sheets/export', span)
  expect(refused.body.data.reasons).toEqual(['1 time sheet is not approved.'])
  // The talent may not approve the sheet, not even as the one who recorded it; the customer then
  // does so with the same request.
  expect((await tor.post('time-sheets/approve?filter[department_id]=1', { time_sheets: [id] })).status).toBe(403)
  await clara.post('time-sheets/approve?filter[department_id]=1', { time_sheets: [id] })
  const { time_sheets } = (await clara.get('time-sheets?filter[talent_id]=109&filter[department_id]=1')).body.data
  // From 08:00 to 17:00 are 540 minutes; less the break of 30 that leaves 510 logged. The
  // description sent at check-out replaces 'Early', while projects and tags from check-in stay.
  const reviewed = { approval_status_id: 2, over_time: 60, logged_minutes: 510 }
  expect(time_sheets).toMatchObject([{ ...words, ...reviewed, description: 'Ran late' }])
  // The column for hours holds the whole span, 9, with the break still in it, unlike
  // `logged_minutes`.
  expect(await rowsOf(tor, (await tor.post('my-time-sheets/export', span)).body.data)).toEqual([
    ['Talent', 'Date', 'Start', 'End', 'Hours', 'Breaks', 'Booking', 'Status'],
    ['Tor Juhl', '2025-03-12', '08:00', '17:00', '9', '12:00-12:30', '1', 'approved'],
  ])
})

describe('time sheets', () => {
  // `date` decides the day, and only the time of day counts in the other fields: 08:00 on the 12th
  // is stored as 08:00 on the 10th. The approval that is sent along must not be taken over; the
  // sheet starts with status 1.
  const byHand = {
    date: '2025-03-10',
    // The pickers start from today.
    check_in_time: '2025-03-12 08:00',
    check_out_time: '2025-03-12 16:00',
    talent_id: 110,
    department_id: 1,
    booking_id: 19,
    time_sheet_breaks: [{ from: '2025-03-12 12:00', to: '2025-03-12 12:30' }],
    approval_status_id: 2,
  }

  test('written by hand lie on their own day, and wait for approval', async () => {
    const hanna = await service.as('byhand')
    const { time_sheet } = (await hanna.post('time-sheets/', byHand)).body.data
    expect(time_sheet).toMatchObject({
      check_in_time: '2025-03-10 08:00:00',
      check_out_time: '2025-03-10 16:00:00',
      time_sheet_breaks: [{ from: '12:00:00', to: '12:30:00' }],
      approval_status_id: 1,
      is_manual: true,
      mode_id: 2,
      over_time: 0,
    })
    expect((await hanna.get('time-sheets-booking-ids?talent_id=110')).body.data).toEqual([19])
    // Sends one field alone: check-in and break are kept, and the new end is again moved to the
    // sheet's own day. 18:00 instead of 16:00 makes 120 minutes over.
    const changed = await hanna.put(`time-sheets/${time_sheet.id}`, { check_out_time: '2025-03-12 18:00' })
    expect(changed.body.data.time_sheet).toMatchObject({ over_time: 120, description: '' })
    await hanna.delete(`time-sheets/${time_sheet.id}`)
    expect((await hanna.get('time-sheets?filter[talent_id]=110')).body.meta.total).toBe(0)
  })

  test('of a night end on the next day', async () => {
    const hanna = await service.as('byhand')
    // Here the date of each time matters, since both shift and break run past midnight. From 22:00
    // to 06:00 are 480 minutes, less 30 for the break 450.
    const night = {
      date: '2025-03-05',
      check_in_time: '2025-03-05 22:00',
      check_out_time: '2025-03-06 06:00',
      time_sheet_breaks: [{ from: '2025-03-05 23:45', to: '2025-03-06 00:15' }],
      talent_id: 110,
      booking_id: 50,
    }
    const { time_sheet } = (await hanna.post('time-sheets', night)).body.data
    const times = { check_in_time: '2025-03-05 22:00:00', check_out_time: '2025-03-06 06:00:00' }
    expect(time_sheet).toMatchObject({ ...times, over_time: 0, short_time: 0, logged_minutes: 450 })
    // Also once somebody else has taken over.
    service.shared.live.bookings.get(50).assignments = []
    // A sheet that exists can still be changed by its talent after the booking has lost its
    // assignments; a new one for the same booking is refused.
    expect((await hanna.put(`time-sheets/${time_sheet.id}`, night)).body.data.time_sheet).toMatchObject(times)
    expect((await hanna.post('time-sheets', night)).body.message).toBe('This booking belongs to another talent.')
    const span = { from: '2025-03-05 00:00', to: '2025-03-05 23:59', force_export: true }
    const rows = async (asked: object) =>
      rowsOf(hanna, (await hanna.post('my-time-sheets/export', { ...span, ...asked })).body.data)
    // The first row is the header. This sheet was never approved, so the export has to be forced.
    const [, row] = await rows({})
    // Date, start, end, hours and breaks. A time that falls on a later day than the sheet's
    // carries its date, the others show the time alone.
    expect(row?.slice(1, 6)).toEqual(['2025-03-05', '22:00', '2025-03-06 06:00', '8', '23:45-2025-03-06 00:15'])
    // It belongs to the day on which it begins.
    expect(await rows({ from: '2025-03-06 00:00', to: '2025-03-06 23:59' })).toHaveLength(1)
  })

  const DAYS = ['2025-03-03 08:00,2025-03-03 16:00', '2025-03-04 08:00,2025-03-04 16:00']
  // In much of Europe the clocks go forward on 30 March 2025 and back on 26 October, so the same
  // times on the clock span seven and nine hours instead of eight. A night worked exactly as
  // planned must still come out as neither over nor short.
  const SPRING = ['2025-03-28 22:00,2025-03-29 06:00', '2025-03-29 22:00,2025-03-30 06:00']
  const AUTUMN = ['2025-10-25 22:00,2025-10-26 06:00']

  // Each row holds the shifts of the booking, what was worked, and the minutes over and short. The
  // night begun late is dated the 29th but belongs to the shift from the 28th: 00:30 to 06:00 are
  // 330 of 480 minutes, so 150 are missing. Picking the shift by its starting date would take the
  // wrong one.
  test.each([
    ['the second of two days', DAYS, '2025-03-04 08:00,2025-03-04 16:00', [0, 0]],
    ['a longer day', DAYS, '2025-03-04 07:30,2025-03-04 16:30', [60, 0]],
    ['hours alone', DAYS, 7, [0, 60]],
    ['the short night in spring', SPRING, '2025-03-29 22:00,2025-03-30 06:00', [0, 0]],
    ['the night before it, begun late', SPRING, '2025-03-29 00:30,2025-03-29 06:00', [0, 150]],
    ['the long night in autumn', AUTUMN, '2025-10-25 22:00,2025-10-26 06:00', [0, 0]],
  ])('are compared with their own shift of the booking: %s', async (_, shifts, worked, [over_time, short_time]) => {
    const booking = service.shared.live.bookings.get(19)
    const [slot] = booking.timeslots
    const timeslots = shifts.map((span, index) => {
      const [start_date = '', end_date = ''] = span.split(',').map((time) => `${time}:00`)
      // Copies a seeded slot for the fields that don't matter here, and gives each copy an id of
      // its own.
      return { ...slot, id: 1000 + index, start_date, end_date }
    })
    // 900 minutes are two shifts of eight hours less half an hour each. Measured against that
    // total, a single day would always be far too short, so the zeros expected above show that one
    // shift is compared.
    Object.assign(booking, { timeslots, booking_breaks: [{ minutes: 30, from: '', to: '' }], booked_minutes: 900 })
    const [check_in_time, check_out_time] = typeof worked === 'string' ? worked.split(',') : []
    // A number in `worked` leaves no check-in time, so hours are sent instead, dated on the first
    // of `DAYS`. Seven hours against eight make 60 short.
    const times = check_in_time ? { check_in_time, check_out_time } : { hours: worked }
    const sent = { date: check_in_time?.slice(0, 10) ?? '2025-03-03', ...times, talent_id: 110, booking_id: 19 }
    const { time_sheet } = (await (await service.as('byhand')).post('time-sheets', sent)).body.data
    expect(time_sheet).toMatchObject({ over_time, short_time })
  })

  test('that somebody else finishes end the break that still runs', async () => {
    const [tor, clara] = [await service.as('tracker'), await service.as('customer')]
    await setClock('2025-03-12 08:00:00')
    const { id } = (await tor.post('check-in', { booking_id: 1, talent_id: 109, department_id: 1 })).body.data
      .time_sheet
    await setClock('2025-03-12 12:00:00')
    await tor.post(`start-break/${id}`)
    // The customer sets the end while the break from 12:00 is still open, so it is closed at that
    // same end. 480 minutes less a break of 240 leave 240.
    const ended = await clara.put(`time-sheets/${id}`, { check_out_time: '2025-03-12 16:00' })
    expect(ended.body.data.time_sheet).toMatchObject({
      logged_minutes: 240,
      time_sheet_breaks: [{ from: '12:00:00', to: '16:00:00' }],
    })
  })

  test('of talents who record hours hold hours alone', async () => {
    const hugo = await service.as('hours')
    const sent = { date: '2025-03-04', hours: 7, talent_id: 111, department_id: 1, booking_id: 20 }
    // No times are made up from the hours: check-in stays null, and `mode_id` is 3, where the
    // sheet with times above got 2.
    expect((await hugo.post('time-sheets', sent)).body.data.time_sheet).toMatchObject({
      hours: 7,
      check_in_time: null,
      mode_id: 3,
      short_time: 60,
    })
  })

  // Each row spoils one thing in `byHand`, which is accepted as it stands. The end lies a minute
  // before the start, for instance, or the break begins after the shift is over. Someone who may
  // not write the sheet at all gets the error under `request` rather than under a field.
  test.each([
    ['byhand', { check_out_time: '2025-03-12 07:59' }, 'check_out_time'],
    ['byhand', { check_in_time: '' }, 'check_in_time'],
    ['byhand', { time_sheet_breaks: [{ from: '2025-03-12 12:00', to: '' }] }, 'time_sheet_breaks.to'],
    ['byhand', { time_sheet_breaks: [{ from: '2025-03-12 16:10', to: '2025-03-12 16:30' }] }, 'time_sheet_breaks.from'],
    ['byhand', { hours: 0 }, 'hours'],
    ['byhand', { hours: 25 }, 'hours'],
    ['byhand', { booking_id: 2 }, 'booking_id'],
    ['byhand', { talent_id: 111 }, 'request'],
    ['customer', { talent_id: 104, department_id: 1 }, 'request'],
  ])('%s sends %j: refused', async (who, wrong, field) => {
    const { body } = await (await service.as(who)).post('time-sheets', { ...byHand, ...wrong })
    // Compares the whole list of keys, so a refusal that blames a further field fails as well.
    expect(Object.keys(body.errors)).toEqual([field])
  })

  // Both ends of a range count: the 12th to the 12th gives that day's sheets. Asking for another
  // talent's sheets isn't an error but gives an empty list, as `talent2` shows.
  test.each([
    ['talent', 'filter[range]=date,2025-03-10,2025-03-16', 4],
    ['talent', 'filter[talent_id]=102', 9],
    ['talent2', 'filter[talent_id]=102', 0],
    ['customer', 'filter[range]=date,2025-03-12,2025-03-12', 3],
    ['customer', 'filter[has_time_sheet_breaks]=true', 1],
    ['customer2', '', 0],
  ])('%s reads ?%s: %i', async (who, query, total) => {
    expect((await (await service.as(who)).get(`time-sheets?${query}`)).body.meta.total).toBe(total)
  })

  test('are reviewed all or not at all', async () => {
    const clara = await service.as('customer')
    const { live } = service.shared
    // A copy of sheet 2 in another department; with the id cleared, `add` has to give it a new
    // one.
    const foreign = live.timeSheets.add({ ...live.timeSheets.get(2), id: undefined, department_id: 2 })
    const review = (ids: number[]) => clara.post('time-sheets/reject?filter[department_id]=1', { time_sheets: ids })
    // One sheet out of reach refuses the whole request, and sheet 2, which could have been
    // rejected by itself, keeps status 1. Without the foreign sheet both go to 3.
    expect((await review([2, foreign.id])).status).toBe(422)
    expect(live.timeSheets.get(2).approval_status_id).toBe(1)
    await review([2, 3])
    expect([2, 3].map((id) => live.timeSheets.get(id).approval_status_id)).toEqual([3, 3])
  })

  test('of a department are exported with those that wait, when forced', async () => {
    const clara = await service.as('customer')
    // The week before the one in which the clock stands. Three of its sheets hold the export back;
    // forced, it brings all five, and none of them is left out for its status.
    const span = { from: '2025-03-03 00:00', to: '2025-03-09 23:59', only_department_ids: [] }
    const refused = await clara.post('departments-time-sheets/export', span)
    expect(refused.body.data.reasons).toEqual(['3 time sheets are not approved.'])
    const { data } = (await clara.post('departments-time-sheets/export', { ...span, force_export: true })).body
    expect((await rowsOf(clara, data)).map(([name]) => name)).toEqual(['Talent', ...Array(5).fill('Anna Berg')])
  })
})

describe('settings', () => {
  const own = 'users/102/1/talent-time-sheet-setting'

  // An empty list stands for no settings. The customer gets one for the bare path, yet the
  // settings themselves once the department's tags and projects are included.
  test.each([
    [
      'byhand',
      'users/110/1/talent-time-sheet-setting',
      { can_register_manual_entry: true, customer_tags: ['Night', 'Travel'] },
    ],
    ['talent', own, { can_check_in_from_app: true }],
    ['customer', own, []],
    [
      'customer',
      `${own}?include=department.customer_tags,department.customer_projects`,
      { can_check_in_from_app: true },
    ],
    ['manager', 'companies/10/talent-time-sheet-setting/', { can_register_manual_entry: true }],
    ['talent', 'users/102/2/talent-time-sheet-setting', []],
  ])('%s reads the tracker of %s', async (who, path, expected) => {
    const { time_sheet_setting } = (await (await service.as(who)).get(path)).body.data
    // An empty list has to match exactly, an object only in the fields that it names.
    expect(time_sheet_setting).toEqual(Array.isArray(expected) ? [] : expect.objectContaining(expected))
  })

  test('of a talent are stored once, hold at once, and go', async () => {
    const [clara, anna] = [await service.as('customer'), await service.as('talent')]
    const path = 'users/102/1/shift-setting'
    expect((await clara.get(path)).body.data.shift_setting).toEqual({})
    const first = (await clara.post(path, { activate_settings: true, activate_swap: true })).body.data.shift_setting
    // The second post adds to the stored record: same id, the swap still active, and the text '3'
    // kept as a number.
    const second = (await clara.post(path, { cancel_shift_value: '3' })).body.data.shift_setting
    expect(second).toMatchObject({ id: first.id, activate_swap: true, cancel_shift_value: 3, department_id: 1 })
    const inForce = async () => (await anna.get(path)).body.data.shift_setting
    // The customer reads what is stored for this talent, the talent what holds for her. While the
    // record exists, its `activate_transfer` of false wins, though nobody sent it; once deleted,
    // she gets true again, not an empty answer.
    expect(await inForce()).toMatchObject({ id: first.id, activate_transfer: false })
    expect((await anna.delete(`shift-setting/${first.id}`)).status).toBe(403)
    await clara.delete(`shift-setting/${first.id}`)
    expect(await inForce()).toMatchObject({ activate_transfer: true })
  })

  // The customer reaches department 1 but neither department 4 nor the company above, which takes
  // the manager. A talent may not change even the settings made for herself, though she may read
  // them.
  test.each([
    ['customer', 'departments/1', 200],
    ['customer', 'departments/4', 403],
    ['customer', 'companies/10', 403],
    ['manager', 'companies/10', 200],
    ['customer', 'talent-groups/1', 200],
    ['customer2', 'talent-groups/1', 403],
    ['customer', 'services/1/2', 200],
    ['talent', 'users/102/1', 403],
  ])('%s may change those of %s: %i', async (who, owner, status) => {
    const person = await service.as(who)
    expect((await person.post(`${owner}/talent-time-sheet-setting`, { can_register_break: true })).status).toBe(status)
  })
})

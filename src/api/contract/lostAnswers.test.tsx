// Changes that the local service makes although its answer is lost, and that are then sent once more.
import type { UseMutationResult } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { startForTests, type TestService } from '../../../service/testing'
import { readBooking, timesOf } from '../bookingRequests'
import { queryClient } from '../client/queryClient'
import type { HolidayRequest } from '../holidays'
import { mutations, queries } from '..'
import { connectTo, run, signIn, wrapper } from './session'

// Failures are brought about on purpose here, and the mock keeps them out of the real log.
jest.mock('@/platform/log')

const { bookings, files, holidays, locationManagers, notes, proposals, timesheets, unavailableTimes } = mutations

let service: TestService

beforeAll(async () => {
  service = await startForTests()
  connectTo(service)
})
beforeEach(() => service.reset())
// `loseAnswer` takes its spy away only when a change is sent. If a test ends before that, the next
// one would otherwise lose an answer it didn't mean to.
afterEach(() => jest.restoreAllMocks())
afterAll(async () => {
  queryClient.clear()
  await service.close()
})

/**
 * The first line is the message of the 500 answer made below; the second is what the app adds to
 * it.
 */
const BROKEN = { message: 'Broken.\nIt may have arrived all the same: please look first.' }

/** The next change gets no answer, or that of a server that broke down; `isMade` says whether it was made all the same. */
function loseAnswer(isMade = true, isBroken = false) {
  // Kept before the spy is set, since calling `globalThis.fetch` from inside the spy would only
  // lead back to it.
  const send = globalThis.fetch
  const lossy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    // Reads pass and don't use up the fault, so the app can still look up what has become of its
    // change.
    if (request?.method === 'GET') return send(address, request)
    // Lifted before the change is passed on, so exactly one change is affected and the next try
    // gets its real answer. A test that needs a second loss has to call `loseAnswer` again.
    lossy.mockRestore()
    if (isMade) await send(address, request)
    if (isBroken) return new Response(JSON.stringify({ status: 'error', message: 'Broken.' }), { status: 500 })
    // Without any answer `fetch` rejects instead of resolving with an error status, so this takes
    // another path through the app than the 500 above.
    throw new TypeError('Network request failed')
  })
}

/** How often the app has sent the change. */
async function timesSent(path: string) {
  // The log is the service's own, so a try that `loseAnswer(false)` swallowed isn't counted.
  // Corrections sent as PUT aren't either.
  const log = (await service.ask('GET', 'test/log')).body as { method: string; path: string }[]
  return log.filter((request) => request.method === 'POST' && request.path === `/api/${path}`).length
}

/** What a hook of the app sends, with all that belongs to it. */
function sending<Data, Failure, Variables>(
  useChange: () => UseMutationResult<Data, Failure, Variables>,
  variables: Variables,
) {
  // Nothing is sent until the returned function is called, and every call uses the same variables.
  // Calling it twice is how the tests try a change once more.
  return () => run(useChange, variables)
}

const reply = (answer: Parameters<ReturnType<typeof bookings.useReplyToPotentialBooking>['mutate']>[0]) =>
  sending(bookings.useReplyToPotentialBooking, answer)

const DAY = '2025-03-11'
const ENTRY = { date: DAY, department_id: 1, booking_id: null, description: '', projects: [], tags: ['Night', 'Day'] }
const entryOf = (date: string) =>
  sending(timesheets.useManualTimeEntry, {
    payload: { ...ENTRY, date, talent_id: 110, check_in_time: `${date} 08:00`, check_out_time: `${date} 16:00` },
  })
const entry = entryOf(DAY)
const AWAY = {
  talent_id: 102,
  department_id: 1,
  description: '',
  unavailable_for: 'Dentist',
  unavailable_from_date: '2035-03-14 08:00',
  unavailable_to_date: '2035-03-14 10:00',
}
/**
 * These dates put the day first: this is 12 May 2025, which a filter further down writes as
 * 2025-05-12.
 */
const LEAVE = {
  holiday_type_id: 404,
  request_from_date: '12-05-2025 8:00:00',
  request_to_date: '12-05-2025 17:00:00',
  requester_id: 102,
  department_id: 1,
}
const leave = sending(holidays.useApplyLeaveRequest, LEAVE)
/**
 * Only the shown name varies. The key of the stored file stays the same, so two calls with
 * different names are about one file.
 */
const document = (display_name: string) =>
  sending(files.usePostFile, {
    key: 'seed-plan',
    name: 'Plan.pdf',
    display_name,
    entity_type: 'users',
    entity_id: 102,
    expire_at: null,
    expire_at_enabled: false,
    is_viewable: true,
  })

// Each row names the user, the change and the path whose POSTs are counted. It goes through three
// rounds: made without an answer, made but answered with a 500, and never arrived. Each round must
// end with exactly one POST in the log.
test.each([
  ['a talent takes a shift', 'talent', reply({ booking_id: 6, action: 'accept', talent_id: 102 }), 'bookings/6/accept'],
  ['a talent declines', 'talent', reply({ booking_id: 6, action: 'decline', talent_id: 102 }), 'bookings/6/decline'],
  [
    'a supplier declines',
    'supplier',
    reply({ booking_id: 12, action: 'decline', supplier_id: 105, department_id: 30 }),
    'bookings/12/decline',
  ],
  [
    'a supplier gives a shift to a talent',
    'supplier',
    reply({ booking_id: 12, action: 'accept', talent_id: 104, department_id: 30 }),
    'bookings/12/accept',
  ],
  [
    'a supplier asks talents',
    'supplier',
    reply({ booking_id: 12, action: 'forward', talent_ids: [104, 114], department_id: 30 }),
    'bookings/12/forward',
  ],
  [
    'a customer hires',
    'customer',
    sending(proposals.useAcceptBookingProposal, {
      booking_id: 7,
      proposal_id: 31,
      timeslot_ids: [1],
      close_hiring: true,
    }),
    'bookings/7/proposals/31/accept',
  ],
  ['a talent records times', 'byhand', entry, 'time-sheets'],
  [
    'a talent records hours',
    'hours',
    sending(timesheets.useManualTimeEntry, { payload: { ...ENTRY, talent_id: 111, hours: 7.5 } }),
    'time-sheets',
  ],
  ['a talent asks for leave', 'talent', leave, 'holiday-requests'],
  ['a manager asks for it', 'customer', leave, 'holiday-requests'],
  ['a certificate is stored', 'customer', document('Plan'), 'file'],
  [
    'a manager writes a note',
    'customer',
    sending(notes.usePostNote, {
      payload: { talent_id: 102, commented_by_id: 101, comment: 'Called', is_viewable: false },
    }),
    'user-comments',
  ],
  [
    'a manager adds a location',
    'customer',
    sending(locationManagers.useAddNewLocation, { address: 'Kvarnbacken 9', location: '', town: 'Norrvik' }),
    'location-managers',
  ],
  [
    'a talent is away',
    'talent',
    sending(unavailableTimes.useCreateUnavailableTime, { payload: AWAY }),
    'unavailable-times',
  ],
])('%s: once, as the second try finds out', async (_, mailbox, send, path) => {
  await signIn(mailbox)
  loseAnswer()
  await expect(send()).rejects.toThrow('No answer came.')
  // Succeeds although it posts nothing: the app finds the record of the first try.
  await send()
  expect(await timesSent(path)).toBe(1)

  // Brings the log back to zero along with the data, so the counts of the rounds don't add up.
  await service.reset()
  await signIn(mailbox)
  loseAnswer(true, true)
  await expect(send()).rejects.toMatchObject(BROKEN)
  await send()
  expect(await timesSent(path)).toBe(1)

  // What never arrived is sent again.
  await service.reset()
  await signIn(mailbox)
  loseAnswer(false)
  await expect(send()).rejects.toThrow('No answer came.')
  await send()
  // One again, but for the opposite reason: the first try never reached the log, so this is the
  // second.
  expect(await timesSent(path)).toBe(1)
})

test('hours of a second visit that lasted as long are recorded, though the first try never arrived', async () => {
  await signIn('byhand')
  const nextDay = '2025-03-12'
  // Two entries of equal length, on 11 and 12 March, are the first two POSTs. All later tries
  // repeat the one of 11 March, so an equal record is there before they start and must not pass
  // for theirs.
  await entry()
  await entryOf(nextDay)()
  // The app was closed since, and its list begins with the latest.
  await signIn('byhand')
  // The list covers 12 March only, so this query doesn't show the app the earlier entry of 11
  // March.
  const filter = { talent_id: 110, range: ['date', nextDay, nextDay] }
  const { result, unmount } = renderHook(
    () => queries.timesheets.useFetchTalentTimesheets({ queryParams: { filter } }),
    { wrapper },
  )
  await waitFor(() => expect(result.current.data?.list).toHaveLength(1))
  unmount()
  loseAnswer(false, true)
  await expect(entry()).rejects.toMatchObject(BROKEN)
  await entry()
  // The two entries from the start and the second try; the first try was swallowed.
  expect(await timesSent('time-sheets')).toBe(3)

  // What has arrived isn't sent again.
  loseAnswer()
  await expect(entry()).rejects.toThrow('No answer came.')
  await entry()
  // The fourth POST is the one whose answer was lost. The try after it finds that record and adds
  // none.
  expect(await timesSent('time-sheets')).toBe(4)
})

// The rows differ in whether the reply carries the times of the booking as it was read, or none.
test.each([
  ['', timesOf],
  [', also of one that was not read before', () => undefined],
])('who has a shift of a booking gets the others, though the first try never arrived%s', async (_, seen) => {
  await signIn('customer')
  const booking = await readBooking({ booking_id: 9, department_id: 1 }, 'timeslots')
  const give = reply({ booking_id: 9, action: 'accept', talent_id: 103, department_id: 1, times: seen(booking) })
  loseAnswer(false, true)
  await expect(give()).rejects.toMatchObject(BROKEN)
  await give()
  // The talent already has a shift of this booking before the first try. That must not count as
  // proof that the try arrived, or the second would send nothing and the log would show 0.
  expect(await timesSent('bookings/9/accept')).toBe(1)
})

/** A form whose answer is lost, and that is corrected and sent again, twice, since that answer is lost, too. */
function correcting<Data, Failure, Payload extends object, Sent = { payload: Payload }>(
  useAdding: () => UseMutationResult<Data, Failure, Sent>,
  payload: Payload,
  correction: Partial<Payload>,
  wrap = (payload: Payload) => ({ payload }) as Sent,
) {
  return async () => {
    // All three tries go through one mounted hook, like those of a form that stays open.
    const { result, unmount } = renderHook(useAdding, { wrapper })
    loseAnswer()
    await act(async () => {
      await expect(result.current.mutateAsync(wrap(payload))).rejects.toThrow('No answer came.')
      // The first loss is used up by now, so the correction needs its own. Since reads pass, it
      // hits the change that the correction sends.
      loseAnswer()
      const corrected = wrap({ ...payload, ...correction })
      await expect(result.current.mutateAsync(corrected)).rejects.toThrow('No answer came.')
      // The same correction once more: its lost try had been made, so nothing is left to change.
      await result.current.mutateAsync(corrected)
    })
    unmount()
    return { payload, correction }
  }
}

test.each([
  [
    'a time entry',
    'byhand',
    correcting(
      timesheets.useManualTimeEntry,
      { ...ENTRY, talent_id: 110, check_in_time: `${DAY} 08:00`, check_out_time: `${DAY} 16:00` },
      { check_out_time: `${DAY} 16:30` },
    ),
    // Somebody may have approved it meanwhile.
    { approval_status_id: 1 },
  ],
  [
    'a note',
    'customer',
    correcting(
      notes.usePostNote,
      { talent_id: 102, commented_by_id: 101, comment: 'Knows the wrd', is_viewable: false },
      { comment: 'Knows the ward' },
    ),
  ],
  [
    'a location',
    'customer',
    correcting(
      locationManagers.useAddNewLocation,
      { address: 'Kvarnbacken 9', town: 'Norvik' },
      { town: 'Norrvik' },
      (location) => location,
    ),
  ],
  ['a time away', 'talent', correcting(unavailableTimes.useCreateUnavailableTime, AWAY, { description: 'By bus' })],
])('%s that is corrected after a lost answer stays one', async (_, mailbox, sendAndCorrect, added: object = {}) => {
  await signIn(mailbox)
  const { payload, correction } = await sendAndCorrect()
  const log = (await service.ask('GET', 'test/log')).body as { method: string; body: object }[]
  // Reads aside, the last two requests must be the POST with the mistake and one PUT that corrects
  // it, for example "Knows the wrd" and then "Knows the ward". A second POST, or another PUT from
  // the third try, would push the first POST out of these two. The bodies may hold more than is
  // listed.
  expect(log.filter(({ method }) => method !== 'GET').slice(-2)).toMatchObject([
    { method: 'POST', body: payload },
    { method: 'PUT', status: 200, body: { ...correction, ...added } },
  ])
})

test.each([
  ['a rejected time entry', 'byhand', entry, 'time-sheets', 'post', 'time-sheets/reject?filter[department_id]=1'],
  ['rejected leave', 'talent', leave, 'holiday-requests', 'put', 'holiday-requests/ID/reject'],
] as const)('%s doesn’t count as the new one', async (_, mailbox, send, path, method, rejection) => {
  await signIn(mailbox)
  loseAnswer()
  await expect(send()).rejects.toThrow()
  const customer = await service.as('customer', 2)
  // The list has another key for each kind of record, so the first value is taken whatever it is
  // called.
  const records = Object.values((await customer.get(`${path}?filter[department_id]=1&all=true`)).body.data)[0]
  // The highest id is taken as that of the newest record, the one made by the try whose answer was
  // lost.
  const id = Math.max(...(records as { id: number }[]).map((record) => record.id))
  // One call serves both rows: leave is named by the id in its path, while the path for time
  // sheets has no "ID" to replace and relies on `time_sheets` in the body.
  const answer = await customer[method](rejection.replace('ID', `${id}`), { time_sheets: [id], approval_type: 'range' })
  expect(answer.status).toBe(200)
  await send()
  // The rejected record came from the first POST. It can't be what the user asks for now, so the
  // second try has to post anew.
  expect(await timesSent(path)).toBe(2)
})

test('leave that was granted meanwhile stays, and its form can ask for other days', async () => {
  await signIn('talent')
  const customer = await service.as('customer', 2)
  const path = 'holiday-requests?filter[requester_id]=102&filter[filter_between]=2025-05-12,2025-05-13'
  const requests = async () => (await customer.get(path)).body.data.holiday_requests
  const { result, unmount } = renderHook(holidays.useApplyLeaveRequest, { wrapper })
  loseAnswer()
  await act(async () => {
    const ask = result.current.mutateAsync
    await expect(ask(LEAVE)).rejects.toThrow('No answer came.')
    const [{ id }] = await requests()
    await customer.put(`holiday-requests/${id}/approve`, { approval_type: 'range' })
    const longer = { ...LEAVE, request_to_date: '13-05-2025 17:00:00' }
    // The longer request includes 12 May, which is granted by now. It is refused instead of being
    // written over the granted one, as a correction of a pending request would be.
    await expect(ask(longer)).rejects.toMatchObject({ message: 'holiday_requests.holiday_request_exists' })
    await ask({ ...longer, request_from_date: '13-05-2025 8:00:00' })
  })
  unmount()
  const statuses = (await requests()).map(({ request_status }: HolidayRequest) => request_status)
  // Both are there: 13 May, still pending (1), and 12 May, approved as before (2).
  expect(statuses.sort()).toEqual([1, 2])
})

test('what was typed after a lost answer reaches the document that is there', async () => {
  await signIn('customer')
  loseAnswer()
  await expect(document('Plan')()).rejects.toThrow()
  // The document is found by its file, though its name differs from what was sent first, and the
  // answer already has the new name. The single POST below shows that no second document was made.
  await expect(document('New plan')()).resolves.toMatchObject({ data: { display_name: 'New plan' } })
  expect(await timesSent('file')).toBe(1)
})

test('nothing is sent while nobody can look, and the next user’s change is their own', async () => {
  await signIn('talent')
  loseAnswer()
  await expect(leave()).rejects.toThrow()
  // Makes the app's look at the user's own requests fail, so it can't tell whether the first try
  // was made. It then has to give up rather than risk a duplicate, and the count stays at 1.
  await service.ask('POST', 'test/faults', { method: 'GET', path: '/api/my-holiday-requests', status: 500, body: {} })
  await expect(leave()).rejects.toBeTruthy()
  expect(await timesSent('holiday-requests')).toBe(1)
  await run(mutations.auth.useLogout, false)
  await signIn('talent')
  // After the logout the lost try is no longer remembered, so the leave is sent as a new request.
  // The service refuses it because the first one exists; had the app still taken it for its own,
  // this would have resolved.
  await expect(leave()).rejects.toMatchObject({ message: 'holiday_requests.holiday_request_exists' })
})

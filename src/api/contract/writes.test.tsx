// What no screen sends yet, sent to the local service.
import { renderHook, waitFor } from '@testing-library/react-native'
import { startForTests, type TestService } from '../../../service/testing'
import type { Booking } from '../bookings'
import { queryClient } from '../client/queryClient'
import { mutations, queries } from '..'
import { connectTo, run, signIn, wrapper } from './session'

const { bookingPrefills, pools, timesheets } = mutations

let service: TestService
beforeAll(async () => {
  service = await startForTests()
  connectTo(service)
})
// Tests change records, so each begins with a reset. Signing in comes after it and empties the
// cache, so no test reads an answer from before the reset.
beforeEach(async () => {
  await service.reset()
  await signIn('customer')
})
afterAll(async () => {
  queryClient.clear()
  await service.close()
})

/** What a query answers once it has asked. */
async function read<Data>(useRead: () => { data?: Data; isSuccess: boolean }) {
  // Waits for success and not for data, because null can be a proper answer, as it is for an
  // unknown shortcut. The last result can still be read after unmounting.
  const { result, unmount } = renderHook(useRead, { wrapper })
  await waitFor(() => expect(result.current.isSuccess).toBe(true))
  unmount()
  return result.current.data
}

test('a shortcut of the booking form is kept and changed', async () => {
  const useSecond = () => queries.bookingPrefills.useFetchBookingPrefillById({ id: 2 })
  // The copy leaves out the id and the files of shortcut 2, so that it is saved as a new record
  // with a file of its own.
  const { id: _, files: __, ...second } = (await read(useSecond)) ?? {}
  const saved = await run(bookingPrefills.useSaveBookingPrefill, {
    ...(second as Parameters<ReturnType<typeof bookingPrefills.useSaveBookingPrefill>['mutate']>[0]),
    service_id: 3,
    files: [{ key: 'seed-plan', name: 'Plan.pdf' }],
  })
  const id = saved?.booking_prefill.id ?? 0
  // Sends only the id and one field. The check below then shows that the service and the file of
  // the saved shortcut outlive a partial change.
  await run(bookingPrefills.useUpdateBookingPrefill, { id, is_marketplace: 0 })
  const filter = { department_id: 1, is_marketplace: 0 } as const
  const shortcuts = await read(() => queries.bookingPrefills.useFetchBookingPrefills({ filter }))
  expect(shortcuts?.list).toContainEqual(
    expect.objectContaining({ id, service_id: 3, files: [expect.objectContaining({ name: 'Plan.pdf' })] }),
  )
  const useUnknown = () => queries.bookingPrefills.useFetchBookingPrefillById({ id: 999 })
  expect(await read(useUnknown)).toBeNull()
})

test('a pool of the department is added, changed and dropped', async () => {
  const pool = await run(pools.usePostCustomPools, {
    name: 'Weekends',
    service_id: 3,
    is_marketplace: 0,
    pool_type_id: 1,
    pool_data: { talents: [102] },
  })
  const id = pool?.id ?? 0
  // Only the name is sent, and the talents must still be there afterwards.
  await run(pools.usePutCustomPools, { id, name: 'Sundays' })
  expect(await run(pools.useShowCustomPools, { id })).toMatchObject({ name: 'Sundays', pool_data: { talents: [102] } })
  await run(pools.useDeleteCustomPools, { id })
  await expect(run(pools.useShowCustomPools, { id })).rejects.toMatchObject({ status: 'fail' })
})

test('without its break a time sheet counts more', async () => {
  // Two sessions of the same person: the app's, for the hooks, and a direct one that posts the
  // time sheet.
  await signIn('byhand')
  const talent = await service.as('byhand')
  const times = { date: '2025-03-11', check_in_time: '08:00', check_out_time: '16:00' }
  const pause = { time_sheet_breaks: [{ from: '12:00', to: '12:30' }] }
  const { time_sheet } = (await talent.post('time-sheets', { ...times, ...pause, department_id: 1 })).body.data
  // From 08:00 to 16:00 is 480 minutes, and the half-hour break would leave 450. So 480 below
  // shows that the time was counted anew and not just the break removed.
  await run(timesheets.useRemoveTimesheetBreak, { id: time_sheet.time_sheet_breaks[0].id })
  const sheets = await read(() => timesheets.useFetchTimeSheets({ talent_id: 110 }))
  expect(sheets?.list.find(({ id }) => id === time_sheet.id)).toMatchObject({
    time_sheet_breaks: [],
    logged_minutes: 480,
  })
})

test('a booking is changed in the cache where it was opened by its id', async () => {
  const { useFetchBookingItem, useUpdateBookingItemCache } = queries.bookings
  // `extraKey` gives the same booking a second entry in the cache. Both entries must be filled
  // before the change, or there would be nothing to tell apart.
  const useOpened = () => useFetchBookingItem({ id: 4, extraKey: [4] })
  const useOther = () => useFetchBookingItem({ id: 4 })
  const booking = (await read(useOpened))?.booking as Booking
  await read(useOther)
  // Called outside any component, so this hook must not use React's own hooks.
  useUpdateBookingItemCache().updateBookingItemCache({ ...booking, note: 'New' })
  expect((await read(useOpened))?.booking?.note).toBe('New')
  // The entry without the extra key keeps its old note.
  expect((await read(useOther))?.booking?.note).toBe(booking.note)
})

test('leave types are read whole however many: saving them again deletes none', async () => {
  const useTypes = () => queries.holidays.useFetchHolidayTypesByDID({ departmentId: 1, serviceId: 1 })
  const useSave = () => mutations.holidays.useUpdateHolidayTypesByDID({ department_id: 1 })
  const added = Array.from({ length: 20 }, (_, index) => ({ id: null, name: `Kind ${index}`, default_quota: 1 }))
  const known = (await read(useTypes)) ?? []
  // Saving sends the whole list, known types with their ids and new ones with null. Had the first
  // read been cut short, the types left out would be missing from what is sent.
  await run(useSave, { holiday_types: [...known, ...added] })
  expect(await read(useTypes)).toHaveLength(known.length + added.length)
})

test('a list keeps its records as items of their own', async () => {
  const list = await read(() => queries.services.useFetchServicesList({ all: true }))
  // The key matches by its beginning and yields pairs of key and data. Comparing with an array of
  // one also shows that service 2 is kept under one such key only.
  const kept = queryClient.getQueriesData({ queryKey: ['services', 2, 'item'] }).map(([, service]) => service)
  expect(kept).toEqual([list?.list.find(({ id }) => id === 2)])
})

test('a manager plans a shift of the older schedule', async () => {
  const shift = { department_id: 1, service_id: 1, assigned_talent_id: 102 }
  const times = { shift_start: '2026-05-04 08:00:00', shift_end: '2026-05-04 16:00:00' }
  await run(mutations.scheduling.useShiftManagerPostReq, { ...shift, ...times })
  // The hook answers one result for each date. While there is none, the stand-by object keeps
  // `read` waiting instead of failing on undefined.
  const useDay = () =>
    queries.shiftManagers.useFetchShiftManagers({ department_id: 1, dates: ['2026-05-04'] })[0] ?? { isSuccess: false }
  // Matching against an array also checks its length: exactly one shift on that day.
  expect((await read(useDay))?.data?.shift_managers).toMatchObject([shift])
})

test('a request to hand over a shift is read and taken back', async () => {
  await signIn('pool01')
  await run(mutations.shiftsChangeService.useMarkAsReadShiftRequest, { id: 1 })
  await run(mutations.shiftsChangeService.useCancelShiftChangeRequest, { id: 1 })
  // Once taken back, the request must be found among the historic ones.
  const ended = await read(() => queries.shiftsChangeService.useShowHistoricShiftRequests())
  expect(ended?.list).toMatchObject([{ id: 1, status_id: 7 }])
})

// What the app reads, asked of the local service: every record must be what its type promises.
import type { UseMutationResult } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { startForTests, type TestService } from '../../../service/testing'
import type { BookingDraft } from '../bookingRequests'
import { updateUserSettings } from '../client/currentUser'
import { queryClient } from '../client/queryClient'
import type { Schedule } from '../timeslots'
import { mutations, queries } from '..'
import { typesOf } from './mismatches'
import { connectTo, signIn, wrapper } from './session'

/**
 * The resources that the table asks most are taken out by name, while the others are reached
 * through `queries` or `mutations` where they are used.
 */
const { bookings, departments, holidays, services, shiftsChangeService, talents, timesheets } = queries

/** For reads that are made as mutations: runs one, once. */
function useAnswer<Answer, Failure, Variables>(
  { mutate, data, error }: UseMutationResult<Answer, Failure, Variables>,
  given: Variables,
) {
  // State keeps the first `given` for good. Entries in `READS` write their variables as literals
  // inside the rendered callback, so `given` is a new object on each render. As a dependency of
  // the effect it would send the mutation again after each change of its state, without end.
  const [variables] = useState(given)
  // `mutate` keeps its identity between renders, so this runs once per mount. It returns nothing,
  // which leaves the effect without a cleanup, and a failure ends up in `error`, where
  // `mutateAsync` would leave a rejected promise that nobody handles.
  useEffect(() => mutate(variables), [mutate, variables])
  // The same two fields that a query has, so the table's test can wait for either kind in one way.
  return { data, error }
}

/**
 * Passed whole to the read of leaves, and field by field to the read of interview requests, which
 * names its dates differently.
 */
const SPRING = { start: '2025-03-01', end: '2025-04-30' }
/**
 * Eight hours of one day, shared by `DRAFT` and `SCHEDULE`. The order of the spreads does not
 * matter there, as neither sets these two fields again.
 */
const SHIFT = { start_date: '2025-03-20 08:00:00', end_date: '2025-03-20 16:00:00' }
const DRAFT: BookingDraft = { ...SHIFT, department_id: 1, service_id: 1, questions: [], is_avatars: true }
/**
 * One slot that is not repeated, hence no date to repeat until.
 */
const SCHEDULE: Schedule = {
  ...SHIFT,
  is_single_timeslot: true,
  is_repeat_timeslot: false,
  parallel_timeslots_count: 1,
  repeat_options: { repeat_until: null },
}

/** Every read, under the mailbox of somebody for whom the service has such records. */
const READS = {
  customer: {
    useFetchBookingPrefills: () =>
      queries.bookingPrefills.useFetchBookingPrefills({ filter: { department_id: 1, is_marketplace: 0 } }),
    useFetchBookingPrefillById: () => queries.bookingPrefills.useFetchBookingPrefillById({ id: 1 }),
    useFetchMyBookings: () => bookings.useFetchMyBookings(),
    // This hook's `data` is an array. One department is asked for, so the first entry is the one
    // to check; until there is one, `data` is undefined and the test goes on waiting.
    useFetchMyBookingsElsewhere: () => ({
      data: bookings.useFetchMyBookingsElsewhere({ departmentIds: [1] }).data[0],
    }),
    useFetchBookings: () => bookings.useFetchBookings({ status_id: '' }),
    useFetchUserBookngs: () => bookings.useFetchUserBookngs({ user_id: 102 }),
    // Asked twice, for two types. A record cannot hold one key twice, so the second key adds words
    // after a space, and 'no read is forgotten' looks only at the part before that space.
    useFetchBookingsList: () => bookings.useFetchBookingsList({ type: 'upcoming', active: true }),
    'useFetchBookingsList of the past': () => bookings.useFetchBookingsList({ type: 'historic', active: true }),
    useFetchBookingsOfGroups: () => ({
      data: bookings.useFetchBookingsOfGroups({ type: 'upcoming', groupIds: [1] }).data[0],
    }),
    useFetchBookingItem: () => bookings.useFetchBookingItem({ id: 43 }),
    useFetchBookingConfirmationFills: () => bookings.useFetchBookingConfirmationFills(),
    useFetchBookingProposals: () => bookings.useFetchBookingProposals({ bookingID: 7 }),
    'useFetchBookingProposals with interviews': () => bookings.useFetchBookingProposals({ bookingID: 36 }),
    useFetchBookingProposalDepartments: () => bookings.useFetchBookingProposalDepartments({ bookingID: 7 }),
    useFetchBookingProposalDetail: () => bookings.useFetchBookingProposalDetail({ bookingID: 7, proposalID: 31 }),
    // Booking 36 serves the reads of interviews and of interview requests throughout the table.
    // The supplier and two of the talents ask for it too, because the answer must fit the type for
    // each of them and not just for the customer.
    useFetchBookingInterviewRequests: () => bookings.useFetchBookingInterviewRequests({ bookingID: 36 }),
    useFetchBookingInterviews: () => bookings.useFetchBookingInterviews({ bookingID: 36 }),
    // Names that begin with neither `useFetch` nor `useGet` are not demanded by 'no read is
    // forgotten', so entries like this one have to be added by hand.
    useShow: () => useAnswer(mutations.bookings.useShow(), { booking_id: 4 }),
    // Some reads exist both as a mutation and as a query whose name ends in `Query`. Both get the
    // same payload, here booking 6, and each needs its own entry since the names differ.
    useGetMatchingTalents: () => useAnswer(bookings.useGetMatchingTalents(), { payload: { booking_id: 6 } }),
    useGetPossibleMatchingTalents: () => useAnswer(bookings.useGetPossibleMatchingTalents(), { payload: DRAFT }),
    useShowQuery: () => bookings.useShowQuery({ booking_id: 4 }),
    useGetMatchingTalentsQuery: () => bookings.useGetMatchingTalentsQuery({ payload: { booking_id: 6 } }),
    useGetPossibleMatchingTalentsQuery: () => bookings.useGetPossibleMatchingTalentsQuery({ payload: DRAFT }),
    useFetchChatRooms: () => queries.chats.useFetchChatRooms({ filter: { model_type: 'bookings', model_id: 7 } }),
    useFetchCompanies: () => queries.companies.useFetchCompanies(),
    useFetchBehalfCompanies: () => queries.companies.useFetchBehalfCompanies({ filter: { department_id: 1 } }),
    useFetchRecipientPool: () => queries.companies.useFetchRecipientPool(),
    useFetchDepartments: () => departments.useFetchDepartments(),
    useFetchDepartmentById: () => departments.useFetchDepartmentById({ department_id: 1 }),
    useFetchMyDepartments: () => departments.useFetchMyDepartments(),
    useFetchSupplierDepartments: () => departments.useFetchSupplierDepartments({ filter: { department_id: 1 } }),
    useFetchSupplierAgencies: () => departments.useFetchSupplierAgencies({ service_id: 1 }),
    useFetchMarketplaceSuppliers: () => departments.useFetchMarketplaceSuppliers({ service_id: 1 }),
    useFetchBehalfDepartments: () => departments.useFetchBehalfDepartments({ filter: { department_id: 1 } }),
    // The variables are the bare id here, not an object around it.
    useGetDepartmentById: () => useAnswer(departments.useGetDepartmentById(), 1),
    useFetchHolidayTypes: () => holidays.useFetchHolidayTypes(),
    useFetchHolidayTypesByDID: () => holidays.useFetchHolidayTypesByDID({ departmentId: 1, serviceId: 1 }),
    useFetchHolidays: () => holidays.useFetchHolidays(),
    useFetchHolidayRequestsByID: () => holidays.useFetchHolidayRequestsByID({ id: 1 }),
    useFetchHolidayAllocation: () => holidays.useFetchHolidayAllocation({ talent_id: 102 }),
    useGetHolidayRequest: () => holidays.useGetHolidayRequest(1),
    useGetHolidayAllocation: () => holidays.useGetHolidayAllocation({ talent_id: 102, listKey: 'holiday_allocations' }),
    useGetFilePath: () => queries.file.useGetFilePath({ imagePath: 'seed-photo' }),
    useFetchDeptInterviewRequests: () =>
      queries.interviews.useFetchDeptInterviewRequests({ startDate: SPRING.start, endDate: SPRING.end }),
    // The answer is groups that each hold their `leaves`. They are flattened so that the check for
    // emptiness sees the leaves themselves: groups without any leave give `[]` and fail, where a
    // list of empty groups would pass.
    useFetchTalentLeaves: () => ({
      data: queries.leaves.useFetchTalentLeaves(SPRING).data?.flatMap(({ leaves }) => leaves),
    }),
    useGetSickLeaveSettings: () => queries.leaveSettings.useGetSickLeaveSettings(),
    useFetchTalentsTriggerLeavesSettings: () => queries.leaves.useFetchTalentsTriggerLeavesSettings({ id: 102 }),
    useFetchLocations: () => queries.locationManagers.useFetchLocations(),
    'useFetchMunicipalities of saved places': () => queries.locationManagers.useFetchMunicipalities(),
    'useFetchInternalPoolServicesList of no department': () =>
      queries.locationManagers.useFetchInternalPoolServicesList(),
    // `locationManagers` has a hook of the same name, asked above under a longer key. 'No read is
    // forgotten' compares names without their resource, so a single entry would satisfy it for
    // both hooks and one of them could go unchecked.
    useFetchMunicipalities: () => queries.municipalities.useFetchMunicipalities(),
    useFetchNotes: () => queries.notes.useFetchNotes({ talent_id: 102 }),
    useFetchNotifications: () => queries.notifications.useFetchNotifications(),
    useFetchNotificationsCount: () => queries.notifications.useFetchNotificationsCount(),
    useFetchCustomPools: () => useAnswer(mutations.pools.useFetchCustomPools(), { filter: { service_id: 1 } }),
    useFetchCustomPoolsQuery: () => queries.pools.useFetchCustomPoolsQuery({ filter: { service_id: 1 } }),
    useShowCustomPools: () => useAnswer(mutations.pools.useShowCustomPools(), { id: 1 }),
    useFetchPlaces: () => queries.places.useFetchPlaces('storgatan'),
    useFetchPlace: () => useAnswer(queries.places.useFetchPlace(), { place_id: 'place-1', description: '' }),
    useFetchServiceQuestionsList: () => queries.serviceQuestions.useFetchServiceQuestionsList({ service_id: 1 }),
    // One service is asked for, so the first entry holds its questions. Before that entry arrives
    // the result is undefined, which keeps the test waiting.
    useFetchQuestionsOfServices: () => ({
      data: queries.serviceQuestions.useFetchQuestionsOfServices([1]).data[0]?.service_questions,
    }),
    useFetchServicesList: () => services.useFetchServicesList(),
    useServiceInfo: () => services.useServiceInfo({ id: 1 }),
    useFetchInternalPoolServicesList: () => services.useFetchInternalPoolServicesList(),
    useFetchInternalPoolServicesSettingList: () => services.useFetchInternalPoolServicesSettingList(),
    useGetShiftRequestsDetails: () => useAnswer(shiftsChangeService.useGetShiftRequestsDetails(), { id: 1 }),
    useShowReviewShiftRequests: () => shiftsChangeService.useShowReviewShiftRequests(),
    useGetShiftRequestsDetailsQuery: () => shiftsChangeService.useGetShiftRequestsDetailsQuery({ id: 1 }),
    useFetchShiftSettings: () =>
      queries.shiftSettings.useFetchShiftSettings({ configuration: { selected: 'departments', id: 1 } }),
    useFetchTalentGroups: () => queries.talentGroups.useFetchTalentGroups(),
    useFetchInternalPool: () => talents.useFetchInternalPool(),
    useFetchInternalPoolSelected: () => talents.useFetchInternalPoolSelected(),
    useFetchInternalPoolTalentAvailability: () => queries.internalPool.useFetchInternalPoolTalentAvailability(),
    useFetchTalentsList: () => talents.useFetchTalentsList({ keyword: 'pool' }),
    useFetchTalent: () => talents.useFetchTalent({ id: 102 }),
    useFetchCustomers: () => talents.useFetchCustomers({ department_id: 1 }),
    useFetchWorkingTalents: () => talents.useFetchWorkingTalents(),
    useFetchInvitationTemplates: () => queries.templates.useFetchInvitationTemplates(),
    useFetchTalentTimesheets: () =>
      timesheets.useFetchTalentTimesheets({ queryParams: { filter: { department_id: 1 }, showAll: true } }),
    useExportTalentTimesheets: () => timesheets.useExportTalentTimesheets({}),
    useFetchTimeSheets: () => timesheets.useFetchTimeSheets({ talent_id: 102 }),
    useGetTimeTrackerSettingsReq: () =>
      queries.timesheetSettings.useGetTimeTrackerSettingsReq({ rootConfig: { selected: 'departments', id: 1 } }),
    // `SCHEDULE` goes to the mutation and to the query alike, so both are checked on the same
    // slot.
    useGenerateTimeslot: () => useAnswer(mutations.timeslots.useGenerateTimeslot(), SCHEDULE),
    useGenerateTimeslotQuery: () => queries.timeslots.useGenerateTimeslotQuery(SCHEDULE),
    useFetchUnavailableTimes: () =>
      queries.unavailableTimes.useFetchUnavailableTimes({ filter: { talent_id: 102, historic: 0 } }),
    useFetchWorkingRules: () => queries.workingRules.useFetchWorkingRules({ serviceId: 1 }),
  },
  manager: {
    useFetchMyMunicipalities: () => queries.municipalities.useFetchMyMunicipalities(),
    useFetchMyCompanies: () => queries.companies.useFetchMyCompanies(),
  },
  supplier: {
    useFetchBookingInterviewRequests: () => bookings.useFetchBookingInterviewRequests({ bookingID: 36 }),
    useFetchBookingInterviews: () => bookings.useFetchBookingInterviews({ bookingID: 36 }),
    useFetchPotentialBookingsList: () => bookings.useFetchPotentialBookingsList(),
    useFetchBehalfSectors: () =>
      queries.sectors.useFetchBehalfSectors({
        filter: { supplier_department_id: 30, allowed_department_behalf: true },
      }),
  },
  talent: {
    useCurrentUserProfile: () => queries.auth.useCurrentUserProfile({ id: 102 }),
    useFetchPotentialBookingsList: () => bookings.useFetchPotentialBookingsList(),
    useFetchPotentialGroupBookingsList: () =>
      bookings.useFetchPotentialGroupBookingsList({ filters: { booking_group_id: 2 } }),
    useFetchBookingRequests: () => bookings.useFetchBookingRequests({ status: 'pending', limit: 3, isCustomer: false }),
    useFetchPotentialBookingsCount: () => bookings.useFetchPotentialBookingsCount(),
    'useFetchBookingProposals of their own': () => bookings.useFetchBookingProposals({ bookingID: 8 }),
    useLoginToRocketChat: () => useAnswer(mutations.chat.useLoginToRocketChat(), { username: 'talent', password: '' }),
    // This mutation takes no variables, and `useAnswer` still needs its second argument.
    useGetChatUsersList: () => useAnswer(mutations.chat.useGetChatUsersList(), undefined),
    useGetChatUsersListQuery: () => queries.chats.useGetChatUsersListQuery(),
    useFetchHolidayRequests: () => holidays.useFetchHolidayRequests(),
    useFetchHistoricHolidayRequests: () => holidays.useFetchHistoricHolidayRequests(),
    useFetchMyHolidayRequests: () => holidays.useFetchMyHolidayRequests(),
    useGetHolidayRequests: () => holidays.useGetHolidayRequests(),
    useGetMyHolidayRequests: () => holidays.useGetMyHolidayRequests(),
    useGetHolidayTypes: () => holidays.useGetHolidayTypes({ talent_id: 102 }),
    useGetSickLeaveSettings: () => queries.leaveSettings.useGetSickLeaveSettings(),
    // The hook of this name in `shiftManagers`, asked next, answers an array of query results.
    // With one date given the first result is the one wanted, and `?.` covers the time when there
    // is none.
    useFetchShiftManagers: () => queries.shifts.useFetchShiftManagers({}),
    'useFetchShiftManagers of the older schedule': () => ({
      data: queries.shiftManagers.useFetchShiftManagers({ department_id: 1, dates: ['2025-03-12'] })[0]?.data,
    }),
    useFetchMyShifts: () => queries.shiftManagers.useFetchMyShifts(),
    useFetchSwapRequest: () => queries.olderSwapsAndTransfers.useFetchSwapRequest(),
    useGetTalentWorkingTime: () => shiftsChangeService.useGetTalentWorkingTime(),
    useGetShiftRequestsTalents: () =>
      shiftsChangeService.useGetShiftRequestsTalents({ extraParams: { booking_id: 2, request_type: 1 } }),
    useGetShiftSettings: () => shiftsChangeService.useGetShiftSettings(),
    useTalentTimeTrackerSettings: () =>
      queries.timesheetSettings.useTalentTimeTrackerSettings({ talent_id: 102, department_id: 1 }),
  },
  talent3: {
    useFetchTalentAgencies: () => talents.useFetchTalentAgencies(),
    useFetchBookingInterviewRequests: () => bookings.useFetchBookingInterviewRequests({ bookingID: 36 }),
  },
  talent4: {
    useFetchBookingInterviews: () => bookings.useFetchBookingInterviews({ bookingID: 36 }),
  },
  /** Checked in for booking 1. */
  tracker: {
    // Relies on the check-in that the file's `beforeAll` posts for talent 109, whose bookings the
    // next entry asks for.
    useGetCheckInDetails: () => queries.checkIns.useGetCheckInDetails(false),
    useFetchTimeSheetBookingIds: () => timesheets.useFetchTimeSheetBookingIds({ talent_id: 109 }),
  },
  /** Hands a shift over to the next one. */
  pool01: {
    useShowRegularBookingRequests: () => shiftsChangeService.useShowRegularBookingRequests(),
  },
  pool02: {
    useShowPotentialBookingRequests: () => shiftsChangeService.useShowPotentialBookingRequests(),
    useGetSwappableShifts: () => shiftsChangeService.useGetSwappableShifts({ id: 1 }),
  },
}

/**
 * The least that the test needs of any entry. `data` stays unknown because its declared type is
 * compared with the real answer while the test runs.
 */
type Read = () => { data?: unknown; error?: unknown }
/**
 * Each mailbox has other keys and other result types. Passing them through this parameter widens
 * them to `Read`, so that `test.each` can treat them alike, and an entry that returns something
 * else does not compile.
 */
const readsOf = (reads: Record<string, Read>) => Object.entries(reads)

/**
 * Started once and not reset between the tests of this file, so an entry must not change records
 * that another one relies on.
 */
let service: TestService
/**
 * Takes the path of this file because the types to compare with are those declared here, in
 * `READS`.
 */
const types = typesOf(__filename)

// The order counts: the address is known only after the start, and the app must be connected to it
// before any block signs in. The check-in goes straight to the service as `tracker`, so it leaves
// the app's own session alone.
beforeAll(async () => {
  service = await startForTests()
  connectTo(service)
  await (await service.as('tracker')).post('check-in', { booking_id: 1, talent_id: 109, department_id: 1 })
})
// Clearing the cache also ends the timers that would later drop its entries and could keep Jest
// from finishing.
afterAll(async () => {
  queryClient.clear()
  await service.close()
})

// Guards the table itself: a hook added to a resource under a reading name fails here until it has
// an entry.
test('no read is forgotten', () => {
  // 'useFetchBookingsList of the past' counts as `useFetchBookingsList`.
  const read = Object.values(READS).flatMap((reads) => Object.keys(reads).map((name) => name.split(' ')[0]))
  // Texts come from a service of their own: see `verbiage.test.ts`.
  read.push('useGetVerbiage')
  // Mutations are searched too, since some reads, such as `useFetchCustomPools`, are found there.
  const hooks = [...Object.values(queries), ...Object.values(mutations)].flatMap((resource) => Object.keys(resource))
  // Comparing a list with an empty one, rather than a count with zero, makes a failure print the
  // names that are missing.
  expect(hooks.filter((name) => /^use(Fetch|Get)/.test(name) && !read.includes(name))).toEqual([])
})

// One block for each mailbox, with a single sign-in before its reads. `signIn` empties the cache,
// so no block is answered with what an earlier mailbox was told, while the reads within a block
// share what they fetch.
describe.each(Object.entries(READS))('%s', (mailbox, reads) => {
  beforeAll(() => signIn(mailbox))

  test.each(readsOf(reads))('%s', async (name, useRead) => {
    const { result } = renderHook(useRead, { wrapper })
    // `expect.anything()` matches all but null and undefined, so this waits through loading. A
    // read that fails never gets data and ends here when the time runs out. The short interval
    // matters because the wait is repeated for each entry of a long table.
    await waitFor(() => expect(result.current).toMatchObject({ data: expect.anything() }), { interval: 5 })
    const { data } = result.current
    // Some hooks answer an object with a `list`, others the records themselves. The test for null
    // is needed because `typeof null` is 'object' and `in` throws on null.
    const isList = typeof data === 'object' && data !== null && 'list' in data
    // An empty answer would agree with nearly any type and prove nothing. `{ list: [] }` is judged
    // by its list and fails, as do a bare `[]` and `{}`; a list with one record passes.
    expect([[], {}]).not.toContainEqual(isList ? data.list : data)
    // The strings lead to the declared type of this entry's `data`: the table, the mailbox, the
    // key, the field. Whoever renames `READS` must change the string as well.
    expect(types.mismatches(data, 'READS', mailbox, name, 'data')).toEqual([])
  })
})

test('who switches the role finds the records of the new one', async () => {
  await signIn('everyone')
  // The hook stays mounted over the switch, so the new records have to reach a screen that is
  // already open.
  const { result } = renderHook(() => bookings.useFetchBookingsList({ type: 'historic', active: true }), { wrapper })
  // A function, so that each try of `waitFor` looks at the latest render. A booking without
  // assigned talents gives undefined in its place.
  const talents = () => result.current.data?.list.map((booking) => booking.assigned_booking_talents?.[0]?.talent_id)
  // The first role's records must have arrived before the switch; otherwise the last check could
  // pass without any change having been seen.
  await waitFor(() => expect(talents()).toContain(102))
  await act(() => updateUserSettings('roles', [3, 2, 4]))
  // Equality, not `toContain`: a record left over from the former role, such as one of talent 102,
  // must fail the test.
  await waitFor(() => expect(talents()).toEqual([107]))
})

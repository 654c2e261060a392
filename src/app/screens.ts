// Every screen that a navigator can show, under one name. Nothing but the navigators takes screens from here.
import { log } from '@/platform/log'
import { screen } from './screen'

// The first to be seen, and so the only ones that come with the app's start. They import each control from its own
// module: the indexes would bring all of them.
export { Splash } from './Splash'
export { Signin } from '@/account/signin/Signin'
/**
 * Calling `screen` loads nothing yet: the arrow runs when the component is first mounted, and only
 * then is the module asked for. The path is written out in each `import()` because the bundler has
 * to find it when it builds; one put together at run time would not be found. `.Loading` takes the
 * named export out of the module, as `screen` expects a promise of the component itself.
 */
export const Loading = screen(async () => (await import('./Loading')).Loading)
export const BrvWebView = screen(async () => (await import('./webview/BrvWebView')).BrvWebView)

/** The controls, for development: no release build holds them. */
export const Kit = __DEV__ ? screen(async () => (await import('@/ui/kit/Kit')).Kit) : null

// Navigators that are screens of another one
const loadMainRoutes = async () => (await import('./tabs/MainRoutes')).MainRoutes
/**
 * The loader has a name because `prepareNext` calls it too. That call brings in the module but
 * doesn't set the `loaded` that `screen` keeps, so the first opening still begins with the
 * spinner, calls the loader again and gets the module that is already there. Later mounts start
 * with the component at once.
 */
export const MainRoutes = screen(loadMainRoutes)
/**
 * A navigator goes through `screen` like any page. Opening it loads the navigator's own module; a
 * page that it takes from here still waits for its own first opening.
 */
export const MoreRoutes = screen(async () => (await import('./stacks/MoreRoutes')).MoreRoutes)
export const SettingsRoutes = screen(async () => (await import('./stacks/SettingsRoutes')).SettingsRoutes)
/**
 * The path, the export and this name share one spelling, so a change has to reach all three and
 * whoever imports the name. The type of its routes in `./routes` is spelled
 * `LeaveAssessmentRoutes`.
 */
export const LeaveAssesmentRoutes = screen(
  async () => (await import('./stacks/LeaveAssesmentRoutes')).LeaveAssesmentRoutes,
)
export const BookingFormRoutes = screen(async () => (await import('./stacks/BookingFormRoutes')).BookingFormRoutes)
export const ProposalsRoute = screen(async () => (await import('./stacks/ProposalsRoute')).ProposalsRoute)

// Account and settings
export const Signup = screen(async () => (await import('@/account/signup/Signup')).Signup)
export const More = screen(async () => (await import('@/account/more/More')).More)
export const Onboarding = screen(async () => (await import('@/account/onboarding/Onboarding')).Onboarding)
export const UserTypeSelection = screen(
  async () => (await import('@/account/onboarding/UserTypeSelection')).UserTypeSelection,
)
export const EmailVerification = screen(
  async () => (await import('@/account/onboarding/EmailVerification')).EmailVerification,
)
export const ChangePassword = screen(async () => (await import('@/account/password/ChangePassword')).ChangePassword)
/**
 * Holds components but is none itself: a navigator takes `Password.Reset`, not `Password`.
 * Building the object calls `screen` for each entry and runs none of the loaders, so the modules
 * still load apart from each other.
 */
export const Password = {
  Forgot: screen(async () => (await import('@/account/password/Forgot')).Forgot),
  ResetIntro: screen(async () => (await import('@/account/password/ResetIntro')).ResetIntro),
  Reset: screen(async () => (await import('@/account/password/Reset')).Reset),
}
/**
 * The keys are those of the type `SettingsRoutes` in `./routes`, except `DepartmentSwitcher`,
 * where that type has `Department`; so the object can't be matched to the routes by key alone.
 * `TimeTracker` is the settings page, which its module exports as `TimeTrackerSettings`; the same
 * key in `TalentScreens` is another component.
 */
export const Settings = {
  SettingsMain: screen(async () => (await import('@/account/settings/SettingsMain')).SettingsMain),
  TimeTracker: screen(
    async () => (await import('@/features/time-tracking/settings/TimeTrackerSettings')).TimeTrackerSettings,
  ),
  LanguageAndRegion: screen(async () => (await import('@/account/settings/LanguageAndRegion')).LanguageAndRegion),
  Notifications: screen(async () => (await import('@/account/settings/notifications/Notifications')).Notifications),
  Booking: screen(async () => (await import('@/account/settings/Booking')).Booking),
  DepartmentSwitcher: screen(async () => (await import('@/account/settings/DepartmentSwitcher')).DepartmentSwitcher),
  BookingConfirmation: screen(
    async () => (await import('@/account/settings/confirmation/BookingConfirmation')).BookingConfirmation,
  ),
  WorkingRules: screen(async () => (await import('@/features/leaves/working-rules/WorkingRules')).WorkingRules),
}

// Bookings
export const Bookings = screen(async () => (await import('@/features/bookings/list/Bookings')).Bookings)
/**
 * `screen` takes over the type of the props, so this wrapper asks for the same props as the
 * component behind it: a mismatch shows in the type check, though the module is loaded much later.
 */
export const BookingsMatchingTalents = screen(
  async () => (await import('@/features/bookings/matching/BookingsMatchingTalents')).BookingsMatchingTalents,
)
/**
 * The keys are those of the type `BookingFormRoutes` in `./routes`, so a new step needs an entry
 * in both. Each step is loaded by itself: going from step 0 to step 1 for the first time shows the
 * spinner until that module is there, while going there again doesn't, as `screen` keeps what it
 * has found.
 */
export const BookingsForm = {
  BookingFormStep0: screen(
    async () => (await import('@/features/booking-form/service/BookingFormStep0')).BookingFormStep0,
  ),
  BookingFormStep1: screen(
    async () => (await import('@/features/booking-form/schedule/BookingFormStep1')).BookingFormStep1,
  ),
  BookingFormStep2: screen(
    async () => (await import('@/features/booking-form/confirmation/BookingFormStep2')).BookingFormStep2,
  ),
  BookingFormStep3: screen(
    async () => (await import('@/features/booking-form/review/BookingFormStep3')).BookingFormStep3,
  ),
  BookingFormSuccess: screen(
    async () => (await import('@/features/booking-form/success/BookingFormSuccess')).BookingFormSuccess,
  ),
  BookingFormTalentPool: screen(
    async () => (await import('@/features/booking-form/pools/BookingFormTalentPool')).BookingFormTalentPool,
  ),
}
/**
 * Its module lies with the booking form, yet `ShortcutsScreen` is typed as a route of the root and
 * is no key of `BookingsForm`.
 */
export const ShortcutsScreen = screen(
  async () => (await import('@/features/booking-form/shortcuts/ShortcutsScreen')).ShortcutsScreen,
)
/**
 * This one and `BookingProposalDetail` are the names in the type `ProposalsRoutes`; the two after
 * them are typed among the root's routes, and theirs take a whole `booking` rather than its id.
 */
export const BookingProposals = screen(
  async () => (await import('@/features/proposals/list/BookingProposals')).BookingProposals,
)
export const BookingProposalDetail = screen(
  async () => (await import('@/features/proposals/detail/BookingProposalDetail')).BookingProposalDetail,
)
export const MakeProposalScreen = screen(
  async () => (await import('@/features/proposals/making/MakeProposalScreen')).MakeProposalScreen,
)
export const TalentBookingProposals = screen(
  async () => (await import('@/features/proposals/making/TalentBookingProposals')).TalentBookingProposals,
)

// Time tracking
export const Dashboard = screen(async () => (await import('@/features/time-tracking/dashboard/Dashboard')).Dashboard)
export const CurrentlyWorking = screen(
  async () => (await import('@/features/time-tracking/working-now/CurrentlyWorking')).CurrentlyWorking,
)
/**
 * Not to be mixed up with `TimeSheetsView` or with `TalentScreens.TimeSheetsList`: these are
 * separate components, the last from another folder.
 */
export const TimeSheets = screen(async () => (await import('@/features/time-tracking/review/TimeSheets')).TimeSheets)
export const TimeSheetsView = screen(
  async () => (await import('@/features/time-tracking/review/TimeSheetsView')).TimeSheetsView,
)

// Notifications
export const NotificationsTab = screen(
  async () => (await import('@/features/notifications/NotificationsTab')).NotificationsTab,
)

// Leave and shift changes
export const LeaveAssessments = screen(
  async () => (await import('@/features/leaves/assessment/LeaveAssessments')).LeaveAssessments,
)
export const LeaveSettings = screen(
  async () => (await import('@/features/leaves/triggers/LeaveSettings')).LeaveSettings,
)
/**
 * The page from `agency`; the one from `mine` is `TalentScreens.TalentsLeaves`.
 */
export const Leaves = screen(async () => (await import('@/features/leaves/agency/Leaves')).Leaves)
export const LeavesQuota = screen(async () => (await import('@/features/leaves/quota/LeavesQuota')).LeavesQuota)
/**
 * `ShiftsTab` comes from `schedule`, whereas `Shifts` comes from `settings` and its route requires
 * a `configuration`.
 */
export const ShiftsTab = screen(async () => (await import('@/features/shift-changes/schedule/ShiftsTab')).ShiftsTab)
export const Shifts = screen(async () => (await import('@/features/shift-changes/settings/Shifts')).Shifts)
export const SwapAndTransfer = screen(
  async () => (await import('@/features/shift-changes/SwapAndTransfer')).SwapAndTransfer,
)
/**
 * From here to `SelectTransferShiftOffer` the components come from `older`. The routes of the
 * offers carry whole `ShiftChangeRequest` objects, while `SwapAndTransfer` is given ids.
 */
export const SwapShiftTalent = screen(
  async () => (await import('@/features/shift-changes/older/SwapShiftTalent')).SwapShiftTalent,
)
export const AcceptShiftOffer = screen(
  async () => (await import('@/features/shift-changes/older/AcceptShiftOffer')).AcceptShiftOffer,
)
export const SendSwapShiftOffer = screen(
  async () => (await import('@/features/shift-changes/older/SendSwapShiftOffer')).SendSwapShiftOffer,
)
export const SelectSwapShiftOffers = screen(
  async () => (await import('@/features/shift-changes/older/SelectSwapShiftOffers')).SelectSwapShiftOffers,
)
export const SelectTransferShiftOffer = screen(
  async () => (await import('@/features/shift-changes/older/SelectTransferShiftOffer')).SelectTransferShiftOffer,
)
export const NotificationPreview = screen(
  async () => (await import('@/features/notifications/preview/NotificationPreview')).NotificationPreview,
)

// Scheduling
export const SchedulingV2 = screen(async () => (await import('@/features/scheduling/SchedulingV2')).SchedulingV2)
export const TalentSettings = screen(
  async () => (await import('@/features/scheduling/demo/TalentSettings')).TalentSettings,
)
export const TalentShiftsSettings = screen(
  async () => (await import('@/features/scheduling/demo/TalentShiftsSettings')).TalentShiftsSettings,
)
export const NewShiftPage = screen(async () => (await import('@/features/scheduling/demo/NewShiftPage')).NewShiftPage)
export const NewPositionPage = screen(
  async () => (await import('@/features/scheduling/demo/NewPositionPage')).NewPositionPage,
)
export const PositionSettings = screen(
  async () => (await import('@/features/scheduling/demo/PositionSettings')).PositionSettings,
)
/**
 * The module exports this as `Scheduling`: the name before the equals sign is the navigators', the
 * one after the dot has to stay the module's.
 */
export const EarlierScheduling = screen(async () => (await import('@/features/scheduling/older/Scheduling')).Scheduling)
export const Messages = screen(async () => (await import('@/features/scheduling/older/Messages')).Messages)

// Talents
export const Talents = screen(async () => (await import('@/features/talents/pool/Talents')).Talents)
export const TalentsItemInfo = screen(
  async () => (await import('@/features/talents/info/TalentsItemInfo')).TalentsItemInfo,
)
export const Profile = screen(async () => (await import('@/features/talents/profile/Profile')).Profile)
export const EditProfile = screen(async () => (await import('@/features/talents/profile/EditProfile')).EditProfile)
export const ManageGroups = screen(async () => (await import('@/features/talents/groups/ManageGroups')).ManageGroups)
export const TalentStatistics = screen(
  async () => (await import('@/features/talents/statistics/TalentStatistics')).TalentStatistics,
)
export const InternalTalentsList = screen(
  async () => (await import('@/features/talents/statistics/InternalTalentsList')).InternalTalentsList,
)
export const ExetrnalTalentsList = screen(
  async () => (await import('@/features/talents/statistics/ExetrnalTalentsList')).ExetrnalTalentsList,
)
/**
 * The group keeps names apart: `Contracts` and `Requests` are keys of `SupplierScreens` too, and
 * as plain exports of this module they would clash.
 */
export const TalentScreens = {
  Contracts: screen(async () => (await import('@/features/bookings/contracts/TalentContracts')).Contracts),
  TimeTracker: screen(async () => (await import('@/features/time-tracking/check-in/TimeTracker')).TimeTracker),
  TimeSheetsList: screen(
    async () => (await import('@/features/time-tracking/timesheets/TimeSheetsList')).TimeSheetsList,
  ),
  Requests: screen(async () => (await import('@/features/notifications/older/TalentRequests')).Requests),
  TalentsLeaveRequests: screen(
    async () => (await import('@/features/notifications/older/TalentsLeaveRequests')).TalentsLeaveRequests,
  ),
  TalentsLeaves: screen(async () => (await import('@/features/leaves/mine/TalentsLeaves')).TalentsLeaves),
}
/**
 * Same keys, other modules: `Contracts` is loaded from `SupplierContracts` here and from
 * `TalentContracts` in `TalentScreens`.
 */
export const SupplierScreens = {
  Contracts: screen(async () => (await import('@/features/bookings/contracts/SupplierContracts')).Contracts),
  Requests: screen(async () => (await import('@/features/notifications/older/SupplierRequests')).Requests),
}

/** Makes ready what comes after signing in. */
export async function prepareNext() {
  // Loading ahead is a help and no condition: what fails in here ends in the log, and the caller's
  // promise is fulfilled all the same. If `MainRoutes` can't be loaded now, for instance without a
  // network, `screen` calls its loader again on opening, and shows `NotLoaded` with a way to try
  // once more if that fails too.
  try {
    // One after the other: the navigator comes first, and if it can't be loaded the time helpers
    // aren't tried.
    await loadMainRoutes()
    // Engines read what they know of time zones when they are first asked: the first booking would open late.
    const { today } = await import('@/api/helpers/time')
    // The answer is dropped, as the call is made for its effect on the engine alone.
    today()
  } catch (error) {
    log.info('What comes next could not be loaded yet', error)
  }
}

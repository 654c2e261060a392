// Every route of the app with the parameters that its callers send. Types alone, so anybody may import them.
import type { NavigationProp, NavigatorScreenParams, ParamListBase } from '@react-navigation/native'
import type { Booking } from '@/api/bookings'
import type { Time } from '@/api/helpers/time'
import type { ShiftManager } from '@/api/olderShifts'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import type { Talent } from '@/api/users'
import type { DemoPosition, WorkHours } from '@/features/scheduling/demo/content'

/** Routes whose name is the text of a key, so that it follows the language: see `routeName` in `@/i18n`. */
export type TranslatedRoute = 'brv_label_time_tracker' | 'brv_label_scheduling' | 'brv_label_talents'

declare const isRegistered: unique symbol

/** What `routeName` answers: the name under which such a route can be found. The key alone leads nowhere. */
export type RegisteredName<Key extends TranslatedRoute = TranslatedRoute> = Key & { [isRegistered]: true }

/** The part of the organisation that a settings page edits. */
export type Configuration = {
  selected: 'departments' | 'companies' | 'municipalities'
  id: number | null
  label?: string
}

type None = undefined
/** Opens the details of that request. */
type NewRequest = { new_potential_booking_id?: number | string } | undefined

export type RootRoutes = {
  Splash: None
  webview: { currentUser?: unknown } | undefined
  Home: None
  CurrentlyWorking: None
  BookingsMatchingTalents: { bookingId: number }
  ProposalsRoute: NavigatorScreenParams<ProposalsRoutes>
  BookingsForm:
    | { activeBookingTab?: number; actionType?: 'edit' | 'duplicate'; bookingId?: number; isEdit?: boolean }
    | { screen: 'BookingFormStep0'; params: { routeData: ShiftRouteData } }
    | undefined
  ChangePassword: None
  CustomerTimesheetsView: { talentId: number; talentName: string }
  Timesheet: { mode?: string; talent_id?: number; department_id?: number } | undefined
  EmailVerification: None
  'Talent Settings': { tackedWorkHours: WorkHours[] }
  'Shift Settings': None
  'New shift': None
  'New Position': None
  'Position Settings': DemoPosition | undefined
  Leaveassessment: NavigatorScreenParams<LeaveAssessmentRoutes> & { talentId?: number }
  'Manage groups': None
  Statistics: None
  'Internal talents': None
  'External talents': None
  /** Without a `type` of "swap" the shift is handed over. */
  'Swap Shift': { shiftInfo?: ShiftInfo; type?: string } | undefined
  SelectSwapShiftOffers: { swap_transfer_info?: ShiftChangeRequest } | undefined
  Shifts: { configuration: Configuration }
  SwapAndTransfer: ChangeRequestPage
  AcceptShiftOffer: SwapInfo
  SendSwapShiftOffer: SwapInfo
  SelectTransferShiftOffer: { transfer_info: ShiftChangeRequest }
  Onboarding: { user_type?: number } | undefined
  Signin: None
  Signup: None
  ForgotPassword: None
  ResetPasswordIntro: { email: string; token: string }
  ResetPassword: { email: string; token: string }
  TalentInfo: { item: Talent }
  ProfileScreen: None
  EditProfileScreen: None
  TalentLeaves: { backRoute?: RouteName } | undefined
  NotificationPreview: { data?: unknown; modalName?: string; headerTitle?: string } | undefined
  MakeProposalScreen: { booking: Booking; user: { id?: number } }
  TalentBookingProposals: { booking: Booking }
  ShortcutsScreen: { tab?: 'service_sorting' | 'booking_prefills' } | undefined
  // Nothing leads to these: in development their links do.
  'Earlier scheduling': None
  Messages: None
  Loading: None
  UserTypeSelection: None
  TalentContracts: None
  SupplierContracts: None
  LeaveQuotas: None
  Leaves: None
  TalentRequests: NewRequest
  TalentsLeaveRequests: NewRequest
  SupplierRequests: NewRequest
  /** In development alone */
  Kit: { section?: string } | undefined
}

/** A shift of the older schedule that its talent gives away. */
export type ShiftInfo = { startTimeValue: Time; endTimeValue: Time; position?: string; raw_data: ShiftManager }

/** A swap of shifts in the older schedule. */
type SwapInfo = {
  swap_info: ShiftChangeRequest
  /** Those who have offered a shift in return. */
  pendingSwaps: ShiftChangeRequest['shift_change_request_users']
  currentUserIsTheRequester: boolean
}

/** Where a swap or a transfer of shifts is asked for, answered or decided. */
export type ChangeRequestPage = {
  modal:
    | 'shift_request_send_sheet'
    | 'review_change_request'
    | 'shift_request_view_sheet'
    | 'receive_swap_change_request'
    | 'receive_transfer_change_request'
    | 'cancelled_change_request'
  props: {
    /** 1 is a swap, 2 a transfer. */
    request_type?: 1 | 2
    booking_id?: number
    booking_change_request_id?: number
    /** What led here, to be marked as actioned. */
    notification_id?: number
    readonly?: boolean
    /** The place of the first tab that is shown. */
    activeTab?: number
  }
}

export type TabRoutes = {
  Dashboard: None
  'My Bookings': { tab?: 'active' | 'historic' } | undefined
  brv_label_time_tracker: None
  'My Shifts': None
  /** A new request opens its details. */
  NotificationsTab: { tab?: 'notifications' | 'requests'; new_potential_booking_id?: number } | undefined
  brv_label_scheduling: None
  /** With `initial` false the menu lies beneath the screen, also where the tab is opened for the first time. */
  More: { screen?: keyof MoreRoutes; params?: object; initial?: false } | undefined
}

export type MoreRoutes = {
  MoreScreen: None
  TalentLeaves: { backRoute?: RouteName } | undefined
  CustomerTimesheets: None
  Settings: None
  brv_label_talents: None
}

export type SettingsRoutes = {
  SettingsMain: None
  TimeTracker: { configuration: Configuration }
  WorkingRules: { configuration: Configuration }
  LanguageAndRegion: None
  Notifications: None
  Booking: None
  Department: None
  BookingConfirmation: { configuration: Configuration }
}

export type LeaveAssessmentRoutes = {
  'Leave assessment': None
  'Leave settings': { talentId: number }
}

/** With `routeName` "shift" the form books a single day of the scheduling board, without its later steps. */
export type ShiftRouteData = {
  routeName: 'shift'
  /** "YYYY-MM-DD" */
  startDate?: string
  /** In whose row the shift was asked for. The form leaves the choice of talents open. */
  talent?: Pick<Talent, 'id' | 'name'> | null
}

export type BookingFormRoutes = {
  BookingFormStep0: { routeData?: ShiftRouteData } | undefined
  BookingFormStep1: None
  BookingFormStep2: None
  BookingFormStep3: None
  BookingFormSuccess: { isEdit?: boolean } | undefined
  BookingFormTalentPool: None
}

export type ProposalsRoutes = {
  BookingProposals: {
    booking: { id: number }
    bookingID?: number
    /** Shows the proposals of one supplier. */
    filter?: { selectedSupplier?: { value: number; label: string } }
    tab?: 'proposals' | 'interviews' | 'hired'
  }
  BookingProposalDetail: { bookingID: number; proposalID: number }
}

export type RouteParams = RootRoutes &
  TabRoutes &
  MoreRoutes &
  SettingsRoutes &
  LeaveAssessmentRoutes &
  BookingFormRoutes &
  ProposalsRoutes

export type RouteName = keyof RouteParams

/** What `navigate` takes. */
export type NamedRoute = Exclude<RouteName, TranslatedRoute> | RegisteredName

/** What a navigator hands to the screen of that route. Screens move with `navigate` of `@/platform/navigation`. */
export type ScreenProps<Name extends RouteName> = {
  route: { key: string; name: string } & (undefined extends RouteParams[Name]
    ? { params?: RouteParams[Name] }
    : { params: RouteParams[Name] })
  navigation: NavigationProp<ParamListBase>
}

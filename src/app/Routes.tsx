/*
 * Declares the root navigator, which maps each route name to a page, its header and, for some, an
 * ID. The first page comes from `firstRoute()`, which counts only when the navigator is first
 * mounted; later renders don't move the user. Pages are wrapped in `screenLayout`, except in the
 * group that brings `exampleLayout`, which takes its place there. Options of a single screen win
 * over those of its group, and those of a group over the navigator's. The order of the screens
 * doesn't decide which one opens, since the initial route is named.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { HIDDEN, PLAIN, useHeaders } from './headers'
import type { RootRoutes } from './routes'
import { exampleLayout, screenLayout } from './screen'
import * as screens from './screens'
import { firstRoute } from './Splash'
import { getProposedBookingID } from './stacks/proposedBooking'

/**
 * Created once, outside the component: a navigator made during a render would be a new component
 * type each time, and the whole stack with its history would be mounted anew. `RootRoutes` ties
 * the names and their `params` together, so a screen name that is missing there, or a parameter
 * read in `options` or `getId` that the route doesn't have, fails the type check. A new page
 * therefore needs an entry in `RootRoutes` as well as a `Screen` below. Names such as "Swap Shift"
 * contain spaces and have to be written exactly so when navigating.
 */
const Stack = createNativeStackNavigator<RootRoutes>()

/** The root stack: every full page of the app. */
export function Routes() {
  // A hook supplies `standard`, so header options that use it have to be built in here, while
  // `HIDDEN` and `PLAIN` are plain imports. Where its result is spread, the order counts: values
  // after the spread win. `NotificationPreview` passes an empty title and then sets the one from
  // its parameters, and `CustomerTimesheetsView` adds `gestureEnabled: false`, so a swipe doesn't
  // leave that page. Options that depend on the route are functions: "Swap Shift" shows the swap
  // title for the type 'swap' and the transfer title for anything else, missing parameters
  // included.
  const { standard } = useHeaders()
  // Still the navigator's own `Screen`; it accepts no wrapper component in its place, only
  // screens, groups and fragments. Where `getId` is given, navigating with an ID that is already
  // in the stack reuses that page, and another ID gets a page of its own. For the booking form,
  // booking 5 with `isEdit` true yields "5,true" and with false "5,false", hence two pages;
  // without a `bookingId` it is 'new'. The two proposal pages read `params.booking.id` unguarded,
  // so they can't be opened without a booking. `Kit` is registered only where `screens.Kit`
  // exists; the navigator skips the null.
  const { Screen } = Stack
  return (
    <Stack.Navigator initialRouteName={firstRoute()} screenLayout={screenLayout}>
      <Screen name="Splash" component={screens.Splash} options={HIDDEN} />
      <Screen name="webview" component={screens.BrvWebView} options={HIDDEN} />

      <Stack.Group>
        <Screen name="Home" component={screens.MainRoutes} options={HIDDEN} />
        <Screen
          name="CurrentlyWorking"
          component={screens.CurrentlyWorking}
          options={standard('brv_label_currently_working', { back: 'Dashboard', weight: 'semibold', hasBorder: true })}
        />
        <Screen
          name="BookingsMatchingTalents"
          component={screens.BookingsMatchingTalents}
          options={standard('brv_label_matching_resources', { back: 'Home' })}
        />
        <Screen
          name="ProposalsRoute"
          component={screens.ProposalsRoute}
          options={HIDDEN}
          // Another booking opens above; its proposals are others.
          getId={({ params }) => String(getProposedBookingID(params))}
        />
        <Screen
          name="BookingsForm"
          component={screens.BookingFormRoutes}
          options={HIDDEN}
          // Another booking opens a form of its own, above the one that is being filled in.
          getId={({ params }) => `${params && 'bookingId' in params ? [params.bookingId, params.isEdit] : 'new'}`}
        />
        <Screen
          name="ChangePassword"
          component={screens.ChangePassword}
          options={standard('brv_label_change_password', { back: 'MoreScreen', hasBorder: true })}
        />
        <Screen
          name="CustomerTimesheetsView"
          component={screens.TimeSheetsView}
          options={{ ...standard('', { back: 'goBack', hasBorder: true }), gestureEnabled: false }}
        />
        <Screen
          name="Timesheet"
          component={screens.TalentScreens.TimeSheetsList}
          options={{
            ...standard('brv_label_timesheet', { back: 'goBack', platformFont: true, hasBorder: true }),
            headerTitleAlign: 'left',
          }}
        />
        <Screen name="EmailVerification" component={screens.EmailVerification} options={HIDDEN} />
        <Screen name="Leaveassessment" component={screens.LeaveAssesmentRoutes} options={HIDDEN} />
        <Screen
          name="Shifts"
          component={screens.Shifts}
          options={standard('brv_label_shifts', { back: 'Settings', weight: 'semibold', hasBorder: true })}
        />
        <Screen
          name="Swap Shift"
          component={screens.SwapShiftTalent}
          options={({ route }) =>
            standard(route.params?.type === 'swap' ? 'brv_label_swap_shift' : 'brv_label_transfer_shift', {
              back: 'Home',
              hasBorder: true,
            })
          }
        />
        <Screen
          name="SelectSwapShiftOffers"
          component={screens.SelectSwapShiftOffers}
          options={standard('brv_label_select_swap_shift_offers', { back: 'Home', hasBorder: true })}
        />
        <Screen
          name="AcceptShiftOffer"
          component={screens.AcceptShiftOffer}
          options={standard('brv_label_select_swap_shift_offers', { back: 'goBack', hasBorder: true })}
        />
        <Screen
          name="SendSwapShiftOffer"
          component={screens.SendSwapShiftOffer}
          options={standard('brv_label_swap_request', { back: 'goBack', hasBorder: true })}
        />
        <Screen
          name="SelectTransferShiftOffer"
          component={screens.SelectTransferShiftOffer}
          options={standard('brv_label_confirm_transfer_request', { back: 'goBack', hasBorder: true })}
        />
        <Screen
          name="SwapAndTransfer"
          component={screens.SwapAndTransfer}
          options={standard('', { back: 'goBack', hasBorder: true })}
        />
      </Stack.Group>

      <Stack.Group screenOptions={PLAIN} screenLayout={exampleLayout}>
        <Screen name="Talent Settings" component={screens.TalentSettings} />
        <Screen name="Shift Settings" component={screens.TalentShiftsSettings} />
        <Screen name="New shift" component={screens.NewShiftPage} />
        <Screen name="New Position" component={screens.NewPositionPage} />
        <Screen name="Position Settings" component={screens.PositionSettings} />
        <Screen name="Manage groups" component={screens.ManageGroups} />
        <Screen name="Statistics" component={screens.TalentStatistics} />
        <Screen name="Internal talents" component={screens.InternalTalentsList} />
        <Screen name="External talents" component={screens.ExetrnalTalentsList} />
      </Stack.Group>

      <Stack.Group>
        <Screen name="Onboarding" component={screens.Onboarding} options={HIDDEN} />
        <Screen name="Signin" component={screens.Signin} options={HIDDEN} />
        <Screen name="Signup" component={screens.Signup} options={HIDDEN} />
        <Screen
          name="ForgotPassword"
          component={screens.Password.Forgot}
          options={{ title: '', headerTransparent: true, headerShadowVisible: false, headerBackTitle: '' }}
        />
        <Screen name="ResetPasswordIntro" component={screens.Password.ResetIntro} options={HIDDEN} />
        <Screen name="ResetPassword" component={screens.Password.Reset} options={HIDDEN} />
        <Screen
          name="TalentInfo"
          component={screens.TalentsItemInfo}
          options={standard('brv_label_talent_profile', { back: 'brv_label_talents' })}
        />
        <Screen
          name="ProfileScreen"
          component={screens.Profile}
          options={standard('brv_label_profile', { back: 'goBack', weight: 'semibold', isWhite: true })}
        />
        <Screen
          name="EditProfileScreen"
          component={screens.EditProfile}
          options={standard('brv_label_edit_profile', {
            back: 'goBack',
            weight: 'semibold',
            isWhite: true,
            hasBorder: true,
          })}
        />
        <Screen
          name="TalentLeaves"
          component={screens.TalentScreens.TalentsLeaves}
          options={standard('brv_label_talent_leaves', {
            back: 'NotificationsTab',
            weight: 'semibold',
            hasBorder: true,
          })}
        />
        <Screen
          name="NotificationPreview"
          component={screens.NotificationPreview}
          options={({ route }) => ({
            ...standard('', { back: 'goBack', platformFont: true, isWhite: true, hasBorder: true }),
            title: route.params?.headerTitle,
          })}
        />
        <Screen
          name="MakeProposalScreen"
          component={screens.MakeProposalScreen}
          getId={({ params }) => String(params.booking.id)}
          options={standard('brv_label_proposal', {
            back: 'NotificationsTab',
            platformFont: true,
            isWhite: true,
            hasBorder: true,
          })}
        />
        <Screen
          name="TalentBookingProposals"
          component={screens.TalentBookingProposals}
          getId={({ params }) => String(params.booking.id)}
          options={standard('brv_label_marketplace_booking', {
            back: 'My Bookings',
            platformFont: true,
            isWhite: true,
          })}
        />
        <Screen
          name="ShortcutsScreen"
          component={screens.ShortcutsScreen}
          options={standard('brv_label_shortcuts', { back: 'goBack', size: 'size4', isWhite: true })}
        />
      </Stack.Group>
      <Stack.Group>
        <Screen name="Loading" component={screens.Loading} options={HIDDEN} />
        <Screen name="UserTypeSelection" component={screens.UserTypeSelection} options={HIDDEN} />
        <Screen
          name="Earlier scheduling"
          component={screens.EarlierScheduling}
          options={standard('', { isWhite: true })}
        />
        <Screen
          name="Messages"
          component={screens.Messages}
          options={standard('brv_label_messages', { back: 'goBack' })}
        />
        <Screen
          name="TalentContracts"
          component={screens.TalentScreens.Contracts}
          options={{ ...standard('', { back: 'Home' }), headerTitleAlign: 'left' }}
        />
        <Screen
          name="Leaves"
          component={screens.Leaves}
          options={standard('brv_label_leaves', { back: 'goBack', weight: 'semibold', hasBorder: true })}
        />
        <Screen
          name="LeaveQuotas"
          component={screens.LeavesQuota}
          options={standard('brv_label_leaves_quota', { back: 'goBack', weight: 'bold', hasBorder: true })}
        />
        <Screen
          name="SupplierContracts"
          component={screens.SupplierScreens.Contracts}
          options={standard('', { back: 'Home' })}
        />
        <Screen
          name="TalentRequests"
          component={screens.TalentScreens.Requests}
          options={standard('brv_label_requests', { back: 'Home' })}
        />
        <Screen
          name="TalentsLeaveRequests"
          component={screens.TalentScreens.TalentsLeaveRequests}
          options={standard('brv_label_requests', { back: 'Home' })}
        />
        <Screen
          name="SupplierRequests"
          component={screens.SupplierScreens.Requests}
          options={standard('brv_label_requests', { back: 'Home' })}
        />
      </Stack.Group>
      {screens.Kit ? <Screen name="Kit" component={screens.Kit} options={{ title: 'Kit' }} /> : null}
    </Stack.Navigator>
  )
}

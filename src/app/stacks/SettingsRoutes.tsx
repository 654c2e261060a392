/*
 * Builds the stack of settings pages, itself mounted as the "Settings" screen of the "More" stack.
 * That is why the menu's back option names MoreScreen, a route of the parent, while the pages name
 * SettingsMain. Pages differ mainly in their header variant and in the layout around them.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useHeaders } from '../headers'
import type { SettingsRoutes as Params } from '../routes'
import { exampleLayout, formLayout, screenLayout } from '../screen'
import { Settings } from '../screens'

const Stack = createNativeStackNavigator<Params>()

/**
 * The pages' shared header options. "as const" keeps the route name a literal type instead of
 * widening it to string.
 */
const BACK = { back: 'SettingsMain', hasBorder: true } as const

/** The settings area: its menu and its pages, which set their own save buttons. */
export function SettingsRoutes() {
  const { standard } = useHeaders()
  const { Screen } = Stack
  const page = (title: string) => standard(title, BACK)
  // Spreads BACK first, so the white variant keeps the same way back and border.
  const whitePage = (title: string) => standard(title, { ...BACK, isWhite: true })
  // A layout set on a Screen replaces the navigator's screenLayout for that page; it isn't wrapped
  // around it.
  return (
    <Stack.Navigator screenLayout={screenLayout}>
      <Screen
        name="SettingsMain"
        component={Settings.SettingsMain}
        options={standard('brv_label_settings', { back: 'MoreScreen', weight: 'bold', size: 'size3', hasBorder: true })}
      />
      <Screen
        name="TimeTracker"
        component={Settings.TimeTracker}
        layout={formLayout}
        options={whitePage('brv_label_time_tracker')}
      />
      <Screen
        name="WorkingRules"
        component={Settings.WorkingRules}
        layout={formLayout}
        options={whitePage('brv_label_working_rules_settings')}
      />
      <Screen
        name="LanguageAndRegion"
        component={Settings.LanguageAndRegion}
        options={page('brv_label_language_and_region')}
      />
      <Screen name="Notifications" component={Settings.Notifications} options={page('brv_label_notification_fields')} />
      <Screen
        name="Booking"
        component={Settings.Booking}
        layout={exampleLayout}
        options={page('brv_label_booking_settings')}
      />
      <Screen
        name="Department"
        component={Settings.DepartmentSwitcher}
        options={standard('brv_label_department', { back: 'SettingsMain', weight: 'bold' })}
      />
      <Screen
        name="BookingConfirmation"
        component={Settings.BookingConfirmation}
        layout={formLayout}
        options={whitePage('brv_label_booking_confirmation')}
      />
    </Stack.Navigator>
  )
}

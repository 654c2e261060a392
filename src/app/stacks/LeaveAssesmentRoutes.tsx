/*
 * Builds a native stack with two screens, the leave assessment and its settings, and gives each a
 * header made by the shared standard helper. The settings' back option repeats the first screen's
 * route name, so the two strings have to be changed together.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useHeaders } from '../headers'
import type { LeaveAssessmentRoutes as Params } from '../routes'
import { screenLayout } from '../screen'
import * as screens from '../screens'

const Stack = createNativeStackNavigator<Params>()

/** The leave assessment and its settings, opened on top of the tabs. */
export function LeaveAssesmentRoutes() {
  const { standard } = useHeaders()
  return (
    <Stack.Navigator screenLayout={screenLayout}>
      <Stack.Screen
        name="Leave assessment"
        component={screens.LeaveAssessments}
        options={standard('Leave assessment', { back: 'brv_label_talents', isWhite: true })}
      />
      <Stack.Screen
        name="Leave settings"
        component={screens.LeaveSettings}
        options={standard('brv_label_leave_settings', { back: 'Leave assessment', weight: 'semibold' })}
      />
    </Stack.Navigator>
  )
}

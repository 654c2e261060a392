/*
 * Builds the stack inside the "More" tab. The menu comes first, and the other screens are pushed
 * over it while the tab bar stays. Screens registered with HIDDEN get no header from this stack:
 * the settings are a navigator of their own and draw one for each of their pages.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { Platform } from 'react-native'
import { useRouteName } from '@/i18n'
import { Text } from '@/ui/controls/Text'
import { HIDDEN, useHeaders } from '../headers'
import type { MoreRoutes as Params } from '../routes'
import { screenLayout } from '../screen'
import * as screens from '../screens'

// Phones' headers keep a distance of their own; the browser's has none.
const HEADING = { marginLeft: Platform.OS === 'web' ? 16 : 0 }

const Stack = createNativeStackNavigator<Params>()

/** The tab "More": the menu and what it opens in place. */
export function MoreRoutes() {
  const { t, standard } = useHeaders()
  const routeName = useRouteName()
  const { Screen } = Stack
  // The talents screen takes its route name from routeName at render, unlike its fixed neighbours,
  // so code that navigates there has to go through the same helper.
  return (
    <Stack.Navigator screenLayout={screenLayout}>
      <Screen name="MoreScreen" component={screens.More} options={HIDDEN} />
      <Screen
        name="TalentLeaves"
        component={screens.TalentScreens.TalentsLeaves}
        options={standard('brv_label_talent_leaves', { back: 'MoreScreen', hasBorder: true })}
      />
      <Screen name="CustomerTimesheets" component={screens.TimeSheets} options={standard('')} />
      <Screen name="Settings" component={screens.SettingsRoutes} options={HIDDEN} />
      <Screen
        name={routeName('brv_label_talents')}
        component={screens.Talents}
        options={{
          ...standard('', { isWhite: true }),
          headerTitleAlign: 'left',
          // The heading stands in the header's left slot because the title handed to standard is
          // blank.
          headerLeft: () => (
            <Text
              text={t('brv_label_talents')}
              role="heading"
              size="size3"
              weight="bold"
              color="blue5"
              style={HEADING}
            />
          ),
        }}
      />
    </Stack.Navigator>
  )
}

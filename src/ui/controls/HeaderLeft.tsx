import { useRoute } from '@react-navigation/native'
import { Platform } from 'react-native'
import { leaveForms } from '@/api/helpers/filledIn'
import type { RouteName, TranslatedRoute } from '@/app/routes'
import { routeName, useT } from '@/i18n'
import { goBack, navigate } from '@/platform/navigation'
import { useTheme } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Touchable } from './Touchable'

/** "goBack" leads to the previous screen, anything else to the route of that name. */
export type BackRoute = 'goBack' | RouteName

/** The back button of a stack's header. */
export function HeaderLeft({ backRoute }: { backRoute: BackRoute }) {
  const t = useT()
  const { colors } = useTheme()
  const leadBack = useWayBack(backRoute)
  return (
    <Touchable onPress={leadBack} accessibilityLabel={t('brv_label_back')} style={styles.button}>
      <LineIcon name="chevron-left" size={30} color={colors.palettes.blue5} />
    </Touchable>
  )
}

/** Leads back from a page: who has filled in a form there is asked first. */
export function useWayBack(route: BackRoute) {
  const { key } = useRoute()
  return () =>
    leaveForms(key, () => {
      if (route === 'goBack') return goBack()
      // Parameters are left as they were: the route is open, or else it can do without.
      navigate((isTranslated(route) ? routeName(route) : route) as 'Home')
    })
}

const isTranslated = (route: string): route is TranslatedRoute => route.startsWith('brv_label_')

// Phones' headers keep a distance of their own; the browser's has none.
const styles = { button: { marginLeft: Platform.OS === 'web' ? 4 : -15 } }

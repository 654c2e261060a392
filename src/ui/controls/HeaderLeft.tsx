import type { RouteName } from '@/app/routes'
import { useT } from '@/i18n'
import { goBack, navigate } from '@/platform/navigation'
import { useTheme } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Touchable } from './Touchable'

/** "goBack" for one step back, or the name of the route to return to. */
export type BackRoute = 'goBack' | RouteName

/** The back button of a stack's header. */
export function HeaderLeft({ backRoute }: { backRoute: BackRoute }) {
  const t = useT()
  const { colors } = useTheme()
  const leave = () => (backRoute === 'goBack' ? goBack() : navigate(backRoute as 'Home'))
  return (
    <Touchable onPress={leave} accessibilityLabel={t('brv_label_back')} style={styles.button}>
      <LineIcon name="chevron-left" size={30} color={colors.palettes.blue5} />
    </Touchable>
  )
}

const styles = { button: { marginLeft: -15 } }

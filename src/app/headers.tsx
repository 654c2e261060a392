// The headers of the stacks' routes, made in one place so that they stay alike.
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { useT } from '@/i18n'
import { HeaderLeft, type BackRoute } from '@/ui/controls/HeaderLeft'
import { theme, type FontSize, type FontWeight } from '@/ui/theme/theme'

const { colors, typography } = theme
const { blue5, white } = colors.palettes

export const HIDDEN: NativeStackNavigationOptions = { headerShown: false }

/** The platform's back arrow, the route's name as title. */
export const PLAIN: NativeStackNavigationOptions = {
  headerTitleStyle: { color: blue5, fontFamily: typography.family.nunito.semibold },
  headerTintColor: blue5,
  headerBackButtonDisplayMode: 'minimal',
}

type Standard = {
  /** Where the chevron leads. */
  back?: BackRoute
  weight?: FontWeight
  size?: FontSize
  /** The platform's own title face. */
  platformFont?: boolean
  isWhite?: boolean
  /** A thin line between header and content. */
  hasBorder?: boolean
}

/** Title in the middle, our chevron on the left. Titles are keys; without one the screen sets its own. */
function standard(title: string | undefined, options: Standard = {}): NativeStackNavigationOptions {
  const { back, weight = 'regular', size, platformFont, isWhite, hasBorder } = options
  const face = platformFont
    ? {}
    : { fontFamily: typography.family.nunito[weight], fontSize: size ? typography.size[size] : 20 }
  return {
    title,
    headerTitleAlign: 'center',
    headerTitleStyle: { color: blue5, ...face },
    headerTintColor: blue5,
    headerShadowVisible: false,
    headerBackButtonDisplayMode: 'minimal',
    headerBackVisible: false,
    headerLeft: back ? () => <HeaderLeft backRoute={back} /> : undefined,
    headerStyle: { backgroundColor: isWhite ? white : colors.background.default },
    contentStyle: hasBorder ? { borderTopWidth: 1, borderTopColor: colors.border.default } : undefined,
  }
}

/** The makers of headers, with titles in the current language. */
export function useHeaders() {
  const t = useT()
  return {
    t,
    standard: (title?: string, options?: Standard) => standard(title && t(title), options),
  }
}

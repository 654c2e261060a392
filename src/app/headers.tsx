// The headers of the stacks' routes, made in one place so that they stay alike.
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import { PixelRatio, Platform } from 'react-native'
import { useT } from '@/i18n'
import { HeaderLeft, type BackRoute } from '@/ui/controls/HeaderLeft'
import { theme, type FontSize, type FontWeight } from '@/ui/theme/theme'

const { colors, typography } = theme
const { blue5, white } = colors.palettes

/** Headers ask for a weight besides the font, unless they are told the font's own. */
const face = (weight: FontWeight) =>
  ({ fontFamily: typography.family.nunito[weight], fontWeight: WEIGHTS[weight] }) as const

const WEIGHTS = { light: '300', regular: '400', medium: '600', semibold: '600', bold: '700' } as const

export const HIDDEN: NativeStackNavigationOptions = { headerShown: false }

/** The platform's back arrow, the route's name as title. */
export const PLAIN: NativeStackNavigationOptions = {
  headerTitleStyle: { color: blue5, ...face('semibold') },
  headerTintColor: blue5,
  headerBackButtonDisplayMode: 'minimal',
}

/** Android enlarges the titles of its headers, though these stay as high as they are. */
const unscaled = (size: number) => (Platform.OS === 'android' ? size / PixelRatio.getFontScale() : size)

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
  const look = platformFont ? {} : { ...face(weight), fontSize: unscaled(size ? typography.size[size] : 20) }
  return {
    title,
    headerTitleAlign: 'center',
    headerTitleStyle: { color: blue5, ...look },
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

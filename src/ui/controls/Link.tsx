/*
 * Draws a text that can be pressed and is announced as a link. The look comes in as props with
 * defaults, goes through `useThemedStyles` into the style factory below, and ends up on the
 * platform's text. Everything else is passed on to `Touchable`, where it may also replace the link
 * role.
 */
import { use } from 'react'
import { Text as PlatformText, type StyleProp, type TextStyle } from 'react-native'
import type { FontSize, FontWeight, Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { TextGrowth } from './TextGrowth'
import { Touchable, type TouchableProps } from './Touchable'

type Colors = Theme['colors']
type ColorGroup = keyof Colors

export type LinkProps = Omit<TouchableProps, 'style' | 'children'> & {
  /** The group of colours in which `color` is looked up. */
  type?: ColorGroup
  /**
   * The names of all groups in one union, so the compiler doesn't tie `color` to `type`. Whoever
   * changes `type` has to name a colour of that group too, since the default `blue3` is looked up
   * there as well.
   */
  color?: { [Group in ColorGroup]: keyof Colors[Group] }[ColorGroup]
  size?: FontSize
  weight?: FontWeight
  underline?: boolean
  text?: string
  /** Laid over the text's style. */
  style?: StyleProp<TextStyle>
}

export function Link({
  type = 'palettes',
  color = 'blue3',
  size = 'size6',
  weight = 'regular',
  underline = false,
  text = 'Button',
  style,
  ...rest
}: LinkProps) {
  const themed = useThemedStyles(styles, { type, color, size, weight, underline })
  return (
    <Touchable accessibilityRole="link" {...rest}>
      <PlatformText maxFontSizeMultiplier={use(TextGrowth)} style={[themed.text, style]}>
        {text}
      </PlatformText>
    </Touchable>
  )
}

type Look = Required<Pick<LinkProps, 'type' | 'color' | 'size' | 'weight' | 'underline'>>

const styles = ({ colors, typography }: Theme, { type, color, size, weight, underline }: Look) => ({
  text: {
    color: (colors[type] as Record<string, string>)[color],
    fontFamily: typography.family.nunito[weight],
    fontSize: typography.size[size],
    textDecorationLine: underline ? ('underline' as const) : ('none' as const),
  },
})

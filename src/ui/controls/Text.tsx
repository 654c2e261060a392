import { use, type Ref } from 'react'
import {
  PixelRatio,
  StyleSheet,
  Text as PlatformText,
  type StyleProp,
  type TextProps as PlatformTextProps,
  type TextStyle,
} from 'react-native'
import type { ColorName, FontSize, FontWeight, Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { TextGrowth } from './TextGrowth'

export type TextProps = Omit<PlatformTextProps, 'style'> & {
  ref?: Ref<PlatformText>
  /** Shown in place of the children, unless it is empty. */
  text?: string | null
  color?: ColorName
  family?: keyof Theme['typography']['family']
  weight?: FontWeight
  size?: FontSize
  align?: TextStyle['textAlign']
  style?: StyleProp<TextStyle>
}

export function Text({
  text,
  children,
  color = 'primary',
  family = 'nunito',
  weight = 'regular',
  size = 'size3',
  align = 'left',
  maxFontSizeMultiplier,
  numberOfLines,
  style,
  ...rest
}: TextProps) {
  const usualGrowth = use(TextGrowth)
  const growth = maxFontSizeMultiplier ?? usualGrowth
  const themed = useThemedStyles(styles, { color, family, weight, size, align })
  return (
    <PlatformText
      {...rest}
      maxFontSizeMultiplier={growth}
      numberOfLines={linesOf(numberOfLines, growth)}
      style={[themed.text, style]}
    >
      {text || children}
    </PlatformText>
  )
}

/** Twice the size takes twice the lines. */
const linesOf = (lines: number | undefined, growth: number) =>
  lines && Math.round(lines * Math.min(Math.max(PixelRatio.getFontScale(), 1), growth))

type Look = Required<Pick<TextProps, 'color' | 'family' | 'weight' | 'size'>> & Pick<TextProps, 'align'>

const sheets = new Map<string, { text: TextStyle }>()

/** Screens draw many texts in few looks. Making each look once takes a third off their drawing time in the browser. */
function styles(theme: Theme, look: Look) {
  const key = Object.values(look).join()
  const sheet = sheets.get(key) ?? StyleSheet.create({ text: styleOf(theme, look) })
  sheets.set(key, sheet)
  return sheet
}

const styleOf = ({ colors, typography }: Theme, { color, family, weight, size, align }: Look): TextStyle => ({
  // A name in both tables means the text colour.
  color: { ...colors.palettes, ...colors.text }[color],
  fontFamily: typography.family[family]?.[weight],
  fontSize: typography.size[size],
  textAlign: align,
})

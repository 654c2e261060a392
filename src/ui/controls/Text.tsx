import { Text as PlatformText, type StyleProp, type TextProps as PlatformTextProps, type TextStyle } from 'react-native'
import type { ColorName, FontSize, FontWeight, Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'

export type TextProps = Omit<PlatformTextProps, 'style'> & {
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
  style,
  ...rest
}: TextProps) {
  const themed = useThemedStyles(styles, { color, family, weight, size, align })
  return (
    <PlatformText {...rest} style={[themed.text, style]}>
      {text || children}
    </PlatformText>
  )
}

type Look = Required<Pick<TextProps, 'color' | 'family' | 'weight' | 'size'>> & Pick<TextProps, 'align'>

const styles = ({ colors, typography }: Theme, { color, family, weight, size, align }: Look) => ({
  text: {
    color: colorNamed(colors, color),
    fontFamily: typography.family[family]?.[weight],
    fontSize: typography.size[size],
    textAlign: align,
  },
})

/** A name in both tables means the text colour. */
function colorNamed({ palettes, text }: Theme['colors'], name: ColorName) {
  return name in text ? text[name as keyof typeof text] : palettes[name as keyof typeof palettes]
}

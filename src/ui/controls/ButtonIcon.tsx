/*
 * Draws a choice as a tile that screen readers take for a radio button, with `title` both shown
 * and spoken. It holds no state: the caller sets `isActive` and has to clear it on the tiles
 * beside it.
 */
import type { ReactNode } from 'react'
import type { TextStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Text } from './Text'
import { GROWTH } from './TextGrowth'
import { Touchable } from './Touchable'

type ButtonIconProps = { Icon?: ReactNode; title?: string; onPress?: () => void; isActive?: boolean }

/** A tile with a picture: one of several choices side by side. */
export function ButtonIcon({ Icon, title, onPress, isActive = false }: ButtonIconProps) {
  // The styles depend on `isActive`, so they are asked for with it on each render.
  const themed = useThemedStyles(styles, { isActive })
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityLabel={title}
      aria-checked={isActive}
      hitSlop={0}
      onPress={onPress}
      style={themed.tile}
    >
      {Icon}
      <Text
        maxFontSizeMultiplier={GROWTH.field}
        text={title}
        size="size5"
        weight="medium"
        color="default"
        align="center"
        style={themed.title}
      />
    </Touchable>
  )
}

/**
 * With a `flex` of 0.5 two tiles fill a row by halves, and one alone takes half of it. The border
 * is 1 wide in both states, so a selection changes its colour and moves nothing.
 */
const styles = ({ colors }: Theme, { isActive }: { isActive: boolean }) =>
  ({
    tile: {
      flex: 0.5,
      alignItems: 'center',
      justifyContent: 'center',
      marginHorizontal: 4,
      paddingVertical: 20,
      backgroundColor: colors.palettes.white,
      borderWidth: 1,
      borderColor: isActive ? colors.palettes.blue3 : colors.border.default,
      borderRadius: 8,
    },
    title: { marginTop: 10 },
  }) satisfies Record<string, TextStyle>

/*
 * Builds the ticked and the empty box and lets `Toggle` show the one that fits `value`. Pressing
 * and state are left to `Toggle` and the caller; only the looks are decided here. An icon given by
 * the caller replaces the drawn box entirely, along with its size and colours.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Toggle, type IconProps, type ToggleProps } from './Toggle'

export type CheckboxProps = ToggleProps & {
  /** Of the empty box. */
  size?: number
  checkedColor?: string
  uncheckedColor?: string
  checkedIconProps?: IconProps
  /** Stand in for the ticked and the empty box. */
  checkedIcon?: ReactNode
  uncheckedIcon?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
}

export function Checkbox({
  size = 20,
  checkedColor,
  uncheckedColor,
  checkedIconProps,
  checkedIcon,
  uncheckedIcon,
  containerStyle,
  style,
  ...rest
}: CheckboxProps) {
  const { gray1, blue3 } = useTheme().colors.palettes
  // The ticked box is 20 whatever `size` says, unless `checkedIconProps`, spread last, gives
  // another size. Being disabled greys it only where no `checkedColor` is given.
  const ticked = checkedIcon ?? (
    <Box isTicked size={20} color={checkedColor ?? (rest.disabled ? gray1 : blue3)} {...checkedIconProps} />
  )
  const empty = uncheckedIcon ?? <Box size={size} color={uncheckedColor ?? gray1} />
  return <Toggle {...rest} role="checkbox" icon={rest.value ? ticked : empty} style={[containerStyle, style]} />
}

type BoxProps = Required<Pick<IconProps, 'size' | 'color'>> & Pick<IconProps, 'style'> & { isTicked?: boolean }

/**
 * All measures are shares of `size`, and the margin fills up what the box leaves: at 20 it is 17
 * wide with 1.5 on each side, which makes 20 again. The border is then 1.6 and the tick 14.
 */
function Box({ isTicked = false, size, color, style }: BoxProps) {
  const { white } = useTheme().colors.palettes
  return (
    <View
      style={[
        {
          alignItems: 'center',
          justifyContent: 'center',
          width: size * 0.85,
          height: size * 0.85,
          margin: size * 0.075,
          backgroundColor: isTicked ? color : white,
          borderWidth: size * 0.08,
          borderColor: color,
          borderRadius: size * 0.2,
        },
        style,
      ]}
    >
      {isTicked ? <LineIcon name="check" size={size * 0.7} stroke={3} color={white} /> : null}
    </View>
  )
}

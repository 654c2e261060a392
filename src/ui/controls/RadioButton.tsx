/*
 * Builds a radio button from `Toggle` by giving it the radio role and a drawn ring as its icon.
 * The value picks a ring with or without a dot. The icon props for that state are spread last, so
 * they override its size and color.
 */
import { View } from 'react-native'
import { useTheme } from '../theme/ThemeContext'
import { Toggle, type IconProps, type ToggleProps } from './Toggle'

export type RadioButtonProps = ToggleProps & {
  checkedColor?: string
  uncheckedColor?: string
  checkedIconProps?: IconProps
  uncheckedIconProps?: IconProps
}

export function RadioButton({
  checkedColor,
  uncheckedColor,
  checkedIconProps,
  uncheckedIconProps,
  style,
  ...rest
}: RadioButtonProps) {
  const { gray1, blue3, white } = useTheme().colors.palettes
  const icon = rest.value ? (
    <Ring isOn size={24} color={checkedColor ?? (rest.disabled ? gray1 : blue3)} {...checkedIconProps} />
  ) : (
    <Ring size={24} color={uncheckedColor ?? gray1} {...uncheckedIconProps} />
  )
  // A row keeps the ground on which it stands.
  const ground = rest.children ? null : { backgroundColor: white }
  return <Toggle {...rest} role="radio" icon={icon} style={[ground, style]} />
}

type RingProps = Required<Pick<IconProps, 'size' | 'color'>> & Pick<IconProps, 'style'> & { isOn?: boolean }

function Ring({ isOn = false, size, color, style }: RingProps) {
  // The ring is laid out on a grid of 24: 20 across plus a margin of 2 on both sides, so it takes
  // up exactly `size`.
  const unit = size / 24
  // Rounding half the dot keeps its width whole and even: size 18 gives 2 * round(3.75) = 8.
  const dot = 2 * Math.round(5 * unit)
  return (
    <View
      style={[
        {
          width: 20 * unit,
          height: 20 * unit,
          margin: 2 * unit,
          alignItems: 'center',
          justifyContent: 'center',
          borderWidth: 2 * unit,
          borderColor: color,
          borderRadius: 10 * unit,
        },
        style,
      ]}
    >
      {isOn ? <View style={{ width: dot, height: dot, backgroundColor: color, borderRadius: dot }} /> : null}
    </View>
  )
}

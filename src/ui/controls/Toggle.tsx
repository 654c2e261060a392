import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

export type IconProps = { size?: number; color?: string; style?: StyleProp<ViewStyle> }

export type ToggleProps = Omit<TouchableProps, 'onPress' | 'children' | 'style'> & {
  value?: boolean | null
  /** Gets the opposite of `value`; nothing changes until `value` does. */
  onValueChange?: (value: boolean) => unknown
  label?: string
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

type Props = ToggleProps & { role: 'checkbox' | 'radio'; icon: ReactNode }

/** What check boxes and radio buttons share: a picture of their state with a label beside it. */
export function Toggle({ role, icon, value, onValueChange, label, labelStyle, style, ...rest }: Props) {
  return (
    <Touchable
      accessibilityRole={role}
      accessibilityLabel={label}
      aria-checked={Boolean(value)}
      {...rest}
      onPress={() => onValueChange?.(!value)}
      style={[styles.row, style]}
    >
      {icon}
      {label ? <Text text={label} size="size6" color="default" style={[styles.label, labelStyle]} /> : null}
    </Touchable>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, marginLeft: 8 },
} as const

import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Text } from './Text'
import { NO_CONTROL, Touchable, type TouchableProps } from './Touchable'

export type IconProps = { size?: number; color?: string; style?: StyleProp<ViewStyle> }

export type ToggleProps = Omit<TouchableProps, 'onPress' | 'style'> & {
  value?: boolean | null
  /** Gets the opposite of `value`; nothing changes until `value` does. */
  onValueChange?: (value: boolean) => unknown
  label?: string
  labelStyle?: StyleProp<TextStyle>
  /** Stands beside the picture and belongs to the choice: a press on it is one, too. Screen readers tell it by itself. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

type Props = ToggleProps & { role: 'checkbox' | 'radio'; icon: ReactNode }

/** What check boxes and radio buttons share: a picture of their state with a label, or a whole row, beside it. */
export function Toggle({ role, icon, value, onValueChange, label, labelStyle, children, style, ...rest }: Props) {
  const toggle = () => onValueChange?.(!value)
  const control = (
    <Touchable
      accessibilityRole={role}
      accessibilityLabel={label}
      aria-checked={Boolean(value)}
      {...rest}
      onPress={toggle}
      style={children ? undefined : [styles.row, style]}
    >
      {icon}
      {label ? <Text text={label} size="size6" color="default" style={[styles.label, labelStyle]} /> : null}
    </Touchable>
  )
  if (!children) return control
  return (
    <Touchable {...NO_CONTROL} disabled={rest.disabled} hitSlop={0} onPress={toggle} style={[styles.row, style]}>
      {control}
      {children}
    </Touchable>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, marginLeft: 8 },
} as const

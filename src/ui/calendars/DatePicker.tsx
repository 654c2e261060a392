import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import type { Time } from '@/api/helpers/time'
import type { DatePickerMode } from '@/platform/datePicker.shared'
import { Touchable } from '../controls/Touchable'
import { FieldError } from '../inputs/FieldError'
import { spokenRefusal } from '../inputs/refusal'
import { PickerDialog, type PickerOptions } from './PickerDialog'

export type DatePickerHandle = { open: () => void; close: () => void }

export type DatePickerProps = PickerOptions & {
  /** What the field shows. Without it there is no field, and the picker opens by its handle. */
  children?: ReactNode
  /** Spoken in place of what the field shows: "End, 2027-01-01 04:30". */
  accessibilityLabel?: string
  onChange?: (date: Date) => void
  /** Where the picker opens; now, without one. */
  date?: Time
  mode?: DatePickerMode
  /** "modal" heeds `show`; any other kind opens by a tap or its handle alone. */
  datePickerType?: string
  /** Keeps the picker open for as long as the parent wants. `hidePicker` asks the parent to close it. */
  show?: boolean
  hidePicker?: () => void
  /** Stands in for the opening of the picker. */
  onPress?: () => void
  disabled?: boolean
  error?: string | null
  errorStyle?: StyleProp<TextStyle>
  /** Of the area that can be pressed. */
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  reference?: Ref<DatePickerHandle>
}

/** A field of the caller's look that asks for a date, a time or both. */
export function DatePicker({
  children,
  accessibilityLabel,
  onChange,
  mode = 'datetime',
  datePickerType = 'modal',
  show = false,
  hidePicker,
  onPress,
  disabled,
  error,
  errorStyle,
  style,
  containerStyle,
  reference,
  ...picker
}: DatePickerProps) {
  const [isOpen, setIsOpen] = useState(false)
  const open = () => setIsOpen(true)
  const close = () => {
    setIsOpen(false)
    hidePicker?.()
  }
  useImperativeHandle(reference, () => ({ open, close }))

  return (
    <View style={[styles.container, containerStyle]}>
      {children ? (
        <Touchable
          {...spokenRefusal(error)}
          accessibilityLabel={accessibilityLabel}
          disabled={disabled}
          onPress={onPress ?? open}
          style={style}
        >
          {children}
        </Touchable>
      ) : null}
      <PickerDialog
        {...picker}
        mode={mode}
        isOpen={isOpen || (show && datePickerType === 'modal')}
        onCancel={close}
        onConfirm={(date) => {
          close()
          onChange?.(date)
        }}
      />
      <FieldError error={error} style={[styles.error, errorStyle]} />
    </View>
  )
}

const styles = {
  // It takes its share of a row. In a column it is as high as its content, which the browser would squeeze.
  container: { flex: 1, minHeight: 'auto' },
  error: { marginVertical: 4 },
} as const

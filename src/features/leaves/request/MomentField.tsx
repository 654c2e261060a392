import type { StyleProp, ViewStyle } from 'react-native'
import { format, now, withTime, type Time } from '@/api/helpers/time'
import { DatePicker, globalStyles, Text, type FieldMessages } from '@/ui'

type MomentFieldProps = {
  label: string
  date: Date | null
  /** Asks for the last moment. Who chooses days and leaves the times alone means the whole of them. */
  isEnd?: boolean
  /** How the chosen time is written. */
  pattern?: string
  minimumDate?: Time
  maximumDate?: Time
  error?: FieldMessages
  onChange: (date: Date) => void
  style?: StyleProp<ViewStyle>
}

/** Asks when leave begins or ends: a day and a time. */
export function MomentField(props: MomentFieldProps) {
  const { label, date, isEnd = false, pattern = 'DD-MM-YYYY [at] HH:mm', error, style, ...picker } = props
  const text = date ? format(date, pattern) : ''
  return (
    <DatePicker
      {...picker}
      accessibilityLabel={[label, text].filter(Boolean).join(', ')}
      date={date ?? withTime(picker.minimumDate ?? now(), isEnd ? '23:59' : '00:00')}
      error={error ? String(error) : null}
      containerStyle={globalStyles.flex0}
      style={[styles.field, error ? globalStyles.error : null, style]}
    >
      <Text size="size6" weight="semibold" color={error ? 'error' : 'light2'} text={label} />
      {text ? <Text size="size5" weight="semibold" color="default" text={text} /> : null}
    </DatePicker>
  )
}

const styles = {
  field: { ...globalStyles.fieldBox, justifyContent: 'center', gap: 2 },
} satisfies Record<string, ViewStyle>

import { useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { dayOf, format, now, withTime, type Time } from '@/api/helpers/time'
import { DatePicker, globalStyles, Text, type FieldMessages } from '@/ui'
import { timeOfStart } from './rules'

type MomentFieldProps = {
  label: string
  date: Date | null
  /** Who chooses days and leaves the times alone means the whole of them, and of today what is left. */
  part?: 'start' | 'end'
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
  const { label, date, part, pattern = 'DD-MM-YYYY [at] HH:mm', error, style, ...picker } = props
  const [openedAt] = useState(now)
  const text = date ? format(date, pattern) : ''
  const timeOn = (day: string) => (part === 'end' ? '23:59' : timeOfStart(day, openedAt))
  const day = dayOf(picker.minimumDate ?? openedAt)
  return (
    <DatePicker
      {...picker}
      accessibilityLabel={[label, text].filter(Boolean).join(', ')}
      date={date ?? withTime(day, timeOn(day))}
      timeOn={part && timeOn}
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

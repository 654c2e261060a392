import { View } from 'react-native'
import { format, type Time } from '@/api/helpers/time'
import { DatePicker, globalStyles, Text } from '@/ui'
import type { Span } from '../form'

const PATTERNS = { date: 'D MMM YYYY', time: 'HH:mm', datetime: 'D MMM YYYY - HH:mm' }

type TimeFieldProps = {
  label: string
  mode: keyof typeof PATTERNS
  date: Time
  /** Written instead, where more than that date changes with it. */
  span?: Span
  /** How the field writes it. */
  pattern?: string
  minimumDate?: Time
  disabled?: boolean
  onChange: (date: Date) => void
}

/** A date or a time of the booking, to be changed by a press. */
export function TimeField({ label, mode, date, span, pattern = PATTERNS[mode], ...picker }: TimeFieldProps) {
  const text = (span ? [span.start_date, span.end_date] : [date]).map((time) => format(time, pattern)).join(' - ')
  return (
    <DatePicker {...picker} mode={mode} date={date} accessibilityLabel={`${label}, ${text}`} style={fieldBox}>
      <Labelled label={label} text={text} />
    </DatePicker>
  )
}

export const Labelled = ({ label, text }: { label: string; text: string }) => (
  <View style={styles.texts}>
    <Text text={label} size="size7" color="light2" />
    <Text text={text} size="size6" weight="semibold" color="default" />
  </View>
)

export const fieldBox = { ...globalStyles.fieldBox, justifyContent: 'center' } as const

const styles = { texts: { gap: 2 } } as const

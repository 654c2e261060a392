import { View } from 'react-native'
import { format, type Time } from '@/api/helpers/time'
import { DatePicker, globalStyles, Text } from '@/ui'

const PATTERNS = { date: 'D MMM YYYY', time: 'HH:mm', datetime: 'D MMM YYYY - HH:mm' }

type TimeFieldProps = {
  label: string
  mode: keyof typeof PATTERNS
  date: Time
  /** How the field writes it. */
  pattern?: string
  minimumDate?: Time
  disabled?: boolean
  onChange: (date: Date) => void
}

/** A date or a time of the booking, to be changed by a press. */
export function TimeField({ label, mode, date, pattern = PATTERNS[mode], ...picker }: TimeFieldProps) {
  const text = format(date, pattern)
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

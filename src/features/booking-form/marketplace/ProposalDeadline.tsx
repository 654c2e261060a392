import { View } from 'react-native'
import { format, now, toDate, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DatePicker, globalStyles, Input, Text } from '@/ui'

type ProposalDeadlineProps = {
  /** Null until one is chosen. */
  value: Time
  /** Until when it can be. */
  start_date: Time
  error: string
  onChange: (deadline: Date) => void
}

const PARTS = [
  { mode: 'date', label: 'brv_label_date', pattern: 'MMM DD, YYYY' },
  { mode: 'time', label: 'brv_label_time', pattern: 'HH:mm' },
] as const

/** Until when proposals can be made. */
export function ProposalDeadline({ value, start_date, error, onChange }: ProposalDeadlineProps) {
  const t = useT()
  return (
    <View style={styles.block}>
      <View style={[globalStyles.row, globalStyles.gap8]}>
        {PARTS.map(({ mode, label, pattern }) => (
          <DatePicker
            key={mode}
            mode={mode}
            date={value}
            minimumDate={now()}
            maximumDate={toDate(start_date)}
            onChange={onChange}
          >
            <Input label={t(label)} showTextInput={false} text1={format(value, pattern)} />
          </DatePicker>
        ))}
      </View>
      {error ? <Text role="alert" size="size6" style={globalStyles.colorDanger} text={t(error)} /> : null}
    </View>
  )
}

const styles = { block: { gap: 8, padding: 12 } } as const

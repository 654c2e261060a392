/*
 * Shows one deadline as two fields side by side, a date and a time, with an alert below when there
 * is a problem. It holds no state: both pickers get the same value and the same onChange, and the
 * caller stores the result.
 */
import { View } from 'react-native'
import { format, now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DatePicker, globalStyles, Input, Text } from '@/ui'
import type { Stamp } from '../form'

type ProposalDeadlineProps = {
  /** Null until one is picked. */
  value: Stamp | null
  /** By then it must have passed. */
  start_date: Stamp
  /** The key of what is wrong with it. */
  problem: string | null
  /**
   * Called by either picker with a full Date, not with a day or an hour alone.
   */
  onChange: (deadline: Date) => void
}

const PARTS = [
  { mode: 'date', label: 'brv_label_date', pattern: 'MMM DD, YYYY' },
  { mode: 'time', label: 'brv_label_time', pattern: 'HH:mm' },
] as const

/** Until when proposals can be made. */
export function ProposalDeadline({ value, start_date, problem, onChange }: ProposalDeadlineProps) {
  const t = useT()
  // The limits only steer the pickers. If the start is moved or time goes by, a value already
  // picked can end up outside them, and then the alert tells.
  return (
    <View style={styles.block}>
      <View style={[globalStyles.row, globalStyles.gap8]}>
        {PARTS.map(({ mode, label, pattern }) => (
          <DatePicker
            key={mode}
            mode={mode}
            date={value}
            minimumDate={now()}
            maximumDate={start_date}
            onChange={onChange}
          >
            <Input label={t(label)} showTextInput={false} text1={format(value, pattern)} />
          </DatePicker>
        ))}
      </View>
      {problem ? <Text role="alert" size="size6" style={globalStyles.colorDanger} text={t(problem)} /> : null}
    </View>
  )
}

const styles = { block: { gap: 8, padding: 12 } } as const

/*
 * Shows a title with two selects, for the amount and the unit of an interval. No state is held: a
 * select reports just the field that it changed, so the owner has to merge that into the whole
 * interval.
 */
import { View } from 'react-native'
import { globalStyles, IntervalSelect, Text } from '@/ui'
import type { Interval, IntervalUnit } from '../form'

/**
 * Runs from 0 to 60 with value and index alike. The placeholder below relies on that: 45 is an
 * index of the list, 90 and 1.5 are not.
 */
const AMOUNTS = Array.from({ length: 61 }, (_, value) => ({ value, label: String(value) }))
const UNITS = (['min', 'hour', 'day'] satisfies IntervalUnit[]).map((value) => ({ value, label: value }))

type SendIntervalProps = { title: string; value: Interval; onChange: (interval: Partial<Interval>) => void }

/** How long a request waits before it goes on to the next ones. */
export function SendInterval({ title, value, onChange }: SendIntervalProps) {
  // Despite its name the amount is counted in the unit beside it: 2 with 'hour' is two hours.
  const { sending_interval_minutes: amount, sending_interval_unit: unit } = value
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
      <Text size="size6" weight="semibold" color="default" text={title} style={globalStyles.flex1} />
      <IntervalSelect
        accessibilityLabel={title}
        options={AMOUNTS}
        value={amount}
        // A stored one may be none of the options: 90 minutes are 1.5 hours.
        placeholder={amount in AMOUNTS ? undefined : String(amount)}
        onValueChange={(next) => next !== null && onChange({ sending_interval_minutes: next })}
      />
      <IntervalSelect
        accessibilityLabel={title}
        options={UNITS}
        value={unit}
        onValueChange={(next) => next && onChange({ sending_interval_unit: next })}
      />
    </View>
  )
}

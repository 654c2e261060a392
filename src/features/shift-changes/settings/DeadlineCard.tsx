/*
 * Draws one time limit of the policy as a sentence: a checkbox that turns it on, an amount, and a
 * unit of hours or minutes. It reads the parent's form through field names built from its props,
 * and sends each choice back through onUpdate as a partial change.
 */
import { View, type ViewStyle } from 'react-native'
import type { ShiftSetting } from '@/api/shiftSettings'
import { useT } from '@/i18n'
import { Card, Checkbox, IntervalSelect, Text } from '@/ui'
import { LONGEST, withUnit, type Deadline } from './rules'

/** What each block of the policy gets. */
export type BlockProps = {
  form: ShiftSetting
  disabled: boolean
  onUpdate: (changes: Partial<ShiftSetting>) => void
}

type DeadlineCardProps = BlockProps & {
  /** A key. */
  label: string
  /**
   * Passed apart from the deadline because the names don't always match: can_cancel_shift goes
   * with cancel_shift, while for changes both are the same.
   */
  flag: 'can_cancel_shift' | 'can_initiate_change_request_before'
  deadline: Deadline
}

/** Something that talents may do until some time before the shift. */
export function DeadlineCard({ label, flag, deadline, form, disabled, onUpdate }: DeadlineCardProps) {
  const t = useT()
  // With 'cancel_shift' the fields are cancel_shift_value and cancel_shift_unit.
  const amount = `${deadline}_value` as const
  const unit = form[`${deadline}_unit`]
  // Runs from 1 to the longest for the unit: a limit of 3 would give 1, 2, 3. As 0 isn't among the
  // choices, an amount that is empty or 0 is shown as 1.
  const amounts = Array.from({ length: LONGEST[unit] }, (_, index) => index + 1)
  // While the box is unticked the amount and unit stay in sight but locked. The checkbox follows
  // disabled alone, otherwise a limit once turned off couldn't be turned on again.
  const isOff = disabled || !form[flag]
  return (
    <Card.CardWrapper style={styles.card}>
      <Checkbox
        label={t(label)}
        value={form[flag]}
        disabled={disabled}
        onValueChange={(value) => onUpdate({ [flag]: value })}
      />
      <View style={styles.sentence}>
        <IntervalSelect
          accessibilityLabel={t(label)}
          options={amounts.map((value) => ({ value, label: String(value) }))}
          value={form[amount] || 1}
          disabled={isOff}
          onValueChange={(value) => value && onUpdate({ [amount]: value })}
        />
        <IntervalSelect
          accessibilityLabel={t(label)}
          options={[
            { value: 'hours', label: t('brv_label_hours') },
            { value: 'minutes', label: t('brv_label_minutes') },
          ]}
          value={unit}
          disabled={isOff}
          onValueChange={(value) => value && onUpdate(withUnit(form, deadline, value))}
        />
        <Text size="size6" color="default" text={t('brv_label_of_shift_start')} />
      </View>
    </Card.CardWrapper>
  )
}

const styles = {
  card: { padding: 12, gap: 10 },
  sentence: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingLeft: 28 },
} satisfies Record<string, ViewStyle>

import { useT } from '@/i18n'
import { Checkbox } from '@/ui'
import type { SettingsForm } from './rules'
import type { BlockProps } from './useTimeTracker'

type Flag = { [Field in keyof SettingsForm]-?: SettingsForm[Field] extends boolean ? Field : never }[keyof SettingsForm]

type FlagBoxProps = BlockProps & {
  field: Flag
  /** A key. */
  label: string
}

/** A rule that holds or not. */
export function FlagBox({ field, label, form, disabled, onUpdateFormState }: FlagBoxProps) {
  const t = useT()
  return (
    <Checkbox
      label={t(label)}
      value={form[field]}
      disabled={disabled}
      onValueChange={(value) => onUpdateFormState({ [field]: value })}
      style={styles.box}
    />
  )
}

// In a sentence a long label takes several lines.
const styles = { box: { flexShrink: 1, paddingVertical: 4 } } as const

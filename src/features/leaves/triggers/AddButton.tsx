/*
 * Shows a button that passes its kind to `onPress` and adds nothing itself; the list belongs to
 * whoever renders it. Of `settings` only the length counts, to word the label: with 0 it offers a
 * condition, with 1 or more another one.
 */
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'
import type { Kind } from './rules'

type AddButtonProps = {
  type?: Kind
  onPress: (type: Kind) => void
  /** Those that the section has already. */
  settings: readonly unknown[]
}

/** Adds a trigger to its section. */
export function AddButton({ type = 'sick', onPress, settings }: AddButtonProps) {
  const t = useT()
  const label = t(settings.length ? 'brv_label_add_another_condition' : 'brv_label_add_condition')
  return (
    <Touchable onPress={() => onPress(type)} style={styles.button}>
      <LineIcon name="add" size={20} color={theme.colors.palettes.blue3} />
      <Text size="size6" weight="semibold" text={label} />
    </Touchable>
  )
}

const styles = {
  button: { ...globalStyles.rowAlignCenter, alignSelf: 'center', gap: 6, padding: 8 },
} satisfies Record<string, ViewStyle>

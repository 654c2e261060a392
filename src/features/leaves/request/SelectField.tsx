/*
 * Draws a captioned line with the chosen value, an optional error and a chevron, and calls
 * `onPress` when it is touched. It keeps no state of its own: the caller opens the list and passes
 * the new value back in.
 */
import { useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

type SelectFieldProps = {
  /** A translation key. */
  label?: string
  value?: string
  hasError?: boolean
  /**
   * Drawn only while `hasError` is true, below the value if there is one.
   */
  errorMessage?: string
  onPress?: () => void
}

/** Shows what is chosen on a line, and opens the choice. */
export function SelectField(props: SelectFieldProps) {
  const { label = 'brv_label_leave_type', value = '', hasError = false, errorMessage = '', onPress } = props
  const t = useT()
  const { width } = useWindowDimensions()
  // An empty label isn't translated, and the caption is then left out; a label that isn't passed
  // falls back to the leave type.
  const name = label && t(label)
  return (
    <View style={{ width: width * 0.9 }}>
      {name ? <Text size="size7" weight="semibold" color="light" text={name} /> : null}
      <Touchable accessibilityLabel={[name, value].filter(Boolean).join(', ')} onPress={onPress} style={styles.row}>
        <View style={globalStyles.flex1}>
          {value ? <Text size="size6" weight="semibold" color="default" text={value} /> : null}
          {hasError ? <Text size="size6" weight="semibold" color="error" text={errorMessage} /> : null}
        </View>
        <LineIcon name="chevron-down" size={24} color={theme.colors.palettes.gray3} />
      </Touchable>
    </View>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, minHeight: 40 },
} satisfies Record<string, ViewStyle>

/*
 * Shows a label above a formatted day or time, which together open the picker, with an optional
 * cross beside them. The mode decides both the picker's kind and the pattern of the text, and the
 * handlers for change and press go to the picker untouched.
 */
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DatePicker, globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

/**
 * The time has twelve hours, in line with is24Hour below: half past three in the afternoon reads
 * "03:30 pm".
 */
const PATTERNS = { date: 'YYYY-MM-DD', time: 'hh:mm a' }

type MomentFieldProps = {
  label: string
  mode: keyof typeof PATTERNS
  date: Date
  /**
   * Changes only the colour of the value.
   */
  isActive?: boolean
  onChange?: (date: Date) => void
  /** Stands in for the opening of the picker. */
  onPress?: () => void
  /** Without it there is no cross. */
  onReset?: () => void
}

/** A day or a time of day to choose. Several share a row. */
export function MomentField({ label, mode, date, isActive = false, onReset, ...picker }: MomentFieldProps) {
  const t = useT()
  const text = format(date, PATTERNS[mode])
  return (
    <View style={styles.field}>
      <DatePicker {...picker} mode={mode} date={date} is24Hour={false} accessibilityLabel={`${label}, ${text}`}>
        <Text size="size7" weight="semibold" color="light2" text={label} />
        <Text size="size5" weight="semibold" color={isActive ? 'blue3' : 'default'} text={text} />
      </DatePicker>
      {onReset ? (
        <Touchable accessibilityLabel={`${t('brv_label_reset')}, ${label}`} hitSlop={8} onPress={onReset}>
          <LineIcon name="close" size={18} color={theme.colors.palettes.gray4} />
        </Touchable>
      ) : null}
    </View>
  )
}

/**
 * With flex 1, fields in the same row divide its width evenly.
 */
const styles = {
  field: { ...globalStyles.rowAlignCenter, flex: 1, gap: 4, paddingHorizontal: 12, paddingVertical: 6 },
} satisfies Record<string, ViewStyle>

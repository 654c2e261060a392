/*
 * Draws a start and an end day side by side, each a field that opens a picker for a day without a
 * time. Both dates belong to the caller: a choice goes out through its setter, and the box shows
 * the new day once the caller passes it back. The start day is handed to the second half as its
 * earliest choice.
 */
import { View, type ViewStyle } from 'react-native'
import { format, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'
import { DatePicker, type DatePickerProps } from './DatePicker'

type DateMenuProps = {
  startDate?: Time
  endDate?: Time
  setStartDate?: (date: Date) => void
  setEndDate?: (date: Date) => void
  /** In Unicode's letters: "yyyy-MM-dd". */
  dateFormat?: string
  disabled?: boolean
  /**
   * Each text shows only while its own date is missing; a date that is set hides it, even if the
   * caller still passes the error.
   */
  errors?: { from?: string; to?: string }
}

/** From one day to another, in two halves of one box. */
export function DateMenu(props: DateMenuProps) {
  const { startDate, endDate, setStartDate, setEndDate, dateFormat = 'yyyy-MM-dd', disabled, errors = {} } = props
  const t = useT()
  const themed = useThemedStyles(styles)
  // The format helper takes capital letters for year and day, so "yyyy-MM-dd" becomes
  // "YYYY-MM-DD". The M for months is the same in both notations and stays.
  const pattern = dateFormat.replaceAll('y', 'Y').replaceAll('d', 'D')
  return (
    <View style={[themed.box, disabled && themed.disabled]}>
      <Half
        label={t('brv_label_from_date')}
        date={startDate}
        pattern={pattern}
        disabled={disabled}
        error={startDate ? '' : errors.from}
        onChange={setStartDate}
      />
      <Half
        label={t('brv_label_to_date')}
        date={endDate}
        pattern={pattern}
        disabled={disabled}
        minimumDate={startDate}
        error={endDate ? '' : errors.to}
        onChange={setEndDate}
        containerStyle={themed.divided}
      />
    </View>
  )
}

/**
 * The rest of the props goes on to DatePicker, the error among them, which is also read here to
 * make room for it. Any datePickerType but "modal" makes DatePicker ignore `show`, so a half opens
 * by a tap.
 */
function Half({ label, date, pattern, ...picker }: DatePickerProps & { label: string; pattern: string }) {
  const { colors } = useTheme()
  const themed = useThemedStyles(styles)
  return (
    <DatePicker
      {...picker}
      date={date}
      mode="date"
      datePickerType="datePicker"
      style={themed.half}
      errorStyle={themed.error}
    >
      <View style={[themed.texts, date ? themed.filled : null, picker.error ? themed.raised : null]}>
        <Text text={label} size="size6" weight="semibold" color="light" />
        {date ? <Text text={format(date, pattern)} size="size5" weight="semibold" color="default" /> : null}
      </View>
      <LineIcon name="chevron-down" size={18} color={colors.palettes.gray3} />
    </DatePicker>
  )
}

/**
 * Both filled and raised set paddingBottom. They don't meet, since DateMenu passes an empty error
 * to a half that has a date.
 */
const styles = ({ colors }: Theme) =>
  ({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginTop: 10,
      backgroundColor: colors.palettes.white,
      borderWidth: 1,
      borderColor: colors.border.default,
      borderRadius: 5,
    },
    disabled: { opacity: 0.5 },
    half: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 12, paddingVertical: 10 },
    texts: { flex: 1 },
    // In line with the fields above and below.
    filled: { gap: 1.5, paddingBottom: 2 },
    divided: { borderLeftWidth: 1, borderLeftColor: colors.border.default },
    // The error stands in line with the label, which makes room for it.
    error: { position: 'absolute', bottom: 4, left: 7, marginVertical: 0 },
    raised: { paddingBottom: 14 },
  }) satisfies Record<string, ViewStyle>

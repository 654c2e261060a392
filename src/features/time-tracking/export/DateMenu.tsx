/*
 * Shows two date and time fields, start above end, each with a picker and a button that empties
 * it. The dates belong to the caller: a choice goes up through a setter and comes back as a prop,
 * with null for nothing chosen. Both fields are the same component and differ in the time they
 * open at, and in the lower limit that the end has.
 */
import { View, type ViewStyle } from 'react-native'
import { format, now, withTime } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DatePicker, Input, LineIcon, theme, Touchable, type FieldMessages } from '@/ui'

type DateMenuProps = {
  startDate: Date | null
  endDate: Date | null
  setStartDate: (date: Date | null) => void
  setEndDate: (date: Date | null) => void
  /**
   * Keyed by the names in the export's payload, from and to, not by those of the date props.
   */
  errors: { from?: FieldMessages; to?: FieldMessages }
}

/** The first and the last moment of a span, one below the other. */
export function DateMenu({ startDate, endDate, setStartDate, setEndDate, errors }: DateMenuProps) {
  const t = useT()
  return (
    <View style={styles.fields}>
      <Moment
        label={t('brv_label_start_date_time')}
        date={startDate}
        opensAt="00:00"
        error={errors.from}
        onChange={setStartDate}
      />
      <Moment
        label={t('brv_label_end_date_time')}
        date={endDate}
        opensAt="23:59"
        error={errors.to}
        minimumDate={startDate ?? now()}
        onChange={setEndDate}
      />
    </View>
  )
}

type MomentProps = {
  label: string
  date: Date | null
  /** Who chooses days and leaves the times alone means the whole of them. */
  opensAt: string
  error?: FieldMessages
  minimumDate?: Date
  onChange: (date: Date | null) => void
}

/**
 * The picker is given today at opensAt, whatever date is held, so a day picked without touching
 * the time starts at 00:00 or ends at 23:59.
 */
function Moment({ label, date, opensAt, error, minimumDate, onChange }: MomentProps) {
  const t = useT()
  // An empty text also keeps the value out of the accessibility label, which is then the bare
  // label.
  const text = date ? format(date, 'DD-MM-YYYY HH:mm') : ''
  return (
    <View style={styles.field}>
      <DatePicker
        accessibilityLabel={text ? `${label}, ${text}` : label}
        date={withTime(now(), opensAt)}
        minimumDate={minimumDate}
        onChange={onChange}
      >
        <Input label={label} value={text} showTextInput={false} text1={text} error={error} />
      </DatePicker>
      {date ? (
        <Touchable
          accessibilityLabel={`${t('brv_label_clear')}, ${label}`}
          onPress={() => onChange(null)}
          style={styles.clear}
        >
          <LineIcon name="close" size={20} color={theme.colors.palettes.gray4} />
        </Touchable>
      ) : null}
    </View>
  )
}

/**
 * The clear button lies over the input at its right edge; justifyContent on the field centres it
 * vertically, as it has no top or bottom of its own.
 */
const styles = {
  fields: { gap: 12, marginBottom: 8 },
  field: { justifyContent: 'center' },
  clear: { position: 'absolute', right: 12 },
} satisfies Record<string, ViewStyle>

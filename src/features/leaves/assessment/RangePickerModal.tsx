/*
 * Lets a start and an end be picked in a sheet and hands them over as whole months when saved.
 * Until then both dates are local state, so closing without saving leaves the shown range alone.
 * Cleared fields hold null, which rangeOfMonths turns into the whole year.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { today, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  DatePicker,
  globalStyles,
  LineIcon,
  SheetContent,
  SheetModal,
  Text,
  theme,
  Touchable,
  type SheetModalProps,
} from '@/ui'
import { monthName, rangeOfMonths, type MonthRange } from './rules'

type RangePickerModalProps = Pick<SheetModalProps, 'reference'> & {
  /** The shown one. */
  year: number
  handleDateRange: (range: MonthRange) => void
}

/** Asks for a run of whole months; with an end missing, for the whole year. It keeps what was chosen. */
export function RangePickerModal({ reference, year, handleDateRange }: RangePickerModalProps) {
  const t = useT()
  // Today's month in the shown year: on 2025-05-20 with 2024 shown, the slice "-05" gives
  // "2024-05-01". Both fields start with it, so saving at once chooses May 2024 alone.
  const thisMonth = `${year}${today().slice(4, 7)}-01`
  // The initial value is read on mounting only. Another year reaches the fields because the parent
  // changes this component's key with it.
  const [start, setStart] = useState<Time>(thisMonth)
  // The start limits the end's picker but not an end already chosen, so the start can still move
  // past it. Saving copes with that: July as start and May as end become 1 May to 31 July.
  const [end, setEnd] = useState<Time>(thisMonth)
  const maximumDate = `${year}-12-31`
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_date_range')}
      headerRightTitle={t('brv_label_save')}
      render={(close) => (
        <SheetContent
          onHeaderRightPress={() => {
            handleDateRange(rangeOfMonths(start, end))
            close()
          }}
        >
          <View style={styles.fields}>
            <MonthField
              label={t('brv_label_start_date')}
              text={start ? monthName(start, year) : ''}
              date={start ?? thisMonth}
              maximumDate={maximumDate}
              onChange={setStart}
            />
            <MonthField
              label={t('brv_label_end_date')}
              text={end ? monthName(end, year) : ''}
              date={end ?? thisMonth}
              minimumDate={start}
              maximumDate={maximumDate}
              onChange={setEnd}
            />
          </View>
        </SheetContent>
      )}
    />
  )
}

type MonthFieldProps = {
  label: string
  /**
   * Empty once cleared, which also hides the clear button. The start has no lower limit, so a
   * month of an earlier year is possible and is written with its year.
   */
  text: string
  /** Where the picker opens. */
  date: Time
  /**
   * Absent for the start field, and null for the end field while the start is cleared.
   */
  minimumDate?: Time
  maximumDate: Time
  onChange: (date: Time) => void
}

/**
 * The remaining props, the date and its limits, go to the picker untouched. The clear button
 * stands beside the picker, not inside it, so that clearing does not open it.
 */
function MonthField({ label, text, onChange, ...picker }: MonthFieldProps) {
  const t = useT()
  return (
    <View style={styles.field}>
      <DatePicker
        {...picker}
        mode="date"
        accessibilityLabel={[label, text].filter(Boolean).join(', ')}
        onChange={onChange}
        style={styles.value}
      >
        <Text size="size7" weight="semibold" color="light2" text={label} />
        {text ? <Text size="size5" weight="semibold" color="default" text={text} /> : null}
      </DatePicker>
      {text ? (
        <Touchable accessibilityLabel={`${t('brv_label_clear')}, ${label}`} onPress={() => onChange(null)}>
          <LineIcon name="close" size={20} color={theme.colors.palettes.gray4} />
        </Touchable>
      ) : null}
    </View>
  )
}

const styles = {
  fields: { ...globalStyles.row, gap: 8 },
  field: { ...globalStyles.fieldBox, ...globalStyles.rowAlignCenter, flex: 1 },
  value: { justifyContent: 'center', minHeight: 54 },
} satisfies Record<string, ViewStyle>

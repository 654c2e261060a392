import { useState, type ReactNode } from 'react'
import { ScrollView, useWindowDimensions, type ViewStyle } from 'react-native'
import { now, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Button } from '../controls/Button'
import { Footer } from '../controls/Footer'
import { BottomModal } from '../sheets/BottomModal'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'
import { DayPicker, WHOLE_MONTH } from './DayPicker'
import { MonthSwitch } from './MonthSwitch'
import { PickerHeader } from './PickerHeader'
import { marksOf, rangeOf, type DayRange } from './range'

type DateRangeProps = {
  open?: boolean
  onClose?: () => void
  /** Gets the range when the user applies it. Both days are null while none was chosen, and the same for a single one. */
  setDateRange: (range: DayRange) => void
  minDate?: Time
  children?: ReactNode
}

/** Asks for a day, or for the first and the last of several. It keeps them: a later Apply without a new choice sends them again. */
export function DateRange({ open = false, onClose, setDateRange, minDate, children }: DateRangeProps) {
  const t = useT()
  const { height } = useWindowDimensions()
  const [range, setRange] = useState<DayRange>({ startDate: null, endDate: null })
  const close = () => onClose?.()
  const apply = () => {
    close()
    setDateRange(range)
  }
  return (
    <>
      <BottomModal
        show={open}
        onClose={close}
        height={Math.max(height * 0.7, WHOLE_MONTH)}
        label={t('brv_label_select_date_range')}
      >
        <PickerHeader title={t('brv_label_select_date_range')} onClose={close} />
        <RangePicker minDate={minDate} onChange={setRange} />
        <Footer>
          <Button newDesignStytem title={t('brv_label_apply')} onPress={apply} containerStyle={globalStyles.width100} />
        </Footer>
      </BottomModal>
      {children}
    </>
  )
}

type RangePickerProps = { minDate?: Time; onChange: (range: DayRange) => void }

/** The last two days that were pressed make the range; the first one is a range by itself. */
function RangePicker({ minDate, onChange }: RangePickerProps) {
  const theme = useTheme()
  const [month, setMonth] = useState(now)
  const [pressed, setPressed] = useState<string[]>([])
  const press = (day: string) => {
    const last = [...pressed, day].slice(-2)
    setPressed(last)
    onChange(rangeOf(last))
  }
  return (
    <ScrollView contentContainerStyle={styles.calendar}>
      <MonthSwitch month={month} onChange={setMonth} />
      <DayPicker
        month={month}
        onMonthChange={setMonth}
        onDayPress={press}
        markedDates={marksOf(rangeOf(pressed), theme)}
        minDate={minDate}
      />
    </ScrollView>
  )
}

const styles = {
  calendar: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 12, paddingBottom: 16 },
} satisfies Record<string, ViewStyle>

/*
 * Shows a month in a sheet and keeps two things meanwhile: the day chosen and the month in view.
 * The header's arrows and the calendar move the month alone, while a pressed day sets both.
 * Nothing reaches `onDateChange` until the bottom button is pressed. Calendar props from the
 * caller are spread last, over the sheet's own.
 */
import { useState } from 'react'
import { useWindowDimensions, View, type ViewStyle } from 'react-native'
import { add, dayOf, format, isValid, now, type Time } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { SheetContent } from '../sheets/SheetContent'
import { SheetModal, type SheetHolder } from '../sheets/SheetModal'
import { useTheme } from '../theme/ThemeContext'
import { DayPicker, WHOLE_MONTH, type DayPickerProps } from './DayPicker'
import { PeriodHeader } from './PeriodHeader'

/**
 * `month` and `onMonthChange` are left out because the sheet keeps the month itself.
 */
type SheetDatePickerProps = Partial<Omit<DayPickerProps, 'month' | 'onMonthChange'>> & {
  reference: SheetHolder
  /** Gets the day that was pressed, "YYYY-MM-DD", or `currentDate` as it was at first. */
  onDateChange?: (day: Time) => void
  /** The day shown and chosen at first; now, without one. Later changes don't matter. */
  currentDate?: Time
  /** Today, without one. `minDate={null}` lets all days be pressed. */
  minimumDate?: Time
  onClose?: () => void
}

/**
 * Asks for a day, which it hands over on "Save". Whoever passes an `onDayPress` and `markedDates` keeps the choice
 * itself.
 */
export function SheetDatePicker(props: SheetDatePickerProps) {
  // `calendar` holds whatever isn't named here and replaces the sheet's `minDate`, `markedDates`
  // and `onDayPress` where it has them. A key that is present but undefined replaces them too.
  const { reference, onDateChange, currentDate, minimumDate, onClose, ...calendar } = props
  const t = useT()
  // The sheet takes 65% of this, 520 of 800 for instance, but not less than `WHOLE_MONTH`.
  const { height } = useWindowDimensions()
  const { gray5, blue3, white } = useTheme().colors.palettes
  const today = useToday()
  const [chosen, setChosen] = useState<Time>(() => currentDate ?? now())
  // Marks are keyed by day, whereas `chosen` may carry a time of day as well.
  const chosenDay = dayOf(chosen)
  // A `currentDate` that isn't valid stays in `chosen`, but the header must format and step a real
  // month, so the view starts at the present one.
  const [month, setMonth] = useState(() => (isValid(chosen) ? chosen : now()))

  // Sets the month along with the day, so that the header names the month of the day pressed.
  const choose = (day: string) => {
    setChosen(day)
    setMonth(day)
  }
  // The sheet is told to close before the caller hears the day. With the caller's own `onDayPress`
  // in place of `choose`, `chosen` stays as it was at first, and that is what is handed over.
  const save = (close: () => void) => {
    close()
    onDateChange?.(chosen)
  }

  return (
    <SheetModal
      reference={reference}
      sheetHeight={Math.max(height * 0.65, WHOLE_MONTH)}
      headerTitle={t('brv_label_select_date')}
      headerRightIcon={<></>}
      showBottomButton
      bottomButtonTitle={t('brv_label_save')}
      onClose={onClose}
      scrollable
      childrenContainerStyle={styles.body}
      childrenContentContainerStyle={styles.content}
      render={(close) => (
        <SheetContent onBottomButtonPress={() => save(close)}>
          <PeriodHeader
            title={format(month, 'MMMM YYYY')}
            titleProps={{ size: 'size4', weight: 'bold' }}
            icon={<LineIcon name="chevron-right" size={24} color={gray5} />}
            iconSize={24}
            onStep={(step) => setMonth(add(month, step, 'months'))}
            style={styles.header}
          />
          <View style={[styles.calendar, { backgroundColor: white }]}>
            <DayPicker
              month={month}
              onMonthChange={setMonth}
              minDate={minimumDate ?? today}
              markedDates={{ [chosenDay]: { color: blue3, textColor: white, startingDay: true, endingDay: true } }}
              onDayPress={choose}
              {...calendar}
            />
          </View>
        </SheetContent>
      )}
    />
  )
}

const styles = {
  body: { paddingTop: 0, backgroundColor: 'rgba(250, 250, 250, 0.93)' },
  content: { width: '100%', backgroundColor: 'transparent' },
  header: { paddingVertical: 10, paddingLeft: 16, paddingRight: 10 },
  calendar: { paddingTop: 10 },
} satisfies Record<string, ViewStyle>

/*
 * Lets the user choose event types and a week in a sheet, and hands both over together when the
 * bottom button is pressed. Two drafts are nested here: FilterSheet holds the chosen types and
 * date, and WeekField holds the day tapped in its picker. That day moves up through onChange when
 * the picker reports onDateChange, while onClose sets it back to the date FilterSheet passed down.
 * The owner hears of none of this before onBottomButtonPress.
 */
import { useState } from 'react'
import { BOOKINGS, HOLIDAYS, INTERVIEWS } from '@/api/constants/changeRequests'
import { handleMultipleItemsSelection } from '@/api/helpers/selection'
import { add, dayOf, startOf, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  globalStyles,
  marksOf,
  PickerField,
  SearchablePicker,
  SheetDatePicker,
  SheetModal,
  Text,
  theme,
  useSheet,
  type SheetModalProps,
} from '@/ui'
import type { ShownTypes } from './useWeek'

/**
 * Both members are present even if the user changed just one, so a receiver can set them without
 * merging.
 */
export type ScheduleFilter = { selectedEventTypes: ShownTypes; calendarDate: Time }

type FilterSheetProps = Pick<SheetModalProps, 'reference'> & {
  /** What is chosen at first. */
  selectedEventsToShow: ShownTypes
  /**
   * Any day of the week will do, as WeekField works out the week around it.
   */
  selectedDate: Time
  /**
   * Nothing here closes the sheet after the press; ShiftsTab does so in its handler.
   */
  onBottomButtonPress: (filter: ScheduleFilter) => void
}

/** Which kinds of events the schedule shows, and which week. What the user chose stays for the next time. */
export function FilterSheet({ reference, selectedEventsToShow, selectedDate, onBottomButtonPress }: FilterSheetProps) {
  const t = useT()
  // useState reads its argument on the first render alone, so while this stays mounted a later
  // change of either prop doesn't reach the drafts.
  const [selectedEventTypes, setSelectedEventTypes] = useState(selectedEventsToShow)
  const [calendarDate, setCalendarDate] = useState(selectedDate)
  const types = [
    { value: Number(BOOKINGS), label: t('brv_label_bookings') },
    { value: Number(INTERVIEWS), label: t('brv_label_interviews') },
    { value: Number(HOLIDAYS), label: t('brv_label_leaves') },
  ]
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_filters')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_apply')}
      onBottomButtonPress={() => onBottomButtonPress({ selectedEventTypes, calendarDate })}
    >
      <Text size="size5" weight="bold" color="default" text={t('brv_label_type')} style={styles.heading} />
      <SearchablePicker
        label={t('brv_label_type')}
        headerTitle="brv_label_select"
        options={types}
        multiselect
        showAllLabels
        showSearchHeader={false}
        showSelectedIcon
        checkedIconName="check-box"
        checkmarkColor={theme.colors.palettes.blue3}
        listItemStyle={globalStyles.justifyFlexStart}
        selected={Object.values(selectedEventTypes)}
        onValueChange={(_, type) =>
          setSelectedEventTypes(handleMultipleItemsSelection(type, selectedEventTypes as never, 'value', 'value'))
        }
      />
      <Text size="size5" weight="bold" color="default" text={t('brv_label_date_range')} style={styles.heading} />
      <WeekField date={calendarDate} onChange={setCalendarDate} />
    </SheetModal>
  )
}

/** Asks for a day and shows its week. */
function WeekField({ date, onChange }: { date: Time; onChange: (date: Time) => void }) {
  const t = useT()
  const sheet = useSheet()
  const [marked, setMarked] = useState(date)
  const monday = startOf(marked, 'week')
  // Both ends belong to the week, hence 6 days and not 7: a week that starts on 2024-04-29 ends on
  // 2024-05-05.
  const week = { startDate: dayOf(monday), endDate: dayOf(add(monday, 6, 'days')) }
  return (
    <>
      <PickerField label={t('brv_label_select_date')} text={dayOf(date)} onPress={() => sheet.open()} />
      <SheetDatePicker
        reference={sheet.reference}
        currentDate={date}
        minDate={null}
        hideExtraDays={false}
        markedDates={marksOf(week, theme)}
        onDayPress={setMarked}
        onDateChange={() => onChange(marked)}
        onClose={() => setMarked(date)}
      />
    </>
  )
}

const styles = { heading: { marginTop: 16, marginBottom: 8 } }

/*
 * Shows the shifts of a booking on a month calendar in a sheet, with a card for the repetition
 * above it if that can be changed. Preview takes its state and handlers from useBookingsPreview:
 * the menu of an event calls chooseOption, and `edited` holds the shift for a second sheet. That
 * one closes only when cancelling or saving gives a truthy answer, so a refused change stays open.
 * Without a schedule there is no card and no saving, but cancelling is still passed on.
 */
import { useState } from 'react'
import { useWindowDimensions, type ViewStyle } from 'react-native'
import { MonthFrame } from '@/features/bookings'
import { useT } from '@/i18n'
import {
  EventChip,
  EventsMonth,
  globalStyles,
  PopupMenu,
  SheetContent,
  SheetModal,
  SmallSpinner,
  type SheetModalProps,
} from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isRepeated, type Shift } from '../form'
import type { useSchedule } from '../schedule/useSchedule'
import { RepetitionCard } from './RepetitionCard'
import { ShiftSheet } from './ShiftSheet'
import { useBookingsPreview } from './useBookingsPreview'

export type BookingsPreviewProps = {
  reference: SheetModalProps['reference']
  shifts: readonly Shift[]
  /** They are being reckoned. */
  isLoading?: boolean
  /** Changes repetition and times. Without it the shifts can only be looked at and cancelled. */
  schedule?: ReturnType<typeof useSchedule>
}

/** The shifts that the booking will have, on a calendar; and how they repeat. */
export const BookingsPreview = (props: BookingsPreviewProps) => (
  <SheetModal
    reference={props.reference}
    childrenContainerStyle={styles.ground}
    childrenContentContainerStyle={globalStyles.width100}
    render={() => <Preview {...props} />}
  />
)

/**
 * Stands apart from BookingsPreview so that its hooks run with the content that the sheet renders,
 * not around the sheet.
 */
function Preview(props: BookingsPreviewProps) {
  const { shifts, isLoading = false, schedule } = props
  const t = useT()
  const { bookingForm: form } = useBookingFormContext()
  const { states, setters, memos, eventHandlers, refs } = useBookingsPreview(props)
  const { edited } = refs
  // Tests the schedule first, which also tells the compiler that it exists wherever `canRepeat`
  // holds; the card's onChange relies on that.
  const canRepeat = schedule && isRepeated(form)
  return (
    <SheetContent
      headerTitle={t(canRepeat ? 'brv_label_repetition' : 'brv_label_preview')}
      headerRightIcon={isLoading ? <SmallSpinner /> : <></>}
    >
      {canRepeat ? <RepetitionCard onChange={(repeat_options) => schedule.change({ repeat_options })} /> : null}
      <Month shifts={shifts} menu={{ options: memos.options, onPressView: eventHandlers.chooseOption }} />
      <SheetModal
        reference={edited.reference}
        sheetHeight="42%"
        childrenContentContainerStyle={globalStyles.width100}
        render={(close) =>
          edited.item ? (
            <ShiftSheet
              shift={edited.item}
              isForAll={states.isForAll}
              onChangeForAll={setters.setIsForAll}
              onCancel={(shift) => eventHandlers.handleDeleteShift(shift) && close()}
              onSave={schedule && (async (shift) => (await eventHandlers.handleUpdateEvent(shift)) && close())}
            />
          ) : null
        }
      />
    </SheetContent>
  )
}

/**
 * The menu is spread into the PopupMenu of each event, so all share the same options, and the
 * shift travels beside them as optionItem.
 */
type MonthProps = {
  shifts: readonly Shift[]
  menu: {
    options: { id: 'edit' | 'cancel'; title: string }[]
    onPressView: (option: 'edit' | 'cancel', shift: Shift) => unknown
  }
}

/** Shows the month in which the booking starts, until another one is chosen. */
function Month({ shifts, menu }: MonthProps) {
  const { start_date } = useBookingFormContext().bookingForm
  // Remembers for which start date the month was chosen.
  const [chosen, setChosen] = useState<{ month: Date; start_date: string } | null>(null)
  // A chosen month counts only while the booking still starts on the same date. After paging two
  // months ahead, a new start date makes the two strings differ, and the calendar goes to the
  // month of the new start without an effect that resets the state.
  const month = chosen?.start_date === start_date ? chosen.month : start_date
  const { height } = useWindowDimensions()
  // Adds start and end for the calendar but keeps the fields of the shift, because the same object
  // goes back to the menu's handler as a Shift.
  const events = shifts.map((shift) => ({ ...shift, start: shift.start_date, end: shift.end_date }))
  return (
    <MonthFrame date={month} onChangeDate={(next) => setChosen({ month: next, start_date })} room={height / 2}>
      <EventsMonth
        date={month}
        events={events}
        height={height / 2}
        renderEvent={(shift) => (
          <PopupMenu {...menu} optionItem={shift}>
            <EventChip event={{ startTime: shift.start, endTime: shift.end }} />
          </PopupMenu>
        )}
      />
    </MonthFrame>
  )
}

/**
 * `satisfies` checks the values as view styles and still keeps the key, so a misspelt
 * `styles.ground` wouldn't compile.
 */
const styles = {
  ground: { paddingTop: 0, backgroundColor: 'rgba(250, 250, 250, 0.93)' },
} satisfies Record<string, ViewStyle>

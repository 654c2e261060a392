/*
 * Opens a sheet with a month calendar on which each shift is a coloured chip with a popup menu.
 * The useSimpleBookingsPreview hook supplies the menu's options, handles the choice and holds the
 * state of a second, smaller sheet that tells about one shift. The shifts themselves come from the
 * caller and are not kept here, so changes show once the caller passes new ones. The month on view
 * is the only state held in this code.
 */
import { useState, type ReactNode } from 'react'
import { useWindowDimensions, type ViewStyle } from 'react-native'
import { format, isOnSeveralDays } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { useT } from '@/i18n'
import {
  BookingTimeslotInfo,
  EventChip,
  EventsMonth,
  globalStyles,
  PopupMenu,
  SheetContent,
  SheetModal,
  type SheetModalProps,
} from '@/ui'
import type { GivenBooking } from '../../rules'
import { MonthFrame } from './MonthFrame'
import { getShiftColor, type Shift } from './rules'
import { useSimpleBookingsPreview } from './useSimpleBookingsPreview'

/**
 * PreviewRow builds its own props from this type and passes them on, leaving out the reference and
 * enableEditing, which it sets itself. A prop added here is therefore accepted there too.
 */
export type SimpleBookingsPreviewProps = {
  reference: SheetModalProps['reference']
  bookingEvents: readonly Shift[]
  bookingInfo?: GivenBooking
  /** The shifts are timeslots of a marketplace booking, each filled by itself; its creator may cancel them. */
  isTimeSlot?: boolean
  headerTitle?: string
  /** Names the info sheet after editing. */
  enableEditing?: boolean
  showInfoOption?: boolean
  /** The parent reads the booking anew: the preview shows what it is given. */
  onCancelTimeslotSuccess?: () => void
}

/** The shifts of one booking on a calendar. A press on one opens what is known of it. */
export function SimpleBookingsPreview(props: SimpleBookingsPreviewProps) {
  // Preview is a component of its own, so its hooks belong to the content of the sheet and not to
  // this wrapper.
  const t = useT()
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={props.headerTitle ?? t('brv_label_preview')}
      headerRightIcon={<></>}
      childrenContainerStyle={styles.ground}
      childrenContentContainerStyle={globalStyles.width100}
      render={() => <Preview {...props} />}
    />
  )
}

function Preview(props: SimpleBookingsPreviewProps) {
  // Editing counts as enabled unless false is passed, as PreviewRow does. In this component it
  // only changes the title of the info sheet.
  const { bookingEvents, bookingInfo, enableEditing = true } = props
  const t = useT()
  const { eventHandlers, memos, refs } = useSimpleBookingsPreview(props)
  // The item is the shift the info sheet tells about. It may be absent, hence the optional
  // chaining where the title formats its start.
  const { info } = refs
  const shiftTitle = t(enableEditing ? 'brv_label_edit_shift' : 'brv_label_shift')
  return (
    <SheetContent>
      <Month
        shifts={bookingEvents}
        booking={bookingInfo}
        renderShift={(shift) => (
          <PopupMenu options={memos.options} optionItem={shift} onPressView={eventHandlers.chooseOption}>
            <EventChip event={shift} style={{ backgroundColor: getShiftColor(shift, bookingInfo) }} />
          </PopupMenu>
        )}
      />
      <SheetModal
        reference={info.reference}
        sheetHeight="42%"
        headerTitle={`${shiftTitle} - ${format(info.item?.start, 'ddd DD')}`}
        headerRightIcon={<></>}
        childrenContainerStyle={styles.ground}
        childrenContentContainerStyle={[globalStyles.width100, globalStyles.padding16]}
      >
        <BookingTimeslotInfo timeslot={memos.shown.shift} status={memos.shown.status} />
      </SheetModal>
    </SheetContent>
  )
}

type MonthProps = {
  shifts: readonly Shift[]
  booking: GivenBooking
  renderShift: (shift: Shift) => ReactNode
}

/** Begins with the month of the first shift. */
function Month({ shifts, booking, renderShift }: MonthProps) {
  const today = useToday()
  // Stays undefined until the user changes the month; up to then the date below follows the
  // shifts, also when they arrive or change later.
  const [chosen, setChosen] = useState<Date>()
  // The first shift by position counts, not the earliest, so the order of the list matters.
  // Without shifts the calendar begins with today.
  const date = chosen ?? shifts[0]?.start ?? today
  const height = useCalendarHeight(booking, shifts.length)
  return (
    <MonthFrame date={date} onChangeDate={setChosen} room={200}>
      <EventsMonth date={date} events={shifts} renderEvent={renderShift} height={height} />
    </MonthFrame>
  )
}

/** Long shifts that overlap fill every day. */
function useCalendarHeight(booking: GivenBooking, count: number) {
  const window = useWindowDimensions()
  const { is_repeat_timeslot, is_single_timeslot, start_date, end_date } = booking ?? {}
  // Needs both flags and a period over several days; one of them alone leaves the height as it is.
  const isCrowded = is_repeat_timeslot && is_single_timeslot && isOnSeveralDays(start_date, end_date)
  // Six tenths of the window, plus 40 for each shift when crowded: a window 800 high gives 480,
  // and with 5 crowded shifts 480 + 200 = 680.
  return window.height * 0.6 + (isCrowded ? count * 40 : 0)
}

const styles = {
  ground: { paddingTop: 0, backgroundColor: 'rgba(250, 250, 250, 0.93)' },
} satisfies Record<string, ViewStyle>

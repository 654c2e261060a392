/*
 * Opens a sheet with the details of one time sheet and, where it belongs to a booking, that
 * booking. The outer component only sets up the modal; the inner one mounts once there is an
 * event, fetches the booking and passes the user's choices on to the caller.
 */
import { View } from 'react-native'
import { queries } from '@/api'
import { useT } from '@/i18n'
import { globalStyles, SheetContent, SheetModal, type SheetModalProps } from '@/ui'
import type { WorkEvent } from '../events'
import { BookingSection } from './BookingSection'
import { EntryFacts } from './EntryFacts'
import { EntryHeader } from './EntryHeader'

type TimeSheetItemInfoProps = {
  reference: SheetModalProps['reference']
  /** The time sheet that the sheet opens with. */
  event?: WorkEvent
  onEdit: (event: WorkEvent) => unknown
  /** Answers whether it is gone: then the sheet closes. */
  onRemove: (event: WorkEvent) => Promise<boolean>
}

/** One time sheet in full, with the way to edit or remove it. */
export function TimeSheetItemInfo(props: TimeSheetItemInfoProps) {
  const t = useT()
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={t('brv_label_timesheet')}
      showSheetHeader={false}
      scrollable
      showsVerticalScrollIndicator={false}
      childrenContainerStyle={globalStyles.paddingTop0}
      childrenContentContainerStyle={globalStyles.width100}
      render={(close) => (props.event ? <Entry {...props} event={props.event} close={close} /> : null)}
    />
  )
}

/**
 * Makes the optional `event` required. The modal checks for it before rendering, so the hook below
 * can read `event.booking_id` without a check, which a hook could not skip conditionally.
 */
type EntryProps = TimeSheetItemInfoProps & { event: WorkEvent; close: () => void }

function Entry({ event, onEdit, onRemove, close }: EntryProps) {
  // With 'always' the booking is fetched again at each mount, even if the cached one still counts
  // as fresh.
  const query = queries.bookings.useFetchBookingItem({ id: event.booking_id }, { refetchOnMount: 'always' })
  // Undefined until the query has data, which is why the section gets the query beside it.
  const booking = query.data?.booking
  // Closes only after the caller has answered true. On false, or if the promise rejects, the sheet
  // stays open with the event still shown.
  const remove = async () => {
    if (await onRemove(event)) close()
  }
  return (
    <SheetContent>
      <EntryHeader event={event} />
      <View style={[globalStyles.bgWhite, globalStyles.padding16]}>
        <EntryFacts event={event} onEdit={() => onEdit(event)} onRemove={remove} />
      </View>
      {event.booking_id ? <BookingSection booking={booking} talentId={event.talent_id} query={query} /> : null}
    </SheetContent>
  )
}

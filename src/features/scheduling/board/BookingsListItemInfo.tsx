/*
 * Shows one pressed shift of the board in a sheet, together with the booking it belongs to. The
 * board's own copy fills the header and the identity card at once, while the booking is fetched
 * again for the details, talents and attachments. Two views of the booking run through the code:
 * the whole one decides and carries out the actions, and the share of the pressed shift is what
 * the cards describe. Actions that lead elsewhere close the sheet first.
 */
import { View } from 'react-native'
import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { format } from '@/api/helpers/time'
import {
  AttachmentsDetails,
  BookingActionBar,
  BookingHeader,
  getBookingEndTime,
  getBookingHours,
  getBookingStartTime,
  openForm,
  openMatchingResources,
  RenderBookingDates,
  RenderBookingDetails,
  shareOfEntry,
  TalentDetails,
  useCancelling,
  useGroupDays,
  type CalendarEntry,
} from '@/features/bookings'
import { useT } from '@/i18n'
import {
  DetailCard,
  DetailRow,
  DetailValue,
  globalStyles,
  ListEmptyComponent,
  SheetContent,
  SheetModal,
  SmallSpinner,
  type SheetModalProps,
} from '@/ui'
import { boardActions, showsTalent, typeKey } from './rules'

type BookingsListItemInfoProps = {
  reference: SheetModalProps['reference']
  /** The shift that was pressed, with its booking as the board has it. */
  item?: CalendarEntry
  onGiveRating: (shift: CalendarEntry) => void
  /** The booking was cancelled. */
  onDeleteSuccess?: () => void
}

/** A booking of the board in full, with what can be done with it. */
export function BookingsListItemInfo({ reference, item, ...handlers }: BookingsListItemInfoProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_booking_details')}
      showSheetHeader={false}
      scrollable
      isTextAlone
      childrenContainerStyle={globalStyles.paddingTop0}
      childrenContentContainerStyle={globalStyles.width100}
      showBottomButton
      render={(close) => (item ? <Content {...handlers} item={item} close={close} /> : null)}
    />
  )
}

/**
 * Here the item is required: the render function above mounts the content only once a shift is
 * there, so nothing below has to handle its absence.
 */
type ContentProps = Pick<BookingsListItemInfoProps, 'onGiveRating' | 'onDeleteSuccess'> & {
  item: CalendarEntry
  close: () => void
}

function Content({ item, ...handlers }: ContentProps) {
  // With 'always' the booking is read again at each mount even if a cached answer still counts as
  // fresh, so the offered actions don't rest on an old status for longer than the request takes.
  const query = queries.bookings.useFetchBookingItem({ id: item.booking.id }, { refetchOnMount: 'always' })
  const booking = query.data?.booking
  // While the query has no data, the board's copy stands in, so the header and the actions can be
  // drawn before the answer or after a failed request. The hook itself gets the fetched booking
  // only, which may be undefined.
  const whole = useGroupDays(booking).tell(booking ?? item.booking)
  // Keep the two apart: whole goes to Actions, own to the cards. Passing own as the booking to
  // Actions would let the part decide what may be done with all of it.
  const own = shareOfEntry(whole, item)
  return (
    <SheetContent renderBottomButton={<Actions {...handlers} item={item} booking={whole} own={own} />}>
      <BookingHeader showStatusHeader booking={own} />
      <Identity booking={own} />
      {booking ? (
        <>
          <Details booking={own} />
          {showsTalent(own) ? <Talent booking={own} talentId={item.talent_id} /> : null}
          <AttachmentsDetails attachments={booking.files} />
        </>
      ) : (
        <View style={globalStyles.margin24}>
          {query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />}
        </View>
      )}
    </SheetContent>
  )
}

/**
 * The fallback uses || and not ??, so an empty text from format also becomes the dashes, not just
 * a missing one.
 */
const momentOf = (time: string | undefined) => format(time, 'YYYY-MM-DD [at] HH:mm') || '--'

function Identity({ booking }: { booking: Booking }) {
  const t = useT()
  const { booking_group_id, id, start_date, end_date, department } = booking
  return (
    <DetailCard>
      <DetailRow label={t('brv_label_group_booking_id')} value={booking_group_id} />
      <DetailRow label={t('brv_label_booking_id')} value={id} />
      <DetailRow label={t('brv_label_start_date')} value={momentOf(start_date)} capitalize={false} />
      <DetailRow label={t('brv_label_end_date')} value={momentOf(end_date)} capitalize={false} />
      <DetailRow label={t('brv_label_company_name')} value={department?.company?.name} capitalize={false} />
      <DetailRow label={t('brv_label_department')} value={department?.name} capitalize={false} />
    </DetailCard>
  )
}

function Details({ booking }: { booking: Booking }) {
  const t = useT()
  const times = `${getBookingStartTime(booking)} - ${getBookingEndTime(booking)}`
  // The flag is set on a copy made for this one call; the booking drawn by the other rows keeps
  // its own value.
  const hours = getBookingHours({ ...booking, is_group_child: true })
  return (
    <DetailCard heading={t('brv_label_booking_details')}>
      {booking.accepts_proposals ? (
        <RenderBookingDetails.BookingType booking={booking} />
      ) : (
        <DetailRow label={t('brv_label_booking_type')} value={t(typeKey(booking))} />
      )}
      <RenderBookingDates booking={booking} label="brv_label_start_and_end_date" />
      <DetailRow label={t('brv_label_start_and_end_time')} value={times} />
      <RenderBookingDetails.NoOfBooking booking={booking} />
      {booking.accepts_proposals ? (
        <RenderBookingDetails.BookingWorkingTime booking={booking} />
      ) : (
        <DetailRow label={t('brv_label_working_time')} value={hours} capitalize={false} />
      )}
    </DetailCard>
  )
}

function Talent({ booking, talentId }: { booking: Booking; talentId?: number }) {
  const t = useT()
  // Settings may be missing altogether; the empty object then leaves both pools undefined and the
  // list below empty.
  const { internal_pool, external_pool } = booking.batches_settings ?? {}
  // A pool counts only if it has someone in it, as a length of 0 is falsy. With two internal
  // talents and an empty supplier list, just 'brv_label_talents' remains; with neither, the row is
  // left out.
  const resources = [
    internal_pool?.talents?.length ? 'brv_label_talents' : null,
    external_pool?.suppliers?.length ? 'brv_label_suppliers' : null,
  ].filter((key) => key !== null)
  return (
    <TalentDetails booking={booking} contactOf={talentId}>
      {resources.length ? (
        <DetailRow
          label={t('brv_label_talent_resource')}
          renderValue={resources.map((key) => (
            <DetailValue key={key}>{t(key)}</DetailValue>
          ))}
        />
      ) : null}
    </TalentDetails>
  )
}

type ActionsProps = ContentProps & { booking: Booking; own: Booking }

/** What can be done follows from the whole booking, and is done with all of it. */
function Actions({ booking, own, item, close, onGiveRating, onDeleteSuccess }: ActionsProps) {
  const t = useT()
  // The sheet closes from this callback, not at the press, so it is still there to show that
  // cancelling is under way. The caller's optional handler runs before the close.
  const { isCancelling, cancelBooking } = useCancelling('menu', () => {
    onDeleteSuccess?.()
    close()
  })
  // Wraps an action into a press handler that closes this sheet before it opens the next form or
  // sheet. For edit, that means close() and then openForm('edit', id). Anything that leaves the
  // sheet should go through here to keep that order.
  const leaveFor = (open: () => void) => () => {
    close()
    open()
  }
  return (
    <BookingActionBar
      booking={booking}
      // The board shows a series day by day.
      own={{ ...own, is_group_child: true }}
      actions={{
        states: { isCancelling: isCancelling(booking.id) },
        memos: {
          isTalentRole: false,
          allowed: boardActions(booking),
          feedbackTitle: t('brv_label_give_feedback_to_talent'),
        },
        eventHandlers: {
          matchingResources: leaveFor(() => openMatchingResources(booking.id)),
          duplicate: leaveFor(() => openForm('duplicate', booking.id)),
          edit: leaveFor(() => openForm('edit', booking.id)),
          // Not wrapped in leaveFor, because the callback given to useCancelling does the closing.
          // It receives the whole booking, not the share of the pressed shift.
          cancel: () => cancelBooking(booking),
        },
      }}
      onGiveRating={leaveFor(() => onGiveRating(item))}
    />
  )
}

import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import {
  DetailCard,
  globalStyles,
  ListEmptyComponent,
  SheetModal,
  SmallSpinner,
  WarningBox,
  type SheetReference,
} from '@/ui'
import { BookingActionBar } from './BookingActionBar'
import { BookingFeedback } from './BookingFeedback'
import { BookingHeader } from './BookingHeader'
import { BookingReplyBar, type ReplyHandlers } from './BookingReplyBar'
import { BookingSections, KnownSections, type SectionsConfig } from './BookingSections'
import { MarketplaceBottomButtons } from './MarketplaceBottomButtons'
import { useBookingsListItemInfo, withPlace, type BookingSheet } from './useBookingsListItemInfo'

export type BookingsListItemInfoProps = ReplyHandlers & {
  /** Opens and closes the sheet. */
  reference?: { current: SheetReference | null }
  /** The booking to load whenever the sheet opens. */
  itemId?: number
  /** What the opener knows of that booking: shown until the rest is there. */
  preview?: Booking | null
  /** A whole record, shown without asking the server. */
  booking?: Booking
  /** The booking was opened from inside its group. */
  isSubBooking?: boolean
  /** Offers what one may do with a booking, instead of the reply to a request. */
  statusButtons?: boolean
  showTalentDetails?: boolean
  /** Shows talent and status above the booking, instead of the customer. */
  showStatusHeader?: boolean
  /** The viewer rates the customer, whatever the active role. */
  isTalent?: boolean
  /** Why a reply was refused. */
  error?: { title?: string; reasons: string[] } | null
  /** `false` shows the details alone, in place. */
  renderSheet?: boolean
  config?: SectionsConfig
  /** Shown after the details. */
  children?: ReactNode
  onClose?: () => void
  /** The booking or its group was cancelled. */
  onDeleteSuccess?: () => void
  onGiveRating?: (booking: Booking) => void
}

/** One booking in full, with what its viewer may do with it. */
export function BookingsListItemInfo(props: BookingsListItemInfoProps) {
  const { renderSheet = true, booking, isSubBooking } = props
  if (renderSheet) return <Sheet {...props} />
  return booking ? <BookingSections {...props} booking={withPlace(booking, isSubBooking)} /> : null
}

function Sheet(props: BookingsListItemInfoProps) {
  const t = useT()
  const sheet = useBookingsListItemInfo(props)
  const { booking, known, query, isSettled, onOpen, onClose } = sheet.states
  return (
    <SheetModal
      reference={sheet.refs.sheet}
      headerTitle={t('brv_label_booking_details')}
      showSheetHeader={false}
      scrollable
      showsVerticalScrollIndicator={false}
      isLoadingChildren={!booking && !known && query.isFetching}
      childrenContainerStyle={globalStyles.paddingTop0}
      childrenContentContainerStyle={globalStyles.width100}
      showBottomButton={isSettled}
      renderBottomButton={<BottomBar {...props} sheet={sheet} />}
      onOpen={onOpen}
      onClose={onClose}
    >
      <Body {...props} sheet={sheet} />
    </SheetModal>
  )
}

type PartProps = BookingsListItemInfoProps & { sheet: BookingSheet }

function Body({ sheet, ...props }: PartProps) {
  const { booking, reload } = sheet.states
  const { getBookingStatus, feedbackHeading } = sheet.memos
  const { error, showStatusHeader } = props
  if (!booking) return <Preview sheet={sheet} showStatusHeader={showStatusHeader} />
  return (
    <>
      <BookingHeader booking={booking} showStatusHeader={showStatusHeader} />
      {error ? (
        <View style={[globalStyles.marginTop8, globalStyles.marginHorizontal16]}>
          <WarningBox {...error} />
        </View>
      ) : null}
      {getBookingStatus === 'completed' ? (
        <DetailCard heading={feedbackHeading}>
          <BookingFeedback booking={booking} />
        </DetailCard>
      ) : null}
      <BookingSections {...props} booking={booking} onCancelTimeslot={reload} />
    </>
  )
}

function Preview({ sheet, showStatusHeader }: PartProps) {
  const { known, query } = sheet.states
  return (
    <>
      {known ? <BookingHeader booking={known} showStatusHeader={showStatusHeader} /> : null}
      {known ? <KnownSections booking={known} /> : null}
      <View style={globalStyles.margin24}>
        {query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />}
      </View>
    </>
  )
}

function BottomBar({ sheet, statusButtons = false, onGiveRating, ...reply }: PartProps) {
  const { booking, isCancelling } = sheet.states
  const { isMarketplaceBooking, isOwner, isTalentRole, actions } = sheet.memos
  const { openForm, cancelBooking } = sheet.eventHandlers
  if (!booking || (isMarketplaceBooking && isTalentRole)) return null
  if (isMarketplaceBooking && isOwner) {
    return (
      <MarketplaceBottomButtons
        reference={sheet.refs.sheet}
        creator
        status={booking.status_id}
        bookingID={booking.id}
        booking={booking}
        showEditButton={actions.edit}
        showCancelButton={actions.cancel}
        isCancelling={isCancelling}
        onEditBtnPress={openForm}
        onDuplicateBtnPress={openForm}
        onCancelBtnPress={cancelBooking}
      />
    )
  }
  if (!statusButtons) return <BookingReplyBar {...reply} booking={booking} />
  return <BookingActionBar sheet={sheet} booking={booking} onGiveRating={onGiveRating} />
}

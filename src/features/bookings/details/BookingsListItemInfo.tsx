import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import {
  BringIntoSight,
  DetailCard,
  globalStyles,
  ListEmptyComponent,
  SheetContent,
  SheetModal,
  SmallSpinner,
  WarningBox,
  type SheetModalProps,
} from '@/ui'
import { isBookingCompleted, isBookingOpen, seeksProposals, type ShownBooking } from '../rules'
import { useIsGone } from '../useIsGone'
import { BookingActionBar } from './BookingActionBar'
import { BookingFeedback } from './BookingFeedback'
import { BookingHeader } from './BookingHeader'
import { BookingReplyBar, Verdict, type ReplyHandlers } from './BookingReplyBar'
import { BookingSections, KnownSections, type SectionsConfig } from './BookingSections'
import { MarketplaceBottomButtons } from './MarketplaceBottomButtons'
import { useBookingActions, type BookingActions } from './useBookingActions'
import { useShownBooking } from './useShownBooking'

export type BookingsListItemInfoProps = ReplyHandlers & {
  /** Opens and closes the sheet. */
  reference?: SheetModalProps['reference']
  /** The booking to load whenever the sheet opens. */
  itemId?: number
  /** What the opener knows of that booking: shown until the rest is there. */
  preview?: Booking | null
  /** A whole record, shown without asking the server. */
  booking?: Booking
  /** What of the booking concerns the viewer: what they have of it themselves, unless given. */
  shareOf?: (booking: ShownBooking) => ShownBooking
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
  const { renderSheet = true, reference, onClose } = props
  const t = useT()
  if (!renderSheet) return <InPlace {...props} />
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_booking_details')}
      showSheetHeader={false}
      scrollable
      showsVerticalScrollIndicator={false}
      childrenContainerStyle={globalStyles.paddingTop0}
      childrenContentContainerStyle={globalStyles.width100}
      onClose={onClose}
      // A push message may open another booking while one is open.
      render={(close) => <Content key={props.itemId} {...props} close={close} />}
    />
  )
}

function InPlace(props: BookingsListItemInfoProps) {
  const { booking, own } = useShownBooking(props)
  return booking ? <BookingSections {...props} booking={booking} own={own} /> : null
}

type ContentProps = BookingsListItemInfoProps & { close: () => void }

function Content(props: ContentProps) {
  const t = useT()
  const { isTalent } = useUserSettingsContext()
  const { booking, own, known, query } = useShownBooking(props)
  const isGone = useIsGone(query)
  if (booking && own) {
    const reload = () => void query.refetch()
    return <Whole {...props} booking={booking} own={own} isSettled={!query.isFetching} onCancelTimeslot={reload} />
  }
  const isLost = isTalent && known && 'brv_label_shift_is_no_longer_yours'
  const verdict = isGone && (props.statusButtons ? isLost : 'brv_label_you_are_no_longer_asked')
  return (
    <SheetContent
      isLoadingChildren={!known && query.isFetching}
      showBottomButton={Boolean(verdict)}
      renderBottomButton={verdict ? <Verdict text={t(verdict)} /> : null}
    >
      {known ? <BookingHeader booking={known} showStatusHeader={props.showStatusHeader && !verdict} /> : null}
      <Refusal error={props.error} />
      {known ? <KnownSections booking={known} /> : null}
      {verdict ? null : (
        <View style={globalStyles.margin24}>
          {query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />}
        </View>
      )}
    </SheetContent>
  )
}

const Refusal = ({ error }: Pick<BookingsListItemInfoProps, 'error'>) =>
  error ? (
    <BringIntoSight when={error}>
      <View style={[globalStyles.marginTop8, globalStyles.marginHorizontal16]}>
        <WarningBox {...error} />
      </View>
    </BringIntoSight>
  ) : null

type WholeProps = ContentProps & {
  booking: ShownBooking
  /** What of it concerns the viewer. */
  own: ShownBooking
  /** It isn't being read anew: what may be done with it is certain. */
  isSettled: boolean
  onCancelTimeslot: () => void
}

function Whole({ isSettled, ...props }: WholeProps) {
  const { booking, own, error, showStatusHeader } = props
  const actions = useBookingActions(booking, props)
  return (
    <SheetContent showBottomButton={isSettled} renderBottomButton={<BottomBar {...props} actions={actions} />}>
      <BookingHeader booking={own} showStatusHeader={showStatusHeader} />
      <Refusal error={error} />
      {isBookingCompleted(own) ? (
        <DetailCard heading={actions.memos.feedbackHeading}>
          <BookingFeedback />
        </DetailCard>
      ) : null}
      <BookingSections {...props} />
    </SheetContent>
  )
}

type BottomBarProps = Omit<WholeProps, 'isSettled'> & { actions: BookingActions }

function BottomBar({ booking, own, actions, statusButtons = false, onGiveRating, ...reply }: BottomBarProps) {
  const { isOwner, isTalentRole } = actions.memos
  // Proposals are made on a page of their own.
  const isForProposal = statusButtons ? booking.accepts_proposals : seeksProposals(booking) && isBookingOpen(booking)
  if (isTalentRole && isForProposal) return null
  if (booking.accepts_proposals && isOwner) return <MarketplaceBottomButtons booking={booking} actions={actions} />
  if (!statusButtons) return <BookingReplyBar {...reply} booking={booking} />
  return <BookingActionBar booking={booking} own={own} actions={actions} onGiveRating={onGiveRating} />
}

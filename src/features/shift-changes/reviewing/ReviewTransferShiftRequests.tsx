/*
 * Shows a swap or transfer with its outcome and, to a customer while it is neither approved nor
 * rejected, the buttons to decide on it. For a swap, the offer of the assigned colleague is looked
 * up in the loaded request and its shift is shown too. Approving and rejecting go through one
 * mutation with the same handlers, and both send along what changes hands according to the
 * bookings on show.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { APPROVED_CHANGE_REQUEST, REJECTED_CHANGE_REQUEST } from '@/api/constants/changeRequests'
import { changeOfHands, type BookingChangeRequest, type ChangeRequestUser } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { goBack } from '@/platform/navigation'
import { BottomButtons, useSheet } from '@/ui'
import { ShiftItem } from '../cards'
import { LoadedRequest } from '../LoadedRequest'
import { isRequestApproved, isRequestRejected, isRequestReviewedByManager, isSwapRequest } from '../rules'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest, type LoadedChangeRequest } from '../useChangeRequest'
import { useOfferedShift } from '../useOfferedShift'
import { RejectReasonSheet } from './RejectReasonSheet'
import { RequestOverview } from './RequestOverview'

/** Where managers decide on a swap or a transfer, and talents read what became of it. */
export function ReviewTransferShiftRequests({ props }: { props: ChangeRequestProps }) {
  const t = useT()
  const { isCustomer } = useUserSettingsContext()
  const loaded = useChangeRequest(props)
  return (
    <LoadedRequest loaded={loaded}>
      {(request) => {
        // Goes by the status alone. A request with an approver but another status reads as decided
        // in the overview, yet a customer keeps the buttons.
        const isSettled = isRequestApproved(request) || isRequestRejected(request)
        const offer = isSwapRequest(request) ? acceptedOffer(request) : undefined
        return (
          <RequestOverview
            request={request}
            loaded={loaded}
            title={t(isSwapRequest(request) ? 'brv_label_want_to_swap_with' : 'brv_label_want_to_transfer_with')}
            isDecided={isSettled || isRequestReviewedByManager(request)}
            footer={
              isCustomer && !isSettled ? (
                <Decision request={request} loaded={loaded} offer={offer} notification_id={props.notification_id} />
              ) : null
            }
          >
            {offer ? <OfferedShift request={request} offer={offer} /> : null}
          </RequestOverview>
        )
      }}
    </LoadedRequest>
  )
}

/**
 * Takes the entry of the assigned colleague, provided it brings a shift in return. With 8 assigned
 * and entries of 7 and 8, only that of 8 can be found; a missing list counts as empty.
 */
const acceptedOffer = ({ assigned_user_id, booking_change_request_users: users = [] }: BookingChangeRequest) =>
  users.find((entry) => entry.swappable_booking && entry.adopter_user_id === assigned_user_id)

/**
 * A component of its own because it calls a hook: it is mounted only when there is an offer,
 * whereas the render callback above could not call the hook under a condition.
 */
const OfferedShift = ({ request, offer }: { request: BookingChangeRequest; offer: ChangeRequestUser }) => (
  <ShiftItem {...useOfferedShift(request, offer).shift} />
)

type DecisionProps = {
  request: BookingChangeRequest
  loaded: LoadedChangeRequest
  offer?: ChangeRequestUser
  notification_id?: number
}

function Decision({ request, loaded, offer, notification_id }: DecisionProps) {
  const t = useT()
  // Called without an offer as well, as for a transfer, since hooks have to run on every render.
  const offered = useOfferedShift(request, offer).booking
  const request_id = request.id
  // A booking that isn't there yet drops out: a loaded one and undefined become a list of one.
  const shown = changeOfHands(
    request,
    [loaded.booking, offered].flatMap((booking) => booking ?? []),
  )
  const reasonSheet = useSheet()
  const review = mutations.shiftsChangeService.useReviewShiftChangeRequest()
  // Compares ids, so a review underway for another request doesn't lock these buttons.
  const isDecided = helpers.useUnderway(review).some((decision) => decision.request_id === request_id)
  const actioned = mutations.notifications.useMarkAsActioned()
  const handlers = {
    // Without a notification there is nothing to mark, and no step back is passed on either.
    onSuccess: () => notification_id && actioned.mutate(notification_id),
    goOn: notification_id ? goBack : undefined,
  }
  return (
    <>
      <BottomButtons
        // What changes hands is in sight first.
        disabled={isDecided || Boolean(offer && !offered)}
        secondaryButtonProps={{
          display: true,
          title: t('brv_label_reject'),
          // Sends nothing yet: the rejection goes out from the sheet, with or without a reason.
          onPress: () => reasonSheet.open(),
        }}
        primaryButtonProps={{
          display: true,
          title: t('brv_label_approve'),
          onPress: () => helpers.submit(review, { request_id, status_id: APPROVED_CHANGE_REQUEST, shown }, handlers),
        }}
      />
      <RejectReasonSheet
        reference={reasonSheet.reference}
        onBottomButtonPress={(reject_reason) =>
          helpers.submit(review, { request_id, status_id: REJECTED_CHANGE_REQUEST, reject_reason, shown }, handlers)
        }
      />
    </>
  )
}

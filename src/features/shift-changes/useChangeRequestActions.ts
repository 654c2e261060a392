import { helpers, mutations } from '@/api'
import type { BookingChangeRequest, changeOfHands, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { getRequestType, type ChangeType } from './rules'

type Handlers = Parameters<typeof helpers.submit<unknown, unknown, never>>[2]

type Acceptance = {
  request_id: number
  assigned_user_id: number
  /** The request and its shifts as the user has seen them. */
  shown?: ReturnType<typeof changeOfHands>
  /** Whose name the user reads when it is done. */
  original_talent?: string
  /** The offer that is taken, for a swap. */
  selectedUserOffer?: Pick<ChangeRequestUser, 'swappable_booking_id'>
}

/** What people do to a request. Each tells when it is done, and makes stale what shows it. */
export function useChangeRequestActions() {
  const t = useT()
  const service = mutations.shiftsChangeService
  const accept = service.useAcceptShiftChangeRequest()
  const counter = service.useSendCounterSwapRequest()
  const decline = service.useDeclineShiftChangeRequest()
  const remove = service.useRemoveFromShiftRequests()
  const cancel = service.useCancelShiftSwapTransferProcess()
  const answers = [
    helpers.useUnderway(accept, 'answered'),
    helpers.useUnderway(counter, 'answered'),
    helpers.useUnderway(decline, 'answered'),
  ].flat()
  const changes = [helpers.useUnderway(remove, 'answered'), helpers.useUnderway(cancel, 'answered')].flat()

  const cancelShiftSwapTransferProcess = (
    { booking_change_request_id: id, type }: { booking_change_request_id: number; type: ChangeType },
    handlers?: Handlers,
  ) => helpers.submit(cancel, { id, type }, handlers)

  return {
    /** Whether something is being done to the request, also from a page that was left: the opposite has to wait. */
    isBusy: (requestId: number) =>
      answers.some(({ request_id }) => request_id === requestId) || changes.some(({ id }) => id === requestId),

    acceptBookingChangeRequest({ selectedUserOffer, ...acceptance }: Acceptance, handlers?: Handlers) {
      const offered = selectedUserOffer?.swappable_booking_id
      return helpers.submit(accept, { ...acceptance, ...(offered && { swappable_booking_id: offered }) }, handlers)
    },

    sendCounterSwapBookingRequest: (
      offer: Omit<Acceptance, 'selectedUserOffer'> & { swappable_booking_id: number },
      handlers?: Handlers,
    ) => helpers.submit(counter, offer, handlers),

    declineBookingChangeRequest: ({ request_id }: { request_id: number }, handlers?: Handlers) =>
      helpers.submit(decline, { request_id }, handlers),

    removeTalentFromShiftRequests: (
      {
        booking_change_request_id: id,
        users,
      }: { booking_change_request_id: number; users: { adopter_user_id: number }[] },
      handlers?: Handlers,
    ) => helpers.submit(remove, { id, users }, handlers),

    cancelShiftSwapTransferProcess,

    /** The shift has a request of the other kind, which has to go before one of this `type` can be made. */
    async shiftSwapTransferCancellatioWithDialog(request: BookingChangeRequest, type: ChangeType, handlers?: Handlers) {
      const other = getRequestType(request)
      const isSure = await helpers.confirmationModal({
        title: t('brv_label_going_to_type_shift', { type: t(`brv_label_${type}`) }),
        desc: t('brv_label_this_will_cancel_type_request_are_you_sure', { type: t(`brv_label_${other}`) }),
        confirm_button: { text: t('brv_label_yes') },
        decline_button: { text: t('brv_label_no'), style: 'cancel' },
      })
      if (isSure) {
        await cancelShiftSwapTransferProcess({ booking_change_request_id: request.id, type: other }, handlers)
      }
    },

    async shiftSwapTransferWithdrawWithDialog(
      booking_change_request_id: number,
      type: ChangeType,
      handlers?: Handlers,
    ) {
      const values = { type: t(`brv_label_${type}`) }
      const isSure = await helpers.confirmationModal({
        title: t('brv_label_withdraw_type_request', values),
        desc: t('brv_label_are_you_sure_you_want_to_withdraw_this_request_type', values),
        confirm_button: { text: t('brv_label_withdraw_request'), style: 'destructive' },
        decline_button: { text: t('brv_label_keep_request'), style: 'cancel' },
      })
      if (isSure) await cancelShiftSwapTransferProcess({ booking_change_request_id, type }, handlers)
    },
  }
}

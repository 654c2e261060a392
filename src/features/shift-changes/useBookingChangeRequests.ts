import type { ChangeRequestPage } from '@/app/routes'
import { navigate } from '@/platform/navigation'

type Props = ChangeRequestPage['props']

const show = (modal: ChangeRequestPage['modal'], props: Props) => navigate('SwapAndTransfer', { modal, props })

/** The pages on which swaps and transfers of shifts are asked for, answered and decided. */
const navigators = {
  showBookingChangeRequests: ({ readonly = false, activeTab = 0, ...props }: Props) =>
    show('shift_request_send_sheet', { ...props, readonly, activeTab }),

  reviewBookingChangeRequest: (props: Props) => show('review_change_request', props),

  showBookingSwapReceiveModal: ({ readonly = false, ...props }: Props) =>
    show('receive_swap_change_request', { ...props, readonly }),

  showBookingTransferReceiveModal: (props: Props) => show('receive_transfer_change_request', props),

  showBookingChangeRequestCancelled: ({ readonly = false, ...props }: Props) =>
    show('cancelled_change_request', { ...props, readonly }),
}

export const useBookingChangeRequests = () => navigators

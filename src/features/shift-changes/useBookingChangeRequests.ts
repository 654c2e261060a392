import { useUserSettingsContext } from '@/api'
import type { ChangeRequestPage } from '@/app/routes'
import { navigate } from '@/platform/navigation'
import * as rules from './rules'

export type ChangeRequestProps = ChangeRequestPage['props']
type Props = ChangeRequestProps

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

export type ChangeRequestNavigators = typeof navigators

/** The way to the pages of a request, and what can be told of one. What is done to it is in `useChangeRequestActions`. */
export function useBookingChangeRequests() {
  const { getActiveUserID, getActiveRole } = useUserSettingsContext()
  return { ...navigators, ...rules, ...rules.lookupsOf(getActiveUserID, getActiveRole) }
}

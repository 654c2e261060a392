/*
 * Turns the route's parameters into a page: modal picks a pair of components, and the kind of
 * request picks one of the two. The same kind sets the title in the header. The chosen component
 * gets the route's props unchanged.
 */
import { useLayoutEffect, type ComponentType } from 'react'
import { SWAP_REQUEST } from '@/api/constants/changeRequests'
import type { ChangeRequestPage, ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { ReceiveSwapChangeRequest } from './answering/ReceiveSwapChangeRequest'
import { ReceiveTransferChangeRequest } from './answering/ReceiveTransferChangeRequest'
import { SendSwapShiftRequests } from './asking/SendSwapShiftRequests'
import { SendTransferShiftRequests } from './asking/SendTransferShiftRequests'
import { CancelledChangeRequest } from './reviewing/CancelledChangeRequest'
import { ReviewTransferShiftRequests } from './reviewing/ReviewTransferShiftRequests'
import { ViewShiftRequests } from './reviewing/ViewShiftRequests'
import type { ChangeRequestProps } from './useBookingChangeRequests'

/**
 * The route's props arrive as one prop that is itself called props, not spread.
 */
type Page = ComponentType<{ props: ChangeRequestProps }>

/** For a swap and for a transfer. */
const PAGES: Record<ChangeRequestPage['modal'], readonly [swap: Page, transfer: Page]> = {
  shift_request_send_sheet: [SendSwapShiftRequests, SendTransferShiftRequests],
  review_change_request: [ReviewTransferShiftRequests, ReviewTransferShiftRequests],
  shift_request_view_sheet: [ViewShiftRequests, ViewShiftRequests],
  receive_swap_change_request: [ReceiveSwapChangeRequest, ReceiveSwapChangeRequest],
  receive_transfer_change_request: [ReceiveTransferChangeRequest, ReceiveTransferChangeRequest],
  cancelled_change_request: [CancelledChangeRequest, CancelledChangeRequest],
}

/** Shows the page of a swap or a transfer that the route names. */
export function SwapAndTransfer({ route, navigation }: ScreenProps<'SwapAndTransfer'>) {
  const t = useT()
  const { modal, props } = route.params
  // The modal for receiving a swap counts as a swap whatever request_type says. For the other
  // modals request_type decides, and whatever isn't SWAP_REQUEST is treated as a transfer.
  const isSwap = modal === 'receive_swap_change_request' || props.request_type === SWAP_REQUEST
  const title = t(isSwap ? 'brv_label_swap_booking' : 'brv_label_transfer_booking')
  // A layout effect sets the title before the screen is painted, so no other title flashes up
  // first.
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title])

  // The type promises an entry for each modal, but a route can carry another name at run time. The
  // empty array then leaves both pages undefined and nothing is drawn, where destructuring
  // undefined would throw.
  const [SwapPage, TransferPage] = PAGES[modal] ?? []
  const Shown = isSwap ? SwapPage : TransferPage
  // Other news open another page, also those of the same request: they may lead to its other tab.
  return Shown ? <Shown key={JSON.stringify(route.params)} props={props} /> : null
}

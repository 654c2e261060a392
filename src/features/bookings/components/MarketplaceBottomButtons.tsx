/*
 * Renders null whatever it is given; the props type sets out what a caller has to pass.
 */
import type { Booking } from '@/api/bookings'
import type { SheetReference } from '@/ui'

type MarketplaceBottomButtonsProps = {
  /** The sheet that closes before another screen opens. */
  reference?: { current: SheetReference | null }
  status: number
  creator: boolean
  bookingID: number
  booking: Booking
  showEditButton: boolean
  showCancelButton: boolean
  onEditBtnPress: (action: 'edit') => void
  onDuplicateBtnPress: (action: 'duplicate') => void
  onCancelBtnPress: (bookingId: number) => void
  /**
   * This handler and the next may be left out, whereas edit, duplicate and cancel must be given.
   */
  onMatchingResourcesBtnPress?: () => void
  onProposalsBtnPress?: () => void
}

/** Still to come. */
export const MarketplaceBottomButtons = (_: MarketplaceBottomButtonsProps) => null

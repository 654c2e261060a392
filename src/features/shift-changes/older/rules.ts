// Requests for shifts of the older schedule, as their pages show them.
import { SWAP_REQUEST } from '@/api/constants/changeRequests'
import type { ShiftManager } from '@/api/olderShifts'

/** What a card shows of such a shift. */
export const shiftOf = (shift: ShiftManager | null) => ({
  from: shift?.shift_start,
  to: shift?.shift_end,
  service: shift?.service?.name,
})

const LONGEST_NAME = 15

export const shortName = (name = '') => (name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name)

/** The texts that depend on whether a shift is swapped or handed over. */
export const textsOf = ({ request_type }: { request_type: number }) =>
  request_type === SWAP_REQUEST
    ? ({
        with: 'brv_label_capital_swap_with',
        accept: 'brv_label_accept_and_Swap',
        accepted: 'brv_toast_successfully_swapped_shift_request',
      } as const)
    : ({
        with: 'brv_label_capital_transfer_to',
        accept: 'brv_label_accept_and_Transfer',
        accepted: 'brv_toast_transfered_swapped_shift_request',
      } as const)

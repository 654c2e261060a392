// What other features may use of shift changes.
export { timesText } from './rules'
export { useBookingChangeRequests, type ChangeRequestNavigators } from './useBookingChangeRequests'
export { SwapTransferRequest } from './SwapTransferRequest'

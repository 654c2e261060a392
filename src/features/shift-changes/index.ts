// What other features may use of shift changes.
export { useBookingChangeRequests } from './useBookingChangeRequests'

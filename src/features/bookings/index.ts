// What other features and the app's frame may use of bookings.
export {
  checkIfSlotAssigned,
  getBookingStatusColorByStatusID,
  getBookingTimeslotsFn,
  hasAllBookingsCreated,
  hasGivenFeedbackToCustomer,
  hasGivenFeedbackToSupplier,
  hasGivenFeedbackToTalent,
  hasNoBatches,
  isActiveDepartmentBooking,
  isBookingActive,
  isBookingCancellable,
  isBookingCompleted,
  isBookingDepartmentAdmin,
  isBookingEditable,
  isFeedbackToCustomerAllowed,
  isFeedbackToSupplierAllowed,
  isFeedbackToTalentAllowed,
  isGroupBooking,
  isGroupBookingActive,
  isGroupBookingChild,
  isGroupBookingRoot,
  isNonGroupRootBooking,
  type ShownBooking,
} from './rules'
export { useBooking } from './hooks/useBooking'
export { useBookingsList } from './hooks/useBookingsList'
export { useBookingsLists } from './hooks/useBookingsLists'
export { useRateBooking } from './hooks/useRateBooking'
export { BookingsListItemInfo } from './sheets/BookingsListItemInfo'

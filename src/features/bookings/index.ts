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
export { BookingsOptions } from './components/BookingsOptions'
export { AssignTalentSheet } from './sheets/AssignTalentSheet'
export { BookingsListItemInfo } from './sheets/BookingsListItemInfo'
export { FeedbackModal } from './sheets/FeedbackModal'
export { ForceAssignTalentSheet } from './sheets/ForceAssignTalentSheet'
export {
  AMOUNT,
  AMOUNT_PER_HOUR,
  budgetCurrencies,
  getBookingType,
  getBudgetInKr,
  getTotalWorkingHoursWithBreaks,
} from './rules'
export { Print } from './components/Print'
export { PrintBooking } from './components/PrintBooking'
export { RenderBookingDates } from './components/RenderBookingDates'
export { RenderBookingDetails, RenderBookingTime, RenderBookingType } from './components/RenderBookingDetails'
export { ServiceQuestions } from './components/ServiceQuestions'
export { QuestionItem, ScreeningQuestionsPreview } from './sheets/ScreeningQuestionsPreview'
export { SimpleBookingsPreview } from './sheets/SimpleBookingsPreview'

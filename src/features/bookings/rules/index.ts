// What can be told of a booking without asking anybody.
export { firstAssignment, isSameId, type GivenBooking, type ShownBooking } from './record'
export {
  getBookingStatus,
  getBookingStatusColorByStatusID,
  hasAllBookingsCreated,
  hasNoBatches,
  isActiveDepartmentBooking,
  isBookingActive,
  isBookingCancellable,
  isBookingCompleted,
  isBookingDepartmentAdmin,
  isBookingEditable,
  isBookingSettled,
  isGroupBooking,
  isGroupBookingActive,
  isGroupBookingChild,
  isGroupBookingRoot,
  isNonGroupRootBooking,
} from './states'
export { bookingActions } from './actions'
export {
  feedbackLabels,
  feedbackReceiver,
  hasGivenFeedbackToCustomer,
  hasGivenFeedbackToSupplier,
  hasGivenFeedbackToTalent,
  isFeedbackDue,
  isFeedbackToCustomerAllowed,
  isFeedbackToSupplierAllowed,
  isFeedbackToTalentAllowed,
  isPhraseFitting,
  phrasesFor,
  ratedUserId,
} from './feedback'
export {
  checkIfSlotAssigned,
  getBookingTimeslotsFn,
  toPreviewEvent,
  type PreviewEvent,
  type TimeslotEvent,
} from './timeslots'
export {
  bookingTypeKey,
  getBookingEndDate,
  getBookingEndTime,
  getBookingStartDate,
  getBookingStartTime,
  getBookingWorkingTime,
} from './facts'
export { parseBatches, recipientKey, resendBody, type BatchRow, type SendOption } from './batches'
export { getBookingBreaks, getBookingType, getPoolName, groupByTalent, startCase } from './details'
export {
  AMOUNT,
  AMOUNT_PER_HOUR,
  budgetCurrencies,
  getBudgetFigures,
  getBudgetInKr,
  getTotalWorkingHoursWithBreaks,
} from './budget'
export {
  getRowFeedback,
  getRowId,
  getRowPeriod,
  isSortedBy,
  toFilters,
  withOpenGroups,
  type ServiceChoice,
} from './lists'
export {
  getShiftColor,
  getShifts,
  getStatusOfShifts,
  toShifts,
  withAssignee,
  type BookingWithShifts,
  type Shift,
} from './preview'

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
  isBookingOpen,
  isBookingSettled,
  isGroupBooking,
  isGroupBookingActive,
  isGroupBookingChild,
  isGroupBookingRoot,
  isNonGroupRootBooking,
} from './states'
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
  getBookingHours,
  getBookingStartDate,
  getBookingStartTime,
  getBookingWorkingTime,
  getGroupSpan,
  withOpenGroup,
} from './facts'
export {
  getAssignedTimeslotsCount,
  getBookingBreaks,
  getBookingCustomerName,
  getBookingGroupID,
  getBookingID,
  getBookingType,
  getPoolName,
  getTotalTimeslotsCount,
  groupByTalent,
  startCase,
} from './details'
export {
  AMOUNT,
  AMOUNT_PER_HOUR,
  budgetCurrencies,
  getBudgetFigures,
  getBudgetInKr,
  getTotalWorkingHoursWithBreaks,
  reckon,
} from './budget'

// What other features and the app's frame may use of bookings.
export {
  checkIfSlotAssigned,
  getBookingStatus,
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
  isBookingOff,
  isBookingOpen,
  isFeedbackToCustomerAllowed,
  isFeedbackToSupplierAllowed,
  isFeedbackToTalentAllowed,
  isGroupBooking,
  isGroupBookingActive,
  isGroupBookingChild,
  isGroupBookingRoot,
  isNonGroupRootBooking,
  isOnMarketplace,
  seeksProposals,
  type ShownBooking,
} from './rules'
export { calendarEntries, entriesOfTalent, type CalendarEntry } from './calendarEntries'
export { asTaken, shareOfEntry, shareOfTalent } from './share'
export { useBooking } from './useBooking'
export { useCancelling } from './useCancelling'
export { openForm, openMatchingResources } from './pages'
export { useBookingsList } from './list/useBookingsList'
export { useBookingsLists } from './list/useBookingsLists'
export { useRateBooking } from './rating/useRateBooking'
export { BookingsOptions } from './list/BookingsOptions'
export { AssignTalentSheet } from './assigning/AssignTalentSheet'
export { useGroupDays } from './details/useGroupDays'
export { BookingActionBar } from './details/BookingActionBar'
export { BookingHeader } from './details/BookingHeader'
export { BookingsListItemInfo } from './details/BookingsListItemInfo'
export { FeedbackModal } from './rating/FeedbackModal'
export { ForceAssignTalentSheet } from './assigning/ForceAssignTalentSheet'
export { TalentSearchTools } from './assigning/TalentSearchTools'
export {
  AMOUNT,
  AMOUNT_PER_HOUR,
  budgetCurrencies,
  getAssignedTimeslotsCount,
  getBookingBreaks,
  getBookingCustomerName,
  getBookingEndDate,
  getBookingEndTime,
  getBookingGroupID,
  getBookingHours,
  getBookingID,
  getBookingStartDate,
  getBookingStartTime,
  getBookingType,
  getBookingWorkingTime,
  getBudgetInKr,
  getGroupSpan,
  getTotalTimeslotsCount,
  getTotalWorkingHoursWithBreaks,
  reckon,
  withOpenGroup,
} from './rules'
export { Print } from './printing/Print'
export { PrintBooking } from './printing/PrintBooking'
export { FACT, TITLE } from './looks'
export { AddressDetails } from './details/cards/AddressDetails'
export { AttachmentsDetails } from './details/cards/AttachmentsDetails'
export { BookingOnBehalfDetails } from './details/cards/BookingOnBehalfDetails'
export { ConfirmationDetails } from './details/cards/ConfirmationDetails'
export { ContactDetails } from './details/cards/ContactDetails'
export { NotificationsDetails } from './details/cards/NotificationsDetails'
export { PeriodDetails } from './details/cards/PeriodDetails'
export { RenderBookingDates } from './details/cards/RenderBookingDates'
export { RenderBookingDetails, RenderBookingTime, RenderBookingType } from './details/cards/RenderBookingDetails'
export { RenderMarketplaceDetails } from './details/cards/RenderMarketplaceDetails'
export { ResourceDetails } from './details/cards/ResourceDetails'
export { ServiceDetails } from './details/cards/ServiceDetails'
export { ServiceQuestions } from './details/cards/ServiceQuestions'
export { TalentDetails } from './details/cards/TalentDetails'
export { QuestionItem, ScreeningQuestionsPreview } from './details/cards/ScreeningQuestionsPreview'
export { MonthFrame } from './details/preview/MonthFrame'
export { SimpleBookingsPreview } from './details/preview/SimpleBookingsPreview'

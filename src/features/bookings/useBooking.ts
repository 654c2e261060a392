/*
 * Turns one booking into ready values for a screen, under `memos`, and into checks a screen can
 * run on a record, under `events`. The values are worked out in the body of the hook on each call,
 * from the booking passed in. The checks take their record as an argument, so a list can use them
 * for its own rows. The field logic sits in `./rules`; the hook adds the translator and the ids of
 * the signed-in user.
 */
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import * as rules from './rules'
import { isSameId, type GivenBooking } from './rules'

/** What screens say of a booking, and how the signed-in user stands to it. */
export function useBooking(booking: GivenBooking) {
  const t = useT()
  // The `get` names hold plain values here, not functions: ids are passed on without a call.
  const { getActiveUserID, getActiveDeptID, getManagedDepartmentsIDs, isTalent } = useUserSettingsContext()

  // Serves both `isBookingAuthor` and the checks below, so the value for this booking and the
  // answer for another record follow one rule.
  const checkIsBookingAuthor = (record: GivenBooking) => isSameId(getActiveUserID, record?.created_by_id)

  // `isBookingOnBehalf` compares with `!==`: customer 7 and author 9 give true, while without a
  // booking both sides are undefined and it is false. `hasRecurringSlots` stays false for an
  // urgent booking, even one with repeated slots.
  return {
    memos: {
      getBookingID: rules.getBookingID(booking),
      getBookingStatus: rules.getBookingStatus(booking),
      getBookingStatusID: booking?.status_id ?? '',
      getBookingCustomerName: rules.getBookingCustomerName(booking),
      getBookingCustomerID: booking?.customer?.id,
      getBookingGroupID: rules.getBookingGroupID(booking),
      getBookingAuthorName: booking?.created_by?.name ?? booking?.customer?.name,
      getBookingStartDate: rules.getBookingStartDate(booking),
      getBookingEndDate: rules.getBookingEndDate(booking),
      getBookingStartTime: rules.getBookingStartTime(booking),
      getBookingEndTime: rules.getBookingEndTime(booking),
      getBookingWorkingTime: rules.getBookingWorkingTime(booking),
      getBookingType: t(rules.bookingTypeKey(booking)),
      getTotalTimeslotsCount: rules.getTotalTimeslotsCount(booking),
      getAssignedTimeslotsCount: rules.getAssignedTimeslotsCount(booking),
      getBookingTimeslots: rules.getBookingTimeslotsFn(booking),
      hasBudgetEnabled: Boolean(booking?.budget_enabled),
      isNormalBooking: !booking?.accepts_proposals,
      isNormalGroupBooking: Boolean(booking?.booking_group?.group_id),
      isUrgentBooking: Boolean(booking?.is_booking_urgent),
      hasRecurringSlots: Boolean(booking?.is_repeat_timeslot && !booking.is_booking_urgent),
      isMarketplaceBooking: Boolean(booking?.accepts_proposals),
      isMiddlemanBooking: Boolean(booking?.is_created_by_middleman),
      isBookingOnBehalf: (booking?.customer?.id ?? booking?.customer_id) !== booking?.created_by_id,
      isBookingAuthor: checkIsBookingAuthor(booking),
      isBookingAssignee: rules.assignmentsOf(booking).some(({ talent_id }) => isSameId(getActiveUserID, talent_id)),
      getIsActiveDepartmentBooking: rules.isActiveDepartmentBooking(booking, getActiveDeptID),
    },
    events: {
      isFeedbackToCustomerAllowed: rules.isFeedbackToCustomerAllowed,
      hasGivenFeedbackToCustomer: rules.hasGivenFeedbackToCustomer,
      isFeedbackToTalentAllowed: rules.isFeedbackToTalentAllowed,
      hasGivenFeedbackToTalent: rules.hasGivenFeedbackToTalent,
      isFeedbackToSupplierAllowed: rules.isFeedbackToSupplierAllowed,
      hasGivenFeedbackToSupplier: rules.hasGivenFeedbackToSupplier,
      checkIsBookingAuthor,
      /** Who made the booking or is its customer. A talent owns none. */
      isBookingOwner: (record: GivenBooking) =>
        !isTalent && (checkIsBookingAuthor(record) || isSameId(getActiveUserID, record?.customer_id)),
      // Binds the departments the user manages, so that callers pass the record alone.
      isBookingDepartmentAdmin: (record: GivenBooking) =>
        rules.isBookingDepartmentAdmin(record, getManagedDepartmentsIDs),
    },
  }
}

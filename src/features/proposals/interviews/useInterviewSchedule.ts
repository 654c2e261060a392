import type { BookingInterview } from '@/api/interviews'

/** Stands where something isn't known. */
const NONE = '-----'

/** "In person" reads "In Person". */
const startCase = (text: string) => text.replace(/(^|\s)\S/g, (letter) => letter.toUpperCase())

/** What screens say of an interview, or of a time that is suggested for one. */
export const useInterviewSchedule = (interview: Partial<BookingInterview>) => ({
  memos: {
    getInterviewStartDate: interview.start_date || NONE,
    getInterviewEndDate: interview.end_date || NONE,
    getInterviewCustomerName: interview.booking?.booking_sector?.customer?.name || NONE,
    getInterviewSupplierName: interview.external_department?.name || NONE,
    getInterviewTalentName: interview.talent?.name || NONE,
    getInterviewAppearenceType: startCase(interview.appearance || NONE),
    getInterviewAppearenceOption: interview.appearance_option || NONE,
    getInterviewStatus: interview.status || NONE,
  },
})

// What other features and the app's frame may use of time tracking.
export { trackerModeOf } from './rules'
export { BookingDetailsView } from './details/BookingDetailsView'
export { Default } from './views/Default'
export { MonthView } from './views/MonthView'
export { TimeSheetItem } from './views/TimeSheetItem'
export { WeekView } from './views/WeekView'
export { useTimesheet } from './useTimesheet'

import { dayOf } from '@/api/helpers/time'
import type { TimesheetOfTalent } from '../useTimesheet'
import { MonthView } from './MonthView'
import { WeekView } from './WeekView'

/** The week or the month of a talent's time, whichever is chosen. */
export function CalendarOfTalent({ timesheet }: { timesheet: TimesheetOfTalent }) {
  const { state, setters, eventHandlers, apis } = timesheet
  const Calendar = state.selectedTab === 'month' ? MonthView : WeekView
  return (
    <Calendar
      events={state.events}
      query={apis.query}
      dateRange={state.calendarRange}
      setDateRange={({ start, end }) => setters.setCalendarRange({ from: dayOf(start), to: dayOf(end) })}
      onPressEvent={eventHandlers.onSelectEvent}
      onAdd={(date) => eventHandlers.onOpenTimesheetForm({ action: 'add', date })}
      isReviewing={state.isReviewing}
      selectedEvents={state.reviewingTimesheetIds}
    />
  )
}

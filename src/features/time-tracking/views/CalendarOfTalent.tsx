import { dayOf } from '@/api/helpers/time'
import type { TimesheetEvent } from '../events'
import type { TimesheetOfTalent } from '../useTimesheet'
import { MonthView } from './MonthView'
import { WeekView } from './WeekView'

/** The week or the month of a talent's time, whichever is chosen. */
export function CalendarOfTalent({ timesheet }: { timesheet: TimesheetOfTalent }) {
  const { state, setters, eventHandlers, apis } = timesheet
  const Calendar = state.selectedTab === 'month' ? MonthView : WeekView
  return (
    <Calendar
      events={state.selectedFilters === 1 ? state.events.map(withoutBreaks) : state.events}
      query={apis.query}
      dateRange={state.calendarRange}
      setDateRange={({ start, end }) => setters.setDateRange({ from: dayOf(start), to: dayOf(end) })}
      onPressEvent={eventHandlers.onSelectEvent}
      onAdd={(date) => eventHandlers.onOpenTimesheetForm({ action: 'add', date })}
      isReviewing={state.isReviewing}
      selectedEvents={state.reviewingTimesheetIds}
    />
  )
}

/** For the eye alone: an opened time sheet has them, or an edit would lose them. */
const withoutBreaks = (event: TimesheetEvent) => (event.type === 'Work' ? { ...event, time_sheet_breaks: [] } : event)

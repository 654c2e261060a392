import type { ComponentProps } from 'react'
import type { CalendarHeader, ListEmptyComponent } from '@/ui'
import type { DateRange, TimesheetEvent } from '../events'

/** What the week and the month are told. */
export type CalendarProps = {
  events: TimesheetEvent[]
  /** Where the events come from. */
  query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']>
  dateRange: DateRange
  /** Hears which week or month the user turns to. */
  setDateRange: ComponentProps<typeof CalendarHeader>['onChange']
  onPressEvent: (event: TimesheetEvent) => void
  /** The user wants to enter time on that day, "YYYY-MM-DD". */
  onAdd: (day: string) => unknown
  /** Presses select events: nothing is added, and what is decided can't be pressed. */
  isReviewing?: boolean
  /** Ids of time sheets. */
  selectedEvents?: number[]
}

/** What the calendar tells one of its events. */
export const eventPropsOf = (
  { isReviewing = false, selectedEvents = [], onPressEvent }: CalendarProps,
  event: TimesheetEvent,
) => ({
  event,
  isReviewing,
  isSelected: event.type === 'Work' && selectedEvents.includes(event.id),
  onPress: onPressEvent,
})

/*
 * Lists events in the order given and passes a pressed one to the caller. A failed query is noted
 * above the events only where there are some.
 */
import type { ComponentProps } from 'react'
import { QueryList } from '@/ui'
import type { TimesheetEvent } from '../events'
import { FailureNote } from './FailureNote'
import { TimeSheetItem } from './TimeSheetItem'

type DefaultProps = Pick<ComponentProps<typeof QueryList<TimesheetEvent>>, 'query'> & {
  /**
   * No two may agree in type, id and date, which together make the list key.
   */
  events: TimesheetEvent[]
  onPressEvent: (event: TimesheetEvent) => void
}

/** The view that talents see first: a plain list. */
export const Default = ({ events, query, onPressEvent }: DefaultProps) => (
  <QueryList
    query={query}
    data={events}
    ListHeaderComponent={events.length ? <FailureNote query={query} /> : null}
    keyExtractor={({ type, id, date }) => `${type}-${id}-${date}`}
    renderItem={({ item }) => <TimeSheetItem event={item} onPress={onPressEvent} />}
  />
)

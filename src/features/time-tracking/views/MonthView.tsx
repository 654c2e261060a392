/*
 * Draws a month grid whose header reports the chosen range through setDateRange and whose month
 * follows dateRange.from. Events are wrapped into dated entries for the grid and unwrapped again
 * in renderEvent, where eventPropsOf adds selection and press handling. While isReviewing is set
 * the grid gets no onDayPress, so a press on a day can't reach onAdd.
 */
import { useWindowDimensions, View } from 'react-native'
import { dayOf } from '@/api/helpers/time'
import { CalendarHeader, EventsMonth, globalStyles, Page, WeekdayNames } from '@/ui'
import { eventPropsOf, type CalendarProps } from './calendar'
import { FailureNote } from './FailureNote'
import { MonthBox } from './MonthBox'

const EVENTS_PER_DAY = 20

/** A month whose days list their events. */
export function MonthView(props: CalendarProps) {
  const { events, query, dateRange, setDateRange, onAdd, isReviewing } = props
  // The grid gets the height of the whole window, not what is left under the header.
  const { height } = useWindowDimensions()
  // Each event stands on its own day alone, night shifts too.
  const entries = events.map((event) => ({ event, start: event.date, end: event.date }))
  return (
    <View style={globalStyles.flex1}>
      <CalendarHeader mode="month" onChange={setDateRange} />
      <WeekdayNames rowStyle={globalStyles.paddingBottom8} />
      <Page contentContainerStyle={styles.content}>
        <FailureNote query={query} />
        <EventsMonth
          date={dateRange.from}
          events={entries}
          height={height}
          eventsPerDay={EVENTS_PER_DAY}
          onDayPress={isReviewing ? undefined : (day) => onAdd(dayOf(day))}
          renderEvent={({ event }) => <MonthBox {...eventPropsOf(props, event)} />}
        />
      </Page>
    </View>
  )
}

const styles = { content: { padding: 0, paddingBottom: 105 } }

/*
 * Puts a month's header, weekday names and scrolling grid of events together for one date. It
 * holds no date of its own: the header's proposal goes up through `onChangeDate`, and the month
 * changes when the parent passes another `date`. Presses on days and events are handed up in the
 * same way.
 */
import type { ReactNode } from 'react'
import { ScrollView, useWindowDimensions, View, type ViewStyle } from 'react-native'
import type { Time } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import type { TouchableProps } from '../controls/Touchable'
import { theme } from '../theme/theme'
import { EventChip } from './EventChip'
import { EventsMonth, type MonthEvent } from './EventsMonth'
import { MonthHeader } from './MonthHeader'
import { WeekdayNames } from './MonthGrid'

type CalendarEvent = MonthEvent & { startTime?: Time; endTime?: Time }

type EventTouch = Pick<TouchableProps, 'onPress' | 'style'>

type CalendarViewProps<Event extends CalendarEvent> = {
  /** A day of the month shown, which the parent holds; today, without one. */
  date?: Time
  onChangeDate?: (date: Date) => void
  events?: readonly Event[]
  /** Draws an event. The properties are for what can be pressed. */
  renderEvent?: (event: Event, touchProps: EventTouch) => ReactNode
  /**
   * Reaches an event only through the `onPress` in the touch properties, so a `renderEvent` of
   * one's own has to pass them on to something that can be pressed.
   */
  onPressEvent?: (event: Event) => void
  onPressCell?: (day: Date) => void
  /**
   * Height of the scrolling frame, also given to the month inside it. Half the window by default:
   * 400 in a window of 800.
   */
  height?: number
  /** Stands below the weekdays' names. */
  renderHeaderForMonthView?: () => ReactNode
}

const drawChip = (event: CalendarEvent, touchProps: EventTouch) => <EventChip event={event} {...touchProps} />

/** The month of a date with its events, under a header that proposes other dates. */
export function CalendarView<Event extends CalendarEvent>(props: CalendarViewProps<Event>) {
  const { onChangeDate, events = [], onPressEvent, onPressCell, renderHeaderForMonthView } = props
  // Asked even when a `date` is given, because hooks must run in every render.
  const today = useToday()
  const halfWindow = useWindowDimensions().height / 2
  const { date = today, height = halfWindow, renderEvent = drawChip } = props
  return (
    <View>
      <MonthHeader date={date} onChangeDate={(next) => onChangeDate?.(next)} style={styles.header} />
      <WeekdayNames rowStyle={styles.weekdays} />
      {renderHeaderForMonthView?.()}
      <ScrollView nestedScrollEnabled style={{ height }}>
        <EventsMonth
          date={date}
          events={events}
          renderEvent={(event) => renderEvent(event, { onPress: () => onPressEvent?.(event), style: styles.event })}
          onDayPress={onPressCell}
          height={height}
        />
      </ScrollView>
    </View>
  )
}

const styles = {
  header: { paddingTop: 10, paddingBottom: 14 },
  weekdays: { paddingTop: 8, backgroundColor: theme.colors.palettes.white },
  event: { overflow: 'hidden' },
} satisfies Record<string, ViewStyle>

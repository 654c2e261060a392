/*
 * Lays the events of a month out over its days. The weeks are worked out first, the events are
 * sorted into their days, and MonthGrid then asks for the content of one day after another, which
 * is looked up by its "YYYY-MM-DD" key. How an event looks and what a press does are left to the
 * caller. In each day the press area comes first, so that the number and the events lie above it.
 */
import { Fragment, type ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { format, toDate, type Time } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { attempt } from '../controls/lock'
import { Text } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { eventsByDay, weeksOfMonth, type WeekStart } from './days'
import { MonthGrid } from './MonthGrid'

export type MonthEvent = { id?: string | number; start: Time; end: Time }

type EventsMonthProps<Event extends MonthEvent> = {
  /** Any time in the month. */
  date: Time
  events: readonly Event[]
  /** Draws an event on each of its days. */
  renderEvent: (event: Event) => ReactNode
  /** A press beside the events. */
  onDayPress?: (day: Date) => void
  /** Weeks with many events make it higher. */
  height?: number
  /**
   * Without it all events of a day are drawn. With 3, a day with five events draws the first three
   * in the order given and leaves out the other two.
   */
  eventsPerDay?: number
  weekStartsOn?: WeekStart
  style?: StyleProp<ViewStyle>
}

/** A month whose days list their events, in the order given. */
export function EventsMonth<Event extends MonthEvent>(props: EventsMonthProps<Event>) {
  const { date, events, renderEvent, onDayPress, height = 0, eventsPerDay, weekStartsOn, style } = props
  // Must get the same date and week start as the MonthGrid below, which works out its weeks by
  // itself. Otherwise the grid would draw days that have no entry in byDay, and the row height
  // would be divided by the wrong number of weeks: a height of 600 gives 120 for each of five
  // weeks, or 100 for each of six.
  const weeks = weeksOfMonth(date, weekStartsOn)
  const byDay = eventsByDay(events, weeks.flat())
  const today = useToday()
  const themed = useThemedStyles(styles)
  return (
    <MonthGrid
      month={date}
      weekStartsOn={weekStartsOn}
      style={[themed.month, style]}
      weekStyle={{ minHeight: height / weeks.length }}
      dayStyle={themed.day}
      renderDay={(day, isInMonth) => (
        <>
          {onDayPress ? (
            <Pressable
              role="button"
              aria-label={format(day, 'D MMMM YYYY')}
              onPress={() => attempt(() => onDayPress(toDate(day)))}
              style={StyleSheet.absoluteFill}
            />
          ) : null}
          <View pointerEvents="none" style={[themed.number, day === today && themed.today]}>
            <Text
              text={format(day, 'D')}
              size="size7"
              weight="semibold"
              style={[themed.text, !isInMonth && themed.dim, day === today && themed.todayText]}
            />
          </View>
          {byDay
            .get(day)
            ?.slice(0, eventsPerDay)
            .map((event, index) => (
              <Fragment key={index}>{renderEvent(event)}</Fragment>
            ))}
        </>
      )}
    />
  )
}

/**
 * The circle of today is round because its radius of 11 is half the number's height of 22. In the
 * list of text styles todayText comes last, so it wins over dim when today belongs to a
 * neighbouring month.
 */
const styles = ({ colors }: Theme) => {
  const { palettes, border, text } = colors
  return {
    month: { backgroundColor: palettes.white },
    day: { gap: 2, paddingHorizontal: 1, paddingBottom: 4, borderTopWidth: 1, borderTopColor: border.default },
    number: {
      alignSelf: 'center',
      minWidth: 22,
      height: 22,
      marginTop: 3,
      alignItems: 'center',
      justifyContent: 'center',
    },
    today: { borderRadius: 11, backgroundColor: palettes.blue3 },
    text: { color: text.default },
    dim: { color: palettes.gray2 },
    todayText: { color: palettes.white },
  } satisfies Record<string, TextStyle>
}

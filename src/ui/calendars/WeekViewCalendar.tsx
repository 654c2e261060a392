/*
 * Joins a header and an hour grid around one selected day. The arrows and "Today" go through
 * `select`, callers through `date` or `goToDate`, and the title and the columns are both worked
 * out from `selected`. Changes are reported as the period of that week. The rest of the code draws
 * the default day header and entry, which callers can replace by components of their own.
 */
import { useImperativeHandle, useRef, type ComponentType, type Ref } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { format, now, toDate, type Time } from '@/api/helpers/time'
import { Text, type TextProps } from '../controls/Text'
import { useThemedStyles } from '../theme/ThemeContext'
import { headerStyles } from './CalendarHeader'
import { daysOfWeek } from './days'
import { periodOf, stepFrom, titleOf, type Period } from './period'
import { PeriodHeader } from './PeriodHeader'
import { useSelectedDate } from './useSelectedDate'
import { WeekGrid, type EntryPosition, type TimedEntry, type WeekGridHandle, type WeekGridProps } from './WeekGrid'

export type WeekViewHandle = WeekGridHandle & { goToDate: (date: Time) => void }

export type DayHeaderProps = { date: Date; formattedDate: string; textStyle?: StyleProp<TextStyle>; isToday: boolean }

type WeekViewCalendarProps<Entry extends TimedEntry> = {
  events?: readonly Entry[]
  /**
   * Its position is in points, already worked out by the grid, so a component can fit its content
   * to the width and height.
   */
  EventComponent?: ComponentType<{ event: Entry; position: EntryPosition }>
  DayHeaderComponent?: ComponentType<DayHeaderProps>
  onEventPress?: (event: Entry) => void
  isLoading?: boolean
  /** Hears the week at first, whenever the user sets one, and when `date` or `goToDate` leads to another. */
  onWeekChange?: (week: Period) => void
  calenderContainerStyle?: StyleProp<ViewStyle>
  /** Settings of the grid, over those that stand here. */
  calenderProps?: Partial<WeekGridProps<Entry>>
  reference?: Ref<WeekViewHandle>
  /**
   * Affects the title alone, not which days are shown.
   */
  weekStartYear?: boolean
  date?: Time
}

/** A week of entries, Monday to Sunday, under a header that leads to other weeks. */
export function WeekViewCalendar<Entry extends TimedEntry>({
  events = [],
  EventComponent = DefaultEventComponent,
  DayHeaderComponent = DefaultHeader,
  onEventPress,
  isLoading,
  onWeekChange,
  calenderContainerStyle,
  calenderProps,
  reference,
  weekStartYear,
  date,
}: WeekViewCalendarProps<Entry>) {
  const themed = useThemedStyles(headerStyles)
  // Stays null if `calenderProps` brings a `reference` of its own, since those props are spread
  // last; `scrollToTime` then does nothing.
  const grid = useRef<WeekGridHandle>(null)
  // The hook deals in days, the caller hears weeks: 15 May 2024, a Wednesday, is reported as the
  // week that starts on 13 May.
  const { selected, select, goToDate } = useSelectedDate('week', date, (day) => onWeekChange?.(periodOf(day, 'week')))
  useImperativeHandle(reference, () => ({
    goToDate,
    // Looks the grid up at the time of the call, not when the handle is made.
    scrollToTime: (minutes) => grid.current?.scrollToTime(minutes),
  }))

  return (
    <View style={styles.container}>
      <PeriodHeader
        title={titleOf(selected, 'week', weekStartYear)}
        onToday={() => select(now())}
        onStep={(step) => select(stepFrom(selected, 'week', step))}
        style={themed.header}
      />
      <WeekGrid
        reference={grid}
        days={daysOfWeek(selected)}
        entries={events}
        renderEntry={(event, position) => <EventComponent event={event} position={position} />}
        renderDayHeader={(day, isToday) => (
          <DayHeaderComponent date={toDate(day)} formattedDate={format(day, 'ddd')} isToday={isToday} />
        )}
        onEntryPress={onEventPress}
        isLoading={isLoading}
        style={calenderContainerStyle}
        {...calenderProps}
      />
    </View>
  )
}

/**
 * Hands on the whole position, of which the text uses the width and height.
 */
export const DefaultEventComponent = ({ event, position }: { event: TimedEntry; position: EntryPosition }) => (
  <EntryText {...position} text={event.title} />
)

/**
 * In points. In a grid 390 wide a day of seven gets 390 * 0.89 / 7, about 50, so two entries that
 * overlap get 25 each and count as narrow if they are higher than that. At 40 points an hour, one
 * of an hour is turned upright and one of half an hour, 20 high, is not.
 */
const NARROW = 40
/**
 * Also sets when an entry is low: under two lines, 32 points, the text loses its vertical padding
 * and its lines shrink to 12, so that 24 points still hold two.
 */
const LINE = 16

type EntrySize = Pick<EntryPosition, 'width' | 'height'>

/** Too narrow for words, as where entries share their day. */
export const isNarrow = ({ width, height }: EntrySize) => width < NARROW && height > width

/** What an entry says. The text runs down a narrow one. */
export function EntryText({ width, height, text, color = 'default' }: EntrySize & Pick<TextProps, 'text' | 'color'>) {
  const look = { text, color, size: 'size7', weight: 'light' } as const
  if (!isNarrow({ width, height })) return <Text {...look} style={[styles.event, height < 2 * LINE && styles.low]} />
  // A rotation doesn't change the layout, so the text is first laid out in a square with the
  // entry's height as its side, which gives the line that length. The square is centred across the
  // entry and turned about its own centre, so the words run down the middle.
  return (
    <View style={styles.middle}>
      <View style={[styles.upright, { width: height, height }]}>
        <Text {...look} numberOfLines={1} style={styles.event} />
      </View>
    </View>
  )
}

/**
 * Formats the weekday from `date` itself and so does without `formattedDate`, which the calendar
 * passes to replacements as well.
 */
export const DefaultHeader = ({ date, textStyle, isToday }: Omit<DayHeaderProps, 'formattedDate'>) => (
  <>
    <Text text={format(date, 'ddd')} size="size6" weight="bold" color="default" style={textStyle} />
    <Text
      text={format(date, 'D')}
      size="size5"
      weight="light"
      color={isToday ? 'blue3' : 'default'}
      style={textStyle}
    />
  </>
)

const styles = {
  container: { flex: 1 },
  event: { padding: 4, lineHeight: LINE },
  low: { paddingVertical: 0, lineHeight: 12 },
  middle: { alignItems: 'center' },
  upright: { justifyContent: 'center', transform: [{ rotate: '90deg' }] },
} as const

import { useImperativeHandle, useState, type ComponentType, type Ref } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { format, now, toDate, type Time } from '@/api/helpers/time'
import { Text } from '../controls/Text'
import { CalendarHeader } from './CalendarHeader'
import { daysOfWeek } from './days'
import type { Period } from './period'
import { WeekGrid, type EntryPosition, type TimedEntry, type WeekGridProps } from './WeekGrid'

/** Moves the grid alone: title and reported week stay. */
export type WeekViewHandle = { goToDate: (date: Time) => void }

export type DayHeaderProps = { date: Date; formattedDate: string; textStyle?: StyleProp<TextStyle>; isToday: boolean }

type WeekViewCalendarProps<Entry extends TimedEntry> = {
  events?: readonly Entry[]
  EventComponent?: ComponentType<{ event: Entry; position: EntryPosition }>
  DayHeaderComponent?: ComponentType<DayHeaderProps>
  onEventPress?: (event: Entry) => void
  isLoading?: boolean
  /** Hears the week at first and whenever the user or `date` sets one. */
  onWeekChange?: (week: Period) => void
  calenderContainerStyle?: StyleProp<ViewStyle>
  /** Settings of the grid, over those that stand here. */
  calenderProps?: Partial<WeekGridProps<Entry>>
  reference?: Ref<WeekViewHandle>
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
  const [shown, goToDate] = useState<Time>(() => date ?? now())
  useImperativeHandle(reference, () => ({ goToDate }))

  const show = (week: Period) => {
    onWeekChange?.(week)
    goToDate(week.start)
  }

  return (
    <View style={styles.container}>
      <CalendarHeader date={date} showStartYear={weekStartYear} onChange={show} />
      <WeekGrid
        days={daysOfWeek(shown)}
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

/** Its text runs down an entry that is too narrow for words. */
export function DefaultEventComponent({ event, position }: { event: TimedEntry; position: EntryPosition }) {
  const { width, height } = position
  const isNarrow = width < NARROW && height > width
  const upright = {
    ...styles.upright,
    width: height,
    maxWidth: height,
    left: (width - height) / 2,
    top: (height - LINE) / 2,
  }
  return (
    <Text
      text={event.title}
      size="size7"
      weight="light"
      color="default"
      numberOfLines={isNarrow ? 1 : undefined}
      style={[styles.event, height < 2 * LINE && styles.low, isNarrow && upright]}
    />
  )
}

const NARROW = 40
const LINE = 16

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
  upright: { position: 'absolute', paddingVertical: 0, transform: [{ rotate: '90deg' }] },
} as const

import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
  type Ref,
} from 'react'
import {
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { now, type Time } from '@/api/helpers/time'
import { everyMinute, useToday } from '@/api/helpers/useTime'
import { SmallSpinner } from '../controls/SmallSpinner'
import { Text } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { Touchable } from '../controls/Touchable'
import { useClearOfEdge } from '../hooks/useClearOfEdge'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { layOutDays, minutesOf, type Span } from './dayLayout'
import { SlidingPage } from './SlidingPage'

export type TimedEntry = { id?: string | number; title?: string; startDate: Time; endDate: Time; color?: string }
/** Where an entry stands among the hours, in points. */
export type EntryPosition = { top: number; left: number; width: number; height: number }

/** What lies on one day of an entry. */
export type EntryPart = {
  /** "YYYY-MM-DD" */
  day: string
  /** So far down its words are in sight at first: what began the day before begins above that. */
  wordsTop: number
}

type EntryProps<Entry> = {
  renderEntry: (entry: Entry, position: EntryPosition, part: EntryPart) => ReactNode
  /** Without it, presses are left to what the entries hold. */
  onEntryPress?: (entry: Entry) => void
}

/** Puts a time at the top, told in minutes from midnight. */
export type WeekGridHandle = { scrollToTime: (minutes: number) => void }

export type WeekGridProps<Entry extends TimedEntry> = EntryProps<Entry> & {
  /** The columns, "YYYY-MM-DD" each. */
  days: readonly string[]
  entries: readonly Entry[]
  renderDayHeader: (day: string, isToday: boolean) => ReactNode
  /** So many hours fill the height. */
  hoursInView?: number
  /** The hour at the top, at first. */
  firstHour?: number
  isLoading?: boolean
  reference?: Ref<WeekGridHandle>
  style?: StyleProp<ViewStyle>
}

const HOURS = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`)
/** Of the width. */
const TIMES = 0.11
const LOWEST_HOUR = 24
/** In hours. */
const ROOM_FOR_WORDS = 2
/** On narrower phones "08:00" has less room to grow. */
const USUAL_WIDTH = 390

/** Days side by side over their hours. Entries that overlap share the width of their day. */
export function WeekGrid<Entry extends TimedEntry>(props: WeekGridProps<Entry>) {
  const { days, entries, renderEntry, renderDayHeader, onEntryPress, isLoading = false, style } = props
  const { hoursInView = 15, firstHour = 7, reference } = props
  const themed = useThemedStyles(styles)
  const today = useToday()
  const { width, hourHeight, reveal, ...scrollView } = useHours(hoursInView, firstHour, reference)
  const content = useClearOfEdge(null)
  const dayWidth = (width * (1 - TIMES)) / days.length
  const columns = layOutDays(entries, days)
  const page = days[0] ?? ''
  const isEmpty = !columns.some(({ length }) => length)
  const revealEntries = useEffectEvent(() => reveal(columns.flat()))
  useEffect(() => revealEntries(), [page, isEmpty])
  const growth = Math.max(GROWTH.narrow * Math.min(width / USUAL_WIDTH, 1), GROWTH.none)
  return (
    <TextGrowth value={growth}>
      <View style={[themed.grid, style]}>
        <View style={themed.header}>
          {days.map((day) => (
            <View key={day} style={themed.dayHeader}>
              {renderDayHeader(day, day === today)}
            </View>
          ))}
        </View>
        {/* With the focus on the hours, the arrow keys scroll them. */}
        <ScrollView
          {...scrollView}
          nestedScrollEnabled
          tabIndex={0}
          style={themed.scroll}
          contentContainerStyle={content}
        >
          {HOURS.map((hour) => (
            <View key={hour} style={[themed.hour, { height: hourHeight }]}>
              <Text text={hour} size="size7" weight="bold" color="light2" align="center" style={themed.time} />
            </View>
          ))}
          <SlidingPage page={page} style={themed.columns}>
            {columns.flatMap((ofDay, day) =>
              ofDay.map(({ entry, from, to, column, columns }) => (
                <EntryCell
                  key={[day, column, from, entry.id].join()}
                  entry={entry}
                  renderEntry={renderEntry}
                  onEntryPress={onEntryPress}
                  part={{ day: days[day] ?? '', wordsTop: wordsTop({ from, to }, firstHour) * hourHeight }}
                  position={{
                    top: (from / 60) * hourHeight,
                    left: (day + column / columns) * dayWidth,
                    width: dayWidth / columns,
                    height: ((to - from) / 60) * hourHeight,
                  }}
                />
              )),
            )}
            {days.includes(today) ? (
              <NowLine hourHeight={hourHeight} left={days.indexOf(today) * dayWidth} width={dayWidth} />
            ) : null}
          </SlidingPage>
        </ScrollView>
        {isLoading ? (
          <View pointerEvents="none" style={themed.loading}>
            <SmallSpinner />
          </View>
        ) : null}
      </View>
    </TextGrowth>
  )
}

/** In hours from the entry's top. What ends soon after that has no room for its words there. */
function wordsTop({ from, to }: Span, firstHour: number) {
  const hidden = Math.max(firstHour - from / 60, 0)
  return to / 60 - firstHour < ROOM_FOR_WORDS ? 0 : hidden
}

/** Fits the hours into the height that the grid is given. */
function useHours(hoursInView: number, firstHour: number, reference?: Ref<WeekGridHandle>) {
  const ref = useRef<ScrollView>(null)
  const window = useWindowDimensions()
  const [size, setSize] = useState({ width: window.width, height: window.height * 0.7 })
  const isHidden = size.height === 0
  const hourHeight = Math.max(size.height / hoursInView, LOWEST_HOUR)
  /** What is at the top, in minutes from midnight. */
  const top = useRef(firstHour * 60)

  const scrollToTime = (minutes: number) => {
    top.current = minutes
    ref.current?.scrollTo({ y: (minutes / 60) * hourHeight, animated: false })
  }
  useImperativeHandle(reference, () => ({ scrollToTime }))

  /** A week in which people work at night alone would look empty. */
  function reveal(spans: readonly Span[]) {
    const [first, last] = [top.current + 60, top.current + (size.height / hourHeight) * 60 - 60]
    if (spans.length && !spans.some(({ from, to }) => to >= first && from <= last)) {
      scrollToTime(Math.min(...spans.map(({ from }) => from)))
    }
  }

  // It stays there when a bar below the grid takes some of the height, and when the grid was hidden.
  const stay = useEffectEvent(() => scrollToTime(top.current))
  useLayoutEffect(() => stay(), [hourHeight, isHidden])

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement } = nativeEvent
    if (layoutMeasurement.height > 0) top.current = (contentOffset.y / hourHeight) * 60
  }
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout)
  return { ref, onLayout, onScroll, scrollEventThrottle: 100, width: size.width, hourHeight, reveal }
}

type EntryCellProps<Entry> = EntryProps<Entry> & { entry: Entry; position: EntryPosition; part: EntryPart }

function EntryCell<Entry extends TimedEntry>(props: EntryCellProps<Entry>) {
  const { entry, position, part, renderEntry, onEntryPress } = props
  const themed = useThemedStyles(styles)
  const look = [themed.entry, position, { backgroundColor: entry.color }]
  const content = renderEntry(entry, position, part)
  if (!onEntryPress) return <View style={look}>{content}</View>
  return (
    <Touchable hitSlop={0} onPress={() => onEntryPress(entry)} style={look}>
      {content}
    </Touchable>
  )
}

function NowLine({ hourHeight, left, width }: { hourHeight: number; left: number; width: number }) {
  const themed = useThemedStyles(styles)
  const minutes = useSyncExternalStore(everyMinute, () => minutesOf(now()))
  return <View pointerEvents="none" style={[themed.now, { left, width, top: (minutes / 60) * hourHeight }]} />
}

const styles = ({ colors }: Theme) => {
  const { palettes, border } = colors
  return {
    grid: { flex: 1, backgroundColor: palettes.white },
    header: { flexDirection: 'row', minHeight: 58, paddingLeft: `${TIMES * 100}%` },
    dayHeader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    scroll: { flex: 1 },
    hour: { borderTopWidth: 1, borderTopColor: border.default },
    time: { width: `${TIMES * 100}%` },
    columns: { ...StyleSheet.absoluteFill, left: `${TIMES * 100}%` },
    entry: {
      position: 'absolute',
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: palettes.gray1,
      borderRadius: 4,
    },
    now: { position: 'absolute', height: 2, borderRadius: 1, backgroundColor: palettes.red3 },
    loading: { ...StyleSheet.absoluteFill, bottom: 60, alignItems: 'center', justifyContent: 'center' },
  } satisfies Record<string, TextStyle>
}

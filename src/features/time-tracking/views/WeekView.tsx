/*
 * Draws the days from dateRange.from to dateRange.to twice: as a row of names, and below it as
 * columns with an add button and the events of that day. The names stand outside the Page, apart
 * from the content of the columns. Turning the week goes out through setDateRange and comes back
 * as a new dateRange, from which the days are listed afresh.
 */
import { View, type ViewStyle } from 'react-native'
import { format, listDays } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { useT } from '@/i18n'
import { CalendarHeader, globalStyles, GROWTH, LineIcon, Page, Text, TextGrowth, theme, Touchable } from '@/ui'
import type { TimesheetEvent } from '../events'
import { eventPropsOf, type CalendarProps } from './calendar'
import { FailureNote } from './FailureNote'
import { WeekCard } from './WeekCard'

/** Monday to Sunday, a column for each day. */
export function WeekView(props: CalendarProps) {
  const { events, query, dateRange, setDateRange, onAdd, isReviewing } = props
  const t = useT()
  // Has to be written like the listed days, since the two are compared as strings to highlight
  // today.
  const today = useToday()
  // One list feeds names and columns, which keeps both in the same number and order.
  const days = listDays(dateRange.from, dateRange.to)
  // Cards are keyed by type and id together, because work and leave are numbered apart: Work 5 and
  // Leave 5 can share a day.
  return (
    <View style={globalStyles.flex1}>
      <CalendarHeader mode="week" onChange={setDateRange} />
      <TextGrowth value={GROWTH.narrow}>
        <View style={styles.names}>
          {days.map((day) => (
            <View key={day} style={styles.name}>
              <Text size="size7" weight="bold" color="default" text={format(day, 'ddd')} />
              <Text size="size6" color={day === today ? 'primary' : 'default'} text={format(day, 'DD')} />
            </View>
          ))}
        </View>
        <Page contentContainerStyle={[globalStyles.padding0, globalStyles.flexGrow1]}>
          <FailureNote query={query} />
          <View style={styles.columns}>
            {days.map((day) => (
              <View key={day} style={styles.column}>
                <Touchable
                  accessibilityLabel={`${t('brv_label_add')}, ${format(day, 'D MMMM')}`}
                  disabled={isReviewing}
                  hitSlop={0}
                  onPress={() => onAdd(day)}
                  style={styles.add}
                >
                  <LineIcon name="add" size={18} color={theme.colors.palettes.gray3} />
                </Touchable>
                {events.filter(isOn(day)).map((event) => (
                  <WeekCard key={`${event.type}${event.id}`} {...eventPropsOf(props, event)} />
                ))}
              </View>
            ))}
          </View>
        </Page>
      </TextGrowth>
    </View>
  )
}

/**
 * Matches the event's own date only. A night shift from 22:00 on 5 March to 06:00 on 6 March
 * stands in the column of the 5th alone.
 */
const isOn =
  (day: string) =>
  ({ date }: TimesheetEvent) =>
    date === day

const { border, palettes } = theme.colors

/**
 * name and column both take flex 1, so that each name stays above its column.
 */
const styles = {
  names: { flexDirection: 'row', paddingBottom: 8, ...globalStyles.borderBottom1 },
  name: { flex: 1, alignItems: 'center' },
  columns: { flexGrow: 1, flexDirection: 'row' },
  column: {
    flex: 1,
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 2,
    paddingTop: 8,
    paddingBottom: 24,
    borderRightWidth: 1,
    borderRightColor: border.default,
  },
  add: {
    ...globalStyles.center,
    width: 40,
    height: 40,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: palettes.gray3,
    borderRadius: 4,
  },
} satisfies Record<string, ViewStyle>

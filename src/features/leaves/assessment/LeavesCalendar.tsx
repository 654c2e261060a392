/*
 * Draws one month: a header with the counts of leave and, when open, a grid whose days carry dots.
 * Which month is open is decided by the parent, while the kind of leave and the selected talents
 * come from the context. The month's leaves are shared out to the days, and each day filters its
 * own. A day with something to show can be pressed and reports its date upwards.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import type { LeaveDayEntry, LeaveMonth } from '@/api/leaves'
import { useT } from '@/i18n'
import { globalStyles, MonthGrid, Spinner, Text, theme, Touchable } from '@/ui'
import { CalendarDots } from './CalendarDots'
import { useLeaveAssesmentsContext } from './LeaveAssesmentsContext'
import { LeaveKindIcon } from './LeaveKindIcon'
import { dateClass, getLeavesTypeCount, firstDayOf, monthName, shownLeaves } from './rules'

type LeavesCalendarProps = {
  month: LeaveMonth
  isOpen: boolean
  /** Gets the month's first day. */
  onToggle: (id: string) => void
  /**
   * Gets the date as the grid gives it, the same string that leaves are matched with.
   */
  onOpenDay: (day: string) => void
}

/** A month that can be folded. Open, it shows with a dot for each who is away on which day. */
export function LeavesCalendar({ month, isOpen, onToggle, onOpenDay }: LeavesCalendarProps) {
  const { currentYear, leavesType, talentsOfMonths, isUpdatingCalendar } = useLeaveAssesmentsContext()
  // Counted by talent only. The chosen kind merely hides the other count: with 1 chosen the sick
  // count stays as it is and the vacation count disappears.
  const { sick, vacation } = getLeavesTypeCount(month.leaves, talentsOfMonths)
  // A folded month is its header alone. During a year change an open one swaps its grid for a
  // spinner of fixed height.
  return (
    <View>
      <Touchable aria-expanded={isOpen} hitSlop={0} onPress={() => onToggle(firstDayOf(month))} style={styles.header}>
        <MaterialIcons
          aria-hidden
          name={isOpen ? 'expand-more' : 'expand-less'}
          size={20}
          color={theme.colors.palettes.gray5}
        />
        <Text size="size6" weight="semibold" color="gray5" text={monthName(firstDayOf(month), currentYear)} />
        {leavesType === 2 ? null : <Count kind="sick" count={sick} />}
        {leavesType === 1 ? null : <Count kind="vacation" count={vacation} />}
      </Touchable>
      {isOpen && isUpdatingCalendar ? (
        <View style={styles.updating}>
          <Spinner />
        </View>
      ) : null}
      {isOpen && !isUpdatingCalendar ? <Days month={month} onOpenDay={onOpenDay} /> : null}
    </View>
  )
}

const Count = ({ kind, count }: { kind: 'sick' | 'vacation'; count: number }) => (
  <View style={styles.count}>
    <LeaveKindIcon kind={kind} />
    <Text size="size6" color="gray5" text={String(count)} />
  </View>
)

/**
 * A leave belongs to a day only if its start is exactly the same string, so both must be written
 * in one format. An entry therefore appears on its start day and on no other.
 */
const Days = ({ month, onOpenDay }: Pick<LeavesCalendarProps, 'month' | 'onOpenDay'>) => (
  <MonthGrid
    month={firstDayOf(month)}
    weekStartsOn={0}
    hideExtraDays
    dayStyle={styles.place}
    renderDay={(day) => <Day day={day} leaves={month.leaves.filter(({ start }) => start === day)} onOpen={onOpenDay} />}
  />
)

type DayProps = {
  day: string
  leaves: readonly LeaveDayEntry[]
  onOpen: LeavesCalendarProps['onOpenDay']
}

/**
 * Takes the day's leaves unfiltered, because the number's colour needs them all. With sick leave
 * chosen, a day with one vacation has a green number, no dots and nothing to press.
 */
function Day({ day, leaves, onOpen }: DayProps) {
  const t = useT()
  const { leavesType, talentsOfMonths } = useLeaveAssesmentsContext()
  const shown = shownLeaves(leaves, { leavesType, selectedTalents: talentsOfMonths })
  const number = <Text size="size6" color={dateClass(leaves)} align="center" text={format(day, 'D')} />
  // Both forms of a day use the same style, so a week's cells stay equally high whether or not
  // they can be pressed.
  if (!shown.length) return <View style={styles.day}>{number}</View>
  return (
    <Touchable
      accessibilityLabel={`${format(day, 'D MMMM')}, ${t('brv_label_leaves')}: ${shown.length}`}
      hitSlop={0}
      onPress={() => onOpen(day)}
      style={styles.day}
    >
      <CalendarDots dayLeaves={shown} />
      {number}
    </Touchable>
  )
}

const line = { borderColor: theme.colors.text.lighter }

const styles = {
  header: { ...globalStyles.rowAlignCenter, gap: 4, paddingHorizontal: 12, paddingVertical: 10 },
  count: { ...globalStyles.rowAlignCenter, gap: 4, marginLeft: 12 },
  updating: { height: 200, backgroundColor: theme.colors.text.lighter },
  place: { ...line, borderLeftWidth: 1, borderBottomWidth: 1 },
  day: { justifyContent: 'center', height: 56 },
} satisfies Record<string, ViewStyle>

/*
 * Draws the current month as a grid and puts the given shifts into their days. For each day the
 * grid renders, `shiftsOf` picks the matching shifts, and each becomes a small `Shift` block. The
 * choice belongs to the parent: a press goes out through `onSelectShift`, and the mark follows
 * from `selected`.
 */
import { ScrollView, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import type { ShiftManager } from '@/api/olderShifts'
import { MonthGrid, Text, theme, Touchable, WeekdayNames } from '@/ui'

type MonthTabProps = {
  /**
   * May reach beyond this month: a shift whose day the grid doesn't render simply doesn't appear.
   */
  shiftsData: readonly ShiftManager[]
  selected: ShiftManager | null
  onSelectShift?: (shift: ShiftManager) => void
}

/** The talent's own shifts of this month, each on the day on which it starts. */
export function MonthTab({ shiftsData, selected, onSelectShift }: MonthTabProps) {
  const today = useToday()
  // Days are compared as text, so `day` has to be in the same `YYYY-MM-DD` form. A shift from
  // 22:00 on the 3rd to 06:00 on the 4th is found for the 3rd and not for the 4th. The whole list
  // is gone through again for each day.
  const shiftsOf = (day: string) => shiftsData.filter(({ shift_start }) => format(shift_start, 'YYYY-MM-DD') === day)
  // The names and the grid need the same `weekStartsOn`, or the names would stand above the wrong
  // columns. A day that ends in `-01` also shows its month, which marks where one month passes
  // into the next. Each day scrolls by itself, as its height is fixed.
  return (
    <>
      <WeekdayNames weekStartsOn={0} />
      <MonthGrid
        month={today}
        weekStartsOn={0}
        dayStyle={styles.day}
        renderDay={(day, isInMonth) => (
          <>
            <Text
              size="size7"
              weight="semibold"
              color={isInMonth ? 'default' : 'light'}
              align="center"
              text={format(day, day.endsWith('-01') ? 'D MMM' : 'D')}
            />
            <ScrollView nestedScrollEnabled contentContainerStyle={styles.shifts}>
              {shiftsOf(day).map((shift) => (
                <Shift
                  key={shift.id}
                  shift={shift}
                  isSelected={shift.id === selected?.id}
                  onPress={() => onSelectShift?.(shift)}
                />
              ))}
            </ScrollView>
          </>
        )}
      />
    </>
  )
}

type ShiftProps = { shift: ShiftManager; isSelected: boolean; onPress: () => void }

function Shift({ shift: { shift_start, shift_end, service }, isSelected, onPress }: ShiftProps) {
  // Times alone, so a night shift reads 22:00 above 06:00. The date goes into the accessibility
  // label, where the position in the grid can't tell it.
  const [start, end] = [format(shift_start, 'HH:mm'), format(shift_end, 'HH:mm')]
  // A shift without a service gets the red ground too, like one whose service isn't active.
  const backgroundColor = service?.is_active ? palettes.green2 : palettes.red2
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={`${format(shift_start, 'D MMMM')}, ${start} - ${end}`}
      hitSlop={0}
      onPress={onPress}
      style={[styles.shift, { backgroundColor }, isSelected && styles.selected]}
    >
      <Text size="size8" weight="semibold" color="default" align="center" text={`${start}\n${end}`} />
    </Touchable>
  )
}

const { palettes, border } = theme.colors

/**
 * Each shift has a transparent border from the start; being selected only colours it, so nothing
 * changes size.
 */
const styles = {
  day: { height: 120, paddingTop: 4, borderTopWidth: 1, borderTopColor: border.default },
  shifts: { gap: 2, padding: 1 },
  shift: { paddingVertical: 4, borderWidth: 1, borderColor: 'transparent', borderRadius: 4 },
  selected: { borderColor: palettes.blue4 },
} satisfies Record<string, ViewStyle>

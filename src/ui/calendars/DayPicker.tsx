import { View, type TextStyle, type ViewStyle } from 'react-native'
import { useToday } from '@/api/helpers/useTime'
import { add, dayOf, format, type Time } from '@/api/helpers/time'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { daysOfMonth } from './days'
import { gridButton } from './gridButton'
import { gridKeys } from './gridKeys'
import { MonthGrid, WeekdayNames } from './MonthGrid'

/** Marked days beside each other form a band, round where it starts and ends. */
export type DayMark = { color?: string; textColor?: string; startingDay?: boolean; endingDay?: boolean }

export type DayPickerProps = {
  /** Any time in the month shown. */
  month: Time
  /** For those who leave the month by arrow keys. */
  onMonthChange: (month: Date) => void
  onDayPress: (day: string) => void
  markedDates?: Readonly<Record<string, DayMark>>
  /** The first and the last day that can be pressed. */
  minDate?: Time
  maxDate?: Time
  hideExtraDays?: boolean
}

/** The least height of a sheet around it: in a lower one the last week would lie below the edge. */
export const WHOLE_MONTH = 520

/** The days of a month as buttons. */
export function DayPicker(props: DayPickerProps) {
  const { month, onMonthChange, onDayPress, markedDates = {}, minDate, maxDate, hideExtraDays = true } = props
  const today = useToday()
  const isOpen = (day: string) => (!minDate || day >= dayOf(minDate)) && (!maxDate || day <= dayOf(maxDate))
  // The Tab key stops once in the month; from there, the arrow keys lead on.
  const stops = daysOfMonth(month).filter(isOpen)
  const stop = stops.find((day) => markedDates[day]) ?? (stops.includes(today) ? today : stops[0])
  const leave = (step: -1 | 1) => {
    const next = add(month, step, 'months')
    const hasDays = daysOfMonth(next).some(isOpen)
    if (hasDays) onMonthChange(next)
    return hasDays
  }
  return (
    <View>
      <WeekdayNames size="size7" weight="semibold" color="gray5" rowStyle={NAMES} />
      <View {...gridKeys(leave)}>
        <MonthGrid
          month={month}
          hideExtraDays={hideExtraDays}
          renderDay={(day, isInMonth) => (
            <Day
              day={day}
              mark={markedDates[day]}
              isToday={day === today}
              isDim={!isInMonth || !isOpen(day)}
              isOpen={isOpen(day)}
              isStop={day === stop}
              onPress={onDayPress}
            />
          )}
        />
      </View>
    </View>
  )
}

type DayProps = {
  day: string
  mark?: DayMark
  isToday: boolean
  isDim: boolean
  isOpen: boolean
  isStop: boolean
  onPress: (day: string) => void
}

function Day({ day, mark, isToday, isDim, isOpen, isStop, onPress }: DayProps) {
  const themed = useThemedStyles(styles, { isToday, isDim, mark })
  return (
    <Touchable
      {...gridButton(Boolean(mark), isStop)}
      accessibilityLabel={format(day, 'D MMMM YYYY')}
      disabled={!isOpen}
      onPress={() => onPress(day)}
      style={themed.day}
    >
      <View style={themed.band} />
      <Text text={format(day, 'D')} size="size5" weight={isToday ? 'bold' : 'regular'} style={themed.number} />
    </Touchable>
  )
}

const NAMES: ViewStyle = { paddingBottom: 6 }
const HEIGHT = 44
const BAND = 36

type Look = { isToday: boolean; isDim: boolean; mark?: DayMark }

const styles = ({ colors }: Theme, { isToday, isDim, mark }: Look) => {
  const { startingDay, endingDay, color, textColor } = mark ?? {}
  const ownColor = isToday ? colors.palettes.blue3 : colors.text.default
  return {
    day: { height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
    band: {
      position: 'absolute',
      height: BAND,
      // A day alone has a circle.
      ...(startingDay && endingDay ? { width: BAND } : { left: 0, right: 0 }),
      borderTopLeftRadius: startingDay ? BAND / 2 : 0,
      borderBottomLeftRadius: startingDay ? BAND / 2 : 0,
      borderTopRightRadius: endingDay ? BAND / 2 : 0,
      borderBottomRightRadius: endingDay ? BAND / 2 : 0,
      backgroundColor: color,
    },
    number: { color: textColor ?? (isDim ? colors.palettes.gray2 : ownColor) },
  } satisfies Record<string, TextStyle>
}

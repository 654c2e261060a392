import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { format, type Time } from '@/api/helpers/time'
import { Text, type TextProps } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { weekdaysFrom, weeksOfMonth, type WeekStart } from './days'

export type MonthGridProps = {
  /** Any time in the month. */
  month: Time
  /** Monday (1) unless the caller says otherwise. */
  weekStartsOn?: WeekStart
  /** Leaves the places of other months' days empty. */
  hideExtraDays?: boolean
  /** Draws a day, "YYYY-MM-DD". */
  renderDay: (day: string, isInMonth: boolean) => ReactNode
  style?: StyleProp<ViewStyle>
  weekStyle?: StyleProp<ViewStyle>
  /** Of every place, the empty ones too. */
  dayStyle?: StyleProp<ViewStyle>
}

/** The weeks of a month, one below the other. What stands in a day is the caller's. */
export function MonthGrid(props: MonthGridProps) {
  const { month, weekStartsOn, hideExtraDays = false, renderDay, style, weekStyle, dayStyle } = props
  const shownMonth = format(month, 'YYYY-MM')
  return (
    <TextGrowth value={GROWTH.narrow}>
      <View style={style}>
        {weeksOfMonth(month, weekStartsOn).map((week) => (
          <View key={week[0]} style={[styles.week, weekStyle]}>
            {week.map((day) => {
              const isInMonth = day.startsWith(shownMonth)
              return (
                <View key={day} style={[styles.day, dayStyle]}>
                  {isInMonth || !hideExtraDays ? renderDay(day, isInMonth) : null}
                </View>
              )
            })}
          </View>
        ))}
      </View>
    </TextGrowth>
  )
}

type WeekdayNamesProps = TextProps & { weekStartsOn?: WeekStart; rowStyle?: StyleProp<ViewStyle> }

/** "Mon" to "Sun", each above its column of a month grid. */
export const WeekdayNames = ({ weekStartsOn = 1, rowStyle, style, ...text }: WeekdayNamesProps) => (
  <View style={[styles.week, rowStyle]}>
    {weekdaysFrom(weekStartsOn).map((name) => (
      <Text
        key={name}
        maxFontSizeMultiplier={GROWTH.narrow}
        size="size6"
        weight="bold"
        color="default"
        align="center"
        {...text}
        text={name}
        style={[styles.day, style]}
      />
    ))}
  </View>
)

const styles = {
  week: { flexDirection: 'row' },
  // Equal columns, however long their content.
  day: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
} satisfies Record<string, TextStyle>

/*
 * Draws a row of day headings, each an eighth of the window wide, so that eight of them fill it.
 */
import { useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GROWTH, Text, TextGrowth, theme } from '@/ui'

/** "Mon 03" and its like side by side, eight to a screen. An empty one keeps a place free. */
export function DayNames({ dates }: { dates: readonly string[] }) {
  const { width } = useWindowDimensions()
  return (
    <TextGrowth value={GROWTH.narrow}>
      <View style={styles.row}>
        {dates.map((date) => {
          // The text is cut at the space: "Mon 03" gives "Mon" above "03". An empty string gives
          // an empty weekday and no day, yet the column keeps its width.
          const [weekday, day] = date.split(' ')
          return (
            <View key={date} style={[styles.day, { width: width / 8 }]}>
              <Text size="size7" weight="bold" color="default" text={weekday} />
              <Text size="size6" weight="light" color="default" text={day} />
            </View>
          )
        })}
      </View>
    </TextGrowth>
  )
}

const styles = {
  row: {
    flexDirection: 'row',
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: theme.colors.border.default,
  },
  day: { alignItems: 'center' },
} satisfies Record<string, ViewStyle>

import { View, type TextStyle } from 'react-native'
import type { LeaveDayEntry } from '@/api/leaves'
import { Text, theme } from '@/ui'
import { dotsOf } from './rules'

/** Who is away on a day: a dot in each one's colour, of many only the first few and a number. */
export function CalendarDots({ dayLeaves }: { dayLeaves: readonly LeaveDayEntry[] }) {
  const { dots, more } = dotsOf(dayLeaves)
  return (
    <View style={styles.dots}>
      {dots.map(({ color }, index) => (
        <View key={index} style={[styles.dot, { backgroundColor: color }]} />
      ))}
      {more ? <Text text={`${more}+`} style={styles.more} /> : null}
    </View>
  )
}

const { blue3, white } = theme.colors.palettes

const styles = {
  dots: {
    position: 'absolute',
    top: 2,
    left: '10%',
    width: '80%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 2,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  more: { paddingHorizontal: 3, color: white, fontSize: 10, backgroundColor: blue3, borderRadius: 4 },
} satisfies Record<string, TextStyle>

/*
 * Draws a horizontal bar chart of BARS. The scale is worked out once when the module loads; the
 * ticks and the bar widths derive from the same MAX, so they agree with each other.
 */
import { View, type ViewStyle } from 'react-native'
import { globalStyles, Text, theme } from '@/ui'
import { BARS } from './content'
import { generateGrid, getMaxValue } from './scale'

/**
 * For 160 and 400 this is 400 + 400 / 7 * 4, about 628.6, so the bars fill about 25% and 64% of
 * the plot.
 */
const MAX = getMaxValue(BARS.map(({ value }) => value))
const GRID = generateGrid(MAX)

/** Bars of hours, lying on a grid. */
export const HoursChart = () => (
  <View>
    <View style={styles.ticks}>
      {GRID.map((hours) => (
        <Text key={hours} {...TICK} text={String(Math.round(hours))} style={globalStyles.flex1} />
      ))}
    </View>
    <View style={globalStyles.row}>
      <View style={styles.labels}>
        {BARS.map(({ label }) => (
          <View key={label} style={styles.label}>
            <Text size="size7" color="default" numberOfLines={1} text={label} />
          </View>
        ))}
      </View>
      <View style={styles.plot}>
        {GRID.map((hours) => (
          <View key={hours} style={styles.column} />
        ))}
        {BARS.map(({ label, value, color, top }) => (
          <View key={label} style={[styles.strip, { top }]}>
            <View style={{ width: `${(value / MAX) * 100}%`, height: 15, backgroundColor: color }} />
          </View>
        ))}
      </View>
    </View>
  </View>
)

const TICK = { size: 'size8', color: 'light2', align: 'center' } as const

const { gray1, gray2 } = theme.colors.palettes

/**
 * A label is 30 high and the plot 60, matching the tops 0 and 30 in BARS; a third bar needs a
 * higher plot. The ticks start at 15% and not at 20% because each number is centred in a column of
 * about 11.4%, which puts it near that column's left line.
 */
const styles = {
  // Each number stands above the line that it names.
  ticks: { flexDirection: 'row', alignItems: 'center', height: 30, width: '80%', marginLeft: '15%' },
  labels: { width: '20%', borderRightWidth: 1, borderColor: gray2 },
  label: { height: 30, justifyContent: 'center' },
  plot: { width: '80%', height: 60, flexDirection: 'row', borderBottomWidth: 1, borderColor: gray2 },
  column: { flex: 1, borderRightWidth: 1, borderColor: gray1 },
  strip: { position: 'absolute', left: 0, right: 0, height: 27, justifyContent: 'center' },
} satisfies Record<string, ViewStyle>

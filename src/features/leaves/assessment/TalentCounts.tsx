/*
 * Draws a talent's coloured dot and name above two lines of numbers, one for days and one for
 * consecutive leave. It only displays the summary it is given, and is used both in the talents'
 * panel and in the sheet of a day.
 */
import { View, type ViewStyle } from 'react-native'
import type { TalentLeaveSummary } from '@/api/leaves'
import { useT } from '@/i18n'
import { globalStyles, Text } from '@/ui'
import { LeaveKindIcon } from './LeaveKindIcon'

/** Of each of the two columns. */
export const COUNT_WIDTH = 48

/** A talent's days and stretches of leave, by kind. */
export function TalentCounts({ talent }: { talent: TalentLeaveSummary }) {
  const t = useT()
  // The two icons in the name's line serve as column heads: they sit in cells as wide as those of
  // the numbers, so they line up.
  return (
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: talent.color }]} />
      <View style={globalStyles.flex1}>
        <View style={styles.line}>
          <Text size="size6" weight="bold" color="gray5" numberOfLines={1} text={talent.name} style={styles.name} />
          <View style={styles.count}>
            <LeaveKindIcon kind="sick" />
          </View>
          <View style={styles.count}>
            <LeaveKindIcon kind="vacation" />
          </View>
        </View>
        <Line title={t('brv_label_days')} counts={talent.leaves} />
        <Line title={t('brv_label_consecutive')} counts={talent.consecutive} />
      </View>
    </View>
  )
}

/**
 * Days and consecutive stretches have the same shape, a sick and a vacation number, so one
 * component draws both.
 */
type LineProps = { title: string; counts: TalentLeaveSummary['leaves'] }

const Line = ({ title, counts }: LineProps) => (
  <View style={styles.line}>
    <Text size="size6" weight="bold" color="gray3" text={title} style={globalStyles.flex1} />
    <Text size="size6" weight="bold" color="red3" align="center" text={String(counts.sick)} style={styles.count} />
    <Text
      size="size6"
      weight="bold"
      color="green3"
      align="center"
      text={String(counts.vacation)}
      style={styles.count}
    />
  </View>
)

/**
 * The dot's margin of 7 puts its 10 nearly in the middle of the first line's 25.
 */
const styles = {
  row: { ...globalStyles.row, gap: 10 },
  dot: { width: 10, height: 10, marginTop: 7, borderRadius: 5 },
  line: { ...globalStyles.rowAlignCenter, height: 25 },
  // The settings of the talents' list stand between the name and the counts.
  name: { flex: 1, paddingRight: 32 },
  count: { width: COUNT_WIDTH, alignItems: 'center' },
} satisfies Record<string, ViewStyle>

import { View, type TextStyle } from 'react-native'
import { globalStyles, Rating, Text, theme } from '@/ui'

type TalentSummaryProps = {
  /** Their names, "," between. */
  services: string
  rating?: number | null
}

/** The line under a talent's name: what they can, and how well. */
export const TalentSummary = ({ services, rating }: TalentSummaryProps) => (
  <View style={styles.line}>
    {services ? (
      <>
        <Text size="size7" color="light2" numberOfLines={1} text={services} style={styles.services} />
        <View style={styles.dot} />
      </>
    ) : null}
    <Rating readonly startingValue={rating ?? 0} fractions={1} imageSize={16} />
  </View>
)

const styles = {
  line: { ...globalStyles.rowAlignCenter, gap: 6, minHeight: 20 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: theme.colors.text.light2 },
  // The stars stay beside it.
  services: { flexShrink: 1, maxWidth: '60.5%' },
} satisfies Record<string, TextStyle>

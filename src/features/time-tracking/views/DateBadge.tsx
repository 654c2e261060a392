/*
 * Draws one day in a box of fixed size. Month and day share one Text, split by a line break, so
 * they take the same colour and weight.
 */
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { globalStyles, GROWTH, Text, theme } from '@/ui'

type DateBadgeProps = { date: string; color?: 'default' | 'blue3' }

/** A day as a small square: "Jan" over "05". */
export const DateBadge = ({ date, color = 'default' }: DateBadgeProps) => (
  <View style={styles.badge}>
    <Text
      maxFontSizeMultiplier={GROWTH.narrow}
      size="size6"
      weight="bold"
      color={color}
      align="center"
      text={`${format(date, 'MMM')}\n${format(date, 'DD')}`}
    />
  </View>
)

/**
 * The box doesn't grow with its content, so the text's growth is capped above.
 */
const styles = {
  badge: {
    ...globalStyles.center,
    width: 50,
    height: 50,
    borderRadius: 4,
    backgroundColor: theme.colors.background.dark,
  },
} satisfies Record<string, ViewStyle>

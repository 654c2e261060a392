/*
 * Shows the short name of a date's weekday on a dark, rounded square, for the rows of requests and
 * the header of the details.
 */
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { globalStyles, GROWTH, Text, theme } from '@/ui'

/** The day on which leave begins: "Mon" on a square. */
export const WeekdayTile = ({ date }: { date?: string }) => (
  <View style={styles.tile}>
    <Text maxFontSizeMultiplier={GROWTH.narrow} size="size6" weight="bold" color="default" text={format(date, 'ddd')} />
  </View>
)

/**
 * The size is fixed, hence the cap on how far the text may grow.
 */
const styles = {
  tile: {
    ...globalStyles.center,
    width: 55,
    height: 55,
    borderRadius: 8,
    backgroundColor: theme.colors.background.dark,
  },
} satisfies Record<string, ViewStyle>

import { View, type ViewStyle } from 'react-native'
import { Text } from '@/ui'

type StatusBadgeProps = {
  label?: string
  /** Of the ground. */
  color?: string
}

/** A pill with a text and a colour of the caller's. The kit's own pill knows the states of records. */
export const StatusBadge = ({ label, color = 'rgba(230,230,230,1)' }: StatusBadgeProps) => (
  <View style={[styles.pill, { backgroundColor: color }]}>
    <Text size="size7" weight="semibold" align="center" text={label} style={styles.label} />
  </View>
)

const styles = {
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.1)',
    borderRadius: 25,
  } satisfies ViewStyle,
  label: { color: 'rgba(0, 0, 0, 0.7)' },
}

import { StyleSheet, View } from 'react-native'
import { LineIcon, Text, theme } from '@/ui'

type ChosenProps = { text: string; accessibilityLabel?: string }

/** A box that names what is chosen. The control around it opens the choice. */
export const Chosen = ({ text, accessibilityLabel }: ChosenProps) => (
  <View style={styles.box}>
    <Text size="size6" color="default" numberOfLines={1} accessibilityLabel={accessibilityLabel} style={styles.text}>
      {text}
    </Text>
    <LineIcon name="chevron-down" size={20} color={colors.text.default} />
  </View>
)

const { colors } = theme

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.border.default,
  },
  text: { flex: 1 },
})

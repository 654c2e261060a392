import { View, type ViewStyle } from 'react-native'
import { globalStyles, LineIcon, Text, theme } from '@/ui'

type ChosenProps = { text: string; accessibilityLabel?: string }

/** A box that names what is chosen. The control around it opens the choice. */
export const Chosen = (props: ChosenProps) => (
  <View style={styles.box}>
    <Text size="size6" color="default" numberOfLines={1} {...props} style={globalStyles.flex1} />
    <LineIcon name="chevron-down" size={20} color={theme.colors.text.default} />
  </View>
)

const styles = {
  box: {
    ...globalStyles.border1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 8,
  },
} satisfies Record<string, ViewStyle>

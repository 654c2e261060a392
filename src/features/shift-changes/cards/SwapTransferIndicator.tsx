/*
 * Draws a centred pill with an icon and an optional title. The icon tells the two kinds of request
 * apart: a circle with vertical arrows for a swap, a corner arrow for anything else. It holds no
 * state, so all that varies comes in through the props.
 */
import Feather from '@expo/vector-icons/Feather'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { View, type ViewStyle } from 'react-native'
import { globalStyles, Text, theme } from '@/ui'
import type { ColorName } from '@/ui/theme/theme'

type SwapTransferIndicatorProps = {
  title?: string
  titleColor?: ColorName
  /** Of the icon. */
  color?: string
  bgColor?: string
  /**
   * Left out, it counts as a swap, so a caller that shows a transfer has to pass `false`.
   */
  isSwapRequest?: boolean
}

/** Stands between the two parts of a request: says what goes on between them. */
export const SwapTransferIndicator = ({
  title,
  titleColor = 'default',
  color = theme.colors.palettes.gray5,
  bgColor = 'transparent',
  isSwapRequest = true,
}: SwapTransferIndicatorProps) => (
  <View style={[styles.pill, { backgroundColor: bgColor }]}>
    {isSwapRequest ? (
      <MaterialCommunityIcons aria-hidden name="swap-vertical-circle" size={20} color={color} />
    ) : (
      <Feather aria-hidden name="corner-up-right" size={18} color={color} />
    )}
    <Text size="size5" weight="semibold" color={titleColor} align="center" text={title} style={styles.title} />
  </View>
)

/**
 * The title may shrink, which lets a long text wrap inside the pill instead of widening it past
 * its parent.
 */
const styles = {
  pill: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.border1,
    alignSelf: 'center',
    gap: 8,
    marginVertical: 12,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 20,
  } satisfies ViewStyle,
  title: { flexShrink: 1 },
}

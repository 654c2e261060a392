import type { ViewStyle } from 'react-native'
import { LineIcon, theme } from '@/ui'

/** Points down, or up while what it opens is open. */
export const Chevron = ({ isUp }: { isUp: boolean }) => (
  <LineIcon name="chevron-down" size={20} color={theme.colors.text.default} style={isUp && styles.up} />
)

const styles = { up: { transform: [{ rotate: '180deg' }] } } satisfies Record<string, ViewStyle>

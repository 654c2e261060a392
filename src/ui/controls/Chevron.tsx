import { theme } from '../theme/theme'
import { LineIcon } from './LineIcon'

/** Points down, or up while what it opens is open. */
export const Chevron = ({ isUp, size = 20 }: { isUp: boolean; size?: number }) => (
  <LineIcon name="chevron-down" size={size} color={theme.colors.text.default} style={isUp && UP} />
)

const UP = { transform: [{ rotate: '180deg' }] }

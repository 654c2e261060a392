/*
 * Stacks a large icon, a title and a text in a centred column, all without state. The icon takes
 * its colour from the imported `theme`, not from a hook, and is hidden from screen readers, so the
 * two texts must say everything.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { theme } from '../theme/theme'
import { Text } from './Text'

type NothingHereProps = { title: string; text: string; style?: StyleProp<ViewStyle> }

/** Stands where requests would be, and says that there are none. */
export const NothingHere = ({ title, text, style }: NothingHereProps) => (
  <View style={[styles.content, style]}>
    <Ionicons name="file-tray-outline" size={80} color={theme.colors.palettes.blue2} aria-hidden />
    <Text size="size5" weight="bold" color="blue5" align="center" text={title} />
    <Text size="size6" color="light2" align="center" text={text} />
  </View>
)

const styles = { content: { alignItems: 'center', gap: 8, padding: 16 } } satisfies Record<string, ViewStyle>

/*
 * Shows the avatar and name as one touch target and a pencil icon as a second one beside it. Both
 * presses are handed to the caller. The icon has no text, so its accessibilityLabel is what a
 * screen reader announces.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text, theme, Touchable } from '@/ui'

/**
 * A name left undefined is shown as 'User', but an empty string is not replaced.
 */
type MoreHeaderProps = { avatarUrl?: string; name?: string; onPress: () => void; onEditPress: () => void }

/** Who is signed in, above the menu. */
export function MoreHeader({ avatarUrl, name = 'User', onPress, onEditPress }: MoreHeaderProps) {
  const t = useT()
  return (
    <View style={styles.row}>
      <Touchable onPress={onPress} accessibilityLabel={t('brv_label_profile')} style={styles.person}>
        <View style={styles.frame}>
          <Avatar avatarUrl={avatarUrl} size={56} />
        </View>
        <Text size="size4" weight="semibold" color="blue5" numberOfLines={1} text={name} style={globalStyles.flex1} />
      </Touchable>
      <Touchable onPress={onEditPress} accessibilityLabel={t('brv_label_edit_profile')}>
        <Ionicons name="create-outline" size={24} color={blue3} />
      </Touchable>
    </View>
  )
}

const { blue1, blue3 } = theme.colors.palettes

/**
 * The avatar of 56 plus 4 of padding on each side makes a frame of 64; a radius of 40 exceeds half
 * of that, so the frame is round.
 */
const styles = {
  row: { ...globalStyles.borderBottom1, flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16 },
  frame: { padding: 4, borderRadius: 40, backgroundColor: blue1 },
} satisfies Record<string, ViewStyle>

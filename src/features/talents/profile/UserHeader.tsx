/*
 * Draws a card with the user's picture, name and email, a line supplied by the caller, and a
 * button that opens the screen for editing the profile. The customer and the talent profile share
 * it and differ in the line they pass.
 */
import Feather from '@expo/vector-icons/Feather'
import type { ReactNode } from 'react'
import { View, type TextStyle } from 'react-native'
import type { User } from '@/api/client/currentUser'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Avatar, globalStyles, Text, theme, Touchable } from '@/ui'

/**
 * The user can't be null here, so both profile screens return early while there is none.
 */
type UserHeaderProps = {
  currentUser: User
  /** The line under the name. */
  children: ReactNode
}

/** Who is signed in, above their profile. */
export function UserHeader({ currentUser, children }: UserHeaderProps) {
  const t = useT()
  const { name, email, avatar_url } = currentUser
  return (
    <View style={styles.card}>
      <Avatar shape="square" size={48} avatarUrl={avatar_url} />
      <View style={styles.facts}>
        <Text size="size5" weight="bold" color="default" numberOfLines={1} text={name} />
        {children}
        <View style={styles.line}>
          <Feather aria-hidden name="mail" size={14} color={theme.colors.text.light2} />
          <Text size="size7" color="light2" numberOfLines={1} text={email} style={styles.text} />
        </View>
      </View>
      <Touchable
        accessibilityLabel={t('brv_label_edit_profile')}
        onPress={() => navigate('EditProfileScreen')}
        style={styles.edit}
      >
        <Feather name="edit-2" size={18} color={theme.colors.palettes.blue3} />
      </Touchable>
    </View>
  )
}

/**
 * The facts take the width that the picture and the button leave. Without flexShrink a long email
 * would run past the card instead of being cut off.
 */
const styles = {
  card: { ...globalStyles.row, ...globalStyles.bgWhite, gap: 12, padding: 16 },
  facts: { flex: 1, gap: 2 },
  line: { ...globalStyles.rowAlignCenter, gap: 6 },
  text: { flexShrink: 1 },
  edit: { ...globalStyles.border1, ...globalStyles.center, width: 40, height: 40, borderRadius: 8 },
} satisfies Record<string, TextStyle>

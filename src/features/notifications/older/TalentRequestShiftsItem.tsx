/*
 * Draws one request for a shift, with the avatar of the requester, a title and a sentence. Both
 * texts come from `shiftRequests`: the title is a key that is translated here, while the sentence
 * is returned already translated, since it has names filled in.
 */
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text, theme, Touchable } from '@/ui'
import { renderContent, renderTitle } from './shiftRequests'

/**
 * Without `onPress` the row is disabled and presents itself to assistive technology as text
 * instead of a button.
 */
type TalentRequestShiftsItemProps = { item: ShiftChangeRequest; onPress?: () => void }

export function TalentRequestShiftsItem({ item, onPress }: TalentRequestShiftsItemProps) {
  const t = useT()
  // Used as a value, not called: it is the id that decides whether the sentence addresses the
  // requester or a colleague.
  const { getActiveUserID } = useUserSettingsContext()
  return (
    <Touchable
      activeOpacity={0.85}
      hitSlop={0}
      disabled={!onPress}
      onPress={onPress}
      accessibilityRole={onPress ? 'button' : 'text'}
      style={styles.row}
    >
      <Avatar shape="square" size={40} avatarUrl={item.requester_user?.avatar_url} />
      <View style={globalStyles.flex1}>
        <Text size="size5" weight="bold" color="gray6" text={t(renderTitle(item))} />
        <Text size="size7" weight="bold" color="gray4" text={renderContent(item, getActiveUserID, t)} />
      </View>
    </Touchable>
  )
}

const styles = {
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: theme.colors.palettes.gray1,
  },
} satisfies Record<string, ViewStyle>

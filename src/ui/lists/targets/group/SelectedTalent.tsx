/*
 * Shows a chosen member as an avatar with a small cross over its corner. The cross hands back the
 * whole talent and not just the id, so the handler that toggles rows in the list fits here too.
 * There is no state: the chip goes when the parent drops the member.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar } from '../../../controls/Avatar'
import { LineIcon } from '../../../controls/LineIcon'
import { Touchable } from '../../../controls/Touchable'
import type { Theme } from '../../../theme/theme'
import { useThemedStyles } from '../../../theme/ThemeContext'
import type { Candidate } from './newGroup'

type SelectedTalentProps = { item: Candidate; handleCrossPress: (talent: Candidate) => void }

export function SelectedTalent({ item, handleCrossPress }: SelectedTalentProps) {
  const t = useT()
  const themed = useThemedStyles(styles)
  return (
    <View style={themed.chip}>
      <Avatar shape="square" size={40} avatarUrl={item.avatar_url} />
      <Touchable
        accessibilityLabel={`${t('brv_label_remove')} ${item.name}`}
        onPress={() => handleCrossPress(item)}
        style={themed.cross}
      >
        <LineIcon name="close" size={10} stroke={3.5} color="white" />
      </Touchable>
    </View>
  )
}

/**
 * The padding makes room for the cross. It covers 5 to 21 from the chip's right edge while the
 * avatar begins at 12, so they overlap by 9; from the top it is 1 to 17 against 8, again 9.
 */
const styles = ({ colors }: Theme) =>
  ({
    chip: { paddingTop: 8, paddingRight: 12 },
    cross: {
      position: 'absolute',
      top: 1,
      right: 5,
      width: 16,
      height: 16,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.palettes.gray4,
      borderWidth: 1,
      borderColor: colors.palettes.white,
      borderRadius: 8,
    },
  }) satisfies Record<string, ViewStyle>

/*
 * Renders one row of the pool: picture, name, services and rating form one pressable area, with a
 * menu button beside it. Both report an action id through onPressAction, so the row carries out
 * nothing itself. The ids come from one constant list from which TalentAction is derived, and
 * useTalents looks up its handlers by that type.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Avatar, globalStyles, PopupMenu, Text, theme, Touchable } from '@/ui'
import { namesOf, ratingOf } from '../rules'
import { TalentSummary } from '../TalentSummary'

/**
 * The titles are translation keys. Because of "as const" the ids stay literal, so under strict
 * checking an id added here without a handler in useTalents fails to compile.
 */
const ACTIONS = [
  { id: 'view-profile', title: 'brv_label_details' },
  { id: 'edit-profile', title: 'brv_label_edit' },
  { id: 'remove-talent', title: 'brv_label_delete', attributes: { destructive: true } },
] as const

export type TalentAction = (typeof ACTIONS)[number]['id']

type TalentsItemProps = { item: Talent; onPressAction: (action: TalentAction, talent: Talent) => unknown }

/** A talent of the pool, with what can be done with them. */
export function TalentsItem({ item, onPressAction }: TalentsItemProps) {
  const t = useT()
  // An empty name gives way to the email too, since || treats '' like a missing value.
  const name = item.name || item.email
  // Makes copies, as ACTIONS is shared by the rows and has to keep its keys.
  const options = ACTIONS.map((action) => ({ ...action, title: t(action.title) }))
  return (
    <View style={styles.row}>
      <Touchable hitSlop={0} onPress={() => onPressAction('view-profile', item)} style={styles.face}>
        <Avatar shape="square" size={32} avatarUrl={item.avatar_url} />
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name} />
          <TalentSummary services={namesOf(item.services, t)} rating={ratingOf(item)} />
        </View>
      </Touchable>
      <PopupMenu options={options} optionItem={item} onPressView={onPressAction}>
        <Touchable accessibilityLabel={`${t('brv_label_options')}, ${name}`}>
          <MaterialIcons name="more-vert" size={24} color={theme.colors.palettes.gray4} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, paddingRight: 12 },
  face: { ...globalStyles.rowAlignCenter, flex: 1, gap: 12, paddingVertical: 12, paddingLeft: 16 },
} satisfies Record<string, ViewStyle>

import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { helpers, mutations } from '@/api'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { Avatar, globalStyles, PopupMenu, Text, theme, Touchable } from '@/ui'
import { namesOf, ratingOf } from '../rules'
import { TalentSummary } from '../TalentSummary'

type TalentsItemProps = { item: Talent; onOpenEditModal: (talent: Talent) => void }

/** A talent of the pool, with what can be done with them. */
export function TalentsItem({ item, onOpenEditModal }: TalentsItemProps) {
  const t = useT()
  const remove = useRemoval()
  const name = item.name || item.email
  const open = () => navigate('TalentInfo', { item })
  const actions = {
    'view-profile': open,
    'edit-profile': () => onOpenEditModal(item),
    'remove-talent': () => remove(item.id),
  }
  const options = [
    { id: 'view-profile', title: t('brv_label_details') },
    { id: 'edit-profile', title: t('brv_label_edit') },
    { id: 'remove-talent', title: t('brv_label_delete'), attributes: { destructive: true } },
  ] as const
  return (
    <View style={styles.row}>
      <Touchable hitSlop={0} onPress={open} style={styles.face}>
        <Avatar shape="square" size={32} avatarUrl={item.avatar_url} />
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name} />
          <TalentSummary services={namesOf(item.services, t)} rating={ratingOf(item)} />
        </View>
      </Touchable>
      <PopupMenu options={options} onPressView={(id) => actions[id]()}>
        <Touchable accessibilityLabel={`${t('brv_label_options')}, ${name}`}>
          <MaterialIcons name="more-vert" size={24} color={theme.colors.palettes.gray4} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

/** Takes a talent out of the pool, once the user agrees. */
function useRemoval() {
  const t = useT()
  const removal = mutations.talents.useRemoveTalentFromInternalPool()
  return async (talent_id: number) => {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_remove_talent'),
      desc: t('brv_talent_removal_dialog'),
      confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })
    if (!isSure) return
    const text1 = t('brv_talent_removal_success_dialog')
    await helpers.submit(
      removal,
      { talent_id },
      { onSuccess: () => showToast({ type: 'tomatoToast', position: 'bottom', text1 }) },
    )
  }
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, paddingRight: 12 },
  face: { ...globalStyles.rowAlignCenter, flex: 1, gap: 12, paddingVertical: 10, paddingLeft: 16 },
} satisfies Record<string, ViewStyle>

/*
 * Shows one talent as a row with two separate targets: the wide part opens the talent's timesheet,
 * the menu at the end leads to the leave assessment. The icons between them come from marksOf,
 * which turns the state of the time sheets into keys of MARKS. A talent whose time is merely
 * pending gets no icon.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Avatar, globalStyles, PopupMenu, Text, theme, Touchable } from '@/ui'
import { marksOf } from './rules'

const { gray4, green3, red3, white } = theme.colors.palettes

/**
 * The keys have to cover whatever marksOf can return, since the row looks each mark up without a
 * fallback. The labels are translation keys.
 */
const MARKS = {
  none: { name: 'timer-off', color: gray4, label: 'No time logged' },
  approved: { name: 'check-circle', color: green3, label: 'brv_label_approved' },
  rejected: { name: 'cancel', color: red3, label: 'brv_label_rejected' },
} as const

/** A talent, with what became of the time that they logged. */
export function TimeSheetsItem({ talent }: { talent: Talent }) {
  const t = useT()
  const { id, name, avatar_url, services = [], talent_time_sheets } = talent
  // At most three services are named, so five offered services show as the first three. With none,
  // the row shows '---'.
  const offered = services.slice(0, 3).map((service) => t(service.name))
  return (
    <View style={styles.row}>
      <Touchable
        hitSlop={0}
        onPress={() => navigate('CustomerTimesheetsView', { talentId: id, talentName: name })}
        style={styles.talent}
      >
        <Avatar avatarUrl={avatar_url} shape="square" size={32} />
        <View style={globalStyles.flex1}>
          <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={name} />
          <Text size="size7" color="light2" numberOfLines={1} text={offered.join(', ') || '---'} />
        </View>
        {marksOf(talent_time_sheets).map((mark) => {
          // The label is taken out because the rest is spread into the icon as its props. Marks
          // can serve as React keys, as marksOf returns each at most once.
          const { label, ...icon } = MARKS[mark]
          return <MaterialIcons key={mark} {...icon} size={20} role="img" aria-label={t(label)} />
        })}
      </Touchable>
      <PopupMenu
        options={[{ id: 'Leave assessment', title: t('brv_label_leave_assesment') }]}
        onPressView={() => navigate('Leaveassessment', { screen: 'Leave assessment', talentId: id })}
      >
        <Touchable accessibilityLabel={`${t('brv_label_options')}, ${name}`}>
          <MaterialIcons name="more-vert" size={24} color={gray4} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, paddingRight: 12, backgroundColor: white },
  talent: { ...globalStyles.rowAlignCenter, flex: 1, gap: 12, paddingVertical: 12, paddingHorizontal: 16 },
} satisfies Record<string, ViewStyle>

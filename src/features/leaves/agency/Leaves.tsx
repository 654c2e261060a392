/*
 * Puts together the leave screen: a header with the agency, two tabs of requests, a sheet to apply
 * and a modal with the status. `Leaves` holds which tab is selected and whether the modal is open,
 * while the sheet is opened through its reference. `ChosenAgency` fetches the allocations itself
 * and keeps its own selection.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import {
  Avatar,
  FloatingCircleButton,
  globalStyles,
  LineIcon,
  ListPage,
  PopupMenu,
  TabBar,
  TabPage,
  Text,
  theme,
  Touchable,
  useSheet,
} from '@/ui'
import { LeavesApply } from './LeavesApply'
import { LeavesList } from './LeavesList'
import { LeavesStatus } from './LeavesStatus'

/**
 * The order here is the order of the tabs. The same tuple gives the type of the `tab` state, and a
 * key added here needs a title in `titles` and a case in `LeavesList`.
 */
const TABS = ['pending', 'historic'] as const

/** Leave of a talent who works for agencies: an agency grants it. */
export function Leaves() {
  const t = useT()
  const [tab, setTab] = useState<(typeof TABS)[number]>('pending')
  // The modal is steered by this flag, which it sets back to false itself through
  // `setModalVisible`.
  const [isStatusShown, setIsStatusShown] = useState(false)
  const sheet = useSheet()
  const titles = { pending: t('brv_label_pending'), historic: t('Historic') }
  // A page is made for both tabs, and `isShown` tells each whether it is the current one. The
  // round button belongs to pending requests and is left out on the other tab.
  return (
    <ListPage style={globalStyles.bgWhite}>
      <View style={styles.header}>
        <ChosenAgency />
        <Touchable accessibilityLabel={t('brv_label_leave_status')} onPress={() => setIsStatusShown(true)}>
          <AntDesign name="pie-chart" size={24} color={theme.colors.palettes.blue3} />
        </Touchable>
      </View>
      <TabBar tabs={TABS.map((key) => ({ key, title: titles[key] }))} selected={tab} onSelect={setTab} />
      {TABS.map((type) => (
        <TabPage key={type} isShown={tab === type}>
          <LeavesList type={type} />
        </TabPage>
      ))}
      {tab === 'pending' ? <FloatingCircleButton onPressEvent={() => sheet.open()} /> : null}
      <LeavesApply reference={sheet.reference} />
      <LeavesStatus modalVisible={isStatusShown} setModalVisible={setIsStatusShown} />
    </ListPage>
  )
}

/** Names one of the agencies. A press offers the others. */
function ChosenAgency() {
  const t = useT()
  const { getActiveUserID: talent_id } = useUserSettingsContext()
  const { data } = queries.holidays.useFetchHolidayAllocation({ talent_id, listKey: 'holiday_allocations' })
  // Null means that nothing has been picked yet, not that there is no agency.
  const [selectedId, setSelectedId] = useState<number | null>(null)
  // Allocations without an agency fall out, since an empty array adds nothing: A, null, B becomes
  // A, B. Until data arrives the list is empty.
  const agencies = (data?.list ?? []).flatMap(({ agency }) => agency ?? [])
  // The first agency stands in before a choice, and also when the picked id is no longer in the
  // list. With no agencies this is undefined, hence the optional reads below.
  const selected = agencies.find(({ id }) => id === selectedId) ?? agencies[0]
  // Used twice: as the small text above the name and, joined with the name, as what a screen
  // reader says for the button.
  const label = t('brv_label_leaves_assigned_by')
  return (
    <View style={styles.agency}>
      <Avatar size={32} avatarUrl={selected?.user?.avatar_url} />
      <View style={globalStyles.flex1}>
        <Text size="size7" color="light" text={label} />
        <PopupMenu
          options={agencies.map(({ id, user }) => ({ id, title: user?.name ?? '' }))}
          selectedEvent={selected?.id}
          onPressView={setSelectedId}
        >
          <Touchable
            accessibilityLabel={`${label} ${selected?.user?.name ?? ''}`}
            aria-haspopup="menu"
            style={styles.name}
          >
            <Text size="size5" weight="bold" color="default" numberOfLines={1} text={selected?.user?.name} />
            <LineIcon name="chevron-down" size={16} color={theme.colors.text.default} />
          </Touchable>
        </PopupMenu>
      </View>
    </View>
  )
}

const styles = {
  header: { ...globalStyles.rowAlignCenter, gap: 12, padding: 16 },
  agency: { ...globalStyles.rowAlignCenter, ...globalStyles.flex1, gap: 12 },
  name: { ...globalStyles.rowAlignCenter, ...globalStyles.alignSelfStart, gap: 4 },
} satisfies Record<string, ViewStyle>

import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MODE_TYPES } from '@/api/constants/modes'
import { useRouteName, useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { appVersion } from '@/platform/version'
import { Text, theme } from '@/ui'
import { useModeContext } from '../appMode/AppModeContext'
import { DepartmentSheet } from './DepartmentSheet'
import { MoreHeader } from './MoreHeader'
import { MoreItem } from './MoreItem'
import { useMore } from './useMore'

/** The menu of the tab "More". */
export function More() {
  const { memos, refs, eventHandlers } = useMore()
  const { top } = useSafeAreaInsets()
  const { user } = memos
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <MoreHeader
        avatarUrl={user.getActiveUserAvatar}
        name={user.getActiveUserName}
        onPress={() => navigate('ProfileScreen')}
        onEditPress={() => navigate('EditProfileScreen')}
      />
      <ScrollView contentContainerStyle={styles.list}>
        <RoleEntries isTalent={user.isTalent} isBooker={user.isCustomer || user.isSupplier} />
        <SwitchEntries {...{ memos, refs, eventHandlers }} />
        <CommonEntries onLogout={eventHandlers.signOut} />
        <Version />
      </ScrollView>
      <DepartmentSheet
        reference={refs.departments}
        departments={memos.departments}
        active={user.getActiveDeptID}
        onChoose={eventHandlers.chooseDepartment}
      />
    </View>
  )
}

function RoleEntries({ isTalent, isBooker }: { isTalent: boolean; isBooker: boolean }) {
  const t = useT()
  const routeName = useRouteName()
  if (isTalent) {
    return <MoreItem text={t('brv_label_leaves')} icon="airplane-outline" onPress={() => navigate('TalentLeaves')} />
  }
  if (!isBooker) return null
  return (
    <>
      <MoreItem
        text={t('brv_label_talents')}
        icon="people-outline"
        onPress={() => navigate(routeName('brv_label_talents'))}
      />
      <MoreItem text={t('brv_label_timesheets')} icon="time-outline" onPress={() => navigate('CustomerTimesheets')} />
    </>
  )
}

function SwitchEntries({ memos, refs, eventHandlers }: ReturnType<typeof useMore>) {
  const t = useT()
  return (
    <View style={styles.block}>
      <MoreItem
        text={t('brv_label_switch_department')}
        icon="swap-horizontal-outline"
        onPress={() => refs.departments.current?.open()}
      />
      {memos.otherRoles.map(({ role, text }) => (
        <MoreItem
          key={role}
          text={t(text)}
          icon="swap-horizontal-outline"
          onPress={() => eventHandlers.chooseRole(role)}
        />
      ))}
    </View>
  )
}

function CommonEntries({ onLogout }: { onLogout: () => void }) {
  const t = useT()
  const { appMode, handleSwtichActiveMode } = useModeContext()
  const modeEntry = appMode === MODE_TYPES.LIVE ? 'brv_label_enable_sandbox_mode' : 'brv_label_enable_live_mode'
  return (
    <>
      <MoreItem text={t('brv_label_settings')} icon="settings-outline" onPress={() => navigate('Settings')} />
      <MoreItem text={t('brv_label_shortcuts')} icon="flash-outline" onPress={() => navigate('ShortcutsScreen')} />
      <MoreItem text={t(modeEntry)} icon="flask-outline" onPress={() => handleSwtichActiveMode(true)} />
      <MoreItem
        text={t('brv_label_change_password')}
        icon="lock-closed-outline"
        onPress={() => navigate('ChangePassword')}
      />
      <MoreItem text={t('brv_label_logout')} icon="log-out-outline" onPress={onLogout} lastItem />
    </>
  )
}

function Version() {
  const t = useT()
  return (
    <View style={styles.version}>
      <Text size="size7" color="light">{`${t('brv_label_brovanta_mobile')} v${appVersion}`}</Text>
      {settings.ENVIRONMENT === 'staging' && (
        <View style={styles.badge}>
          <Text size="size8" color="white">
            {settings.ENVIRONMENT}
          </Text>
        </View>
      )}
    </View>
  )
}

const { colors } = theme

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.palettes.white },
  list: { paddingBottom: 24 },
  block: { marginVertical: 10 },
  version: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 6, marginTop: 24 },
  badge: { backgroundColor: colors.palettes.blue3, borderRadius: 4, paddingHorizontal: 6, paddingVertical: 2 },
})

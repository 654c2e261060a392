/*
 * Builds the menu from the user settings: a header for the signed-in person, entries that depend
 * on the role, entries that switch department or role, the entries common to everyone, and the
 * version. useMore supplies the user, the roles on offer and the handlers for signing out and
 * choosing a role. The entries that lead to other screens call navigate directly, and the server
 * mode comes from the app mode context.
 */
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MODE_TYPES } from '@/api/constants/modes'
import { useRouteName, useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { appVersion } from '@/platform/version'
import { globalStyles, Page, Text, theme, useSheet } from '@/ui'
import { useModeContext } from '../appMode/AppModeContext'
import { DepartmentSheet } from './DepartmentSheet'
import { MoreHeader } from './MoreHeader'
import { MoreItem } from './MoreItem'
import { useMore } from './useMore'

/** The menu of the tab "More". */
export function More() {
  const { memos, eventHandlers } = useMore()
  // Applied to the outer view and not to the Page, so the header, which stands outside the Page,
  // also clears the status bar.
  const { top } = useSafeAreaInsets()
  const { user } = memos
  return (
    <View style={[globalStyles.flex1, globalStyles.bgWhite, { paddingTop: top }]}>
      <MoreHeader
        avatarUrl={user.getActiveUserAvatar}
        name={user.getActiveUserName}
        onPress={() => navigate('ProfileScreen')}
        onEditPress={() => navigate('EditProfileScreen')}
      />
      <Page style={globalStyles.bgWhite} contentContainerStyle={styles.menu}>
        <RoleEntries isTalent={user.isTalent} isBooker={user.isCustomer || user.isSupplier} />
        <SwitchEntries roles={memos.otherRoles} onChooseRole={eventHandlers.chooseRole} />
        <CommonEntries onLogout={eventHandlers.signOut} />
        <Version />
      </Page>
    </View>
  )
}

/**
 * Entries by kind of user. Talent is tested first, so if both flags were true only the leaves
 * entry would show.
 */
function RoleEntries({ isTalent, isBooker }: { isTalent: boolean; isBooker: boolean }) {
  const t = useT()
  // Called ahead of the early returns because hooks must run in the same order on each render,
  // even when isTalent changes after a role switch.
  const routeName = useRouteName()
  if (isTalent) {
    return <MoreItem text={t('brv_label_leaves')} icon="airplane-outline" onPress={() => navigate('TalentLeaves')} />
  }
  // A user with none of the three roles gets no entries here; the rest of the menu still shows.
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

/**
 * Here text is a translation key such as the ones useMore builds; SwitchEntries translates it.
 */
type SwitchEntriesProps = { roles: { role: number; text: string }[]; onChooseRole: (role: number) => unknown }

/**
 * The department entry shows for every user, while the role entries vanish when roles is empty.
 * The sheet is rendered beside its entry, and the reference from useSheet ties the two together.
 */
function SwitchEntries({ roles, onChooseRole }: SwitchEntriesProps) {
  const t = useT()
  const departments = useSheet()
  return (
    <View style={{ marginVertical: 10 }}>
      <MoreItem
        text={t('brv_label_switch_department')}
        icon="swap-horizontal-outline"
        onPress={() => departments.open()}
      />
      {roles.map(({ role, text }) => (
        <MoreItem key={role} text={t(text)} icon="swap-horizontal-outline" onPress={() => onChooseRole(role)} />
      ))}
      <DepartmentSheet reference={departments.reference} />
    </View>
  )
}

/**
 * Logout comes last and carries lastItem, which drops its divider; an entry added after it should
 * take that over.
 */
function CommonEntries({ onLogout }: { onLogout: () => unknown }) {
  const t = useT()
  const { appMode, handleSwtichActiveMode } = useModeContext()
  // Names the mode a press leads to, not the current one: in live mode the entry offers the
  // sandbox. The press passes true, so the user gets a toast about the change unless the open
  // screens refuse to close.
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

/**
 * The environment is shown as a badge only when it is exactly 'staging'; any other value leaves
 * the version alone.
 */
function Version() {
  const t = useT()
  return (
    <View style={styles.version}>
      <Text size="size7" color="light" text={`${t('brv_label_brovanta_mobile')} v${appVersion}`} />
      {settings.ENVIRONMENT === 'staging' && (
        <View style={styles.badge}>
          <Text size="size8" color="white" text={settings.ENVIRONMENT} />
        </View>
      )}
    </View>
  )
}

/**
 * The menu's zero padding lets rows and their dividers run from edge to edge; only the bottom
 * keeps 24. Each row brings its own side padding.
 */
const styles = {
  menu: { padding: 0, paddingBottom: 24 },
  version: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 6, marginTop: 24 },
  badge: { backgroundColor: theme.colors.palettes.blue3, borderRadius: 4, paddingHorizontal: 6, paddingVertical: 2 },
} satisfies Record<string, ViewStyle>

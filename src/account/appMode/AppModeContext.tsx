// Live or sandbox server. The gateway reads the stored choice by itself; this is what the user sees of it.
import { createContext, use, type ReactNode } from 'react'
import { View, type TextStyle } from 'react-native'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import { setAppMode, useAppMode, type AppMode } from '@/api/client/currentUser'
import { MODE_TYPES } from '@/api/constants/modes'
import { mayClose } from '@/api/helpers/filledIn'
import { refreshUser } from '@/api/session'
import { t, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { Button } from '@/ui/controls/Button'
import { Text } from '@/ui/controls/Text'
import { theme } from '@/ui/theme/theme'

async function handleSwtichActiveMode(current: AppMode, tellUser = false) {
  // What is open closes: it holds records of the one server, and would send their ids to the other.
  if (!(await mayClose('all'))) return
  const next = current === MODE_TYPES.LIVE ? MODE_TYPES.SANDBOX : MODE_TYPES.LIVE
  if (tellUser) showToast({ type: 'success', text1: t(`brv_label_mode_changed_to_${next}`) })
  await setAppMode(next)
  void refreshUser()
}

const valueOf = (appMode: AppMode) => ({
  appMode,
  /** Switches to the other server; the user is told when asked for. */
  handleSwtichActiveMode: (tellUser?: boolean) => handleSwtichActiveMode(appMode, tellUser),
})

export const AppModeCtx = createContext(valueOf(MODE_TYPES.LIVE))

export const useModeContext = () => use(AppModeCtx)

export function Provider({ children }: { children: ReactNode }) {
  const { data: appMode = MODE_TYPES.LIVE } = useAppMode()
  const insets = useSafeAreaInsets()
  const isSandbox = appMode === MODE_TYPES.SANDBOX
  return (
    <AppModeCtx value={valueOf(appMode)}>
      {/* With the banner below it the app doesn't reach the lower edge. */}
      <SafeAreaInsetsContext value={isSandbox ? { ...insets, bottom: 0 } : insets}>
        <View style={{ flex: 1 }}>{children}</View>
      </SafeAreaInsetsContext>
      {isSandbox && <SandboxBanner />}
    </AppModeCtx>
  )
}

function SandboxBanner() {
  const t = useT()
  const { handleSwtichActiveMode } = useModeContext()
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.banner, { paddingBottom: 8 + bottom }]}>
      <Text size="size6" color="white" text={t('brv_sandbox_mode_active')} />
      <Button
        newDesignStytem
        size="small"
        title={t('brv_label_enable_live_mode')}
        buttonStyle={styles.button}
        titleStyle={styles.title}
        onPress={() => handleSwtichActiveMode(true)}
      />
    </View>
  )
}

const { colors, typography } = theme

const styles = {
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingTop: 8,
    paddingHorizontal: 16,
    backgroundColor: colors.palettes.blue3,
  },
  button: { backgroundColor: colors.palettes.white, borderRadius: 4 },
  title: { color: colors.text.dark, fontSize: typography.size.size7 },
} satisfies Record<string, TextStyle>

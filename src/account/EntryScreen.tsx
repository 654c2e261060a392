import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KeyboardAwareScrollView } from '@/platform/keyboard'
import { Logo } from '@/ui/controls/Logo'
import { Text } from '@/ui/controls/Text'
import { theme } from '@/ui/theme/theme'

type EntryScreenProps = { title: string; subtitle: string; children: ReactNode }

/** The frame of the screens that lead into the app. */
export function EntryScreen({ title, subtitle, children }: EntryScreenProps) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <KeyboardAwareScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, { paddingTop: top + 40, paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
      bottomOffset={24}
    >
      <View style={styles.column}>
        <Logo />
        <View style={styles.heading}>
          <Text role="heading" size="size3" weight="bold" color="blue5" text={title} />
          <Text size="size6" color="default" text={subtitle} />
        </View>
        {children}
      </View>
    </KeyboardAwareScrollView>
  )
}

const styles = {
  screen: { flex: 1, backgroundColor: theme.colors.background.default },
  content: { flexGrow: 1, paddingHorizontal: 24 },
  column: { width: '100%', maxWidth: 480, alignSelf: 'center' },
  heading: { marginTop: 40, marginBottom: 16, gap: 4 },
} satisfies Record<string, ViewStyle>

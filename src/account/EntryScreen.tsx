/*
 * Lays out a page with the logo, a heading and a subtitle on top, and under them whatever form the
 * caller passes as children. It holds no state of its own. Both texts are rendered as given, so
 * the caller translates them first.
 */
import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Logo } from '@/ui/controls/Logo'
import { Page } from '@/ui/controls/Page'
import { Text } from '@/ui/controls/Text'

type EntryScreenProps = { title: string; subtitle: string; children: ReactNode }

/** The frame of the screens that lead into the app. */
export function EntryScreen({ title, subtitle, children }: EntryScreenProps) {
  // Added to a fixed 40, so with a top inset of 47 the logo starts 87 from the edge.
  const { top } = useSafeAreaInsets()
  return (
    <Page contentContainerStyle={[styles.content, { paddingTop: top + 40 }]}>
      <View style={styles.column}>
        <Logo />
        <View style={styles.heading}>
          <Text role="heading" size="size3" weight="bold" color="blue5" text={title} />
          <Text size="size6" color="default" text={subtitle} />
        </View>
        {children}
      </View>
    </Page>
  )
}

/**
 * The column takes the full width up to 480 and is centred beyond that, so a tablet doesn't
 * stretch the fields.
 */
const styles = {
  content: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 24 },
  column: { width: '100%', maxWidth: 480, alignSelf: 'center' },
  heading: { marginTop: 40, marginBottom: 16, gap: 4 },
} satisfies Record<string, ViewStyle>

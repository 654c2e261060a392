/*
 * Draws a white card on a dark page: logo, title, centred paragraphs and then the caller's
 * children, with small print underneath. The title and paragraphs arrive translated, while
 * SmallPrint looks up its own texts. The card's look is exported as cardStyle, so a change to it
 * also reaches other users of that constant.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useT } from '@/i18n'
import { globalStyles, Logo, Page, Text, theme } from '@/ui'

/**
 * Each paragraph doubles as its React key, so two equal texts in one letter would clash.
 */
type LetterScreenProps = { title: string; paragraphs: string[]; children: ReactNode }

/** A page that looks like the mail that led to it. */
export function LetterScreen({ title, paragraphs, children }: LetterScreenProps) {
  const { top } = useSafeAreaInsets()
  return (
    <Page style={globalStyles.bgDark} contentContainerStyle={[styles.content, { paddingTop: top + 24 }]}>
      <View style={styles.card}>
        <Logo />
        <Text role="heading" size="size3" weight="bold" color="blue5" align="center" text={title} />
        {paragraphs.map((paragraph) => (
          <Text key={paragraph} size="size6" color="default" align="center" text={paragraph} />
        ))}
        {children}
      </View>
      <SmallPrint />
    </Page>
  )
}

/**
 * The literal types from "as const" let these strings pass as Ionicons names.
 */
const NETWORKS = ['logo-facebook', 'logo-twitter', 'logo-linkedin'] as const
/**
 * Translation keys, not texts: SmallPrint passes each one through t and also uses it as the React
 * key.
 */
const LINKS = ['brv_label_contact', 'brv_label_our_services', 'brv_label_unsubrcibe']

function SmallPrint() {
  const t = useT()
  return (
    <View style={styles.smallPrint}>
      <View style={styles.row}>
        {NETWORKS.map((name) => (
          <Ionicons key={name} name={name} size={20} color={colors.text.default} aria-hidden />
        ))}
      </View>
      <View style={styles.row}>
        {LINKS.map((key) => (
          <Text
            key={key}
            size="size7"
            color="default"
            text={t(key)}
            style={globalStyles.textDecorationSolidUnderline}
          />
        ))}
      </View>
      <Text size="size8" color="default" align="center" text={t('brv_label_copyright_dialog')} />
    </View>
  )
}

/**
 * Must stay above cardStyle, which reads it while the module loads. SmallPrint may use it from
 * further up because it reads it only when rendering.
 */
const { colors } = theme

/** What a page of the kind is written on. */
export const cardStyle = {
  gap: 16,
  padding: 24,
  borderRadius: 12,
  width: '100%',
  maxWidth: 480,
  alignSelf: 'center',
  backgroundColor: colors.palettes.white,
} satisfies ViewStyle

/**
 * With flexGrow and space-between the small print sits at the lower edge when the letter is short;
 * a long letter pushes it down, with the gap of 24 kept.
 */
const styles = {
  content: { flexGrow: 1, justifyContent: 'space-between', gap: 24, paddingBottom: 24 },
  card: cardStyle,
  smallPrint: { alignItems: 'center', gap: 12 },
  row: { flexDirection: 'row', gap: 16 },
} satisfies Record<string, ViewStyle>

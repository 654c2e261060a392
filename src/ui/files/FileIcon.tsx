/*
 * Draws the small sign in front of a file's name. Images show themselves through Picture; the
 * other kinds get a page in their own colour from the table. Picture falls back to such a page
 * when it has no address or loading fails.
 */
import { useState } from 'react'
import { Image, Text, View, type TextStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import type { FileKind } from './fileKinds'

/**
 * FileIcon hands each kind but image to Page, so a new kind needs an entry here. The colours are
 * names in the theme's palettes.
 */
const PAGES = {
  pdf: { color: 'red3', letters: 'PDF' },
  docx: { color: 'blue3', letters: '' },
  xlsx: { color: 'green3', letters: 'XLS' },
  video: { color: 'purple1', letters: 'VID' },
} as const

/** A page that tells by its letters what it holds, drawn without an icon font; lines stand for any text. */
function Page({ kind }: { kind: keyof typeof PAGES }) {
  // The colour goes on to the styles, where border, letters and lines all take it.
  const { color, letters } = PAGES[kind]
  const themed = useThemedStyles(styles, { color })
  return (
    <View aria-hidden style={themed.page}>
      {letters ? (
        <Text allowFontScaling={false} style={themed.letters}>
          {letters}
        </Text>
      ) : (
        [14, 14, 8].map((width, index) => <View key={index} style={[themed.line, { width }]} />)
      )}
    </View>
  )
}

/** The picture itself, or a page where it turns out to be none. */
function Picture({ url }: { url?: string | null }) {
  // The styles ask for a colour, but the picture's own border does not use it.
  const themed = useThemedStyles(styles, { color: 'blue3' })
  // Keeps the address that failed instead of a mere flag. When the row gets another address, the
  // two differ and the new picture is tried without any reset.
  const [brokenUrl, setBrokenUrl] = useState<string | null>()
  if (!url || url === brokenUrl) return <Page kind="docx" />
  return <Image aria-hidden source={{ uri: url }} onError={() => setBrokenUrl(url)} style={themed.picture} />
}

export const FileIcon = ({ kind, url }: { kind: FileKind; url?: string | null }) =>
  kind === 'image' ? <Picture url={url} /> : <Page kind={kind} />

/**
 * The page has a fixed size of 26 by 32, which is why its letters don't follow the phone's text
 * size.
 */
const styles = ({ colors, typography }: Theme, { color }: { color: keyof Theme['colors']['palettes'] }) =>
  ({
    page: {
      width: 26,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 3,
      backgroundColor: colors.palettes.white,
      borderWidth: 2,
      borderColor: colors.palettes[color],
      borderRadius: 4,
    },
    letters: { color: colors.palettes[color], fontFamily: typography.family.nunito.bold, fontSize: 9 },
    line: { height: 2, borderRadius: 1, backgroundColor: colors.palettes[color] },
    picture: { width: 35, height: 35, borderWidth: 2, borderColor: colors.border.default, borderRadius: 5 },
  }) satisfies Record<string, TextStyle>

/*
 * Draws a status in a coloured pill, with the colours looked up in `LOOKS` and the name made from
 * the status itself. The two are separate, so `lookOf` can lend the colours of one status to the
 * name of another.
 */
import { View, type TextStyle } from 'react-native'
import { sentenceCase } from '@/i18n'
import { theme } from '../theme/theme'
import { Text } from './Text'
import { GROWTH } from './TextGrowth'

const { palettes, text, background } = theme.colors

type Look = { ground: string; color: string }

const PENDING: Look = { ground: background.dark, color: text.default }

const LOOKS = new Map<string, Look>([
  ['pending', PENDING],
  ['inprogress', { ground: palettes.purple2, color: palettes.purple1 }],
  ['assigned', { ground: palettes.gray7, color: palettes.green7 }],
  ['done', { ground: palettes.blue1, color: palettes.blue5 }],
  ['cancelled', { ground: palettes.red1, color: palettes.red5 }],
  ['expired', { ground: palettes.yellow1, color: palettes.yellow5 }],
])

type BookingStatusProps = {
  status?: string | null
  /** The status whose colours it wears. */
  lookOf?: string | null
}

/** The dashboard's pill: a booking status by its own name. */
export function BookingStatus({ status, lookOf = status }: BookingStatusProps) {
  // Without a status the pill looks pending, while one that `LOOKS` doesn't know gets no ground
  // and no colour of its own. The default of `lookOf` replaces only undefined: a null gives the
  // pending look whatever the status.
  const look = lookOf ? LOOKS.get(lookOf) : PENDING
  // Underscores turn into spaces for the name alone; the lookup takes the key as it came.
  const name = sentenceCase(status?.replaceAll('_', ' ') ?? '')
  return (
    <View style={[styles.pill, { backgroundColor: look?.ground }]}>
      <Text
        maxFontSizeMultiplier={GROWTH.narrow}
        size="size7"
        weight="semibold"
        text={name}
        style={look && { color: look.color }}
      />
    </View>
  )
}

const styles = {
  pill: { minHeight: 25, justifyContent: 'center', marginLeft: 5, paddingHorizontal: 15, borderRadius: 25 },
} satisfies Record<string, TextStyle>

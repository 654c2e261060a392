/*
 * Turns a status into a coloured pill with a translated label. The table of looks is flattened
 * once, at import, into a map with one entry per id or name. `lookOf` searches that map and falls
 * back to a neutral look, so a badge always has something to show. Labels stay translation keys
 * until the badge renders.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { theme } from '../theme/theme'
import { Text } from './Text'
import { GROWTH } from './TextGrowth'

/**
 * Read from the theme object because the table below is built outside any component, where hooks
 * can't run.
 */
const { palettes, text, background } = theme.colors

/**
 * `label` is a translation key, `ground` the colour of the pill and `color` that of its text.
 */
type Look = { label: string; ground: string; color: string }

/**
 * For a status that is missing or unknown. Status 0 has the same label but its own row, with a
 * different ground.
 */
const NO_STATUS: Look = { label: 'brv_label_no_status', ground: background.dark, color: text.default }

/** What each status is known by: the id of a booking status, or a name in small letters. */
const LOOKS = [
  [['0'], 'brv_label_no_status', palettes.gray1, text.default],
  [['1', 'pending'], 'brv_label_pending', background.dark, text.default],
  [['2', 'assigned'], 'brv_label_assigned', '#F9E5FF', text.default],
  [['3', 'started'], 'brv_label_started', palettes.purple2, palettes.purple1],
  [['4', 'done'], 'brv_label_completed', palettes.green2, text.dark4],
  [['5', 'cancelled'], 'brv_label_cancelled', palettes.red1, palettes.red5],
  [['6', 'expired'], 'brv_label_expired', palettes.yellow1, palettes.yellow5],
  [['7', 'inprogress'], 'brv_label_in_progress', palettes.purple2, palettes.purple1],
  [['8', 'rejected'], 'brv_label_rejected', palettes.red2, text.default],
  [['declined'], 'brv_label_declined', palettes.red2, text.default],
  [['9', 'interviewing'], 'brv_label_interviewing', palettes.blue1, text.default],
  [['10', 'hired'], 'brv_label_hired', palettes.green2, text.default],
  [['11', 'withdrawn'], 'brv_label_withdrawn', palettes.gray1, text.default],
  [['12', 'accepted'], 'brv_label_accepted', palettes.green2, text.default],
  [['approved'], 'brv_label_approved', palettes.green2, text.default],
] as const

/**
 * The row of '2' and 'assigned' becomes two entries with equal looks. A name must stand in one row
 * only, since a later entry would replace the earlier one.
 */
const looks = new Map<string, Look>(
  LOOKS.flatMap(([names, label, ground, color]) => names.map((name) => [name, { label, ground, color }] as const)),
)

/**
 * The keys are strings, so `String` lets 2 and '2' find the same look. Null becomes 'null', which
 * has no entry and gets the fallback. Case counts: 'Pending' isn't found.
 */
export const lookOf = (status: Status) => looks.get(String(status)) ?? NO_STATUS

type Status = string | number | null | undefined

/**
 * `statusTextStyle` is applied after the colour of the status and can override it.
 */
type StatusBadgeProps = { status?: Status; style?: StyleProp<ViewStyle>; statusTextStyle?: StyleProp<TextStyle> }

/** The pill that shows the state of a booking, timesheet, proposal, interview or leave. */
export function StatusBadge({ status, style, statusTextStyle }: StatusBadgeProps) {
  const t = useT()
  const { label, ground, color } = lookOf(status)
  return (
    <View style={[styles.pill, { backgroundColor: ground }, style]}>
      <Text
        maxFontSizeMultiplier={GROWTH.narrow}
        size="size7"
        weight="semibold"
        align="center"
        text={t(label)}
        style={[{ color }, statusTextStyle]}
      />
    </View>
  )
}

const styles = {
  pill: {
    justifyContent: 'center',
    marginLeft: 5,
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.1)',
    borderRadius: 25,
  },
} as const

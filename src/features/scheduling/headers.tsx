// What stands in the screen's header, tab by tab.
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, PopupMenu, Text, theme, Touchable } from '@/ui'
import type { SchedulingState } from './SchedulingContext'

const { blue5 } = theme.colors.palettes

/**
 * The polite live region lets a screen reader on Android speak a changed text, such as a new range
 * after a step, once it has finished what it is saying.
 */
export const HeaderTitle = ({ text, size = 'size3' }: { text: string; size?: 'size3' | 'size4' }) => (
  <Text
    accessibilityRole="header"
    accessibilityLiveRegion="polite"
    size={size}
    weight="bold"
    color="blue5"
    text={text}
  />
)

/**
 * The ids are what the menu compares with rangeBy and hands to onSelectRangeBy. As constants they
 * keep the types 'weekly' and 'monthly' instead of plain string.
 */
const RANGES = [
  { id: 'weekly', title: 'Weekly' },
  { id: 'monthly', title: 'Monthly' },
] as const

/**
 * In density-independent pixels, and compared strictly: a width of 359 gets the size4 title, 360
 * still gets size3.
 */
const NARROW = 360

/** The header is drawn outside of the week's provider, so it is handed the week. */
export function BoardHeaderLeft({ schedCtx }: { schedCtx: SchedulingState }) {
  const t = useT()
  // The hook renders the header again when the window changes, so the title's size follows a
  // rotation.
  const { width } = useWindowDimensions()
  const { displayedDate, rangeBy, onSelectRangeBy, onDecrement, onIncrement } = schedCtx
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
      <PopupMenu options={RANGES} selectedEvent={rangeBy} onPressView={onSelectRangeBy}>
        <Touchable accessibilityLabel={displayedDate} aria-haspopup="menu">
          {/* On narrow phones the buttons on the right need the room. */}
          <HeaderTitle text={displayedDate} size={width < NARROW ? 'size4' : 'size3'} />
        </Touchable>
      </PopupMenu>
      <Touchable
        accessibilityLabel={t('brv_label_previous')}
        hitSlop={BESIDE}
        onPress={onDecrement}
        style={styles.step}
      >
        <LineIcon name="chevron-left" size={26} color={blue5} />
      </Touchable>
      <Touchable accessibilityLabel={t('brv_label_next')} hitSlop={BESIDE} onPress={onIncrement} style={styles.step}>
        <LineIcon name="chevron-right" size={26} color={blue5} />
      </Touchable>
    </View>
  )
}

/**
 * A button needs an entry here and nothing else: HeaderIcon takes its names from these keys, and
 * HeaderIcons looks up the glyph and the translation key of its label by them.
 */
const ICONS = {
  search: { icon: 'search', label: 'brv_label_search' },
  filter: { icon: 'tune', label: 'brv_label_filters' },
  more: { icon: 'more-vert', label: 'brv_label_options' },
} as const

export type HeaderIcon = keyof typeof ICONS

/**
 * The buttons stand in the order of icons. A name is also the React key, so it may occur once in a
 * list. A name without a handler is still drawn.
 */
type HeaderIconsProps = { icons: readonly HeaderIcon[]; onPress?: Partial<Record<HeaderIcon, () => void>> }

/** Some of these buttons do nothing yet. */
export function HeaderIcons({ icons, onPress = {} }: HeaderIconsProps) {
  const t = useT()
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap16]}>
      {icons.map((name) => (
        <Touchable key={name} accessibilityLabel={t(ICONS[name].label)} hitSlop={BESIDE} onPress={onPress[name]}>
          <MaterialIcons name={ICONS[name].icon} size={26} color={blue5} />
        </Touchable>
      ))}
    </View>
  )
}

/** Left and right of a button is the next one. */
const BESIDE = { top: 12, bottom: 12, left: 6, right: 6 }

/**
 * Padding of 2 around an icon of 26 makes a step 30 wide and high; BESIDE extends its touch area
 * to 42 by 54. Both constants may stand below the components because these read them only when
 * they render.
 */
const styles = { step: { padding: 2 } } satisfies Record<string, ViewStyle>

import { useState } from 'react'
import { View, type LayoutRectangle, type TextStyle } from 'react-native'
import { Moving } from '../motion/Moving'
import globalStyles from '../theme/globalStyles'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { CountBubble } from './CountBubble'
import { SmallSpinner } from './SmallSpinner'
import { TabScroll } from './TabScroll'
import { Text } from './Text'
import { GROWTH } from './TextGrowth'
import { Touchable, type TouchableProps } from './Touchable'

type Tab<Key> = {
  key: Key
  title: string
  /** How much waits there. */
  count?: number
  /** What it shows is on the way. */
  isBusy?: boolean
}

type TabBarProps<Key> = {
  tabs: readonly Tab<Key>[]
  selected: Key
  onSelect: (key: Key) => void
  /** With it the bar scrolls, and each tab is as wide as its title but no narrower; without, they share the bar. */
  minTabWidth?: number
}

/** Switches the pages below it: a thin line slides under the title of the one in sight. */
export function TabBar<Key extends string | number>({ tabs, selected, onSelect, minTabWidth }: TabBarProps<Key>) {
  const [places, setPlaces] = useState<Partial<Record<Key, LayoutRectangle>>>({})
  const place = places[selected]
  const scrolls = minTabWidth !== undefined
  const themed = useThemedStyles(styles, place)
  const row = (
    <View role="tablist" style={[themed.row, scrolls && globalStyles.flexGrow1]}>
      {tabs.map(({ key, ...tab }) => (
        <TabButton
          key={key}
          {...tab}
          isSelected={key === selected}
          onPress={() => onSelect(key)}
          onLayout={({ nativeEvent }) => setPlaces((others) => ({ ...others, [key]: nativeEvent.layout }))}
          style={[themed.tab, scrolls ? { minWidth: minTabWidth, paddingHorizontal: 12 } : themed.equalTab]}
        />
      ))}
      {place ? <Moving style={themed.line} /> : null}
    </View>
  )
  return scrolls ? <TabScroll place={place}>{row}</TabScroll> : row
}

type TabButtonProps = Omit<Tab<never>, 'key'> & TouchableProps & { isSelected: boolean }

function TabButton({ title, count, isBusy, isSelected, ...rest }: TabButtonProps) {
  const themed = useThemedStyles(styles)
  return (
    <Touchable {...rest} role="tab" aria-selected={isSelected} hitSlop={0}>
      <View style={themed.content}>
        <Text
          maxFontSizeMultiplier={GROWTH.narrow}
          size="size6"
          weight="bold"
          color={isSelected ? 'blue3' : 'light'}
          numberOfLines={1}
          text={title}
          style={themed.title}
        />
        <CountBubble count={count} />
        {isBusy ? (
          <View style={themed.spinner}>
            <SmallSpinner />
          </View>
        ) : null}
      </View>
    </Touchable>
  )
}

/** Of the line before it is drawn out to the width of a tab: only transforms glide. */
const LINE = 100

const styles = ({ colors }: Theme, place?: LayoutRectangle) => {
  const { x, width } = place ?? { x: 0, width: 0 }
  return {
    row: {
      flexDirection: 'row',
      backgroundColor: colors.palettes.white,
      borderBottomWidth: 1,
      borderBottomColor: colors.border.default,
    },
    tab: { height: 44, alignItems: 'center', justifyContent: 'center', outlineOffset: -2 },
    equalTab: { flex: 1, paddingHorizontal: 8 },
    content: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
    title: { flexShrink: 1 },
    // Beside the rest, which stays where it is while this comes and goes.
    spinner: { position: 'absolute', left: '100%', marginLeft: 2, transform: [{ scale: 0.7 }] },
    line: {
      position: 'absolute',
      bottom: -1,
      left: 0,
      width: LINE,
      height: 1,
      backgroundColor: colors.palettes.blue3,
      transform: [{ translateX: x + (width - LINE) / 2 }, { scaleX: width / LINE }],
    },
  } satisfies Record<string, TextStyle>
}

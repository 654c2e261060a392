/*
 * Turns a list of strings into the segments of `Segments`, which works with positions while
 * callers work with values. The active value becomes an index on the way in, and a chosen index
 * becomes a value again on the way out. Which tab is active is held by the caller.
 */
import { Text, type StyleProp, type ViewStyle } from 'react-native'
import { Segments } from './Segments'
import { GROWTH } from './TextGrowth'

type MenuTabsProps<Tab extends string> = {
  /**
   * Each value is key, text and identity at once, so values must differ. With `['Day', 'Week']`
   * and `'Week'` active the selected index is 1; with `null` or an unknown value it is -1.
   */
  tabs: readonly Tab[]
  activeTab?: string | null
  setActiveTab?: (tab: Tab) => void
  disabled?: boolean
  containerStyles?: StyleProp<ViewStyle>
}

/** Segmented tabs whose texts are their values. */
export function MenuTabs<Tab extends string>(props: MenuTabsProps<Tab>) {
  const { tabs, activeTab, setActiveTab, disabled, containerStyles } = props
  return (
    <Segments
      segments={tabs.map((tab) => ({
        key: tab,
        content: (
          <Text maxFontSizeMultiplier={GROWTH.narrow} style={styles.text}>
            {tab}
          </Text>
        ),
      }))}
      selected={tabs.findIndex((tab) => tab === activeTab)}
      onSelect={(index) => tabs[index] !== undefined && setActiveTab?.(tabs[index])}
      disabled={disabled}
      style={[styles.track, containerStyles]}
      segmentStyle={styles.tab}
      plateStyle={styles.plate}
    />
  )
}

const styles = {
  track: { padding: 3 },
  tab: { paddingVertical: 6 },
  plate: { borderRadius: 4 },
  text: { textAlign: 'center' },
} as const

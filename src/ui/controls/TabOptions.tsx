/*
 * Maps options with values onto `Segments`, which works with indexes, and translates a pressed
 * index back into its value. The caller holds the chosen value, which also decides the bold label
 * and the lines between tabs.
 */
import { useTheme } from '../theme/ThemeContext'
import { Segments } from './Segments'
import { Text } from './Text'

type TabValue = string | number

/**
 * Values must be unique, as they become keys, and are compared strictly: a selected '1' doesn't
 * match an option of 1.
 */
export type TabOption<Value extends TabValue = TabValue> = { label: string; value: Value }

type TabOptionsProps<Value extends TabValue> = {
  options?: readonly TabOption<Value>[]
  /** The value of the chosen tab. */
  selectedItem?: TabValue | null
  setSelectedItem?: (value: Value) => void
  disabled?: boolean
}

/** The segmented tabs above a list or form. */
export function TabOptions<Value extends TabValue>({
  options = [],
  selectedItem = 0,
  setSelectedItem,
  disabled = false,
}: TabOptionsProps<Value>) {
  const { gray2 } = useTheme().colors.palettes
  // The line is made transparent where it isn't wanted instead of being left out, so its width of
  // 1 stays and the labels don't shift.
  const segments = options.map(({ label, value }, index) => ({
    key: `option-${value}`,
    share: value === 'multiple_recipient' ? 1 : 0.9,
    style: { borderRightWidth: 1, borderColor: hasRule(options, index, selectedItem) ? gray2 : 'transparent' },
    content: (
      <Text
        color="default"
        weight={value === selectedItem ? 'bold' : 'semibold'}
        align="center"
        numberOfLines={2}
        text={label}
        style={styles.label}
      />
    ),
  }))
  // With no match `findIndex` gives -1, and `Segments` then shows no plate.
  return (
    <Segments
      segments={segments}
      selected={options.findIndex(({ value }) => value === selectedItem)}
      onSelect={(index) => options[index] && setSelectedItem?.(options[index].value)}
      disabled={disabled}
      style={styles.track}
      segmentStyle={styles.tab}
    />
  )
}

/** Lines part the tabs of a longer row, but never touch the chosen one. */
export function hasRule(options: readonly TabOption[], index: number, selectedItem: TabValue | null) {
  const value = options[index]?.value
  // Relies on numeric values that rise by one. With values 0 to 3 and 2 chosen, only tab 0 gets a
  // line: 1 comes just before the choice, 2 is the choice and 3 is last.
  const isBeforeSelected = typeof selectedItem === 'number' && value === selectedItem - 1
  return options.length > 2 && index < options.length - 1 && value !== selectedItem && !isBeforeSelected
}

const styles = {
  track: { width: '100%', paddingVertical: 1, paddingHorizontal: 2 },
  tab: { paddingVertical: 5, paddingHorizontal: 2 },
  label: { fontSize: 13 },
} as const

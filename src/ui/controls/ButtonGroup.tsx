/*
 * Turns a list of texts or drawn elements into `Segments` and passes on the index of the pressed
 * one. It keeps no selection itself: the caller hears `onPress` and must hand back a new `value`
 * for the mark to move.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '../theme/ThemeContext'
import { Segments } from './Segments'
import { Text } from './Text'

type ButtonGroupProps = {
  /** Texts, or objects whose `element` draws the button's content. */
  items?: readonly (string | { element: () => ReactNode })[]
  /** Index of the selected button. */
  value?: number | null
  onPress?: (index: number) => void
  disabled?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

export function ButtonGroup({ items = [], value, onPress, disabled, containerStyle }: ButtonGroupProps) {
  const { background } = useTheme().colors
  // A text turns dark when selected, but an `element` isn't told whether it is, so it has to look
  // right in both states.
  const contentOf = (item: (typeof items)[number], isSelected: boolean) =>
    typeof item === 'string' ? (
      <Text
        size="size6"
        weight="semibold"
        color={isSelected ? 'dark' : 'default'}
        align="center"
        numberOfLines={2}
        text={item}
      />
    ) : (
      item.element()
    )
  // The index serves as key, and so as the selection too. Without a `value` it is -1, which no
  // segment has, so none is selected; 0 stays the first one.
  return (
    <View style={styles.holder}>
      <Segments
        segments={items.map((item, index) => ({ key: index, content: contentOf(item, index === value) }))}
        selected={value ?? -1}
        onSelect={(index) => onPress?.(index)}
        disabled={disabled}
        style={[styles.track, { backgroundColor: background.dark }, containerStyle]}
        segmentStyle={styles.button}
        plateStyle={styles.plate}
      />
    </View>
  )
}

const styles = {
  holder: { paddingHorizontal: 10 },
  track: { width: '100%', padding: 2, borderRadius: 12 },
  button: { minHeight: 36, paddingHorizontal: 4 },
  plate: { borderRadius: 8 },
} as const

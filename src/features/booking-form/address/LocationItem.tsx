/*
 * Draws a place as a radio button: its street with a check mark when selected and, on request, its
 * name above.
 */
import { View } from 'react-native'
import { globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

type LocationItemProps = {
  /**
   * Takes a saved place as well as a company or department, whose fields differ in name.
   */
  address: { address?: string | null; address_1?: string; address_2?: string | null; location?: string | null }
  onPress: () => void
  selected?: boolean
  /** Names a place that has no name of its own. */
  label?: string
  showLocation?: boolean
}

/** A place to choose. */
export function LocationItem({ address, onPress, selected = false, label, showLocation = false }: LocationItemProps) {
  // Empty strings fall through too. A company with an `address_2` is named by that, and `label`
  // serves only when both are empty.
  const name = address.location || address.address_2 || label
  const street = address.address || address.address_1
  // The name is read out only where it is shown; `filter` drops it otherwise, so no stray comma is
  // left.
  return (
    <Touchable
      role="radio"
      aria-checked={selected}
      accessibilityLabel={[showLocation && name, street].filter(Boolean).join(', ')}
      hitSlop={0}
      onPress={onPress}
      style={styles.row}
    >
      {showLocation ? <Text size="size6" weight="bold" color="default" text={name} /> : null}
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <View style={styles.mark}>
          {selected ? <LineIcon name="check" size={18} color={theme.colors.palettes.blue3} /> : null}
        </View>
        <Text size="size6" color="default" numberOfLines={1} text={street} style={globalStyles.flex1} />
      </View>
    </Touchable>
  )
}

/**
 * `mark` keeps its width without a check, so the street doesn't move when selected.
 */
const styles = {
  row: { justifyContent: 'center', gap: 4, minHeight: 48, paddingHorizontal: 12, paddingVertical: 10 },
  mark: { width: 18 },
} as const

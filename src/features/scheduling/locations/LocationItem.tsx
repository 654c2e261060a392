/*
 * Draws one saved place as a pressable row, keeps no state and leaves it to the caller what a
 * press does.
 */
import type { LocationManager } from '@/api/locationManagers'
import { globalStyles, Text, Touchable } from '@/ui'

type LocationItemProps = { address: LocationManager; onPress: () => void }

/** A saved place: its name above its address, or the address alone. */
export const LocationItem = ({ address: { location, address }, onPress }: LocationItemProps) => (
  <Touchable hitSlop={0} onPress={onPress} style={styles.row}>
    <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={location || address} />
    {location == null ? null : <Text size="size7" color="light2" numberOfLines={1} text={address} />}
  </Touchable>
)

/**
 * The minimum height gives a row with a single line of text the same presence in the list, with
 * that line centred.
 */
const styles = {
  row: { ...globalStyles.borderBottom1, gap: 2, minHeight: 56, justifyContent: 'center', paddingHorizontal: 16 },
} as const

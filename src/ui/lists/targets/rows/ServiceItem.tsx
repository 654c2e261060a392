/*
 * Renders a service as a pressable row with its name; the press returns the caller's whole item,
 * including fields beyond `name`.
 */
import { Text } from '../../../controls/Text'
import { Touchable } from '../../../controls/Touchable'

type ServiceItemProps<Item> = { item: Item; onPress: (item: Item) => void }

export const ServiceItem = <Item extends { name: string }>({ item, onPress }: ServiceItemProps<Item>) => (
  <Touchable hitSlop={0} onPress={() => onPress(item)} style={{ paddingVertical: 8 }}>
    <Text size="size5" weight="semibold" color="default" text={item.name} />
  </Touchable>
)

import { Avatar } from '../controls/Avatar'
import { Checkbox, type CheckboxProps } from '../controls/Checkbox'
import { Text } from '../controls/Text'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'

export type ListedSupplier = { id: number | string; name: string; avatar_url?: string | null }

export type ChoiceRowProps<Item> = {
  item: Item
  isSelected?: boolean
  onChangeValue?: (isSelected: boolean, item: Item) => void
}

export function SupplierListItem<Supplier extends ListedSupplier>(props: ChoiceRowProps<Supplier>) {
  const { name, avatar_url } = props.item
  return (
    <ChoiceRow {...props}>
      <Avatar shape="square" size={32} avatarUrl={avatar_url} style={globalStyles.marginHorizontal8} />
      <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={name} style={globalStyles.flex1} />
    </ChoiceRow>
  )
}

export function ChoiceRow<Item extends { name: string }>({
  item,
  isSelected = false,
  onChangeValue,
  ...row
}: ChoiceRowProps<Item> & Pick<CheckboxProps, 'children' | 'style'>) {
  const { blue3 } = useTheme().colors.palettes
  return (
    <Checkbox
      accessibilityLabel={item.name}
      size={20}
      checkedColor={blue3}
      value={isSelected}
      onValueChange={(value) => onChangeValue?.(value, item)}
      {...row}
    />
  )
}

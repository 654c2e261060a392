/*
 * Draws a list row as one check box around its content. `ChoiceRow` holds no state: it shows
 * `isSelected` and reports a change together with the item, so one handler can serve a whole list.
 */
import { Checkbox, type CheckboxProps } from '../controls/Checkbox'
import { PictureAndName } from '../controls/PictureAndName'
import { useTheme } from '../theme/ThemeContext'

export type ListedSupplier = { id: number | string; name: string; avatar_url?: string | null }

export type ChoiceRowProps<Item> = {
  item: Item
  isSelected?: boolean
  onChangeValue?: (isSelected: boolean, item: Item) => void
}

export const SupplierListItem = <Supplier extends ListedSupplier>(props: ChoiceRowProps<Supplier>) => (
  <ChoiceRow {...props} style={{ gap: 8 }}>
    <PictureAndName {...props.item} />
  </ChoiceRow>
)

/**
 * The item needs no more than a `name`, which labels the box for screen readers. `row` is spread
 * last, so `children` and `style` reach the box.
 */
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

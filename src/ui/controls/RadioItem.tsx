/*
 * Puts a radio button with a text beside it into a card row. The label is both the visible text
 * and the accessibility label, and `selected` goes in as the button's `value`, so the caller holds
 * the choice.
 */
import globalStyles from '../theme/globalStyles'
import { CardItem } from './Card'
import { RadioButton, type RadioButtonProps } from './RadioButton'
import { Text } from './Text'

type RadioItemProps = Pick<
  RadioButtonProps,
  'disabled' | 'onValueChange' | 'checkedIconProps' | 'uncheckedIconProps'
> & {
  label?: string
  selected?: boolean
  isLastItem?: boolean
}

/** One choice of a list in a card. */
export function RadioItem({
  label = '',
  selected = false,
  isLastItem = false,
  checkedIconProps = ICON,
  uncheckedIconProps = ICON,
  ...rest
}: RadioItemProps) {
  return (
    <CardItem isLastItem={isLastItem} style={globalStyles.padding0}>
      <RadioButton
        {...rest}
        accessibilityLabel={label}
        value={selected}
        checkedIconProps={checkedIconProps}
        uncheckedIconProps={uncheckedIconProps}
        style={ROW}
      >
        <Text
          text={label}
          size="size6"
          weight="semibold"
          color="default"
          style={[globalStyles.flex1, globalStyles.marginLeft6]}
        />
      </RadioButton>
    </CardItem>
  )
}

/**
 * Replaces the ring's default size of 24. Icon props from a caller replace this whole object, so
 * without a `size` they bring back 24.
 */
const ICON = { size: 18 }
const ROW = { paddingVertical: 12, paddingLeft: 2, paddingRight: 8 }

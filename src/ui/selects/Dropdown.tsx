import { View, type StyleProp, type ViewStyle } from 'react-native'
import { FieldError, firstMessage, type FieldMessages } from '../inputs/FieldError'
import { labelOf, OptionMenu, type SelectOption, type SelectValue } from './OptionMenu'
import { SelectBox, type SelectBoxProps } from './SelectBox'

type DropdownProps<Value extends SelectValue> = Omit<
  SelectBoxProps,
  'name' | 'text' | 'textStyle' | 'hasError' | 'disabled'
> & {
  options?: readonly SelectOption<Value>[]
  selected?: SelectValue | null
  /** Gets null for the placeholder's entry. */
  onValueChange?: (value: Value | null) => void
  placeholder?: string
  error?: FieldMessages
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

const NO_OPTIONS: readonly SelectOption[] = [{ value: '', label: 'no options' }]

/** Picks one value of a short list. A long one is better searched: `SearchablePicker`. */
export function Dropdown<Value extends SelectValue>(props: DropdownProps<Value>) {
  const { options = NO_OPTIONS as readonly SelectOption<Value>[], selected = null, onValueChange } = props
  const { placeholder = 'Select an item', error, disabled = false, label, ...box } = props
  return (
    <View>
      <OptionMenu
        options={options}
        selected={selected}
        placeholder={placeholder}
        onChoose={(value) => onValueChange?.(value)}
        disabled={disabled}
      >
        <SelectBox
          {...box}
          name={label}
          label={label}
          text={labelOf(options, selected) || placeholder}
          hasError={Boolean(firstMessage(error))}
          disabled={disabled}
        />
      </OptionMenu>
      <FieldError error={error} style={styles.error} />
    </View>
  )
}

const styles = { error: { marginVertical: 4 } }

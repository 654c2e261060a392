import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import type { RowsQuery } from '../controls/ListEmptyComponent'
import { Text } from '../controls/Text'
import { FieldError, type FieldMessages } from '../inputs/FieldError'
import { labelOf, OptionMenu, type SelectOption, type SelectValue } from './OptionMenu'
import { SelectBox, type SelectBoxProps } from './SelectBox'

type DropdownProps<Value extends SelectValue> = Omit<
  SelectBoxProps,
  'name' | 'text' | 'textStyle' | 'error' | 'disabled'
> & {
  options?: readonly SelectOption<Value>[]
  /** Where the options come from: as long as they aren't there, a press asks for them. */
  query?: RowsQuery
  selected?: SelectValue | null
  /** Shown in place of the chosen option's label: what is chosen may be known before the options are. */
  selectedItemLabel?: string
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
  const t = useT()
  const { query, selectedItemLabel, placeholder = t('Select an item'), error, disabled = false, label, ...box } = props
  const isMissing = query !== undefined && query.data === undefined
  const isFailed = isMissing && Boolean(query.error)
  return (
    <View>
      <OptionMenu
        options={options}
        selected={selected}
        placeholder={placeholder}
        onChoose={(value) => onValueChange?.(value)}
        disabled={disabled || isMissing}
      >
        <SelectBox
          {...box}
          name={label}
          label={label}
          text={selectedItemLabel || labelOf(options, selected) || placeholder}
          error={error}
          disabled={disabled && !isFailed}
          onPress={isMissing ? () => query.refetch() : undefined}
        />
      </OptionMenu>
      {isFailed ? (
        <Text
          role="alert"
          size="size7"
          color="error"
          text={t('The list could not be loaded. Press the field to try again.')}
          style={styles.error}
        />
      ) : null}
      <FieldError error={error} style={styles.error} />
    </View>
  )
}

const styles = { error: { marginVertical: 4, paddingHorizontal: 5 } }

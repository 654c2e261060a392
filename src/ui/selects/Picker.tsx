/*
 * Joins a menu of options, the closed box that opens it and the error message into one form field.
 * The parent holds `selected`; a choice travels from `OptionMenu` to `handleSelect` together with
 * `type`, and the field changes when the parent passes the new value back. Whether something is
 * selected decides the label, the text colour and the place of the error.
 */
import { View, type StyleProp, type TextStyle } from 'react-native'
import { GROWTH } from '../controls/TextGrowth'
import { FieldError, firstMessage, type FieldMessages } from '../inputs/FieldError'
import { useTheme } from '../theme/ThemeContext'
import { labelOf, OptionMenu, type SelectOption, type SelectValue } from './OptionMenu'
import { SelectBox } from './SelectBox'

type PickerProps<Value extends SelectValue, Type extends string> = {
  options?: readonly SelectOption<Value>[]
  /**
   * Any falsy value, 0 included, counts as nothing chosen.
   */
  selected?: SelectValue | null
  /** Hears the `type` too, so that one handler can serve several pickers. */
  handleSelect?: (value: Value | null, type: Type) => void
  type?: Type
  /** Stands above the value once there is one. */
  label?: string
  placeholder?: string
  error?: FieldMessages
  disabled?: boolean
  style?: Pick<TextStyle, 'backgroundColor' | 'fontSize'>
}

/** Picks one value of a short list and tells which list it was. */
export function Picker<Value extends SelectValue, Type extends string = 'projects'>(props: PickerProps<Value, Type>) {
  const { options = [], selected, handleSelect, type = 'projects' as Type, label, placeholder, error } = props
  const { disabled = false, style } = props
  const { colors } = useTheme()
  // Serves both as the text of an empty field and as the menu's first entry, which hands over
  // null. A `label` alone is therefore enough to make a choice clearable.
  const prompt = placeholder || label || ''
  // Disabled wins over the caller's own background.
  const ground = disabled ? colors.background.dark : (style?.backgroundColor ?? colors.background.default)
  // Later entries win and falsy ones are skipped. The text is raised only while the error stands
  // inside the box, to make room for it.
  const textStyle: StyleProp<TextStyle> = [
    (disabled || !selected) && { color: colors.text.light },
    style?.fontSize ? { fontSize: style.fontSize } : null,
    !selected && firstMessage(error) ? styles.raised : null,
  ]
  // Without a choice the error lies over the box and takes no height; with one it follows the box
  // and pushes down what comes after.
  return (
    <View>
      <OptionMenu
        options={options}
        selected={selected || ''}
        placeholder={prompt}
        onChoose={(value) => handleSelect?.(value, type)}
        disabled={disabled}
      >
        <SelectBox
          name={label}
          label={selected ? label : null}
          text={labelOf(options, selected || '') || prompt}
          textStyle={textStyle}
          error={error}
          disabled={disabled}
          style={[styles.box, { backgroundColor: ground }]}
        />
      </OptionMenu>
      {selected ? (
        <FieldError error={error} style={styles.below} />
      ) : (
        <FieldError maxFontSizeMultiplier={GROWTH.field} error={error} style={styles.inside} />
      )}
    </View>
  )
}

/**
 * The height of 55 replaces the 60 of `SelectBox`, which lays the style it is given over its own.
 */
const styles = {
  box: { height: 55 },
  // In the box only where there is room: under the prompt.
  inside: { position: 'absolute', bottom: 3, left: 8 },
  raised: { marginBottom: 14 },
  below: { marginTop: 4 },
} as const

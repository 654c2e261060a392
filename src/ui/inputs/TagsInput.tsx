import { useRef, useState, type ReactNode } from 'react'
import { View, type StyleProp, type TextInput, type TextInputProps, type ViewStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { FieldError, type FieldMessages } from './FieldError'
import { matching } from './tags/matching'
import { Suggestions, type RenderSuggestion } from './tags/Suggestions'
import Tag from './tags/Tag'
import { TagField, type TagFieldLook } from './tags/TagField'
import { useSuggestions } from './tags/useSuggestions'
import { focusRing, useFocus } from './useFocus'

export type TagsInputProps = TagFieldLook &
  Omit<TextInputProps, 'value' | 'onChangeText' | 'style'> & {
    /** The chosen tags and the text being typed belong to the parent, which makes a tag of the text when it is complete. */
    tagsData?: readonly string[]
    value?: string
    onChangeText?: (text: string) => void
    /** Hears the new list once a suggestion is chosen: it joins the tags where `isMultiple` is set, else replaces them. */
    onChangeTags?: (tags: string[]) => void
    isMultiple?: boolean
    /** A pressed tag is meant to go. */
    onTagPress?: (tag: string) => void
    suggestionsData?: readonly string[]
    /** Takes a chosen suggestion in place of `onChangeTags`. */
    onSuggestionPress?: (suggestion: string) => void
    renderSuggestion?: RenderSuggestion<string>
    /** Shown while nothing is typed. */
    error?: FieldMessages
    /** Stands at the end while there are tags: a button that removes them all, say. */
    icon?: ReactNode
    iconStyle?: StyleProp<ViewStyle>
    containerStyle?: StyleProp<ViewStyle>
    textInputContainer?: StyleProp<ViewStyle>
  }

/** A box of tags with a text field for more. */
export function TagsInput({
  tagsData = [],
  value = '',
  onChangeText,
  onChangeTags,
  isMultiple = false,
  onTagPress,
  suggestionsData = [],
  onSuggestionPress,
  renderSuggestion,
  error,
  icon,
  iconStyle,
  containerStyle,
  textInputContainer,
  label = '',
  labelProps,
  labelTextStyle,
  inputStyle,
  placeholder,
  editable = true,
  onFocus,
  onBlur,
  onKeyPress,
  onSubmitEditing,
  ...rest
}: TagsInputProps) {
  const field = useRef<TextInput>(null)
  const [isListShown, setIsListShown] = useState(false)
  const { isFocused, events } = useFocus({ onFocus, onBlur })
  const themed = useThemedStyles(styles, { isFocused })
  const isFloating = isFocused || value !== '' || tagsData.length > 0

  const found = matching(suggestionsData, isListShown ? value : '', String).filter((text) => !tagsData.includes(text))
  const list = useSuggestions(found, (suggestion) => {
    setIsListShown(false)
    if (onSuggestionPress) onSuggestionPress(suggestion)
    else onChangeTags?.(isMultiple ? [...tagsData, suggestion] : [suggestion])
    field.current?.focus()
  })

  return (
    <View>
      <TagField
        field={field}
        label={label}
        labelProps={labelProps}
        labelTextStyle={labelTextStyle}
        inputStyle={inputStyle}
        isFloating={isFloating}
        isDisabled={!editable}
        tags={tagsData.map((tag, index) => (
          <Tag key={`${index}-${tag}`} label={tag} disabled={!editable} onPress={() => onTagPress?.(tag)} />
        ))}
        icon={icon && tagsData.length ? <View style={iconStyle}>{icon}</View> : null}
        inputProps={{
          ...rest,
          ...events,
          value,
          placeholder: isFloating ? placeholder : undefined,
          onChangeText: (text) => {
            onChangeText?.(text)
            setIsListShown(text.trim() !== '')
          },
          onKeyPress: (event) => {
            list.onKeyPress?.(event)
            onKeyPress?.(event)
          },
          onSubmitEditing: (event) => {
            if (!list.pickActive()) onSubmitEditing?.(event)
          },
        }}
        style={[themed.box, containerStyle]}
        rowStyle={textInputContainer}
      />
      <Suggestions
        label={label}
        items={found}
        textOf={String}
        active={list.active}
        onPick={list.pick}
        render={renderSuggestion}
      />
      {value === '' ? <FieldError error={error} style={themed.error} /> : null}
    </View>
  )
}

const styles = (theme: Theme, { isFocused }: { isFocused: boolean }) =>
  ({
    box: {
      backgroundColor: theme.colors.palettes.white,
      borderWidth: 1,
      borderColor: theme.colors.border.default,
      borderRadius: 7,
      ...focusRing(theme, isFocused),
    },
    error: { marginTop: 4 },
  }) satisfies Record<string, ViewStyle>

/*
 * Shows the chosen items as tags beside a text field, with a list of suggestions below. The parent
 * owns the chosen items, while `useTagEntry` provides the text and takes new entries, and
 * `useSuggestions` tracks the active suggestion. Typing narrows the list; a pick, the return key
 * or leaving the field can turn the text into a tag, and removing one hands the parent a filtered
 * copy.
 */
import { useState } from 'react'
import { View, type StyleProp, type TextInputProps, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { scaleToScreen, theme } from '../theme/theme'
import { useTheme } from '../theme/ThemeContext'
import { FieldError } from './FieldError'
import { matching } from './tags/matching'
import { Suggestions } from './tags/Suggestions'
import Tag from './tags/Tag'
import { TagField } from './tags/TagField'
import { useSuggestions } from './tags/useSuggestions'
import { useTagEntry, type TagEntryProps } from './tags/useTagEntry'

export type AutoSelectProps<Item> = Omit<TagEntryProps<Item>, 'tags' | 'onChangeTags' | 'defaultValue'> & {
  tags: readonly Item[] | null | undefined
  onChangeTags: (tags?: Item[]) => void
  showValidationError?: boolean
  placeholder?: string
  inputProps?: TextInputProps
  tagContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  flatListStyle?: StyleProp<ViewStyle>
}

/** A row of tags with a text field that finds more of them. */
export function AutoSelect<Item>(props: AutoSelectProps<Item>) {
  const { tags, onChangeTags, labelExtractor, suggestionExtractor = labelExtractor, filterSuggestions } = props
  const { name = '', showValidationError = true, placeholder = '', inputProps } = props
  const t = useT()
  const { gray3 } = useTheme().colors.palettes
  const chosen = tags ?? []
  const entry = useTagEntry({ ...props, tags: chosen })
  const { text, setText } = entry
  const [isSearching, setIsSearching] = useState(false)

  // Objects are compared by identity here, whereas `remove` compares labels.
  const isFree = (item: Item) => !chosen.includes(item)
  // An answer from `filterSuggestions` is used as it is, even an empty one, and may include chosen
  // items. Only null or undefined falls back to `matching`.
  const found = filterSuggestions?.(text) ?? matching(props.suggestions, text, suggestionExtractor).filter(isFree)
  const list = useSuggestions(found, (item) => {
    setText('')
    entry.pick(item)
  })

  const change = (next: string) => {
    // The text stays as it was, because `value` is not updated.
    if (props.isDisabed) return props.showWarningModal?.()
    setIsSearching(true)
    // Once `parse` has dealt with the input, the raw text must not be put back into the field.
    if (!entry.parse(next)) setText(next)
  }
  const submit = () => {
    // Blank text is ignored, and text that `accept` refuses stays in the field for the user to
    // correct.
    const typed = entry.typedText()
    if (typed.trim() && entry.accept(typed)) setText('')
  }
  // Takes away every tag with this label, and passes undefined on when there were no `tags`.
  const remove = (item: Item) => onChangeTags(tags?.filter((tag) => labelExtractor(tag) !== labelExtractor(item)))
  const drawTag = (item: Item, index: number) => {
    const press = () => remove(item)
    return (
      props.renderTag?.(item, press) ?? (
        <Tag key={index} showCloseIcon label={labelExtractor(item)} onPress={press} style={styles.tag} />
      )
    )
  }

  return (
    <View>
      <TagField
        field={entry.field}
        isFloating
        tags={chosen.map(drawTag)}
        icon={<LineIcon name="chevron-down" size={18} color={gray3} />}
        inputStyle={props.inputStyle}
        inputProps={{
          accessibilityLabel: placeholder,
          returnKeyType: 'next',
          blurOnSubmit: list.active < 0,
          ...inputProps,
          value: text,
          placeholder: chosen.length ? '' : placeholder,
          onChangeText: change,
          // This and the handlers below come after `inputProps` and replace the caller's own; of
          // those, only `onBlur` is still called.
          onKeyPress: (event) => {
            list.onKeyPress?.(event)
            entry.pressKey(event.nativeEvent.key)
          },
          // An active suggestion wins over the typed text, which is submitted only if `pickActive`
          // took nothing.
          onSubmitEditing: () => list.pickActive() || submit(),
          // Leaving the field submits like the return key, but without picking the active
          // suggestion. Ending the search also hides the line that says nothing was found.
          onBlur: (event) => {
            list.leave()
            submit()
            setIsSearching(false)
            inputProps?.onBlur?.(event)
          },
        }}
        style={styles.line}
        rowStyle={props.tagContainerStyle}
      />
      {showValidationError ? <FieldError error={entry.errors[name]} style={styles.error} /> : null}
      <Suggestions
        label={placeholder}
        items={list.shown}
        textOf={suggestionExtractor}
        active={list.active}
        onPick={list.pick}
        render={props.renderSuggestion}
        style={props.flatListStyle}
      />
      {isSearching && text && !found.length ? (
        <Text size="size6" color="light2" text={t('brv_label_no_item')} style={styles.error} />
      ) : null}
    </View>
  )
}

const { colors } = theme

/**
 * `error` also places the line for an empty search, so changing it moves both.
 */
const styles = {
  line: { borderBottomWidth: 1, borderBottomColor: colors.border.default, backgroundColor: colors.palettes.white },
  tag: {
    paddingVertical: 5,
    paddingHorizontal: scaleToScreen(10),
    borderRadius: 30,
    backgroundColor: colors.text.lighter,
  },
  error: { marginLeft: 18, marginTop: 4 },
} as const

export default AutoSelect

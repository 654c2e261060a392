import { useImperativeHandle, useState, type Ref } from 'react'
import { View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isEmail } from '@/api/validators'
import { LineIcon } from '../controls/LineIcon'
import type { Errors } from '../hooks/useValidate'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'
import { refusal } from './refusal'
import { isSame, matching } from './tags/matching'
import { Suggestions } from './tags/Suggestions'
import Tag from './tags/Tag'
import { TagField, type TagFieldLook } from './tags/TagField'
import { useSuggestions } from './tags/useSuggestions'
import { useTagEntry, type TagEntryProps } from './tags/useTagEntry'
import { useFocus } from './useFocus'

export type SuggestionsInputReference = {
  /** Takes in the text that still stands in the field and answers it: "" where there was none, null if it isn't valid. */
  commit: () => string | null
}

export type SuggestionsInputProps<Item> = TagEntryProps<Item> &
  TagFieldLook & {
    reference?: Ref<SuggestionsInputReference>
    /** A comma completes an address only where the text is one. */
    type?: 'email' | (string & {})
    /** False keeps the value in the text field instead of showing it as a tag. */
    showSelectedTag?: boolean
    /** Clears the field's entry of the parent's errors while the user types. */
    setFieldError?: (change: (errors: Errors) => Errors) => void
    /** Shows in the colours alone; screen readers say it. */
    showError?: string | false | null
    placeholder?: string
    inputProps?: TextInputProps
    flatListStyle?: StyleProp<ViewStyle>
    showChevron?: boolean
  }

/**
 * Makes values of typed text, on a comma, on the return key and when the field is left, and offers known ones. A single
 * value follows every letter.
 */
export function SuggestionsInput<Item>(props: SuggestionsInputProps<Item>) {
  const { tags, onChangeTags, labelExtractor, suggestionExtractor = labelExtractor, filterSuggestions } = props
  const { isMultiple = false, name = '', type, showSelectedTag = true, setFieldError, inputProps } = props
  const { labelTextStyle, ...spokenError } = refusal(props.showError)
  const { palettes } = useTheme().colors
  const entry = useTagEntry(props)
  const { text, setText } = entry
  // The text of a single value is its parent's by now.
  useFilledIn(isMultiple && text)
  const [isListShown, setIsListShown] = useState(false)

  const commit = () => {
    const newText = entry.typedText().trim()
    if (!newText) return ''
    if (!entry.accept(newText)) return null
    if (showSelectedTag) setText('')
    else setIsListShown(false)
    return newText
  }
  useImperativeHandle(props.reference, () => ({ commit }))

  const completeAtComma = (next: string) => {
    const complete = next.trim().replace(',', '').trim()
    if (type === 'email' && !isEmail(complete)) return
    const isTaken = !complete || entry.accept(complete)
    // A single value without a tag shows in the text field alone.
    setText(isTaken && (showSelectedTag || isMultiple) ? '' : complete)
  }

  const change = (next: string) => {
    const clear = (errors: Errors): Errors => ({ ...errors, [name]: false })
    entry.setErrors(clear)
    setFieldError?.(clear)
    setIsListShown(next.trim() !== '')
    if (props.isDisabed) return props.showWarningModal?.()
    if (next.trim().endsWith(',')) return completeAtComma(next)
    if (entry.parse(next)) return
    setText(next)
    if (!isMultiple) entry.addText(next, false)
  }

  const isFree = (item: Item) => !showSelectedTag || !tags.some((tag) => isSame(tag, item))
  const found = filterSuggestions?.(text) ?? matching(props.suggestions, text, suggestionExtractor).filter(isFree)
  const list = useSuggestions(isListShown ? found : [], (item) => {
    setIsListShown(false)
    setText(showSelectedTag ? '' : String(suggestionExtractor(item)))
    entry.pick(item)
  })

  const { isFocused, events } = useFocus({
    onFocus: inputProps?.onFocus,
    onBlur: (event) => {
      list.leave()
      commit()
      inputProps?.onBlur?.(event)
    },
  })

  const remove = (item: Item) =>
    onChangeTags(tags.filter((tag) => !showSelectedTag || labelExtractor(tag) !== labelExtractor(item)))
  const drawTag = (item: Item, index: number) => {
    const press = () => remove(item)
    return props.renderTag?.(item, press) ?? <Tag key={index} label={labelExtractor(item)} onPress={press} />
  }

  return (
    <View>
      <TagField
        {...props}
        field={entry.field}
        isFloating={isFocused || text !== '' || (showSelectedTag && tags.length > 0)}
        labelTextStyle={[labelTextStyle, props.labelTextStyle]}
        tags={showSelectedTag ? tags.map(drawTag) : null}
        icon={props.showChevron === false ? null : <LineIcon name="chevron-down" size={18} color={palettes.gray3} />}
        inputProps={{
          returnKeyType: 'next',
          // Whoever takes a suggestion goes on typing.
          blurOnSubmit: list.active < 0,
          ...spokenError,
          ...inputProps,
          ...events,
          value: text,
          placeholder: isFocused ? props.placeholder : undefined,
          onChangeText: change,
          onKeyPress: (event) => {
            list.onKeyPress?.(event)
            entry.pressKey(event.nativeEvent.key)
          },
          onSubmitEditing: () => list.pickActive() || commit(),
        }}
        style={globalStyles.borderBottom1}
      />
      <Suggestions
        label={props.label}
        items={list.shown}
        textOf={suggestionExtractor}
        active={list.active}
        onPick={list.pick}
        render={props.renderSuggestion}
        style={props.flatListStyle}
      />
    </View>
  )
}

export default SuggestionsInput

import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { booking, type ConstraintSet } from '@/api/validators'
import { useValidate, type Errors } from '../../hooks/useValidate'
import { isSame } from './matching'
import type { RenderSuggestion } from './Suggestions'

/** What the fields share that make tags of typed text themselves. */
export type TagEntryProps<Item> = {
  /** The chosen values; the parent owns them. */
  tags: readonly Item[]
  /** Hears every new list of values. */
  onChangeTags: (tags: Item[]) => void
  /** Takes typed text as a value: into `name` of the parent's `stateName`. */
  onAddNewTag?: (text: string, isMultiple: boolean, stateName: string, name: string) => void
  /** The text of a value. */
  labelExtractor: (item: Item) => string
  suggestions?: readonly Item[] | null
  /** The text of a suggestion, where it isn't that of a value. */
  suggestionExtractor?: (item: Item) => string
  /** Finds the suggestions for a typed text in place of the field. */
  filterSuggestions?: (typed: string) => readonly Item[]
  /** Takes a picked suggestion in place of `onChangeTags`. */
  onSuggestionPress?: (item: Item) => void
  renderTag?: RenderSuggestion<Item>
  renderSuggestion?: RenderSuggestion<Item>
  /** Characters that end a value; with `allowCustomTags` the text before them becomes one. */
  parseChars?: readonly string[]
  allowCustomTags?: boolean
  /** Several values, or one that each new one replaces. */
  isMultiple?: boolean
  /** The field's entry among the constraints. */
  name?: string
  stateName?: string
  /** Typed text must meet its constraint to become a value. */
  isReuqired?: boolean
  validationHook?: ConstraintSet
  onValidate?: (errors: Errors) => void
  /** Typing changes nothing and calls `showWarningModal`. */
  isDisabed?: boolean
  showWarningModal?: () => void
  defaultValue?: string
}

/** The text that is being typed, and its way to becoming a value. */
export function useTagEntry<Item>(props: TagEntryProps<Item>) {
  const { tags, onChangeTags, onAddNewTag, isMultiple = false, name = '', stateName = '' } = props
  const { isReuqired = false, validationHook = booking.booking_form, onValidate, defaultValue = '' } = props
  const field = useRef<TextInput>(null)
  const [text, showText] = useState(defaultValue)
  // The return key and the loss of focus that follows it come faster than drawings.
  const typed = useRef(defaultValue)
  const rules = (validationHook as Partial<ConstraintSet>)[name]
  const { errors, setErrors, validateSingle } = useValidate<string>(rules ? { [name]: rules } : {})

  const setText = (next: string) => {
    typed.current = next
    showText(next)
  }

  const add = (item: Item) => onChangeTags(isMultiple ? [...tags, item] : [item])

  const addText = (newText: string, toSeveral = isMultiple) => {
    if (onAddNewTag) onAddNewTag(newText, toSeveral, stateName, name)
    else add(newText as Item)
  }

  /** Makes a value of the text unless its constraint forbids that, and answers whether it did. */
  const accept = (newText: string) => {
    let isValid = true
    if (isReuqired && rules) {
      validateSingle(name, newText, undefined, (failures) => {
        isValid = false
        onValidate?.(failures)
      })
    }
    if (isValid) addText(newText)
    return isValid
  }

  /** What a character that ends a value does. Answers whether `next` ended with one. */
  const parse = (next: string) => {
    const last = next.slice(-1)
    if (!last || !props.parseChars?.includes(last)) return false
    setText('')
    if (props.allowCustomTags) addText(next.slice(0, -1))
    return true
  }

  const pick = (item: Item) => {
    if (!tags.some((tag) => isSame(tag, item))) (props.onSuggestionPress ?? add)(item)
    field.current?.focus()
  }

  /** Backspace in the empty field takes the last value out. */
  const pressKey = (key: string) => {
    if (key === 'Backspace' && typed.current === '' && tags.length) onChangeTags(tags.slice(0, -1))
  }

  return {
    field,
    text,
    typedText: () => typed.current,
    setText,
    addText,
    accept,
    parse,
    pick,
    pressKey,
    errors,
    setErrors,
  }
}

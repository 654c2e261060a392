import { Fragment, type ReactElement } from 'react'
import { ScrollView, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native'
import { useReveal } from '../FormScroll'
import Suggestion from './Suggestion'

export type RenderSuggestion<Item> = (item: Item, onPress: () => void) => ReactElement | null

type SuggestionsProps<Item> = {
  /** Of the text field above. */
  label?: string | null
  items: readonly Item[]
  textOf: (item: Item) => unknown
  /** Index of the one that the keyboard would take. */
  active: number
  onPick: (item: Item) => void
  render?: RenderSuggestion<Item>
  style?: StyleProp<ViewStyle>
}

/** What might be meant, right below the text field. The form scrolls until both show above the keyboard, the field first. */
export function Suggestions<Item>({ label, items, textOf, active, onPick, render, style }: SuggestionsProps<Item>) {
  const fieldAndList = useReveal<View>(items.length)
  if (!items.length) return null
  return (
    <View {...list} aria-label={label ?? undefined} style={[styles.box, style]}>
      <View ref={fieldAndList} style={styles.fieldAndList} />
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="always">
        {items.slice(0, MOST).map((item, index) => {
          const pick = () => onPick(item)
          return (
            <Fragment key={`${index}-${textOf(item)}`}>
              {render?.(item, pick) ?? (
                <Suggestion label={String(textOf(item) ?? '')} isActive={index === active} onPress={pick} />
              )}
            </Fragment>
          )
        })}
      </ScrollView>
    </View>
  )
}

/** Whoever doesn't find it among these types another letter. */
export const MOST = 50

const list = {
  role: 'listbox',
  // In the browser a press would take the focus from the text field, which then takes in what was typed so far.
  onMouseDown: (event: Event) => event.preventDefault(),
} as object as ViewProps

/** As high as a text field with its label. */
const FIELD = 60

const styles = {
  box: {
    width: '100%',
    maxHeight: 132,
    overflow: 'hidden',
    backgroundColor: '#fafafa',
    borderBottomLeftRadius: 7,
    borderBottomRightRadius: 7,
    boxShadow: '0 3px 8px rgba(0,0,0,0.12)',
  },
  fieldAndList: { position: 'absolute', top: -FIELD, bottom: 0 },
} as const

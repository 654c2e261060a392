import { useState } from 'react'
import type { TextInputProps } from 'react-native'
import { MOST } from './Suggestions'

/** A press elsewhere takes the focus first: were the list gone at once, the page would move up beneath the finger. */
export const PRESS = 300

const STEPS: Record<string, number | undefined> = { ArrowDown: 1, ArrowUp: -1 }

/** The arrow keys lead through the suggestions below a text field, and the return key takes the one they reached. */
export function useSuggestions<Item>(items: readonly Item[], onPick: (item: Item) => void) {
  const [reached, setReached] = useState(-1)
  const [left, setLeft] = useState<readonly Item[]>([])
  const count = Math.min(items.length, MOST)
  const active = reached < count ? reached : -1
  const chosen = items[active]

  const pick = (item: Item) => {
    setReached(-1)
    setLeft([])
    onPick(item)
  }

  /** For the field's loss of focus. */
  const leave = () => {
    setLeft(items)
    setTimeout(() => setLeft([]), PRESS)
  }

  const onKeyPress: TextInputProps['onKeyPress'] = (event) => {
    const step = STEPS[event.nativeEvent.key]
    if (!step || !count) return
    event.preventDefault()
    setReached((Math.max(active, step < 0 ? 0 : -1) + step + count) % count)
  }

  /** True when the return key took a suggestion. */
  const pickActive = () => {
    if (active < 0 || chosen === undefined) return false
    pick(chosen)
    return true
  }

  return { shown: items.length ? items : left, active, pick, pickActive, leave, onKeyPress }
}

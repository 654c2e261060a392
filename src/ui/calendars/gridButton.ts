import type { TouchableProps } from '../controls/Touchable'

/** For a button among many: whether it is the choice made, and whether the Tab key stops at it. */
export const gridButton = (isChosen: boolean, isStop: boolean) => {
  const props = {
    hitSlop: 0,
    tabIndex: isStop ? 0 : -1,
    // Phones hear of the choice in their words, the browser in its own.
    accessibilityState: { selected: isChosen },
    'aria-pressed': isChosen,
  }
  return props as TouchableProps
}

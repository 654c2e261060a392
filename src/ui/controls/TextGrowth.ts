import { createContext } from 'react'
import { useWindowDimensions } from 'react-native'

/** How far texts follow the phone's text size, at most: iPhones offer more than three times the usual one. */
export const GROWTH = {
  text: 2,
  /** Where there is no more room to be had: in cells of a calendar, tabs and buttons side by side, pills, headers of sheets. */
  narrow: 1.3,
  /** In fields, whose label has its place above the text, and in a third of the screen's width. */
  field: 1.2,
  /** In the headers of pages, beside their buttons, and where a larger text would be cut. */
  none: 1,
}

/** Of the texts within: `<TextGrowth value={GROWTH.narrow}>`. What opens above them grows as everywhere. */
export const TextGrowth = createContext(GROWTH.text)

/** Whether texts are so large that half a screen is too narrow for a word: what stands beside each other goes below then. */
export const useLargeTexts = () => useWindowDimensions().fontScale >= 1.5

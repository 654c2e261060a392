const COLUMNS = 7

/** Where the chart's scale ends: the longest bar leaves four sevenths of its length free. */
export function getMaxValue(values: number[]) {
  const longest = Math.max(...values)
  return longest + (longest / 7) * 4
}

/** What each column begins with. */
export const generateGrid = (max: number) => Array.from({ length: COLUMNS }, (_, column) => (column * max) / COLUMNS)

const COLUMNS = 7

/** The hours that one column of the chart stands for: the longest bar leaves four sevenths of its length free. */
export function stepOf(values: number[]) {
  const longest = Math.max(...values)
  return (longest + (longest / 7) * 4) / COLUMNS
}

/** What each column begins with. */
export const generateGrid = (step: number) => Array.from({ length: COLUMNS }, (_, column) => column * step)

/** How far a bar reaches, in percent of the plot. */
export const lengthOf = (value: number, step: number) => (value / step / COLUMNS) * 100

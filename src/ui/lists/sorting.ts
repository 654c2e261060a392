// Where a row goes while it is dragged through its list.

export type Box = { y: number; height: number }

/** The row at `from` has left its place for `to`; the rows between make room of `height`. */
export type Drag = { from: number; to: number; height: number }

export function moveRow<Row>(rows: readonly Row[], from: number, to: number): Row[] {
  const moved = [...rows]
  moved.splice(to, 0, ...moved.splice(from, 1))
  return moved
}

/** The place of the row from `from` once its upper edge is at `top`: it passes a row by covering half of it. */
export function placeAt(top: number, from: number, boxOf: (index: number) => Box | undefined) {
  const own = boxOf(from)
  const middleOf = (index: number) => {
    const box = boxOf(index)
    return box ? box.y + box.height / 2 : NaN
  }
  let to = from
  while (own && top + own.height > middleOf(to + 1)) to += 1
  while (top < middleOf(to - 1)) to -= 1
  return to
}

/** How far the row at `index` steps aside. */
export function shiftOf(index: number, drag: Drag | null) {
  if (!drag) return 0
  const { from, to, height } = drag
  if (index > from && index <= to) return -height
  return index < from && index >= to ? height : 0
}

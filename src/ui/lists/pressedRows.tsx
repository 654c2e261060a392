// When the row that was pressed leaves its list, the next one moves up beneath the finger, and the second tap of a double
// one would press it. So for a moment no row takes a press; the list scrolls all the same. Rows that move by a search, a
// filter or somebody else's change shut only lists in which one tap decides.
import { createContext, Fragment, use, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { isPromise } from '../controls/lock'
import { RowAround } from '../controls/rowAround'

/**
 * How long no row takes a press, in milliseconds; the same after each tap that comes meanwhile: whoever isn't sure that the
 * first one took goes on at the same spot.
 */
const AFTER_PRESS = 1000
/** After others have moved them: a finger that is on its way meant the row that stood there. Its next tap means this one. */
const AFTER_MOVE = 600
/** A row that leaves later than this after a press doesn't leave because of it. */
const AT_ONCE = 500
/** The same after what the press has sent has its answer: the list is read again. */
const READ_AGAIN = 3000

function createRows(isBinding: boolean) {
  /** Until when each pressed row leaves because of the press. */
  const pressed = new Map<string, number>()
  const listeners = new Set<() => void>()
  /** For how long they are shut; 0 when they take presses. */
  let rest = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  let places: string[] = []

  const change = (next: number) => {
    rest = next
    listeners.forEach((listener) => listener())
  }

  function shut(time: number) {
    change(Math.max(rest, time))
    clearTimeout(timer)
    timer = setTimeout(() => change(0), rest)
  }

  return {
    isBinding,

    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    areShut: () => rest > 0,

    notePress(row: string, answer: unknown) {
      pressed.set(row, isPromise(answer) ? Infinity : Date.now() + AT_ONCE)
      if (!isPromise(answer)) return
      // It may have left already.
      const end = () => void (pressed.has(row) && pressed.set(row, Date.now() + READ_AGAIN))
      answer.then(end, end)
    },

    /** Hears which rows the list has now. */
    compare(listRows: () => string[]) {
      for (const [row, until] of pressed) if (until < Date.now()) pressed.delete(row)
      if (!isBinding && !pressed.size) return
      const rows = listRows()
      if (isBinding && places.some((row, index) => row !== rows[index])) shut(AFTER_MOVE)
      places = rows
      const left = [...pressed.keys()].filter((row) => !rows.includes(row))
      left.forEach((row) => pressed.delete(row))
      if (left.length) shut(AFTER_PRESS)
    },

    /** Somebody touches the list, wherever that is. */
    noteTouch: () => rest === AFTER_PRESS && shut(AFTER_PRESS),
  }
}

type Rows = ReturnType<typeof createRows>

/** For `PressedRows` around the list, and `PressedRow` around each row. */
export function usePressedRows<Item>(
  items: readonly Item[] | null | undefined,
  keyOf: (item: Item, index: number) => string,
  isBinding: boolean,
) {
  const [rows] = useState(() => createRows(isBinding))
  // Before the next row is seen.
  useLayoutEffect(() => rows.compare(() => items?.map(keyOf) ?? []))
  return rows
}

export const PressedRows = createContext<Rows | null>(null)

type PressedRowProps = { rows: Rows; row: string; children: ReactNode }

export const PressedRow = ({ rows, row, children }: PressedRowProps) => (
  <RowAround value={{ row, tell: (answer) => rows.notePress(row, answer) }}>
    {/* A row that leaves beneath a finger takes the press with it, and hands it to no row that would get its views. */}
    <Fragment key={rows.isBinding ? row : null}>{children}</Fragment>
  </RowAround>
)

const nothing = () => () => {}
const never = () => false

/** For the cell around a row: whether it takes presses now. */
export function useRowPresses() {
  const rows = use(PressedRows)
  const areShut = useSyncExternalStore(rows?.subscribe ?? nothing, rows?.areShut ?? never)
  return areShut ? 'none' : undefined
}

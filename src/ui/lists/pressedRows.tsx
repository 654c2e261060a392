// When the row that was pressed leaves its list, the next one moves up beneath the finger, and the second tap of a double
// one would press it. So for a moment no row takes a press; the list scrolls all the same. Rows that move by a search, a
// filter or somebody else's change shut only lists in which one tap decides.
import { createContext, use, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { isPromise } from '../controls/lock'
import { RowAround } from '../controls/rowAround'

/** How long no row takes a press, in milliseconds. */
const SHUT = 1000
/** And how long after each tap that comes meanwhile: whoever isn't sure that the first one took goes on at the same spot. */
const AFTER_TAP = 800
/** A row that leaves later than this after a press doesn't leave because of it. */
const AT_ONCE = 500
/** The same after what the press has sent has its answer: the list is read again. */
const READ_AGAIN = 3000
/** How long no row takes a press after others have moved them: a finger that is on its way meant the row that stood there. */
const MOVED = 600

function createRows() {
  /** Until when each pressed row leaves because of the press. */
  const pressed = new Map<string, number>()
  const listeners = new Set<() => void>()
  let isShut = false
  /** Whether a press has shut them. Where others have moved the rows, whoever goes on tapping means what is there by now. */
  let isAfterPress = false
  let timer: ReturnType<typeof setTimeout> | undefined
  let end = 0
  let places: string[] = []

  const change = (next: boolean) => {
    isShut = next
    if (!next) isAfterPress = false
    listeners.forEach((listener) => listener())
  }

  function shutFor(time: number) {
    end = Math.max(end, Date.now() + time)
    clearTimeout(timer)
    timer = setTimeout(() => change(false), end - Date.now())
    if (!isShut) change(true)
  }

  return {
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    areShut: () => isShut,

    notePress(row: string, answer: unknown) {
      pressed.set(row, Date.now() + AT_ONCE)
      if (!isPromise(answer)) return
      pressed.set(row, Infinity)
      // It may have left already.
      const end = () => void (pressed.has(row) && pressed.set(row, Date.now() + READ_AGAIN))
      answer.then(end, end)
    },

    /** Hears which rows the list has now. */
    compare(listRows: () => string[], isBinding: boolean) {
      if (isBinding) {
        const now = listRows()
        if (places.some((row, index) => row !== now[index])) shutFor(MOVED)
        places = now
      }
      for (const [row, until] of pressed) if (until < Date.now()) pressed.delete(row)
      if (!pressed.size) return
      const listed = new Set(listRows())
      const left = [...pressed.keys()].filter((row) => !listed.has(row))
      if (!left.length) return
      left.forEach((row) => pressed.delete(row))
      isAfterPress = true
      shutFor(SHUT)
    },

    /** Somebody touches the list, wherever that is. */
    noteTouch: () => isAfterPress && shutFor(AFTER_TAP),
  }
}

type Rows = ReturnType<typeof createRows>

/** For `PressedRows` around the list, and `PressedRow` around each row. */
export function usePressedRows<Item>(
  items: readonly Item[] | null | undefined,
  keyOf: (item: Item, index: number) => string,
  isBinding: boolean,
) {
  const [rows] = useState(createRows)
  // Before the next row is seen.
  useLayoutEffect(() => rows.compare(() => items?.map(keyOf) ?? [], isBinding))
  return rows
}

export const PressedRows = createContext<Rows | null>(null)

type PressedRowProps = { rows: Rows; row: string; children: ReactNode }

export const PressedRow = ({ rows, row, children }: PressedRowProps) => (
  <RowAround value={{ row, tell: (answer) => rows.notePress(row, answer) }}>{children}</RowAround>
)

const nothing = () => () => {}
const never = () => false

/** For the cell around a row: whether it takes presses now. */
export function useRowPresses() {
  const rows = use(PressedRows)
  const areShut = useSyncExternalStore(rows?.subscribe ?? nothing, rows?.areShut ?? never)
  return areShut ? 'none' : undefined
}

import { createContext, use, useState } from 'react'

/** The list's row in which a control stands, which may be another one next time. It hears what each press has answered. */
export const RowAround = createContext<{ row?: string; tell?: (answer: unknown) => void }>({})

/** `useState` for what a control remembers of its row: in another one it begins anew. */
export function useRowState<Value>(initial: Value) {
  const { row } = use(RowAround)
  const [held, setHeld] = useState({ row, value: initial })
  const set = (value: Value) => setHeld({ row, value })
  return [held.row === row ? held.value : initial, set] as const
}

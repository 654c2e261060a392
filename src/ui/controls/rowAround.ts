import { createContext } from 'react'

/** Of the list's row in which a control stands: hears of each press, and what that answered. */
export const RowAround = createContext<((answer: unknown) => void) | null>(null)

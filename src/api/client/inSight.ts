import { createContext } from 'react'

/** Whether the user sees the screen. What lies out of sight asks the server for nothing until it is seen again. */
export const InSight = createContext(true)

import { createContext } from 'react'
import { MINUTE, queryClient } from './queryClient'

/** Whether the user sees the screen. What lies out of sight asks the server for nothing until it is seen again. */
export const InSight = createContext(true)

/** For what lay beneath a sheet. Pages that come back into sight do it by themselves. */
export const readOldAgain = () =>
  queryClient.refetchQueries(
    { type: 'active', stale: true, predicate: ({ state }) => Date.now() - state.dataUpdatedAt > MINUTE },
    { cancelRefetch: false },
  )

import { useState } from 'react'

/**
 * For a control that the user pulls down: its spinner shows from the pull until `refresh` is done. What is read again by
 * itself shows none.
 */
export function usePull(refresh: () => unknown) {
  const [refreshing, setRefreshing] = useState(false)
  const onRefresh = async () => {
    setRefreshing(true)
    await Promise.resolve(refresh()).finally(() => setRefreshing(false))
  }
  return { refreshing, onRefresh }
}

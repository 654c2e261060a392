import { useState } from 'react'
import { useSettled } from './useSettled'

const PAUSE = 400

/** What a list's search field shows, and the `keyword` that its query uses: the same text once the user stops typing. */
export function useSearch() {
  const [searchText, setSearchText] = useState('')
  const keyword = useSettled(searchText, PAUSE)
  return {
    state: { searchText, keyword },
    setters: { setSearchText },
    eventHandlers: { onSearchTextChange: setSearchText },
  }
}

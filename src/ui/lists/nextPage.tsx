import type { RowsQuery } from '../controls/ListEmptyComponent'
import { NotLoaded } from '../controls/NotLoaded'
import { SmallSpinner } from '../controls/SmallSpinner'

/** Where rows come from, page by page if there are many. */
export type PagedQuery = RowsQuery & {
  refetch: (options?: { cancelRefetch?: boolean }) => unknown
  hasNextPage?: boolean
  isFetchingNextPage?: boolean
  isFetchNextPageError?: boolean
  fetchNextPage?: () => unknown
}

/** Asks for the next page at the end of a list. One that was refused is asked for again by the user alone. */
export function nextPageOf(query: PagedQuery) {
  const { isFetching, isFetchingNextPage, isFetchNextPageError, error } = query

  /** While the list is being read anew, the next page waits: asking for it would break that off. */
  async function load() {
    if (isFetching) await query.refetch({ cancelRefetch: false })
    await query.fetchNextPage?.()
  }
  /** What stands there without the query's rows, such as "All", doesn't pass for the whole of them. */
  const isMissing = Boolean(error) && query.data === undefined
  const canLoad = query.hasNextPage && !isFetchingNextPage && !isFetchNextPageError
  return {
    onEndReached: canLoad ? load : undefined,
    footer: (
      <>
        {isFetchingNextPage ? <SmallSpinner /> : null}
        {isFetchNextPageError && !isFetching ? <NotLoaded error={error} onReload={load} /> : null}
        {isMissing && !isFetching ? <NotLoaded error={error} onReload={query.refetch} /> : null}
      </>
    ),
  }
}

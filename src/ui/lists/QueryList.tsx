import type { ComponentProps } from 'react'
import { messageOf } from '@/api/client/failures'
import { startOver } from '@/api/helpers/cache'
import { showToast } from '@/platform/messages'
import { isAwaited, ListEmptyComponent } from '../controls/ListEmptyComponent'
import { NotLoaded } from '../controls/NotLoaded'
import { SmallSpinner } from '../controls/SmallSpinner'
import { LongList } from './LongList'

/** What a list needs to know of its query. An endless one has pages. */
type ListQuery = {
  isFetching: boolean
  data: unknown
  isPlaceholderData?: boolean
  error: unknown
  refetch: (options?: { cancelRefetch?: boolean }) => Promise<{ error: unknown }>
  hasNextPage?: boolean
  isFetchingNextPage?: boolean
  isFetchNextPageError?: boolean
  fetchNextPage?: () => unknown
}

type QueryListProps<Item> = ComponentProps<typeof LongList<Item>> & { query: ListQuery }

/** A list that the server sends. It says when it loads, why it couldn't be had, or that there is nothing. */
export function QueryList<Item>({ query, ...props }: QueryListProps<Item>) {
  const { isFetching, isFetchingNextPage = false, isFetchNextPageError = false, error } = query

  /** The user who asked for it learns of a failure; the rows stay. */
  const refresh = async () => {
    const { queryKey } = (query.data ?? {}) as { queryKey?: readonly unknown[] }
    if (queryKey) startOver(queryKey)
    const answer = await query.refetch()
    if (answer.error && props.data?.length) showToast({ type: 'error', text1: messageOf(answer.error) })
  }

  /** While the list is being read anew, the next page waits: asking for it would break that off. */
  const loadMore = async () => {
    if (!query.hasNextPage || isFetchingNextPage) return
    if (isFetching) await query.refetch({ cancelRefetch: false })
    await query.fetchNextPage?.()
  }

  return (
    <LongList
      ListEmptyComponent={<ListEmptyComponent query={query} />}
      ListFooterComponent={
        <>
          {isFetchingNextPage ? <SmallSpinner /> : null}
          {isFetchNextPageError && !isFetching ? <NotLoaded error={error} onReload={loadMore} /> : null}
        </>
      }
      refreshing={isAwaited(query)}
      onRefresh={refresh}
      onEndReached={loadMore}
      {...props}
    />
  )
}

import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, type ComponentProps } from 'react'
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
  const { queryKey } = (query.data ?? {}) as { queryKey?: readonly unknown[] }
  const list = useRef<FlashListRef<Item>>(null)
  // What stands above the rows may hold the field in which the user searches.
  const isAllRows = !props.ListHeaderComponent

  // Another order or search is read from its start.
  useEffect(() => {
    if (isAllRows) list.current?.scrollToTop({ animated: false })
  }, [queryKey, isAllRows])

  /** The user who asked for it learns of a failure; the rows stay. */
  const refresh = async () => {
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
      ref={list}
      ListEmptyComponent={<ListEmptyComponent query={query} />}
      ListFooterComponent={
        <>
          {isFetchingNextPage ? <SmallSpinner /> : null}
          {isFetchNextPageError && !isFetching ? <NotLoaded error={error} onReload={loadMore} /> : null}
        </>
      }
      refreshing={isAwaited(query)}
      onRefresh={refresh}
      // A page that was refused is asked for again by the user alone.
      onEndReached={isFetchNextPageError ? undefined : loadMore}
      {...props}
    />
  )
}

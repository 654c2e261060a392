import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, type ComponentProps } from 'react'
import { messageOf } from '@/api/client/failures'
import { showToast } from '@/platform/messages'
import { isAwaited, ListEmptyComponent } from '../controls/ListEmptyComponent'
import { LongList } from './LongList'
import type { PagedQuery } from './nextPage'

export type ListQuery = Omit<PagedQuery, 'refetch'> & {
  refetch: (options?: { cancelRefetch?: boolean }) => Promise<{ error: unknown }>
}

type QueryListProps<Item> = Omit<ComponentProps<typeof LongList<Item>>, 'query'> & { query: ListQuery }

/** A list that the server sends. It says when it loads, why it couldn't be had, or that there is nothing. */
export function QueryList<Item>({ query, ...props }: QueryListProps<Item>) {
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
    const answer = await query.refetch()
    if (answer.error && props.data?.length) showToast({ type: 'error', text1: messageOf(answer.error) })
  }

  return (
    <LongList
      ref={list}
      query={query}
      ListEmptyComponent={<ListEmptyComponent query={query} />}
      refreshing={isAwaited(query)}
      onRefresh={refresh}
      {...props}
    />
  )
}

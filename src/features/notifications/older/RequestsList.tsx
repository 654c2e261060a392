/*
 * Draws the list of requested bookings and, beside it, the modal with the details of the opened
 * one. Both read from the same `requests` object: `openId` says which booking is open, and
 * `progress` holds the state of each answer by booking id. The caller decides what the two answers
 * do.
 */
import { QueryList } from '@/ui'
import { NoRequests } from '../NoRequests'
import { RequestsItem, type RequestActions } from './RequestsItem'
import { RequestsItemInfo } from './RequestsItemInfo'
import type { OlderRequests } from './useOlderRequests'

type RequestsListProps = Pick<RequestActions, 'onIgnore' | 'take'> & { requests: OlderRequests }

/** Requests for bookings, each with its details and two ways to answer. */
export function RequestsList({ requests, ...actions }: RequestsListProps) {
  const { states, eventHandlers, apis } = requests
  // `progress` is looked up by id, so without an open booking the modal gets undefined rather than
  // a lookup with no key.
  const { openId, progress } = states
  return (
    <>
      <QueryList
        isBinding
        query={apis.list}
        data={apis.list.data?.list}
        keyExtractor={({ id }) => `bookings-list-item-${id}`}
        renderItem={({ item }) => (
          <RequestsItem
            {...actions}
            booking={item}
            progress={progress[item.id]}
            onViewItemDetails={() => eventHandlers.open(item.id)}
          />
        )}
        ListEmptyComponent={<NoRequests query={apis.list} />}
      />
      <RequestsItemInfo
        {...actions}
        itemId={openId}
        progress={openId === undefined ? undefined : progress[openId]}
        onClose={eventHandlers.close}
      />
    </>
  )
}

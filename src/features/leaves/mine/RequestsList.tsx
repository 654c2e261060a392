import type { ComponentProps } from 'react'
import type { queries } from '@/api'
import type { HolidayRequest } from '@/api/holidays'
import { QueryList } from '@/ui'
import { RequestRow } from './RequestRow'
import type { LeavesTab } from './rules'

export type LeavesTabProps = {
  /** Reads the quotas anew. */
  refetchLeaveTypes: () => unknown
  openDetailsModal: (request: HolidayRequest) => void
}

type RequestsListProps = LeavesTabProps &
  Pick<ComponentProps<typeof QueryList<HolidayRequest>>, 'ListEmptyComponent'> & {
    tab: LeavesTab
    query: ReturnType<typeof queries.holidays.useFetchHolidayRequests>
  }

/** The talent's requests, newest first. Whoever pulls them down reads the quotas anew too. */
export function RequestsList({ tab, query, refetchLeaveTypes, openDetailsModal, ...props }: RequestsListProps) {
  const refetch = (options?: { cancelRefetch?: boolean }) => {
    void refetchLeaveTypes()
    return query.refetch(options)
  }
  return (
    <QueryList
      {...props}
      query={{ ...query, refetch }}
      data={query.data?.list}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <RequestRow request={item} tab={tab} onPress={openDetailsModal} />}
      contentContainerStyle={styles.list}
    />
  )
}

// The last row can be pulled out from under the button.
const styles = { list: { paddingBottom: 96 } }

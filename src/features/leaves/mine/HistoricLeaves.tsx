/*
 * Lists the requests of the historic tab through `RequestsList` and replaces its empty state with
 * one that has its own refresh button. The quotas shown elsewhere belong to the parent, which
 * hands down `refetchLeaveTypes` to read them again.
 */
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { useT } from '@/i18n'
import { Button, ListEmptyComponent, Text } from '@/ui'
import { RequestsList, type LeavesTabProps } from './RequestsList'

/** Leave that is over, and requests that came to nothing. */
export function HistoricLeaves(props: LeavesTabProps) {
  const query = queries.holidays.useFetchHistoricHolidayRequests(READ_OFTEN)
  // Both reads start at once, and the promise settles with the pair. The button and the query
  // given to the empty state share this function, so either way of retrying from an empty list
  // brings the quotas along.
  const refresh = () => Promise.all([query.refetch(), props.refetchLeaveTypes()])
  return (
    <RequestsList
      {...props}
      tab="historic"
      query={query}
      ListEmptyComponent={
        <ListEmptyComponent query={{ ...query, refetch: refresh }}>
          <Nothing onRefresh={refresh} />
        </ListEmptyComponent>
      }
    />
  )
}

function Nothing({ onRefresh }: { onRefresh: () => unknown }) {
  const t = useT()
  return (
    <View style={styles.empty}>
      <Text
        size="size5"
        weight="medium"
        color="default"
        align="center"
        text={t('brv_label_no_leave_request_available')}
      />
      <Button newDesignStytem title={t('brv_label_refresh')} onPress={onRefresh} />
    </View>
  )
}

const styles = { empty: { alignItems: 'center', gap: 16, padding: 32 } } satisfies Record<string, ViewStyle>

/*
 * Lists a talent's leave requests, pending or historic. The two tabs differ only in the query they
 * run; `Requests` draws the result of either one with the same rows.
 */
import { View, type ViewStyle } from 'react-native'
import { helpers, queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { format } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import { useT } from '@/i18n'
import { globalStyles, QueryList, Text, theme } from '@/ui'

const { useFetchHolidayRequests, useFetchHistoricHolidayRequests } = queries.holidays

type LeavesListProps = { type: 'pending' | 'historic' }

/** The talent's requests of one tab. */
export const LeavesList = ({ type }: LeavesListProps) => (type === 'pending' ? <Pending /> : <Historic />)

/**
 * Each tab is a component of its own so that each calls one fixed hook. Picking the hook by `type`
 * within one component would break React's rule that hooks don't change between renders.
 */
const Pending = () => <Requests query={useFetchHolidayRequests(READ_OFTEN)} />
const Historic = () => <Requests query={useFetchHistoricHolidayRequests(READ_OFTEN)} />

/**
 * The prop is typed after the pending query, so the historic one has to return a compatible shape.
 */
const Requests = ({ query }: { query: ReturnType<typeof useFetchHolidayRequests> }) => (
  <QueryList
    query={query}
    data={query.data?.list}
    keyExtractor={({ id }) => `leaves-list-item-${id}`}
    renderItem={({ item }) => <LeavesListItem item={item} />}
    contentContainerStyle={styles.list}
  />
)

function LeavesListItem({ item }: { item: HolidayRequest }) {
  const t = useT()
  const { request_from_date: start, request_to_date: end, holiday_type } = item
  // Without a kind of leave the row ends after the dot that follows the times.
  const type = holiday_type ? helpers.getLeaveTypeVerbiage(holiday_type, t) : ''
  // Month and year are taken from the end: a leave from Monday 03 to Wednesday 05 March reads "Mon
  // 03 - Wed 05, Mar" and the year. The square beside it shows the end's day too, here 05.
  const days = `${format(start, 'ddd DD')} - ${format(end, 'ddd DD')}, ${format(end, 'MMM YYYY')}`
  const times = `${format(start, 'HH:mm:ss')} - ${format(end, 'HH:mm:ss')}`
  return (
    <View style={styles.row}>
      <View style={styles.day}>
        <Text size="size6" weight="bold" color="default" text={format(end, 'DD')} />
      </View>
      <View style={globalStyles.flex1}>
        <Text size="size6" weight="bold" color="default" text={days} />
        <Text size="size7" color="light2" text={`${times} • ${type}`} />
      </View>
    </View>
  )
}

const styles = {
  // The last row can be pulled out from under the button.
  list: { paddingBottom: 96 },
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  day: {
    ...globalStyles.center,
    width: 32,
    height: 32,
    borderRadius: 8,
    backgroundColor: theme.colors.background.dark,
  },
} satisfies Record<string, ViewStyle>

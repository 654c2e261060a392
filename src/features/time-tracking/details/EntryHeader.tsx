/*
 * Draws the top of the detail sheet from a single event: a date badge, the written date with a
 * time mark, the worked time below it and an approval badge. It holds no state and leaves the
 * wording of the time to `timeText`.
 */
import { View, type TextStyle } from 'react-native'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { globalStyles, StatusBadge, Text } from '@/ui'
import type { WorkEvent } from '../events'
import { DateBadge } from '../views/DateBadge'
import { timeText } from '../views/texts'

/** The day, how long was worked on it, and whether that is approved. */
export function EntryHeader({ event }: { event: WorkEvent }) {
  const t = useT()
  // `timeMark` follows the date in red only where there is one. `approval_status_id` is the key by
  // which the status badge is looked up.
  const { date, timeMark, approval_status_id } = event
  return (
    <View style={styles.header}>
      <DateBadge date={date} />
      <View style={globalStyles.flex1}>
        <Text accessibilityRole="header" size="size5" weight="bold" color="default">
          {format(date, 'DD MMM, YYYY')}
          {timeMark ? <Text size="size6" weight="bold" color="red3" text={`  ${timeMark}`} /> : null}
        </Text>
        <Text size="size6" color="light2" text={timeText(event, t)} />
      </View>
      <StatusBadge status={TIMESHEET_STATUS_BY_ID[approval_status_id]} />
    </View>
  )
}

const styles = {
  header: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
} satisfies Record<string, TextStyle>

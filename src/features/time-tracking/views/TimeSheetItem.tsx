/*
 * Draws one event as a pressable row: its day, a line of times and length, and its approval
 * status. The wording comes from rowText and shownMark, so the row itself decides only on layout
 * and on blue for leave. The mark follows the date in red, and is left out for leave and for work
 * without a booking.
 */
import { View, type TextStyle } from 'react-native'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { globalStyles, StatusBadge, Text, theme, Touchable } from '@/ui'
import type { TimesheetEvent } from '../events'
import { DateBadge } from './DateBadge'
import { rowText, shownMark } from './texts'

/**
 * Generic, so that onPress hands back the same narrower type of event that the caller passed in.
 */
type TimeSheetItemProps<Event extends TimesheetEvent> = { event: Event; onPress: (event: Event) => void }

/** One day's work or leave in a list. */
export function TimeSheetItem<Event extends TimesheetEvent>({ event, onPress }: TimeSheetItemProps<Event>) {
  const t = useT()
  const { date, type, approval_status_id } = event
  const mark = shownMark(event)
  return (
    <Touchable onPress={() => onPress(event)} hitSlop={0} style={styles.row}>
      <DateBadge date={date} color={type === 'Leave' ? 'blue3' : 'default'} />
      <View style={globalStyles.flex1}>
        <Text size="size6" weight="bold" color="default">
          {format(date, 'DD MMM, YYYY')}
          {mark ? <Text size="size7" weight="bold" color="red3" text={`  ${mark}`} /> : null}
        </Text>
        <Text size="size7" color="light2" text={rowText(event, t)} />
      </View>
      <StatusBadge status={TIMESHEET_STATUS_BY_ID[approval_status_id]} />
    </Touchable>
  )
}

const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: theme.colors.palettes.white,
    ...globalStyles.borderBottom1,
  },
} satisfies Record<string, TextStyle>

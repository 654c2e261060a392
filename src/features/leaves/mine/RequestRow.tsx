/*
 * Draws one request as a pressable row: weekday tile, start date, length with kind, and status
 * badge. The tab matters only for the start, which `startOn` chooses. A press hands the whole
 * request back to the owner of the list.
 */
import { View, type ViewStyle } from 'react-native'
import { helpers } from '@/api'
import type { HolidayRequest } from '@/api/holidays'
import { useT } from '@/i18n'
import { globalStyles, StatusBadge, Text, Touchable } from '@/ui'
import { lengthOf, startOn, type LeavesTab } from './rules'
import { WeekdayTile } from './WeekdayTile'

type RequestRowProps = { request: HolidayRequest; tab: LeavesTab; onPress: (request: HolidayRequest) => void }

/** A request in a list. */
export function RequestRow({ request, tab, onPress }: RequestRowProps) {
  const t = useT()
  // Tile and text take their day from the same call, so they can't disagree. For approved leave on
  // the active tab both may show the approved start, on the historic tab the requested one.
  const { start, date } = startOn(tab, request)
  const { holiday_type, status } = request
  const type = holiday_type && helpers.getLeaveTypeVerbiage(holiday_type, t)
  return (
    <Touchable hitSlop={0} onPress={() => onPress(request)} style={styles.row}>
      <WeekdayTile date={start} />
      <View style={globalStyles.flex1}>
        <Text size="size5" weight="bold" color="default" text={date} />
        <Text size="size6" weight="semibold" color="light" text={[lengthOf(request, t), type].join(' • ')} />
      </View>
      <StatusBadge status={status?.key} />
    </Touchable>
  )
}

const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.bgWhite,
    ...globalStyles.borderBottom1,
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
} satisfies Record<string, ViewStyle>

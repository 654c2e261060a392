/*
 * Shows a single request in a bottom panel: a header with weekday, length, kind and status, then
 * the same facts in rows, then the days that `daysApart` picks out. The panel has no state of its
 * own. Whether it is open follows from `request`, and all texts are derived anew from it on each
 * render.
 */
import { View, type ViewStyle } from 'react-native'
import { helpers } from '@/api'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { format } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import { useT } from '@/i18n'
import { BottomModal, DetailRow, globalStyles, Page, StatusBadge, Text } from '@/ui'
import { daysApart, getLeaveStatus, reasonOf } from '../days'
import { LeaveItem } from '../LeaveItem'
import { formatDateAndTime, lengthOf } from './rules'
import { WeekdayTile } from './WeekdayTile'

/**
 * The parent owns `request`, and null means closed. `onClose` has to clear it there, because
 * nothing in here hides the panel.
 */
type LeavesDetailsProps = { request: HolidayRequest | null; onClose: () => void }

/** One request in full. */
export function LeavesDetails({ request, onClose }: LeavesDetailsProps) {
  const t = useT()
  // The component also renders while closed, so null is replaced by an empty object and each field
  // reads as undefined instead of throwing.
  const { request_from_date: from, request_to_date: to, holiday_type, request_status, reason } = request ?? {}
  // For approved leave this counts approved days only: with five days asked for and three approved
  // it says "3 days", while the rows below still give the whole span that was requested.
  const length = request ? lengthOf(request, t) : ''
  const type = holiday_type ? helpers.getLeaveTypeVerbiage(holiday_type, t) : ''
  // Turns the numeric status into the key that the badge takes. The reason row depends on it too,
  // and shows for "rejected" alone.
  const status = request_status && TIMESHEET_STATUS_BY_ID[request_status]
  return (
    <BottomModal show={Boolean(request)} onClose={onClose} height="70%" label={t('brv_label_leave_details')}>
      <View style={styles.header}>
        <WeekdayTile date={from} />
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="bold" color="default" text={format(from, 'DD, MMM YYYY')} />
          <Text size="size6" weight="semibold" color="light" text={`${length} . ${type}`} />
        </View>
        <StatusBadge status={status} />
      </View>
      <Page tabIndex={0}>
        <DetailRow type="heading" label={t('brv_label_leave_details')} />
        <DetailRow capitalize={false} label={t('brv_label_requested_from')} value={formatDateAndTime(from)} />
        <DetailRow capitalize={false} label={t('brv_label_requested_to')} value={formatDateAndTime(to)} />
        <DetailRow capitalize={false} label={t('brv_label_numb_of_leaves')} value={length} />
        <DetailRow capitalize={false} label={t('brv_label_leave_type')} value={type} />
        {status === 'rejected' ? <DetailRow capitalize={false} label={t('brv_label_reason')} value={reason} /> : null}
        {request ? <DaysApart request={request} /> : null}
      </Page>
    </BottomModal>
  )
}

/** What was decided on each day, and why, where that isn't the same for all of them. */
function DaysApart({ request }: { request: HolidayRequest }) {
  const t = useT()
  // `start_date` serves as the key of a row, so no two of these days may begin at the same moment.
  // First and last are told by index, and a lone day is both.
  const days = daysApart(request)
  return (
    <View style={styles.days}>
      {days.map((day, index) => (
        <LeaveItem
          key={day.start_date}
          item={day}
          status={getLeaveStatus(request, day, true, t)}
          reason={reasonOf(request, day)}
          showCheckbox={false}
          isFistItem={index === 0}
          isLastItem={index === days.length - 1}
        />
      ))}
    </View>
  )
}

const styles = {
  days: { marginTop: 16 },
  header: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.bgWhite,
    ...globalStyles.borderBottom1,
    gap: 12,
    padding: 16,
  },
} satisfies Record<string, ViewStyle>

/*
 * Shows a status badge and below it the rows that `getTimeSlotDetail` gives for the timeslot.
 * Without a timeslot there are no such rows and the badge stands alone, as pending unless a status
 * is passed.
 */
import { ASSIGNED, PENDING } from '@/api/constants/bookings'
import { useT } from '@/i18n'
import { View } from 'react-native'
import { StatusBadge } from '../../controls/StatusBadge'
import { Item } from '../../controls/Item'
import { getTimeSlotDetail, type Timeslot } from './timeslotDetail'

type BookingTimeslotInfoProps = {
  timeslot?: Timeslot | null
  /** A booking status. Without one it follows from the timeslot. */
  status?: number | null
}

/** What the info sheet of a timeslot says. */
export function BookingTimeslotInfo({ timeslot, status }: BookingTimeslotInfoProps) {
  const t = useT()
  // `||` rather than `??`, so that 0 also falls back to the timeslot: 0 with `is_assigned` true
  // shows as assigned.
  const shownStatus = status || (timeslot?.is_assigned ? ASSIGNED : PENDING)
  return (
    <>
      <Item
        label={t('brv_label_status')}
        readMore={false}
        renderValue={
          <View style={styles.status}>
            <StatusBadge status={shownStatus} />
          </View>
        }
      />
      {getTimeSlotDetail(timeslot, t).map(({ key, label, value }) => (
        <Item key={key} label={label} value={value} />
      ))}
    </>
  )
}

const styles = { status: { height: 60, alignItems: 'flex-start', left: -5 } } as const

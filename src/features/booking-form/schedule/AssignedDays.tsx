import { format, isOnSeveralDays, spanOf } from '@/api/helpers/time'
import { calendarEntries } from '@/features/bookings'
import { useT } from '@/i18n'
import { Text } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { begunIn } from '../shifts'
import { TimeField } from './TimeField'
import type { useSchedule } from './useSchedule'
import type { useShifts } from './useShifts'

type AssignedDaysProps = { schedule: ReturnType<typeof useSchedule>; shifts: ReturnType<typeof useShifts>['shifts'] }

/**
 * The date of a booking that talents have. Several shifts move together, unless work on them has begun: each stands below
 * with its talent, so that nobody is moved unseen. So does one of several days.
 */
export function AssignedDays({ schedule, shifts }: AssignedDaysProps) {
  const t = useT()
  const { bookingForm, changed } = useBookingFormContext()
  const begun = changed ? begunIn(changed).map(({ id }) => id) : []
  const ahead = shifts.filter(({ id }) => !begun.includes(id))
  const [{ start_date } = bookingForm] = ahead
  const holders = changed ? calendarEntries(changed) : []
  const nameOf = (id: string) => holders.find(({ key }) => key.endsWith(`-${id}`))?.talent?.name
  return (
    <>
      <TimeField
        label={t('brv_label_start_and_end_date')}
        mode="date"
        date={start_date}
        span={ahead.length > 1 ? spanOf(ahead) : undefined}
        onChange={(day) => schedule.handleNormalStartEndDate(day, start_date)}
      />
      {shifts.length > 1 || shifts.some(isLong)
        ? shifts.map((shift) => (
            <Text
              key={shift.id}
              size="size6"
              color={begun.includes(shift.id) ? 'light2' : 'default'}
              text={[timesOf(shift), nameOf(shift.id)].filter(Boolean).join(', ')}
            />
          ))
        : null}
    </>
  )
}

type Shift = AssignedDaysProps['shifts'][number]

const isLong = ({ start_date, end_date }: Shift) => isOnSeveralDays(start_date, end_date)

/** "Mon 31 May, 08:00 - 16:00", "Mon 31 May, 08:00 - Wed 2 Jun, 16:00" */
const timesOf = (shift: Shift) =>
  `${format(shift.start_date, MOMENT)} - ${format(shift.end_date, isLong(shift) ? MOMENT : 'HH:mm')}`

const MOMENT = 'ddd D MMM, HH:mm'

import { format, patternOfTimes, spanOf } from '@/api/helpers/time'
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
 * with its talent, so that nobody is moved unseen.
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
      {shifts.length > 1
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

/** "Mon 31 May, 08:00 - 16:00" */
function timesOf({ start_date, end_date }: AssignedDaysProps['shifts'][number]) {
  const times = [start_date, end_date].map((time) => format(time, patternOfTimes(start_date, end_date)))
  return `${format(start_date, 'ddd D MMM')}, ${times.join(' - ')}`
}

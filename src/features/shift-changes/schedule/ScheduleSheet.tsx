import type { Booking } from '@/api/bookings'
import { applyEventsSchema } from './events'
import { ShiftsTabContainer } from './ShiftsTabContainer'
import { useShiftsHook, type ScheduleOptions } from './useShiftsHook'

type ScheduleSheetProps = {
  params: Pick<ScheduleOptions, 'talent_id' | 'getShiftSettings'>
  /** Stands out, and is in sight at first. */
  shift?: Booking | null
}

/** The week of a talent in which a shift lies. */
export function ScheduleSheet({ params, shift }: ScheduleSheetProps) {
  const hook = useShiftsHook({ ...params, date: shift?.start_date })
  const { bookings, interviews, holidays } = hook.apis.parsedData
  const highlighted = shift ? applyEventsSchema([shift], { highlighted: true, selectable: true }) : []
  const others = bookings.filter(({ id }) => id !== shift?.id)
  return (
    <ShiftsTabContainer
      hook={hook}
      events={[...others, ...highlighted, ...interviews, ...holidays]}
      showShiftStatus={false}
      from={shift?.start_date}
    />
  )
}

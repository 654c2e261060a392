import type { Booking } from '@/api/bookings'
import { firstStart, withFlashing } from './events'
import { ShiftsTabContainer } from './ShiftsTabContainer'
import { useShiftsHook, type ScheduleOptions } from './useShiftsHook'

type ScheduleSheetProps = {
  params: Pick<ScheduleOptions, 'talent_id' | 'getShiftSettings'>
  /** Stands out, and is in sight at first. */
  shift?: Booking | null
  /** Who has it. */
  holderId: number
}

/** The week of a talent in which a shift lies. */
export function ScheduleSheet({ params, shift, holderId }: ScheduleSheetProps) {
  const from = firstStart(shift, holderId)
  const hook = useShiftsHook({ ...params, date: from })
  const { bookings, interviews, holidays } = hook.apis.parsedData
  return (
    <ShiftsTabContainer
      hook={hook}
      events={withFlashing([...bookings, ...interviews, ...holidays], { booking: shift, holderId, selectable: true })}
      showShiftStatus={false}
      from={from}
    />
  )
}

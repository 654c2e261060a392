// The shifts that a booking's schedule makes; the server reckons them.
import { useMutation } from '@tanstack/react-query'
import { send } from './client/answers'
import { useAnswer, type AnswerOptions } from './client/factory'
import { request, type ApiResponse } from './client/gateway'

/** Times are written "YYYY-MM-DD HH:mm:ss". */
export type Schedule = {
  start_date: string
  end_date: string
  is_single_timeslot: boolean
  is_repeat_timeslot: boolean
  parallel_timeslots_count: 1
  repeat_options: {
    repeat_frequency?: 'daily' | 'weekly' | 'monthly'
    /** Given for a single shift that repeats. */
    repeat_until: string | null
    [option: string]: unknown
  }
}

type Shifts = { booking_timeslots?: { start_date: string; end_date: string }[] }

const reckoning = (payload: Schedule) =>
  ({ url: 'bookings/calculate-timeslots', method: 'post', payload, shouldAuth: true, kind: 'reading' }) as const

/** The shifts of a booking that isn't made yet. Null without an answer; a refusal has no shifts. */
export const useGenerateTimeslot = () =>
  useMutation({
    mutationFn: (schedule: Schedule) => request<Shifts>(reckoning(schedule)).catch(() => null),
  })

/** The same for a schedule on screen. What is refused says why, in `error`. Nothing ever changes the answer. */
export const useGenerateTimeslotQuery = (schedule: Schedule, options?: AnswerOptions<ApiResponse<Shifts>>) =>
  useAnswer('timeslots', schedule, () => send<Shifts>(reckoning(schedule)), {
    staleTime: Infinity,
    ...options,
  })

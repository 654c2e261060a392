// The signed-in talent's shift: checked in, on a break, checked out.
import { useMutation } from '@tanstack/react-query'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { change, refusedBy } from './client/answers'
import { useItem } from './client/factory'
import { useUserSettingsContext } from './client/userSettings'
import { invalidate } from './helpers/cache'
import { invalidateTimesheets, type Timesheet } from './timesheets'

export { useDeleteTimesheetSettings, useEnableParentSettings } from './timesheetSettings'

/**
 * The open time sheet in the active department, an empty record when there is none. Only `false` makes it ask the
 * server: the time tracker does so for talents, everybody else sees what it has found.
 */
export function useGetCheckInDetails(isDisabled = true) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useItem<Partial<Timesheet>>(
    'check-in-details',
    {
      fetchWithQuery: true,
      dataKey: 'time_sheets',
      queryParams: { filter: { department_id } },
    },
    { enabled: !isDisabled && Boolean(department_id) },
  )
}

/** A shift can end elsewhere, or by itself: where a step is refused, the open time sheet may be another one by now. */
const readAgain = () => invalidate('check-in-details')

/** Tells the user how it went and reads again what the step has changed. */
const outcomeOf = ({ successTitle, errorTitle }: Record<'successTitle' | 'errorTitle', string>) => ({
  onSuccess() {
    showToast({ type: 'success', text1: t(successTitle) })
    return invalidateTimesheets()
  },
  onError: readAgain,
  meta: { errorTitle },
})

export type CheckIn = Pick<Timesheet, 'booking_id' | 'check_in_type' | 'talent_id'> &
  Partial<Pick<Timesheet, 'description' | 'projects' | 'tags'>>

export function useCheckIn() {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useMutation({
    mutationFn: (checkIn: CheckIn) =>
      change<{ time_sheet: Timesheet }>('post', 'check-in', { ...checkIn, department_id }, refusedBy.statusAndErrors),
    ...outcomeOf({ successTitle: 'Check-in successful!', errorTitle: 'Check-in error' }),
  })
}

const useBreak = (path: string, texts: Parameters<typeof outcomeOf>[0]) =>
  useMutation({
    mutationFn: (id: number) => change('post', `${path}/${id}`, undefined, refusedBy.statusAndErrors),
    ...outcomeOf(texts),
  })

/** Both run with the id of the open time sheet. */
export const useStartBreak = () =>
  useBreak('start-break', { successTitle: 'Break start successful!', errorTitle: 'Break start error' })
export const useEndBreak = () =>
  useBreak('end-break', { successTitle: 'Break end successful!', errorTitle: 'Break end error' })

/** A `description` takes the place of the one that the time sheet has. */
export function useCheckOut() {
  const outcome = outcomeOf({ successTitle: 'Check-out successful!', errorTitle: 'Check-out error' })
  return useMutation({
    mutationFn: ({ id, ...body }: { id: number; description?: string }) =>
      change('post', `check-out/${id}`, body, refusedBy.statusAndErrors),
    ...outcome,
    // A finished shift changes its booking.
    onSuccess: () => Promise.all([outcome.onSuccess(), invalidate('my-bookings')]),
  })
}

type CheckOut = {
  time_sheet_id: number
  booking_id: number
  check_in_time: string
  /** "HH:mm" */
  check_out_time: string
  hours: null
}

/** By how many minutes the shift would be longer or shorter than booked if it ended now; it goes on. */
export const useValidateCheckout = () =>
  useMutation({
    mutationFn: (payload: CheckOut) =>
      change<{ time_sheet?: Pick<Timesheet, 'over_time' | 'short_time'> }>(
        'put',
        `validate-check-out/${payload.time_sheet_id}`,
        payload,
        refusedBy.statusAndErrors,
      ),
    onError: readAgain,
  })

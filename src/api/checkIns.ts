// The signed-in talent's shift: checked in, on a break, checked out.
import { useMutation } from '@tanstack/react-query'
import { t } from '@/i18n'
import { ask, showToast } from '@/platform/messages'
import { change, refusedBy, send } from './client/answers'
import { READ_OFTEN, useItem } from './client/factory'
import { claim, isRefusal, messageOf } from './client/failures'
import type { ApiResponse } from './client/gateway'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { invalidate } from './helpers/cache'
import { format } from './helpers/time'
import { changeSheets, RUNNING, showRunning } from './timesheetCache'
import { ABOUT_SHEETS, type Timesheet } from './timesheets'
import { logStep } from './workLog'

export { useDeleteTimesheetSettings, useEnableParentSettings } from './timesheetSettings'
export { useWorkLog } from './workLog'

/**
 * The open time sheet in the active department, an empty record when there is none. Only `false` makes it ask the
 * server: the time tracker does so for talents, everybody else sees what it has found.
 */
export function useGetCheckInDetails(isDisabled = true) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useItem<Partial<Timesheet>>(
    RUNNING,
    {
      fetchWithQuery: true,
      dataKey: 'time_sheets',
      queryParams: { inclusions: ['booking', 'time_sheet_breaks'], filter: { department_id } },
    },
    { enabled: !isDisabled && Boolean(department_id), ...READ_OFTEN },
  )
}

const TEXTS = {
  checkIn: { title: 'brv_label_check_in', successTitle: 'Check-in successful!', errorTitle: 'Check-in error' },
  startBreak: { title: 'Break Time', successTitle: 'Break start successful!', errorTitle: 'Break start error' },
  endBreak: { title: 'Resume Work', successTitle: 'Break end successful!', errorTitle: 'Break end error' },
  checkOut: { title: 'Checkout', successTitle: 'Check-out successful!', errorTitle: 'Check-out error' },
}

/**
 * By the time it is clear that nobody answers, the phone is in a pocket and a toast would be gone: this stays until "OK".
 * Refusals come at once.
 */
function onError(name: keyof typeof TEXTS, failure: unknown) {
  if (isRefusal(failure)) return
  claim(failure)
  const buttons = [{ text: t('OK'), value: 'ok' }]
  void ask({ title: t(TEXTS[name].title), message: messageOf(failure), buttons })
}

type Done<Payload, Answer> = {
  idOf: (payload: Payload, answer: Answer) => number | undefined
  /** The next step goes on from there, before anything has been read. */
  show: (at: Date, payload: Payload, answer: Answer) => unknown
}

const ABOUT_SHIFT = [...ABOUT_SHEETS, 'my-bookings']

/** A step of the shift: tells the user how it went, logs it with the time of the tap, and reads again what it changed. */
const stepOf = <Payload, Answer>(name: keyof typeof TEXTS, { idOf, show }: Done<Payload, Answer>) => ({
  makesOld: ABOUT_SHIFT,
  onMutate: () => new Date(),
  async onSuccess(answer: Answer, payload: Payload, at: Date) {
    show(at, payload, answer)
    showToast({ type: 'success', text1: t(TEXTS[name].successTitle) })
    await logStep(name, { at, time_sheet_id: idOf(payload, answer) })
  },
  onError: (failure: unknown) => onError(name, failure),
  meta: { errorTitle: TEXTS[name].errorTitle },
})

export type CheckIn = Pick<Timesheet, 'booking_id' | 'check_in_type' | 'talent_id'> &
  Partial<Pick<Timesheet, 'description' | 'projects' | 'tags'>>

type CheckedIn = ApiResponse<{ time_sheet?: Timesheet }>

export function useCheckIn() {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useChange('check in', {
    mutationFn: (checkIn: CheckIn): Promise<CheckedIn> =>
      change('post', 'check-in', { ...checkIn, department_id }, refusedBy.statusAndErrors),
    ...stepOf('checkIn', {
      idOf: (_: CheckIn, { data }: CheckedIn) => data?.time_sheet?.id,
      show: (_at, _checkIn, { data }) => data?.time_sheet && showRunning(data.time_sheet),
    }),
  })
}

type Rested = Pick<Partial<Timesheet>, 'time_sheet_breaks'>

/** What is read meanwhile may show the break already. */
const withBreak = ({ time_sheet_breaks = [] }: Rested, at: Date) => ({
  time_sheet_breaks: time_sheet_breaks.some(({ to }) => !to)
    ? time_sheet_breaks
    : [...time_sheet_breaks, { id: at.getTime(), from: format(at, 'HH:mm:ss'), to: null }],
})

const withEndedBreak = ({ time_sheet_breaks = [] }: Rested, at: Date) => ({
  time_sheet_breaks: time_sheet_breaks.map((pause) => ({ ...pause, to: pause.to ?? format(at, 'HH:mm:ss') })),
})

const useBreak = (name: 'startBreak' | 'endBreak', path: string, after: typeof withBreak | typeof withEndedBreak) =>
  useChange(name, {
    mutationFn: (id: number) => change('post', `${path}/${id}`, undefined, refusedBy.statusAndErrors),
    ...stepOf(name, {
      idOf: (id: number) => id,
      show: (at, id) => changeSheets([id], (sheet) => after(sheet, at)),
    }),
  })

/** Both run with the id of the open time sheet. */
export const useStartBreak = () => useBreak('startBreak', 'start-break', withBreak)
export const useEndBreak = () => useBreak('endBreak', 'end-break', withEndedBreak)

/** A `description` takes the place of the one that the time sheet has. */
type Ending = { id: number; description?: string }

export const useCheckOut = () =>
  useChange('check out', {
    mutationFn: ({ id, ...body }: Ending) => change('post', `check-out/${id}`, body, refusedBy.statusAndErrors),
    ...stepOf('checkOut', {
      idOf: ({ id }: Ending) => id,
      show: (at, { id, description }) =>
        changeSheets([id], (sheet) => ({
          ...withEndedBreak(sheet, at),
          check_out_time: format(at, 'YYYY-MM-DD HH:mm:ss'),
          description: description ?? sheet.description,
        })),
    }),
  })

type CheckOut = {
  time_sheet_id: number
  booking_id: number
  check_in_time: string | null
  /** "HH:mm" */
  check_out_time: string
  hours: null
}

/** By how many minutes the shift would be longer or shorter than booked if it ended now; it goes on. */
export const useValidateCheckout = () =>
  useMutation({
    mutationFn: (payload: CheckOut) =>
      send<{ time_sheet?: Pick<Timesheet, 'over_time' | 'short_time'> }>(
        { method: 'put', url: `validate-check-out/${payload.time_sheet_id}`, payload, kind: 'reading' },
        refusedBy.statusAndErrors,
      ),
    onError(failure) {
      // It may have ended elsewhere.
      void invalidate(...ABOUT_SHIFT)
      onError('checkOut', failure)
    },
  })

// The time that talents have worked, and its review by their department.
import { useMutation } from '@tanstack/react-query'
import type { Booking } from './bookings'
import { change, readList, remove, send } from './client/answers'
import type { User } from './client/currentUser'
import { useInfinite, type ListOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { unlessChanged } from './client/overLatest'
import type { QueryParams } from './client/params'
import { sessionSignal } from './client/sessionSignal'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { TIMESHEET_STATUS, type TRACKER_MODES } from './constants/timesheets'
import { FALLBACK_DEPARTMENT } from './helpers/departmentChoices'
import { openStoredFile } from './helpers/openStoredFile'
import { add, dayOf, format } from './helpers/time'
import { changeSheets, hideSheet, RUNNING, SHEETS as PATH, showSheet } from './timesheetCache'

export { usePostTimesheetSettingReq } from './timesheetSettings'

type OneOf<Table> = Table[keyof Table]

/** `to` is missing while the break runs. */
export type TimesheetBreak = { id: number; from: string; to: string | null }

export type Timesheet = {
  id: number
  /** "YYYY-MM-DD" */
  date: string
  check_in_time: string | null
  /** Missing while the talent is checked in. */
  check_out_time: string | null
  /** Recorded in place of times in mode 3. */
  hours: number | null
  mode_id: OneOf<typeof TRACKER_MODES>
  /** Minutes beyond the booked time, and minutes that lack. */
  over_time: number
  short_time: number
  logged_minutes: number
  description: string
  projects: string[]
  tags: string[]
  /** With times of day. */
  time_sheet_breaks?: TimesheetBreak[]
  booking_id: number | null
  booking?: Booking | null
  approval_status_id: OneOf<typeof TIMESHEET_STATUS>
  is_manual: boolean
  check_in_type: 'work'
  talent_id: number
  talent?: Pick<User, 'id' | 'name' | 'avatar_url'>
  department_id: number
}

const BOOKING_IDS = 'time-sheets-booking-ids'

export const useFetchTalentTimesheets = (
  { queryParams }: Pick<ListOptions, 'queryParams'>,
  options?: ListQueryOptions<Timesheet>,
) => useInfinite<Timesheet>(PATH, { listKey: 'time_sheets', queryParams }, options)

export { useFetchTalentTimesheets as useExportTalentTimesheets }

/** A talent's sheets in the active department with their breaks, newest first. */
export function useFetchTimeSheets(
  { talent_id }: { talent_id?: number | null },
  options?: ListQueryOptions<Timesheet>,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useFetchTalentTimesheets(
    {
      queryParams: {
        sortBy: '-date',
        filter: { talent_id, department_id },
        inclusions: ['time_sheet_breaks'],
        includeUserType: false,
      },
    },
    options,
  )
}

/** Time sheets as they are at the moment of the call. */
export const readSheets = (filter: QueryParams) =>
  readList<Timesheet>(PATH, 'time_sheets', { filter, inclusions: ['time_sheet_breaks'], includeUserType: false })

/** Whether the department has yet to review some of a talent's sheets, at the moment of the call. */
export async function hasSheetsToReview(talent_id: number, department_id: number | null) {
  const sheets = await readSheets({ talent_id, department_id })
  return sheets.some(({ approval_status_id }) => approval_status_id === TIMESHEET_STATUS.PENDING)
}

/** The bookings for which a talent has a time sheet already. */
export const useFetchTimeSheetBookingIds = ({ talent_id }: { talent_id?: number | null }) =>
  useInfinite<number>(
    BOOKING_IDS,
    { queryParams: { showAll: true, extraParams: { talent_id } } },
    { enabled: Boolean(talent_id) },
  )

/** The pool tells which of its talents have sheets to review. */
export const ABOUT_SHEETS = [PATH, BOOKING_IDS, RUNNING, 'working-talents', 'internal-pool']

/** Those of about these days: one may have been moved. */
export function readSheetsNear(dates: string[], filter: QueryParams) {
  const days = dates.map(dayOf).sort()
  const range = ['date', dayOf(add(days[0], -7, 'days')), dayOf(add(days.at(-1), 7, 'days'))]
  return readSheets({ ...filter, range })
}

/** These sheets of one talent as they are by now, without those that are gone. */
export async function readLatest(sheets: Timesheet[]) {
  const { talent_id, department_id } = sheets[0] ?? {}
  const dates = sheets.map(({ date }) => date)
  const latest = await readSheetsNear(dates, { talent_id, department_id })
  return sheets.flatMap((sheet) => latest.find(({ id }) => id === sheet.id) ?? [])
}

/** What is recorded by hand: times, or hours, as the tracker's mode has it. */
export type ManualEntry = Pick<Timesheet, 'date' | 'talent_id' | 'department_id' | 'booking_id'> &
  Partial<Omit<Timesheet, 'time_sheet_breaks'>> & {
    /** "YYYY-MM-DD HH:mm" */
    time_sheet_breaks?: { from: string; to: string }[]
  }

type ManualChange = { payload: ManualEntry } & ({ action?: 'add'; id?: null } | { action: 'edit'; id: number })

/** The server leaves out what is empty, and adds the seconds. */
const timeOf = ({ date, hours, check_in_time, check_out_time }: ManualEntry | Timesheet) =>
  [date, hours, ...[check_in_time, check_out_time].map((time) => time?.slice(0, 'YYYY-MM-DD HH:mm'.length))].join('|')

/** What tells one entry from another. */
const traitsOf = (entry: ManualEntry | Timesheet) => {
  const { booking_id, description, projects = [], tags = [] } = entry
  const words = [projects, tags].map((list) => [...list].sort().join())
  return [timeOf(entry), booking_id, description?.trim(), ...words].join('|')
}

/** Whether the entry may have made this sheet. One that was rejected is to be replaced. */
export const isSheetOf = (entry: ManualEntry, sheet: Timesheet) =>
  sheet.approval_status_id !== TIMESHEET_STATUS.DECLINED && traitsOf(sheet) === traitsOf(entry)

/** The sheet that the entry has made. Two visits of a day may last as long. */
async function findSheet(entry: ManualEntry, isNew: (sheet: Timesheet) => boolean): Promise<Written | undefined> {
  const { talent_id, department_id, date } = entry
  const sheets = await readSheets({ talent_id, department_id, range: ['date', date, date] })
  const time_sheet = sheets.find((sheet) => isNew(sheet) && isSheetOf(entry, sheet))
  return time_sheet && { status: 'success', data: { time_sheet } }
}

type Written = ApiResponse<{ time_sheet?: Timesheet }>

/** The answer leaves out the breaks. */
function showEntry({ payload }: ManualChange, { data }: Written) {
  const time_sheet_breaks = payload.time_sheet_breaks?.map(({ from, to }, id) => ({
    id,
    from: format(from, 'HH:mm'),
    to: format(to, 'HH:mm'),
  }))
  if (data?.time_sheet) showSheet({ ...data.time_sheet, ...(time_sheet_breaks && { time_sheet_breaks }) })
}

/** It waits for approval again. */
const edit = (id: number | undefined, payload: ManualEntry): Promise<Written> =>
  change('put', `${PATH}/${id}`, { ...payload, approval_status_id: TIMESHEET_STATUS.PENDING })

export const useManualTimeEntry = () =>
  useChange('enter time', {
    mutationFn: ({ action, id, payload }: ManualChange): Promise<Written> =>
      action === 'edit' ? edit(id, payload) : change('post', `${PATH}/`, payload),
    makesOld: ABOUT_SHEETS,
    show: showEntry,
    makesRecord: ({ action }) => action !== 'edit',
    find: ({ payload }, isNew) => findSheet(payload, isNew),
    path: PATH,
    correct: ({ data }, { payload }) => edit(data?.time_sheet?.id, payload),
  })

/** What a decision is about: the talent may change it, and colleagues decide too. */
export const stateOf = (sheet: Timesheet) => {
  const breaks = (sheet.time_sheet_breaks ?? []).flatMap(({ from, to }) => [from, to])
  return [sheet.approval_status_id, timeOf(sheet), ...breaks.map((time) => time?.slice(0, 'HH:mm'.length))].join('|')
}

type Review = {
  action?: 'approve' | 'reject'
  department_id: number | null
  /** As the user has seen them. */
  time_sheets: Timesheet[]
}

const idsOf = (sheets: Timesheet[]) => sheets.map(({ id }) => id)

export const useReviewTimesheet = () =>
  useChange('review time sheets', {
    async mutationFn({ action = 'approve', department_id, time_sheets }: Review) {
      const statesOf = (sheets: Timesheet[]) => sheets.map(stateOf)
      await unlessChanged(statesOf(time_sheets), readLatest(time_sheets).then(statesOf))
      const url = `${PATH}/${action}?filter[department_id]=${department_id ?? FALLBACK_DEPARTMENT}`
      return change('post', url, { time_sheets: idsOf(time_sheets) })
    },
    makesOld: ABOUT_SHEETS,
    show({ action, time_sheets }) {
      const approval_status_id = action === 'reject' ? TIMESHEET_STATUS.DECLINED : TIMESHEET_STATUS.APPROVED
      changeSheets(idsOf(time_sheets), () => ({ approval_status_id }))
    },
  })

export const useRemoveTimesheet = () =>
  useChange('remove time sheet', {
    /** Takes it as the user has seen it. */
    async mutationFn(sheet: Timesheet) {
      const reading = readLatest([sheet]).then(([latest]) => latest && stateOf(latest))
      await unlessChanged(stateOf(sheet), reading)
      return remove(`${PATH}/${sheet.id}`)
    },
    makesOld: ABOUT_SHEETS,
    show: ({ id }) => hideSheet(id),
  })

export const useRemoveTimesheetBreak = () =>
  useChange('remove break', {
    mutationFn: ({ id }: { id: number }) => remove(`time-sheet-breaks/${id}`),
    makesOld: ABOUT_SHEETS,
  })

export type TimesheetExport = {
  /** "YYYY-MM-DD HH:mm" */
  from: string
  to: string
  /** Exports time sheets that nobody has approved yet, too. */
  force_export?: true
  /** Talents; without them, everyone. */
  included_ids?: number[]
  department_id?: number | null
  only_department_ids?: number[]
}

type ExportConfig = { onBehalfTalent?: boolean; isTalent?: boolean }

function exportPath({ onBehalfTalent, isTalent }: ExportConfig) {
  if (onBehalfTalent) return 'time-sheets/export'
  return isTalent ? 'my-time-sheets/export' : 'departments-time-sheets/export'
}

/** Makes a spreadsheet, saves it on the device and shows it. A refusal for unapproved sheets has `data.reasons`. */
export async function exportTimesheets({ payload, config = {} }: { payload: TimesheetExport; config?: ExportConfig }) {
  const signal = sessionSignal()
  const answer = await send({ url: exportPath(config), method: 'post', payload, kind: 'export' })
  if (typeof answer.data !== 'string') throw answer
  await openStoredFile(answer.data, { name: 'timesheets.xlsx', folder: `Brovanta/${Date.now()}`, signal })
  return answer
}

export const useExportTimesheetPdf = () => useMutation({ mutationFn: exportTimesheets })

// Shows what became of time sheets before they have been read again. On a bad connection that takes minutes, and who sees
// nothing of their work enters it once more.
import type { QueryParams } from './client/params'
import { queryClient } from './client/queryClient'
import { changeRecords, placeRecord, removeRecord } from './helpers/cache'
import { dayOf } from './helpers/time'
import type { Timesheet } from './timesheets'

export const SHEETS = 'time-sheets'
/** The sheet of who is at work. */
export const RUNNING = 'check-in-details'

type Sheet = Partial<Timesheet>
type Change = (sheet: Sheet) => Sheet

const changeRunning = (ids: number[], change: Change) =>
  queryClient.setQueriesData<Sheet | null>({ queryKey: [RUNNING] }, (sheet) =>
    sheet?.id && ids.includes(sheet.id) ? change(sheet) : sheet,
  )

/** Whether a list with that filter has the sheet. */
function isListed(sheet: Timesheet, filter: QueryParams = {}) {
  const { range, has_time_sheet_breaks, talent_id = sheet.talent_id, department_id = sheet.department_id } = filter
  const day = dayOf(sheet.date)
  const [, from = day, to = day] = String(range ?? '').split(',')
  const isOfPeriod = from <= day && day <= to
  const hasBreaks = Boolean(sheet.time_sheet_breaks?.length)
  const isOwn = talent_id === sheet.talent_id && department_id === sheet.department_id
  return isOwn && isOfPeriod && (hasBreaks || !has_time_sheet_breaks)
}

/** A new sheet, or one that was edited: it may belong to another week now. */
export function showSheet(sheet: Timesheet) {
  placeRecord(SHEETS, sheet, ({ filter }) => isListed(sheet, filter))
  changeRunning([sheet.id], (known) => ({ ...known, ...sheet }))
}

export function showRunning(sheet: Timesheet) {
  queryClient.setQueriesData({ queryKey: [RUNNING] }, sheet)
  showSheet(sheet)
}

/** Lays what `change` answers over these sheets. */
export function changeSheets(ids: number[], change: Change) {
  const changed = <Known extends Sheet>(sheet: Known) => ({ ...sheet, ...change(sheet) })
  changeRecords(SHEETS, (sheet) => (ids.includes(sheet.id) ? changed(sheet) : sheet))
  changeRunning(ids, changed)
}

export function hideSheet(id: number) {
  removeRecord(SHEETS, id)
  changeRunning([id], () => ({}))
}

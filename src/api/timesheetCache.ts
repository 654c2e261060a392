// Shows what became of time sheets before they have been read again. On a bad connection that takes minutes, and who sees
// nothing of their work enters it once more.
import type { QueryParams } from './client/params'
import { changeRecords, hideRecords, layOver, showRecord } from './helpers/cache'
import { dayOf } from './helpers/time'
import type { Timesheet } from './timesheets'

export const SHEETS = 'time-sheets'
/** The sheet of who is at work. */
export const RUNNING = 'check-in-details'

type Sheet = Partial<Timesheet>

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
  showRecord(SHEETS, sheet, ({ filter }) => isListed(sheet, filter))
  changeRecords(RUNNING, [sheet.id], () => sheet)
}

export function showRunning(sheet: Timesheet) {
  layOver([RUNNING], () => sheet)
  showSheet(sheet)
}

/** Shows what is new about these sheets. */
export const changeSheets = (ids: number[], change: (sheet: Sheet) => Sheet) =>
  [SHEETS, RUNNING].forEach((path) => changeRecords(path, ids, change))

export function hideSheet(id: number) {
  hideRecords(SHEETS, [id])
  layOver<Sheet>([RUNNING], (sheet) => (sheet?.id === id ? {} : sheet))
}

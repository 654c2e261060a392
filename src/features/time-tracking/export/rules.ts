// What the server is asked for when time sheets become a spreadsheet.
import { format, isBefore, withTime, type Time } from '@/api/helpers/time'
import type { TimesheetExport } from '@/api/timesheets'

/** Talents export their own time; managers that of one talent, or of their department. */
export type ExportKind = { isTalent?: boolean; talentId?: number }

/** What stays chosen when the sheet is closed. */
export type ExportChoice = {
  /** Sheets that nobody has approved go into the file too. */
  allowForceStop: boolean
  exportAll: boolean
  selectedTalents: number[]
  searchText: string
}

/** Who has chosen the last day first means the days between them. Whole ones stay whole. */
function inOrder(start: Time, end: Time) {
  if (!isBefore(end, start)) return [start, end]
  const times = [start, end].map((time) => format(time, 'HH:mm')).sort()
  return [end, start].map((day, index) => withTime(day, times[index]))
}

type Span = { startDate: Time; endDate: Time; departmentId: number | null }

export function exportOf(
  { isTalent = false, talentId }: ExportKind,
  { allowForceStop, exportAll, selectedTalents }: ExportChoice,
  { startDate, endDate, departmentId }: Span,
) {
  const [from = '', to = ''] = inOrder(startDate, endDate).map((time) => format(time, 'YYYY-MM-DD HH:mm'))
  const payload: TimesheetExport = {
    from,
    to,
    ...(allowForceStop && { force_export: true }),
    ...(!exportAll && { included_ids: selectedTalents }),
    ...(isTalent || talentId ? { department_id: departmentId } : { only_department_ids: [] }),
  }
  return { payload, config: { onBehalfTalent: Boolean(talentId), isTalent } }
}

/** The server refuses to export what nobody has approved, and only then gives reasons. */
export const isUnapproved = (failure: unknown) =>
  Boolean((failure as { data?: { reasons?: unknown } } | null)?.data?.reasons)

export const toggled = (ids: number[], id: number) =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]

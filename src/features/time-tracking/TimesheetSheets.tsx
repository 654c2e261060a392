import type { Timesheet } from '@/api/timesheets'
import { TimeSheetItemInfo } from './details/TimeSheetItemInfo'
import { TimeEntryModal } from './entry/TimeEntryModal'
import { trackerModeOf } from './rules'
import type { TimesheetOfTalent } from './useTimesheet'

type TimesheetSheetsProps = {
  timesheet: TimesheetOfTalent
  talentId?: number
  /** Breaks can be entered although the settings don't say so. */
  isBreakAllowed?: boolean
}

/** What opens above a talent's time: a time sheet in full, and the one for entering it. */
export function TimesheetSheets({ timesheet, talentId, isBreakAllowed = false }: TimesheetSheetsProps) {
  const { state, eventHandlers, refs } = timesheet
  const { timesheetSettings, timesheetInfo } = state
  const { details, entering } = refs
  const { onOpenTimesheetForm, handleRemoveTimeSheet } = eventHandlers
  /** What is removed while it is edited has its details beneath. */
  const removeEdited = async (entry: Timesheet) => {
    const isGone = await handleRemoveTimeSheet(entry)
    if (isGone && details.showing()?.id === entry.id) details.close()
    return isGone
  }
  return (
    <>
      <TimeSheetItemInfo
        reference={details.reference}
        event={timesheetInfo}
        onEdit={(data) => onOpenTimesheetForm({ action: 'edit', data })}
        onRemove={handleRemoveTimeSheet}
      />
      <TimeEntryModal
        reference={entering.reference}
        talentId={talentId}
        mode={trackerModeOf(timesheetSettings)}
        isBreakAllowed={isBreakAllowed || Boolean(timesheetSettings?.can_register_break)}
        timesheetSettings={timesheetSettings}
        initialData={entering.item}
        handleRemoveTimeSheet={removeEdited}
      />
    </>
  )
}

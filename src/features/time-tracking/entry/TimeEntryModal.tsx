import type { Timesheet } from '@/api/timesheets'
import type { TimesheetSetting } from '@/api/timesheetSettings'
import { useT } from '@/i18n'
import { SheetModal, type SheetModalProps } from '@/ui'
import type { TrackerMode } from '../rules'

/** What the sheet opens with: the entry to edit, or the day to add one on. */
export type TimesheetForm = {
  action: 'add' | 'edit'
  data?: Timesheet
  /** "YYYY-MM-DD" */
  date?: string
}

export type TimeEntryModalProps = {
  reference: SheetModalProps['reference']
  /** Whose time it is. */
  talentId?: number
  mode?: TrackerMode
  isBreakAllowed?: boolean
  timesheetSettings?: Partial<TimesheetSetting>
  initialData: TimesheetForm
  /** Answers whether the entry is gone: then the sheet closes. */
  handleRemoveTimeSheet: (entry: { id: number }) => Promise<boolean>
  onClose?: () => void
}

/** A worked shift is recorded by hand, or a recorded one changed. */
export function TimeEntryModal({ reference, initialData, onClose }: TimeEntryModalProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(initialData.action === 'edit' ? 'brv_label_edit_time_entry' : 'brv_label_time_entry')}
      onClose={onClose}
    />
  )
}

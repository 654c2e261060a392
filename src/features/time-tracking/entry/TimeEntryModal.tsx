/*
 * Hosts the sheet in which a shift is added or edited, and for users who are not talents a second
 * tab for leave. The modal remembers the tab, while the inner component owns the entry's state and
 * decides which of the two forms is drawn. Both forms are given the same tabs as children, so the
 * switch stays in place above them.
 */
import { useState } from 'react'
import { Platform, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { Timesheet } from '@/api/timesheets'
import type { TimesheetSetting } from '@/api/timesheetSettings'
import { useT } from '@/i18n'
import { SheetModal, TabOptions, type SheetModalProps } from '@/ui'
import type { TrackerMode } from '../rules'
import { ApplyLeavesModal } from './ApplyLeavesModal'
import { useTimeEntry } from './useTimeEntry'
import { WorkForm } from './WorkForm'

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
  initialData?: TimesheetForm
  /** Answers whether the entry is gone: then the sheet closes. */
  handleRemoveTimeSheet: (entry: Timesheet) => Promise<boolean>
  onClose?: () => void
}

type Tab = 'work' | 'leave'

/**
 * Defined once outside the component, so a missing `initialData` is the same object at each
 * render.
 */
const NEW: TimesheetForm = { action: 'add' }

/** A worked shift is recorded by hand, or a recorded one changed. Managers can enter leave, too. */
export function TimeEntryModal({ reference, onClose, initialData = NEW, ...props }: TimeEntryModalProps) {
  const t = useT()
  // Lives above the sheet's content, so when that content is mounted anew, adding begins with the
  // tab used last.
  const [lastTab, setLastTab] = useState<Tab>('work')
  // An edit begins on the work tab whatever was used last, and leaves `lastTab` as it was unless
  // the user switches.
  const isEdit = initialData.action === 'edit'
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(isEdit ? 'brv_label_edit_time_entry' : 'brv_label_time_entry')}
      sheetHeight={Platform.OS === 'android' ? '95%' : '90%'}
      scrollable
      childrenContentContainerStyle={styles.content}
      onClose={onClose}
      render={(close) => (
        <TimeEntry
          {...props}
          initialData={initialData}
          close={close}
          firstTab={isEdit ? 'work' : lastTab}
          onChangeTab={setLastTab}
        />
      )}
    />
  )
}

/**
 * Taken from the hook's own parameter, so whatever `useTimeEntry` needs is demanded of the modal
 * by the type checker.
 */
type TimeEntryProps = Parameters<typeof useTimeEntry>[0] & { firstTab: Tab; onChangeTab: (tab: Tab) => void }

function TimeEntry({ firstTab, onChangeTab, ...props }: TimeEntryProps) {
  const t = useT()
  const { isTalent } = useUserSettingsContext()
  // Called here and not in `WorkForm`, because that form unmounts when the leave tab is shown.
  // What was typed thus survives a visit to the other tab, and the leave form can begin on the
  // entry's date.
  const entry = useTimeEntry(props)
  // `firstTab` counts only at mounting; later changes of it have no effect here.
  const [tab, setTab] = useState(firstTab)
  // Sets both: the local state redraws the form, the callback keeps the choice for the next
  // opening.
  const changeTab = (next: Tab) => {
    setTab(next)
    onChangeTab(next)
  }
  // Talents get no tabs, so nothing can take them from the work form to leave.
  const tabs = isTalent ? null : (
    <TabOptions
      options={[
        { value: 'work', label: t('brv_label_work') },
        { value: 'leave', label: t('brv_label_leave') },
      ]}
      selectedItem={tab}
      setSelectedItem={changeTab}
    />
  )
  // Leave needs to know whose it is. Without a `talentId` the work form is drawn even on this tab.
  if (tab === 'leave' && props.talentId) {
    return (
      <ApplyLeavesModal talentID={props.talentId} date={entry.states.form.date} close={props.close}>
        {tabs}
      </ApplyLeavesModal>
    )
  }
  return <WorkForm entry={entry}>{tabs}</WorkForm>
}

const styles = { content: { gap: 16, paddingTop: 6, paddingBottom: 24 } } satisfies Record<string, ViewStyle>

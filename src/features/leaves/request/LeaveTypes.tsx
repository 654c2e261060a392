import { useT } from '@/i18n'
import { ChoiceList } from './ChoiceList'
import type { LeaveFormState } from './useLeaveFormHooks'

/** The kinds of leave of a request that is being filled in, as a list of its own. */
export function LeaveTypes({ state, eventHandlers }: LeaveFormState) {
  const t = useT()
  return (
    <ChoiceList
      title={t('brv_label_select_LeaveType')}
      show={state.showLeaveTypeList}
      options={state.holidayTypes}
      onSelect={eventHandlers.onSelectLeaveType}
      onClose={eventHandlers.onClosLeavesTypeList}
    />
  )
}

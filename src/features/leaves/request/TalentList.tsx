import { useT } from '@/i18n'
import { ChoiceList } from './ChoiceList'
import type { LeaveFormState } from './useLeaveFormHooks'

/** The talents for whom a customer can ask, as a list of its own. */
export function TalentList({ state, eventHandlers }: LeaveFormState) {
  const t = useT()
  return (
    <ChoiceList
      title={t('brv_label_select_talent')}
      show={state.showTalentsList}
      options={state.talents}
      onSelect={eventHandlers.onSelectTalent}
      onClose={eventHandlers.onCloseTalentList}
    />
  )
}

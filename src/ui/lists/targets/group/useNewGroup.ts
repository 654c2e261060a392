/*
 * Keeps the state of the form for a new talent group. `goNext` checks title and service and is the
 * only way to step two; `goBack` returns with the draft intact. `save` builds the group, insists
 * on members and holds the busy flag while the handler runs.
 */
import { useState } from 'react'
import { useFormState } from '@/api/helpers/filledIn'
import { handleMultipleItemsSelection } from '@/api/helpers/selection'
import { useFetchServicesList } from '@/api/services'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { groupOf, optionsOf, type Candidate, type Draft, type NewGroup } from './newGroup'

export type GroupErrors = { groupTitle?: string; service?: string }

export type NewGroupOptions = {
  /** Sends the group; the button waits for it. */
  handleCreateGroup?: (group: NewGroup) => Promise<unknown>
}

/** A talent group on its way: first its title and service, then its members. */
export function useNewGroup({ handleCreateGroup }: NewGroupOptions) {
  const t = useT()
  const [step, setStep] = useState<1 | 2>(1)
  const [draft, setDraft] = useFormState<Draft>({ name: '', service_id: null, members: {} })
  const [errors, setErrors] = useState<GroupErrors>({})
  const [isBusy, setIsBusy] = useState(false)
  const services = useFetchServicesList({ all: true })

  // Typing a title clears both messages, whereas choosing a service clears its own alone.
  const setName = (name: string) => {
    setErrors({})
    setDraft({ ...draft, name })
  }
  const setService = (service_id: number) => {
    setErrors({ ...errors, service: undefined })
    setDraft({ ...draft, service_id })
  }

  // A talent who is already in is taken out again, so rows and chips can share this.
  const toggleMember = (talent: Candidate) =>
    setDraft({ ...draft, members: handleMultipleItemsSelection(talent, draft.members) })

  const goNext = () => {
    // A title of blanks counts as missing.
    const groupTitle = draft.name.trim() ? undefined : t('brv_label_enter_group_name')
    const service = draft.service_id ? undefined : t('the_field_is_required', { attribute: t('brv_label_service') })
    // Both messages are set together, so two gaps show at once and a filled field loses its old
    // message.
    setErrors({ groupTitle, service })
    if (!groupTitle && !service) setStep(2)
  }

  const save = async () => {
    // Narrows the id to a number for `groupOf`; step two isn't reached without a service.
    if (!draft.service_id) return
    const group = groupOf(draft, draft.service_id)
    // Checked here because members are chosen only in step two. It returns before the busy flag is
    // set.
    if (!group.members.length) {
      showToast({ type: 'error', text1: t('brv_label_error'), text2: t('brv_label_no_talent_selected') })
      return
    }
    setIsBusy(true)
    await handleCreateGroup?.(group)
    // Runs whatever the handler resolves to. A refused group keeps its step and draft, and can be
    // sent again.
    setIsBusy(false)
  }

  return {
    states: { step, draft, errors, isBusy },
    memos: { services: optionsOf(services.data?.list ?? []) },
    apis: { services },
    eventHandlers: { setName, setService, toggleMember, goNext, goBack: () => setStep(1), save },
  }
}

/*
 * Shows the form for a new talent group in a sheet. `CreateGroupModal` provides the sheet,
 * `GroupForm` its content, and `useNewGroup` keeps the step, the draft and the errors. The first
 * step leads on to the second, where saving hands the finished group to the parent together with
 * the sheet's `close`. When to close is thus up to the parent.
 */
import { useT } from '@/i18n'
import { LineIcon } from '../../../controls/LineIcon'
import { SheetContent } from '../../../sheets/SheetContent'
import { SheetModal, type SheetHolder } from '../../../sheets/SheetModal'
import { useTheme } from '../../../theme/ThemeContext'
import type { PagedQuery } from '../../nextPage'
import type { Candidate, NewGroup } from './newGroup'
import { StepOne } from './StepOne'
import { StepTwo } from './StepTwo'
import { useNewGroup, type NewGroupOptions } from './useNewGroup'

export type { NewGroup } from './newGroup'

type GroupFormProps = NewGroupOptions & {
  /** Who may become a member. */
  data?: readonly Candidate[]
  /** Where they come from. */
  query?: PagedQuery
}

/**
 * Only the talents' props are taken over from the form, because `handleCreateGroup` has a second
 * parameter here that the form doesn't know.
 */
type CreateGroupModalProps = Pick<GroupFormProps, 'data' | 'query'> & {
  reference?: SheetHolder
  /** Sends the group, for which the button waits. Its `close` closes the sheet when it is there. */
  handleCreateGroup?: (group: NewGroup, close: () => void) => Promise<unknown>
  handleClose?: () => void
}

/** Creates a talent group in two steps. */
export function CreateGroupModal({ reference, handleCreateGroup, handleClose, ...talents }: CreateGroupModalProps) {
  const t = useT()
  // The wrapper binds `close` to the parent's handler. Being async, it gives the form a promise to
  // wait for even where no handler was passed.
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_create_group')}
      headerRightIcon={<></>}
      showBottomButton
      onClose={handleClose}
      render={(close) => (
        <GroupForm {...talents} handleCreateGroup={async (group) => handleCreateGroup?.(group, close)} />
      )}
    />
  )
}

/**
 * Both steps share one frame whose title, back arrow and button follow `step`: "1/2" has no way
 * back and goes on, "2/2" has the arrow and saves. Until the talents arrive, `data` is an empty
 * list.
 */
function GroupForm({ data = [], query, ...options }: GroupFormProps) {
  const t = useT()
  const { blue5 } = useTheme().colors.palettes
  // The draft is kept above both steps. Changing the step unmounts the other one, yet the name,
  // service and members survive.
  const { states, memos, apis, eventHandlers } = useNewGroup(options)
  const { step, draft, errors, isBusy } = states
  const isFirst = step === 1
  return (
    <SheetContent
      headerTitle={`${t('brv_label_create_group')} ${step}/2`}
      headerLeftIcon={isFirst ? undefined : <LineIcon name="chevron-left" size={30} color={blue5} />}
      headerLeftPress={isFirst ? undefined : eventHandlers.goBack}
      bottomButtonTitle={t(isFirst ? 'brv_label_next' : 'brv_label_save')}
      onBottomButtonPress={isFirst ? eventHandlers.goNext : eventHandlers.save}
      loading={isBusy}
    >
      {isFirst ? (
        <StepOne
          groupTitle={draft.name}
          setGroupTitle={eventHandlers.setName}
          error={errors}
          services={memos.services}
          query={apis.services}
          selectedService={draft.service_id}
          setSelectedService={eventHandlers.setService}
        />
      ) : (
        <StepTwo
          data={data}
          query={query}
          service={draft.service_id}
          selectedTalents={draft.members}
          handleItemPress={eventHandlers.toggleMember}
        />
      )}
    </SheetContent>
  )
}

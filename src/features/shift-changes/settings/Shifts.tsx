/*
 * Shows one shift policy for editing, with its state and handlers taken from useShiftsHook. The
 * blocks share one form and one update handler, and saving is done from the header. For a
 * department with an id there is also a picker, through which the user chooses whose policy is
 * shown.
 */
import type { Configuration, ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, NotLoaded, Page, Spinner, targets, useHeaderSave } from '@/ui'
import { ChangeRules } from './ChangeRules'
import { DeadlineCard } from './DeadlineCard'
import { useShiftsHook, type ShiftPolicy } from './useShiftsHook'

/** The shift policy: of a place, or of one talent, group or service of a department. */
export function Shifts({ route }: ScreenProps<'Shifts'>) {
  const { configuration } = route.params
  const policy = useShiftsHook(configuration)
  const { state, refs, eventHandlers } = policy
  const { form, error, isLoading } = state
  // Loading comes before the rest: during a reload the spinner replaces both the form and an
  // earlier error, even if the form is still held.
  const isShown = Boolean(form) && !isLoading && !error
  // The header's save is active only while the form is in sight, so a form hidden by loading or an
  // error can't be submitted from there.
  useHeaderSave({
    isActive: isShown && state.canSave,
    isSaving: state.isSaving,
    onSave: eventHandlers.handleSavePress,
  })
  return (
    <>
      {isShown ? <Policy policy={policy} level={configuration} /> : null}
      {isLoading ? <Spinner /> : null}
      {error && !isLoading ? <NotLoaded error={error} onReload={eventHandlers.reload} /> : null}
      {state.isDepartment && configuration.id ? (
        <targets.TargetPicker
          isFollowed
          reference={refs.owners.reference}
          departmentId={configuration.id}
          kind="has_shift_setting"
          selected={state.isNobodyShown ? NOBODY : state.target}
          onSelect={eventHandlers.handleItemSelect}
        />
      ) : null}
    </>
  )
}

/** Leaves every row without its mark. */
const NOBODY = { id: -1, name: '', type: 'users' } as const

/**
 * Gets the whole policy again, so the form has to be checked once more: the check behind isShown
 * doesn't narrow its type in here.
 */
function Policy({ policy, level }: { policy: ShiftPolicy; level: Configuration }) {
  const t = useT()
  const { state, eventHandlers } = policy
  const { form, useParentSettings } = state
  if (!form) return null
  // Following the parent's settings locks the blocks even when activate_settings is true;
  // otherwise they are locked while it is false. The activation switch below depends on
  // useParentSettings alone, as it must stay usable to turn an inactive policy on again.
  const block = { form, disabled: useParentSettings || !form.activate_settings, onUpdate: eventHandlers.update }
  // A new value of state.filling as the key mounts the page afresh, which drops any local state
  // that the controls inside still hold.
  return (
    <Page key={state.filling} contentContainerStyle={globalStyles.gap12}>
      <targets.OwnerCards
        parentSettings={{
          value: useParentSettings,
          toggleSwitch: eventHandlers.toggleParentSetting,
          disabled: !state.isOfPlace,
        }}
        level={level}
        name={state.isNobodyShown ? t('brv_label_settings_for') : state.target?.name}
        onChoose={eventHandlers.openSettingsForSheet}
        activation={{
          value: form.activate_settings,
          toggleSwitch: eventHandlers.toggleActivateSetting,
          disabled: useParentSettings,
        }}
      />
      <DeadlineCard
        {...block}
        label="brv_label_talent_can_cancel_assigned_shift"
        flag="can_cancel_shift"
        deadline="cancel_shift"
      />
      <DeadlineCard
        {...block}
        label="brv_label_talent_swap_transfer_assigned_shift_before"
        flag="can_initiate_change_request_before"
        deadline="can_initiate_change_request_before"
      />
      <ChangeRules
        {...block}
        kind="swap"
        title="brv_label_shift_swapping"
        approveAll="brv_label_approve_all_swap_requests"
      />
      <ChangeRules
        {...block}
        kind="transfer"
        title="brv_label_shift_transferring"
        approveAll="brv_label_automatically_approve_all_transfer"
      />
    </Page>
  )
}

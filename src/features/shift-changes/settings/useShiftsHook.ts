/*
 * Holds what a settings page for shift policies shows and does. The level and the chosen target
 * give a configuration, which decides the policy that is read, the draft that is edited and where
 * it is saved. Whether the place inherits is a separate choice beside the draft, with its own
 * request. Saving sends whichever of the two needs it, while deleting a policy happens at once
 * when it is switched off.
 */
import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import { useFilledIn } from '@/api/helpers/filledIn'
import type { Policy, ShiftSetting } from '@/api/shiftSettings'
import type { Configuration } from '@/app/routes'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useDraft, useSheet, type targets } from '@/ui'
import { configurationOf, formOf, sentForm, TOGETHER } from './rules'

const storedForm = ({ data }: Policy) => formOf(data?.shift_setting ?? {})

/** May talents withdraw from their shifts, swap or transfer them? In a place, or for some of its talents. */
export function useShiftsHook(level: Configuration) {
  const t = useT()
  const owners = useSheet()
  const [target, setTarget] = useState<targets.SettingsOwner | null>(null)
  const [deletedOwner, setDeletedOwner] = useState<string | null>(null)
  // Null means that nothing was chosen, so what is stored counts. False is a choice of its own,
  // hence `??` below.
  const [chosenInheritance, setChosenInheritance] = useState<boolean | null>(null)

  const configuration = configurationOf(level, target)
  // Names the draft and the deleted policy. For talent 7 in department 2 it is `users/7/2`, for
  // the department itself `departments/2`.
  const owner = `${configuration.selected}/${configuration.id}`
  const policy = queries.shiftSettings.useFetchShiftSettings({ configuration })
  const parent = queries.timesheetSettings.useFollowsParent(level, 'shift_setting')
  const { form, filling, isSaving, change, drop, save } = useDraft(owner, policy, storedForm, TOGETHER)
  const saving = mutations.shiftSettings.useSaveShiftSettings()
  const removal = mutations.shiftSettings.useDeleteShiftSettings()
  const inheritance = mutations.parentSettings.useEnableParentSettings()
  // What the place inherits is no matter of its single talents, groups and services.
  const isOfPlace = configuration.selected === level.selected
  const useParentSettings = (isOfPlace ? chosenInheritance : null) ?? parent.followsParent
  const isInheritanceChanged = useParentSettings !== parent.followsParent
  useFilledIn(isInheritanceChanged)

  // Merges into the current form, not the rendered one, so that two updates in a row both last.
  const update = (fields: Partial<ShiftSetting>) => change((current) => ({ ...current, ...fields }))

  /** A stored policy that is switched off goes. */
  async function toggleActivateSetting(activate_settings: boolean) {
    // Switching on, or off where nothing is stored, changes only the draft. Just a policy with an
    // id has to be deleted.
    if (activate_settings || !form?.id) return update({ activate_settings })
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_alert'),
      about: isOfPlace ? level.label : target?.name,
      desc: t('brv_label_alert_shift_deletion'),
      confirm_button: { text: t('brv_label_yes') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    if (!isSure) return
    await helpers.submit(removal, form.id, {
      onSuccess() {
        drop()
        // `owner` is the one from when the switch was pressed. If another target was chosen during
        // the deletion, that one stays visible.
        setDeletedOwner(owner)
      },
    })
  }

  // Goes to the level, whoever is the target. The choice is cleared only if it is still the one
  // sent: whoever sent true and chose false meanwhile keeps false.
  const saveInheritance = () =>
    helpers.submit(
      inheritance,
      { payload: { shift_setting: useParentSettings ? 'inherit' : 'none' }, rootConfig: level },
      { onSuccess: () => setChosenInheritance((current) => (current === useParentSettings ? null : current)) },
    )

  const savePolicy = () =>
    save(async (latest) => {
      // Judged by the form that `save` hands over, which may differ from the one on the page.
      // Returning false keeps the message of success away.
      const payload = sentForm(latest)
      if (payload.activate_settings) return helpers.submit(saving, { payload, configuration })
      showToast({ type: 'error', text1: t('Somebody else has just switched these settings off.') })
      return false
    })

  async function handleSavePress() {
    if (!form) return
    // A part with nothing to save counts as true. The two requests run side by side, so one may be
    // stored although the other fails; success is told only when both answers hold.
    const answers = await Promise.all([
      !isInheritanceChanged || saveInheritance(),
      !form.activate_settings || savePolicy(),
    ])
    if (answers.every(Boolean)) {
      showToast({ type: 'success', text1: t('brv_label_shift_settings_saved'), text1Props: { numberOfLines: 1 } })
    }
  }

  return {
    state: {
      form,
      filling,
      target,
      /** Its policy was just deleted: nobody is named until somebody is chosen. */
      isNobodyShown: deletedOwner === owner,
      useParentSettings,
      isOfPlace,
      canSave: form?.activate_settings || isInheritanceChanged,
      isDepartment: level.selected === 'departments',
      isLoading: policy.isLoading || parent.isLoading,
      isSaving: isSaving || inheritance.isPending,
      error: policy.data ? parent.error : policy.error,
    },
    refs: { owners },
    eventHandlers: {
      update,
      toggleParentSetting: setChosenInheritance,
      toggleActivateSetting,
      handleSavePress,
      openSettingsForSheet: () => owners.open(),
      handleItemSelect(item: targets.SettingsOwner) {
        setTarget(item)
        // Without this, choosing the owner of the deleted policy again would still show nobody.
        setDeletedOwner(null)
      },
      reload: () => Promise.all([policy.refetch(), parent.refetch()]),
    },
  }
}

export type ShiftPolicy = ReturnType<typeof useShiftsHook>

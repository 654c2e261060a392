import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import type { ShiftSetting } from '@/api/shiftSettings'
import type { Configuration } from '@/app/routes'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useDraft, useSheet, type targets } from '@/ui'
import { configurationOf, formOf } from './rules'

/** May talents withdraw from their shifts, swap or transfer them? In a place, or for some of its talents. */
export function useShiftsHook(level: Configuration) {
  const t = useT()
  const owners = useSheet()
  const [target, setTarget] = useState<targets.SettingsOwner | null>(null)
  const [deletedOwner, setDeletedOwner] = useState<string | null>(null)
  const [chosenInheritance, setChosenInheritance] = useState<boolean | null>(null)

  const configuration = configurationOf(level, target)
  const owner = `${configuration.selected}/${configuration.id}`
  const policy = queries.shiftSettings.useFetchShiftSettings({ configuration })
  const parent = queries.timesheetSettings.useFollowsParent(level, 'shift_setting')
  const { form, changes, filling, change, fill, settle } = useDraft(
    owner,
    policy.data && formOf(policy.data.data?.shift_setting ?? {}),
  )
  const save = mutations.shiftSettings.useSaveShiftSettings()
  const removal = mutations.shiftSettings.useDeleteShiftSettings()
  const inheritance = mutations.parentSettings.useEnableParentSettings()
  // What the place inherits is no matter of its single talents, groups and services.
  const isOfPlace = configuration.selected === level.selected
  const useParentSettings = (isOfPlace ? chosenInheritance : null) ?? parent.followsParent
  const isInheritanceChanged = useParentSettings !== parent.followsParent

  const update = (fields: Partial<ShiftSetting>) => change((current) => ({ ...current, ...fields }))

  /** A stored policy that is switched off goes. */
  async function toggleActivateSetting(activate_settings: boolean) {
    if (activate_settings || !form?.id) return update({ activate_settings })
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_alert'),
      desc: t('brv_label_alert_shift_deletion'),
      confirm_button: { text: t('brv_label_yes') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    if (!isSure) return
    await helpers.submit(removal, form.id, {
      onSuccess() {
        fill(formOf({}))
        setDeletedOwner(owner)
      },
    })
  }

  const saveInheritance = () =>
    helpers.submit(
      inheritance,
      { payload: { shift_setting: useParentSettings ? 'inherit' : 'none' }, rootConfig: level },
      { onRead: () => setChosenInheritance((current) => (current === useParentSettings ? null : current)) },
    )

  async function savePolicy(shown: ShiftSetting) {
    const latest = await helpers.readAgain(policy)
    if (!latest) return false
    const stored = latest.data?.shift_setting
    const payload = stored?.id ? { ...formOf(stored), ...changes } : shown
    return helpers.submit(
      save,
      { payload, configuration },
      { onSuccess: ({ data }) => settle(changes, data?.shift_setting && { id: data.shift_setting.id }) },
    )
  }

  async function handleSavePress() {
    if (!form) return
    const answers = await Promise.all([
      !isInheritanceChanged || saveInheritance(),
      !form.activate_settings || savePolicy(form),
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
      isSaving: save.isPending || inheritance.isPending,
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
        setDeletedOwner(null)
      },
      reload: () => Promise.all([policy.refetch(), parent.refetch()]),
    },
  }
}

export type ShiftPolicy = ReturnType<typeof useShiftsHook>

/*
 * Holds the state behind the page of time rules: whose rules are shown, the draft of them, and the
 * requests that save, delete or inherit them. A stored record passes through `rulesOf` into the
 * draft of `useRules`, `update` merges edits into it, and `onSubmit` makes a payload of it.
 * Choosing another owner changes the target, and with it both the query and the key of the draft.
 * Inheritance and the removal of stored rules go to the server without waiting for `onSubmit`;
 * other edits stay in the draft until then.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { hasSettings } from '@/api/timesheetSettings'
import type { Configuration } from '@/app/routes'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useDraft, useSheet, type targets } from '@/ui'
import { trackerModeOf, type TrackerMode } from '../rules'
import { formOf, payloadOf, TOGETHER, type SettingsForm } from './rules'

const PILL = { toastProps: { type: 'tomatoToast', position: 'bottom' } } as const

type Stored = Parameters<typeof formOf>[0]
type RulesQuery = ReturnType<typeof queries.timesheetSettings.useGetTimeTrackerSettingsReq>

/** An owner without rules of their own leaves the mode as it was last. */
type Rules = SettingsForm & { mode: TrackerMode | null }

/**
 * The mode is worked out from the record's fields. Null says that nothing is stored, which lets
 * `useRules` put the last mode in its place.
 */
const rulesOf = (record: Stored): Rules => ({
  ...formOf(record),
  mode: hasSettings(record) ? trackerModeOf(record) : null,
})

/** What is edited of an owner's rules. */
function useRules(owner: string, query: RulesQuery) {
  const { form, change, ...draft } = useDraft(owner, query, rulesOf, TOGETHER)
  const [lastMode, setLastMode] = useState<TrackerMode>('mode1')
  // Set during render, so React renders again before the children do; the comparison keeps that
  // from looping. After an owner with `mode3`, one without rules is shown `mode3` too. Before any
  // mode is known it is `mode1`.
  if (form?.mode && form.mode !== lastMode) setLastMode(form.mode)
  return {
    ...draft,
    lastMode,
    draft: form && { form, mode: form.mode ?? lastMode, filling: draft.filling },
    // Merges into the draft that `change` hands over, not into the `form` of this render, which
    // may be older.
    update: (fields: Partial<Rules>) => change((current) => ({ ...current, ...fields })),
  }
}

/** The rules by which talents record their time: of a place, or of a talent, group or service in a department. */
export function useTimeTracker(configuration: Configuration) {
  const t = useT()
  const { getActiveDeptID: department_id, isSupplier } = useUserSettingsContext()
  const [selectedSettings, setSelectedSettings] = useState<targets.SettingsOwner | null>(null)
  const picker = useSheet()
  const target = { id: selectedSettings?.id, type: selectedSettings?.type, rootConfig: configuration }
  const record = queries.timesheetSettings.useGetTimeTrackerSettingsReq(target)
  const policy = queries.timesheetSettings.useFollowsParent(configuration, 'time_sheet_settings')
  // Type and id together make the key, since a talent and a group may share a number. For the
  // place itself both are undefined, which gives a key of its own.
  const { draft, lastMode, isSaving, drop, save, update } = useRules(`${target.type}-${target.id}`, record)
  const saving = mutations.timesheets.usePostTimesheetSettingReq()
  const removal = mutations.timetracking.useDeleteTimesheetSettings()
  const inheritance = mutations.timetracking.useEnableParentSettings()

  const id = record.data?.id ?? null
  const isDepartment = configuration.selected === 'departments'
  const isOfPlace = !selectedSettings || selectedSettings.type === 'departments'
  // While the request runs, the switch shows what was asked for. 'none' is a text and so truthy:
  // it yields false below instead of falling back to `policy.followsParent`.
  const wanted = inheritance.isPending ? inheritance.variables.payload.time_sheet_settings : null
  const hasParent = configuration.selected !== 'municipalities'
  const enableParentSettings = hasParent && (wanted ? wanted === 'inherit' : policy.followsParent)

  /** Rules that are switched off go. Those that were never saved just rest. */
  async function toggleSettings(functionality_active: boolean) {
    // Switching on is a mere edit, stored on saving. Switching off a stored record asks first and
    // then deletes it; `drop` is tied to success, so the draft isn't dropped for a removal that
    // failed.
    if (functionality_active || !id) return update({ functionality_active })
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_alert'),
      about: isOfPlace ? configuration.label : selectedSettings?.name,
      desc: t('brv_label_alert_time_rules_deletion'),
      confirm_button: { text: t('brv_label_yes') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    if (isSure) await helpers.submit(removal, id, { onSuccess: () => drop() })
  }

  const onSubmit = () =>
    save(async ({ mode, ...form }, latest) => {
      // The header offers no saving while the rules are off, so this catches a draft that no
      // longer matches the page. It ends without a request.
      if (!form.functionality_active) {
        showToast({ type: 'error', text1: t('Somebody else has just switched these settings off.') })
        return false
      }
      // The id comes from `latest`, which `save` hands over, not from this render's `id`. The mode
      // falls back just as it does on the page, so the mode that was shown is the one saved.
      const known = { id: latest.id ?? null, mode: mode ?? lastMode, department_id }
      return helpers.submit(
        saving,
        { ...target, payload: payloadOf(form, known) },
        { successTitle: 'You have successfully updated setting.', ...PILL },
      )
    })

  return {
    states: {
      draft,
      isSaving,
      selectedSettings,
      enableParentSettings,
      isDepartment,
      /** Not of one of its talents, groups or services. */
      isOfPlace,
      hasParent,
      isDisabled: !draft?.form.functionality_active || enableParentSettings,
      /** Who may hear of a late talent, besides the talent. */
      side: isSupplier ? ('supplier' as const) : ('customer' as const),
      isLoading: record.isLoading || policy.isLoading,
      error: record.data ? policy.error : record.error,
    },
    refs: { picker },
    eventHandlers: {
      update,
      selectMode: (mode: TrackerMode) => update({ mode }),
      onSetSelectedSettings: setSelectedSettings,
      // Sent for the place in `configuration`, whichever owner is selected.
      toggleSwitch: (isOn: boolean) =>
        helpers.submit(
          inheritance,
          { payload: { time_sheet_settings: isOn ? 'inherit' : 'none' }, rootConfig: configuration },
          { successTitle: 'Parent settings updated successfully', ...PILL },
        ),
      toggleSettings,
      onSubmit,
      reload: () => Promise.all([record.refetch(), policy.refetch()]),
    },
  }
}

export type TrackerSettings = ReturnType<typeof useTimeTracker>

/** What the blocks of the page get. */
export type BlockProps = {
  form: SettingsForm
  disabled: boolean
  onUpdateFormState: (changes: Partial<SettingsForm>) => void
}

import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import type { TriggerSetting } from '@/api/leaveSettings'
import { useT } from '@/i18n'
import { rememberPage } from '@/platform/navigation'
import { useDraft, type FieldMessages } from '@/ui'
import { bodyOf, formOf, isChanged, LIMIT, newTrigger, withoutRecipients, type Kind } from './rules'

/** The leave triggers of a talent, to change and to save all at once. */
export function useLeaveTrigger({ talentId }: { talentId: number }) {
  const t = useT()
  const query = queries.leaves.useFetchTalentsTriggerLeavesSettings({ id: talentId })
  const save = mutations.leavesSettings.useCreateLeaveSetting()
  const removal = mutations.leavesSettings.useDeleteLeaveSetting()
  // Saving replaces the whole list: nobody may begin who hasn't seen the latest.
  const latest = query.isFetchedAfterMount ? query.data : undefined
  const draft = useDraft(String(talentId), { ...query, data: latest }, formOf, LIMIT)
  const { triggers: leaveSettings, isEnabled } = draft.form ?? formOf([])
  /** Of those that an attempt to save found without recipients: new ones each time, to which the page scrolls. */
  const [emailErrors, setEmailErrors] = useState<Record<TriggerSetting['id'], FieldMessages>>({})

  const edit = (next: (triggers: TriggerSetting[]) => TriggerSetting[]) =>
    draft.change((form) => ({ ...form, triggers: next(form.triggers) }))

  return {
    state: {
      /** A later reading that fails takes nobody's changes out of sight. */
      isLoaded: draft.form !== null && (query.isSuccess || draft.isChanged),
      leaveSettings,
      isLeaveSettingEnabled: isEnabled,
      isChanged: isChanged(latest ?? [], { triggers: leaveSettings, isEnabled }),
      createLeaveLoading: draft.isSaving,
      deleteLoading: removal.isPending,
      emailErrorOf: ({ id, recipients }: TriggerSetting) => (recipients?.length ? null : emailErrors[id]),
    },
    eventHandlers: {
      onAddLeave: (kind: Kind) => edit((triggers) => [...triggers, newTrigger(kind, talentId)]),

      changeLeave: (id: TriggerSetting['id'], fields: Partial<TriggerSetting>) =>
        edit((triggers) => triggers.map((trigger) => (trigger.id === id ? { ...trigger, ...fields } : trigger))),

      handleDeleteLeaveSetting({ id }: TriggerSetting) {
        if (typeof id === 'string') return edit((triggers) => triggers.filter((trigger) => trigger.id !== id))
        return helpers.submit(
          removal,
          { id },
          { successTitle: 'brv_label_successfully_deleted', errorTitle: 'brv_label_failed_to_delete' },
        )
      },

      handleToggleSickSettingsEnabled: () => draft.change((form) => ({ ...form, isEnabled: !form.isEnabled })),

      /** `goOn` leads on from the page once all is saved. */
      async handleSubmit(goOn?: () => void) {
        const incomplete = withoutRecipients(leaveSettings)
        setEmailErrors(Object.fromEntries(incomplete.map((id) => [id, [t('This field is required')]])))
        if (incomplete.length || !leaveSettings.length) return
        const isStillInFront = rememberPage()
        await draft.save((form) =>
          helpers.submit(
            save,
            { id: talentId, payload: bodyOf(form) },
            {
              goOn: () => isStillInFront() && goOn?.(),
              successTitle: 'brv_label_added_successfully',
              errorTitle: 'brv_label_failed_to_add',
            },
          ),
        )
      },
    },
    apis: { query },
  }
}

export type LeaveTriggers = ReturnType<typeof useLeaveTrigger>

import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import { useFilledIn } from '@/api/helpers/filledIn'
import type { TriggerSetting } from '@/api/leaveSettings'
import { useT } from '@/i18n'
import { rememberPage } from '@/platform/navigation'
import type { FieldMessages } from '@/ui'
import {
  editedSettings,
  isEnabled,
  isChanged,
  newTrigger,
  UNCHANGED,
  withoutRecipients,
  type Draft,
  type Kind,
} from './rules'

/** The leave triggers of a talent, to change and to save all at once. */
export function useLeaveTrigger({ talentId }: { talentId: number }) {
  const t = useT()
  const query = queries.leaves.useFetchTalentsTriggerLeavesSettings({ id: talentId })
  const save = mutations.leavesSettings.useCreateLeaveSetting()
  const removal = mutations.leavesSettings.useDeleteLeaveSetting()
  const [draft, setDraft] = useState(UNCHANGED)
  useFilledIn(draft)
  /** Of those that an attempt to save found without recipients: new ones each time, to which the page scrolls. */
  const [emailErrors, setEmailErrors] = useState<Record<TriggerSetting['id'], FieldMessages>>({})
  const saved = query.data ?? []
  const leaveSettings = editedSettings(saved, draft)
  const isLeaveSettingEnabled = draft.isEnabled ?? isEnabled(saved)
  const change = (changes: (current: Draft) => Partial<Draft>) =>
    setDraft((current) => ({ ...current, ...changes(current) }))

  return {
    state: {
      /**
       * Saving replaces the whole list: nobody may begin who hasn't seen the latest. A later reading that fails takes
       * nobody's changes out of sight.
       */
      isLoaded: query.isFetchedAfterMount && (query.isSuccess || draft !== UNCHANGED),
      leaveSettings,
      isLeaveSettingEnabled,
      isChanged: isChanged(saved, draft),
      createLeaveLoading: save.isPending,
      deleteLoading: removal.isPending,
      emailErrorOf: ({ id, recipients }: TriggerSetting) => (recipients?.length ? null : emailErrors[id]),
    },
    eventHandlers: {
      onAddLeave: (kind: Kind) => change(({ added }) => ({ added: [...added, newTrigger(kind, talentId)] })),

      changeLeave: (id: TriggerSetting['id'], fields: Partial<TriggerSetting>) =>
        change(({ changes }) => ({ changes: { ...changes, [id]: { ...changes[id], ...fields } } })),

      handleDeleteLeaveSetting({ id }: TriggerSetting) {
        if (typeof id === 'string') return change(({ added }) => ({ added: added.filter((each) => each.id !== id) }))
        return helpers.submit(
          removal,
          { id },
          { successTitle: 'brv_label_successfully_deleted', errorTitle: 'brv_label_failed_to_delete' },
        )
      },

      handleToggleSickSettingsEnabled: () => change(() => ({ isEnabled: !isLeaveSettingEnabled })),

      /** `goOn` leads on from the page once all is saved. */
      async handleSubmit(goOn?: () => void) {
        const incomplete = withoutRecipients(leaveSettings)
        setEmailErrors(Object.fromEntries(incomplete.map((id) => [id, [t('This field is required')]])))
        if (incomplete.length || !leaveSettings.length) return
        const isStillInFront = rememberPage()
        const latest = await helpers.readAgain(query)
        if (!latest) return
        const enabled: TriggerSetting['enabled'] = (draft.isEnabled ?? isEnabled(latest)) ? 1 : 0
        await helpers.submit(
          save,
          { id: talentId, payload: editedSettings(latest, draft).map((setting) => ({ ...setting, enabled })) },
          {
            onRead: () => setDraft(UNCHANGED),
            goOn: () => isStillInFront() && goOn?.(),
            successTitle: 'brv_label_added_successfully',
            errorTitle: 'brv_label_failed_to_add',
          },
        )
      },
    },
    apis: { query },
  }
}

export type LeaveTriggers = ReturnType<typeof useLeaveTrigger>

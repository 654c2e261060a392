import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import { useT } from '@/i18n'

type Dialog = { visible: boolean; action: 'add' | 'edit'; id: HolidayTypeForm['id']; name: string; amount: string }

const CLOSED: Dialog = { visible: false, action: 'add', id: null, name: '', amount: '0' }

/** The kinds of leave with what is granted of each, as they are edited until all are saved at once. */
export function useLeavesQuota() {
  const t = useT()
  const { getActiveUser } = useUserSettingsContext()
  const query = queries.holidays.useFetchHolidayTypes({}, READ_OFTEN)
  const save = mutations.holidays.useUpdateHolidayTypes()
  /** Null while nothing is changed: then the rows are the server's. */
  const [draft, setDraft] = useState<HolidayTypeForm[] | null>(null)
  const [addedCount, setAddedCount] = useState(0)
  // Kept from one opening to the next, with what was typed.
  const [dialog, setDialog] = useState(CLOSED)
  // A type that is missing from what is sent gets deleted.
  const isLoaded = query.isFetchedAfterMount && query.isSuccess
  const rows: HolidayTypeForm[] = draft ?? query.data?.list ?? []

  const change = (fields: Partial<Dialog>) => setDialog((current) => ({ ...current, ...fields }))

  const saveDialog = () => {
    const { action, id, name, amount: default_quota } = dialog
    change({ visible: false })
    if (action === 'edit') {
      setDraft(rows.map((row) => (row.id === id ? { ...row, name, default_quota } : row)))
    } else {
      setDraft([...rows, { id: `temp-id-${addedCount}`, name, default_quota }])
      setAddedCount(addedCount + 1)
    }
  }

  return {
    states: { rows, dialog, isLoaded },
    eventHandlers: {
      updateFormState: change,
      onAddItem: () => change({ visible: true, action: 'add' }),
      onEditItem: ({ id, name, default_quota }: HolidayTypeForm) =>
        change({ visible: true, action: 'edit', id, name, amount: String(default_quota ?? '') }),
      onCancel: () => change({ visible: false }),
      saveDialog,

      async onRemoveItem(id: HolidayTypeForm['id']) {
        const isSure = await helpers.confirmationModal({
          title: t('brv_label_delete_item'),
          desc: t('brv_alert_delete_item_dialog'),
          confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
          decline_button: { text: t('brv_label_no') },
          order: ['decline_button', 'confirm_button'],
        })
        if (isSure) setDraft((current) => (current ?? rows).filter((row) => row.id !== id))
      },

      onSave: () =>
        helpers.submit(
          save,
          { agency_id: getActiveUser?.customer_agency?.id, holiday_types: rows },
          {
            onSuccess: () => setDraft(null),
            successTitle: 'brv_label_successfully_updated_holidays',
            errorTitle: 'brv_label_failed_to_update',
          },
        ),
    },
    apis: {
      query: {
        data: query.data,
        error: query.error,
        isFetching: query.isFetching,
        /** Whoever asks for the server's types drops their own changes. */
        async refetch() {
          const answer = await query.refetch()
          if (answer.isSuccess) setDraft(null)
          return answer
        },
      },
    },
  }
}

/*
 * Lets the kinds of leave of a department be added, changed and removed in a list, and saved
 * together from the header. `useLeavesQuota` holds the edited list and the dialog's fields, and
 * this component only binds them to the views. Changes made in the dialog or by the remove button
 * go into that edited list first, and nothing is sent before the header's save is pressed.
 */
import type { ViewStyle } from 'react-native'
import { keyOf } from '@/api/helpers/newIds'
import { useT } from '@/i18n'
import { Button, LineIcon, ListPage, PromptDialog, QueryList, theme, useHeaderSave } from '@/ui'
import { LeavesQuotaItem } from './LeavesQuotaItem'
import { useLeavesQuota } from './useLeavesQuota'

/** The kinds of leave that a department knows, and how much there is of each. */
export function LeavesQuota() {
  const t = useT()
  // One dialog serves both adding and editing. Its `id` decides the title here, and in the hook
  // whether saving changes a type or appends one.
  const { states, eventHandlers, apis } = useLeavesQuota()
  const { types, isLoaded, isSaving, dialog } = states
  // Saving stays inactive until the types are loaded, as does the button that adds one.
  useHeaderSave({ isActive: isLoaded, isSaving, onSave: eventHandlers.onSave })
  return (
    <ListPage>
      <QueryList
        query={apis.query}
        data={types}
        keyExtractor={({ id }) => String(id && keyOf(id))}
        renderItem={({ item }) => (
          <LeavesQuotaItem
            item={item}
            onEditItem={eventHandlers.onEditItem}
            onRemoveItem={eventHandlers.onRemoveItem}
          />
        )}
        ListFooterComponent={
          <Button
            newDesignStytem
            type="outline"
            disabled={!isLoaded}
            icon={<LineIcon name="add" size={20} color={theme.colors.text.default} />}
            title={t('brv_label_add_another_leave_quota')}
            containerStyle={styles.add}
            onPress={eventHandlers.onAddItem}
          />
        }
      />
      <PromptDialog
        isOpen={dialog.visible}
        title={`${t(dialog.id ? 'brv_label_edit' : 'brv_label_add')} ${t('brv_label_item')}`}
        message={t('brv_label_please_input_item_name_amount')}
        fields={[
          {
            label: t('brv_label_name'),
            value: dialog.name,
            // Each field sends only its own part, and the hook merges it into the rest of the
            // dialog.
            onChangeText: (name) => eventHandlers.updateFormState({ name }),
          },
          {
            label: t('brv_label_amount'),
            value: dialog.amount,
            inputMode: 'numeric',
            onChangeText: (amount) => eventHandlers.updateFormState({ amount }),
          },
        ]}
        onCancel={() => eventHandlers.updateFormState({ visible: false })}
        onSave={eventHandlers.onSaveItem}
      />
    </ListPage>
  )
}

const styles = {
  add: { alignSelf: 'center', width: '70%', marginVertical: 24 },
} satisfies Record<string, ViewStyle>

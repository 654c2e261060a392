import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button, globalStyles, LineIcon, PromptDialog, QueryList, theme, useHeaderSave } from '@/ui'
import { LeavesQuotaItem } from './LeavesQuotaItem'
import { useLeavesQuota } from './useLeavesQuota'

/** The kinds of leave that the department knows, and how much of each its talents may take. */
export function LeavesQuota() {
  const t = useT()
  const { states, eventHandlers, apis } = useLeavesQuota()
  const { rows, isLoaded } = states
  useHeaderSave({ isActive: isLoaded, onSave: eventHandlers.onSave })
  return (
    <View style={globalStyles.container}>
      <QueryList
        query={apis.query}
        data={rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <LeavesQuotaItem
            item={item}
            onEditItem={eventHandlers.onEditItem}
            onRemoveItem={eventHandlers.onRemoveItem}
          />
        )}
        ListFooterComponent={
          isLoaded ? (
            <Button
              newDesignStytem
              type="outline"
              icon={<LineIcon name="add" size={20} color={theme.colors.text.default} />}
              title={t('brv_label_add_another_leave_quota')}
              containerStyle={styles.add}
              onPress={eventHandlers.onAddItem}
            />
          ) : null
        }
      />
      <LeavesQuotaItemForm {...states.dialog} {...eventHandlers} />
    </View>
  )
}

type Quota = ReturnType<typeof useLeavesQuota>
type LeavesQuotaItemFormProps = Quota['states']['dialog'] &
  Pick<Quota['eventHandlers'], 'updateFormState' | 'onCancel' | 'saveDialog'>

function LeavesQuotaItemForm(props: LeavesQuotaItemFormProps) {
  const { visible, action, name, amount, updateFormState, onCancel, saveDialog } = props
  const t = useT()
  return (
    <PromptDialog
      isOpen={visible}
      title={`${t(action === 'add' ? 'brv_label_add' : 'brv_label_edit')} ${t('brv_label_item')}`}
      message={t('brv_label_please_input_item_name_amount')}
      fields={[
        { label: t('brv_label_name'), value: name, onChangeText: (text) => updateFormState({ name: text }) },
        {
          label: t('brv_label_amount'),
          value: amount,
          inputMode: 'numeric',
          onChangeText: (text) => updateFormState({ amount: text }),
        },
      ]}
      onCancel={onCancel}
      onSave={saveDialog}
    />
  )
}

const styles = { add: { alignSelf: 'center', width: '70%', marginVertical: 24 } } satisfies Record<string, ViewStyle>

/*
 * Draws the editable card of one leave type: its name, its quota unless it is unlimited, a
 * checkbox for the limit and a note about the default. The card keeps no state of its own. Each
 * edit leaves through `onChange`, and the card shows it once the parent passes the changed `type`
 * back in. Whether a field is marked as missing is worked out anew on each render from `isRefused`
 * and the checks in './rules', so a mark goes away as soon as its field is filled.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import { useT } from '@/i18n'
import { Card, Checkbox, globalStyles, Input, Text, theme, Touchable } from '@/ui'
import { lacksName, lacksQuota } from './rules'

type TypeCardProps = {
  type: HolidayTypeForm
  /** An attempt to save found it incomplete. */
  isRefused: boolean
  /** What it grants was changed, which holds beyond the chosen service. */
  becomesDefault: boolean
  /**
   * Gets only the fields that changed, to be merged by the parent. The quota arrives as the raw
   * text that was typed, not as a number.
   */
  onChange: (fields: Partial<HolidayTypeForm>) => void
  onDelete: () => void
}

/** One kind of leave. Those that everybody has keep their name and can't be deleted. */
export function TypeCard({ type, isRefused, becomesDefault, onChange, onDelete }: TypeCardProps) {
  const t = useT()
  const { name, can_edit, unlimited, default_quota } = type
  // Both conditions are needed: an incomplete card stays unmarked until a save was refused, and a
  // refused card marks only the fields that are at fault. Spreading null adds no props.
  const marks = (isMissing: boolean) => (isRefused && isMissing ? MISSING : null)
  return (
    <Card.CardWrapper style={styles.card}>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <View style={globalStyles.flex1}>
          <Input
            label={t('brv_label_title')}
            value={name}
            disabled={!can_edit}
            onChangeText={(text) => onChange({ name: text })}
            {...marks(lacksName(type))}
          />
        </View>
        {can_edit ? (
          <Touchable accessibilityLabel={`${t('brv_label_delete')}, ${name}`} onPress={onDelete} style={styles.delete}>
            <MaterialIcons name="delete-outline" size={24} color={theme.colors.palettes.red3} />
          </Touchable>
        ) : null}
      </View>
      {unlimited ? null : (
        <Input
          label={t('brv_label_default_quota')}
          value={String(default_quota ?? '')}
          inputMode="numeric"
          onChangeText={(text) => onChange({ default_quota: text })}
          {...marks(lacksQuota(type))}
        />
      )}
      <Checkbox
        label={t('infinite amount')}
        value={unlimited}
        onValueChange={(isUnlimited) => onChange({ unlimited: isUnlimited })}
      />
      {becomesDefault ? (
        <Text
          accessibilityLiveRegion="polite"
          size="size6"
          color="light2"
          text={t('brv_label_quota_becomes_default')}
        />
      ) : null}
    </Card.CardWrapper>
  )
}

const MISSING = { 'aria-invalid': true, labelProps: { color: 'error' }, containerStyle: globalStyles.error } as const

const styles = {
  card: { gap: 12, padding: 12 },
  delete: { ...globalStyles.borderLeft1, justifyContent: 'center', height: 40, paddingLeft: 8 },
} satisfies Record<string, ViewStyle>

/*
 * Draws the rules for one kind of change, with the same layout for swaps and transfers. The parent
 * owns the form: the controls show its fields and hand partial changes to onUpdate, and no copy is
 * kept here. While the kind is off, only its activation switch is left.
 */
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Card, Checkbox, RadioButton, SettingSwitch, Title } from '@/ui'
import type { BlockProps } from './DeadlineCard'
import { withApproval, type ChangeKind } from './rules'

type ChangeRulesProps = BlockProps & {
  kind: ChangeKind
  /** A key, like the other one. */
  title: string
  approveAll: string
}

/** Whether talents may swap shifts, or transfer them, and who agrees to it. */
export function ChangeRules({ kind, title, approveAll, form, disabled, onUpdate }: ChangeRulesProps) {
  const t = useT()
  // The kind picks the fields: 'swap' gives activate_swap, notify_swap_only and
  // approve_all_swap_requests. Here as const keeps the literal type; as a plain string the name
  // couldn't be used to index the form with its types intact.
  const activate = `activate_${kind}` as const
  const notify = `notify_${kind}_only` as const
  const isOn = form[activate]
  const isAutomatic = form[`approve_all_${kind}_requests`]
  // The two radio buttons are one choice: both go through withApproval, one with true and the
  // other with false, and each sends a single update. The notification box goes with automatic
  // approval. It also disappears while activate_settings is off, whereas the rows around it stay.
  return (
    <>
      <Title text={t(title)} />
      <Card.CardWrapper>
        <SettingSwitch
          label="brv_label_activate_settings"
          accessibilityLabel={`${t(title)}, ${t('brv_label_activate_settings')}`}
          value={isOn}
          disabled={disabled}
          isLastItem={!isOn}
          toggleSwitch={(value) => onUpdate({ [activate]: value })}
        />
        {isOn ? (
          <>
            <Card.CardItem style={styles.row}>
              <RadioButton
                label={t(approveAll)}
                value={isAutomatic}
                disabled={disabled}
                onValueChange={() => onUpdate(withApproval(kind, true))}
              />
            </Card.CardItem>
            {isAutomatic && form.activate_settings ? (
              <Card.CardItem style={styles.option}>
                <Checkbox
                  label={t('brv_label_notify_of_all_changes')}
                  value={form[notify]}
                  disabled={disabled}
                  onValueChange={(value) => onUpdate({ [notify]: value })}
                />
              </Card.CardItem>
            ) : null}
            <Card.CardItem isLastItem style={styles.row}>
              <RadioButton
                label={t('brv_label_supervisor_swap_approval_required')}
                value={form[`supervisor_${kind}_approval_required`]}
                disabled={disabled}
                onValueChange={() => onUpdate(withApproval(kind, false))}
              />
            </Card.CardItem>
          </>
        ) : null}
      </Card.CardWrapper>
    </>
  )
}

const styles = {
  row: { paddingHorizontal: 12 },
  option: { paddingLeft: 44 },
} satisfies Record<string, ViewStyle>

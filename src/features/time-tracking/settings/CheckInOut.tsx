/*
 * Edits the rules for talents who check in and out: what they may do, when they are checked out
 * automatically, and who is reminded or alerted. It keeps no state of its own: values are read
 * from the form, and each control reports a change as a patch with just its own fields. Several
 * settings read as sentences, with checkboxes, selects and words side by side in a row that wraps.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Card, IntervalSelect, Text, Title } from '@/ui'
import { FlagBox } from './FlagBox'
import { MinutesSelect } from './MinutesSelect'
import { recipientOf, withRecipient, type Recipient } from './rules'
import type { BlockProps, TrackerSettings } from './useTimeTracker'

/** Talents check in and out. */
export function CheckInOut({ side, ...block }: BlockProps & { side: TrackerSettings['states']['side'] }) {
  const t = useT()
  // The block is also kept whole, as each FlagBox takes it by spreading, while the selects need
  // single values from it.
  const { form, disabled, onUpdateFormState } = block
  // The values double as the ends of translation keys, so 'both' is labelled by brv_label_both. A
  // new recipient needs such a key, and has to be understood by recipientOf and withRecipient,
  // which translate between this one choice and the fields of the form.
  const recipients: Recipient[] = [side, 'talent', 'both']
  // A number that belongs to a checkbox is locked while the box is off, but keeps its value: 15
  // minutes are still there once the box is ticked again. The minutes for being late have no
  // checkbox and follow the general lock alone. An empty choice of recipient is ignored, whereas
  // emptied minutes arrive as 0.
  return (
    <>
      <Text size="size6" color="light2" text={t('brv_label_talent_can_checkin_out_using_web')} />
      <Card.CardWrapper style={styles.card}>
        <FlagBox {...block} field="can_register_break" label="brv_label_talent_can_register_break" />
        <FlagBox {...block} field="can_check_in_from_kiosk" label="brv_label_talent_checkin_from_kiosk" />
        <View style={styles.sentence}>
          <FlagBox {...block} field="can_checkout_automatically" label="brv_label_auto_check_out" />
          <MinutesSelect
            label="brv_label_auto_check_out"
            value={form.automatic_checkout_minutes}
            disabled={disabled || !form.can_checkout_automatically}
            onChange={(automatic_checkout_minutes) => onUpdateFormState({ automatic_checkout_minutes })}
          />
          <Words text={`${t('minute')} ${t('brv_label_talent_forgets_checkout')}`} />
        </View>
      </Card.CardWrapper>

      <Title text={t('brv_label_reminders_for_talents_to_log_time')} />
      <Card.CardWrapper style={[styles.card, styles.sentence]}>
        <FlagBox {...block} field="should_send_check_out_reminder" label="brv_label_checkout_reminder_after" />
        <MinutesSelect
          label="brv_label_checkout_reminder_after"
          unit={t('brv_label_mins')}
          value={form.should_send_check_out_reminder_minutes}
          disabled={disabled || !form.should_send_check_out_reminder}
          onChange={(minutes) => onUpdateFormState({ should_send_check_out_reminder_minutes: minutes })}
        />
      </Card.CardWrapper>

      <Title text={t('brv_label_alert_notification')} />
      <Card.CardWrapper style={styles.card}>
        <View style={styles.sentence}>
          <Words text={t('brv_label_if_talent_is')} />
          <MinutesSelect
            label="brv_label_if_talent_is"
            value={form.should_send_check_in_reminder_minutes}
            disabled={disabled}
            onChange={(minutes) => onUpdateFormState({ should_send_check_in_reminder_minutes: minutes })}
          />
          <Words text={`${t('brv_label_minutes_late')},`} />
        </View>
        <View style={styles.sentence}>
          <Words text={t('brv_label_then_send_alert_to')} />
          <IntervalSelect
            accessibilityLabel={t('brv_label_then_send_alert_to')}
            options={recipients.map((value) => ({ value, label: t(`brv_label_${value}`) }))}
            value={recipientOf(form, side)}
            placeholder={t('brv_label_select')}
            disabled={disabled}
            onValueChange={(recipient) => recipient && onUpdateFormState(withRecipient(recipient, side))}
          />
        </View>
      </Card.CardWrapper>
    </>
  )
}

/**
 * The text between the controls of a sentence, in the same size throughout.
 */
const Words = ({ text }: { text: string }) => <Text size="size6" color="default" text={text} />

const styles = {
  card: { padding: 12, gap: 6 },
  sentence: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
} satisfies Record<string, ViewStyle>

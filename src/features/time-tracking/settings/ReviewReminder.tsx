/*
 * Edits the reminder to review time sheets: how often, on which days, at what time and through
 * which channel. Values come from the form, and each change goes back as a patch of one field.
 * Days draws the row of weekdays as checkboxes and replaces the whole list of chosen days on each
 * press. The choice between first and last is shown for a monthly reminder alone.
 */
import { View, type ViewStyle } from 'react-native'
import { notificationOptions } from '@/api/constants/jsonData'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Card, DatePicker, globalStyles, IntervalSelect, Text, theme, Touchable } from '@/ui'
import { FlagBox } from './FlagBox'
import { sendOnOf, timeOnWire } from './rules'
import type { BlockProps } from './useTimeTracker'

/** When the administrator is reminded to review time sheets, and how. */
export function ReviewReminder(block: BlockProps) {
  const t = useT()
  const { form, disabled, onUpdateFormState } = block
  // Locks what makes no sense without a reminder. The checkbox that turns the reminder on must not
  // depend on this, or it could never be ticked again once it was off.
  const isOff = disabled || !form.reminder_notification_frequency_enabled
  // The picked time passes through timeOnWire before it enters the form, and is formatted as
  // "HH:mm" for display, so the form holds one notation whatever the picker returns.
  return (
    <Card.CardWrapper style={styles.card}>
      <View style={styles.sentence}>
        <FlagBox
          {...block}
          field="reminder_notification_frequency_enabled"
          label="brv_label_remind_me_to_review_timesheet"
        />
        <IntervalSelect
          accessibilityLabel={t('brv_label_remind_me_to_review_timesheet')}
          options={[
            { value: 'weekly', label: t('brv_label_week').toLowerCase() },
            { value: 'monthly', label: t('month') },
          ]}
          value={form.reminder_notification_frequency}
          placeholder={t('brv_label_select')}
          disabled={isOff}
          onValueChange={(frequency) => onUpdateFormState({ reminder_notification_frequency: frequency })}
        />
        {form.reminder_notification_frequency === 'monthly' ? (
          <IntervalSelect
            options={[
              { value: 'last', label: t('brv_label_on_last').toLowerCase() },
              { value: 'first', label: t('brv_label_on_first').toLowerCase() },
            ]}
            value={sendOnOf(form)}
            disabled={disabled}
            onValueChange={(sendOn) => sendOn && onUpdateFormState({ reminder_notification_send_on: sendOn })}
          />
        ) : null}
      </View>
      <Days {...block} disabled={isOff} />
      <DatePicker
        mode="time"
        date={form.reminder_notification_time}
        disabled={isOff}
        onChange={(time) => onUpdateFormState({ reminder_notification_time: timeOnWire(time) })}
        containerStyle={globalStyles.flex0}
        style={styles.time}
      >
        <Text
          size="size6"
          color={isOff ? 'light2' : 'default'}
          text={`${t('brv_label_at')} ${format(form.reminder_notification_time, 'HH:mm')}`}
        />
      </DatePicker>
      <View style={styles.sentence}>
        <FlagBox {...block} disabled={isOff} field="reminder_notification_enabled" label="brv_label_remind_me_via" />
        <IntervalSelect
          accessibilityLabel={t('brv_label_remind_me_via')}
          options={notificationOptions}
          value={form.reminder_notification_via}
          placeholder={t('brv_label_select')}
          disabled={disabled || !form.reminder_notification_enabled}
          onValueChange={(channel) => onUpdateFormState({ reminder_notification_via: channel })}
        />
      </View>
    </Card.CardWrapper>
  )
}

/**
 * The value is what the form stores, the name is the translation key. The order here is the order
 * on screen.
 */
const DAYS = [
  { value: 'monday', name: 'Monday' },
  { value: 'tuesday', name: 'Tuesday' },
  { value: 'wednesday', name: 'Wednesday' },
  { value: 'thursday', name: 'Thursday' },
  { value: 'friday', name: 'Friday' },
  { value: 'saturday', name: 'Saturday' },
  { value: 'sunday', name: 'Sunday' },
] as const

function Days({ form, disabled, onUpdateFormState }: BlockProps) {
  const t = useT()
  const days = form.reminder_notification_days
  // Builds a new array instead of changing the one in the form. With monday and friday chosen,
  // pressing friday leaves monday, while pressing tuesday gives monday, friday, tuesday. The list
  // is thus in the order of pressing, not of the week, and nothing may rely on its order.
  const toggle = (day: (typeof days)[number]) =>
    onUpdateFormState({
      reminder_notification_days: days.includes(day) ? days.filter((other) => other !== day) : [...days, day],
    })
  return (
    <View style={styles.days}>
      {DAYS.map(({ value, name }) => {
        const isChosen = days.includes(value)
        // The button shows just the first letter, which in English is the same for Tuesday and
        // Thursday, so the full name is given as the accessibility label. The hit area grows by 2
        // on each side, and two neighbours together take 4 of the gap of 6 without overlapping.
        return (
          <Touchable
            key={value}
            role="checkbox"
            aria-checked={isChosen}
            accessibilityLabel={t(name)}
            disabled={disabled}
            hitSlop={2}
            onPress={() => toggle(value)}
            style={[styles.day, isChosen && styles.chosen]}
          >
            <Text size="size6" weight="semibold" color={disabled ? 'light2' : 'default'} text={t(name).charAt(0)} />
          </Touchable>
        )
      })}
    </View>
  )
}

const { palettes, border, background } = theme.colors

/**
 * The days share the width evenly up to 36 each, so the row is at most 288 wide: seven times 36
 * and six gaps of 6. On a narrower card they shrink but keep their height.
 */
const styles = {
  card: { padding: 12, gap: 12 },
  sentence: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  days: { flexDirection: 'row', gap: 6 },
  day: {
    ...globalStyles.center,
    flex: 1,
    maxWidth: 36,
    height: 36,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 6,
  },
  chosen: { borderColor: palettes.blue3 },
  time: { alignSelf: 'flex-start', padding: 8, backgroundColor: background.dark, borderRadius: 5 },
} satisfies Record<string, ViewStyle>

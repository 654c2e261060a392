/*
 * Renders one trigger as a card and keeps no state of its own. What it shows comes from `item`,
 * and each choice goes up through `onChange` as just the fields that it alters, to come back as a
 * new `item`. Period and channels pass through a pair of functions on the way: one turns the
 * stored value into the option to show, the other turns the chosen option into what is stored.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { validators } from '@/api'
import { durationOptions, notificationOptions } from '@/api/constants/jsonData'
import type { TriggerSetting } from '@/api/leaveSettings'
import { useT } from '@/i18n'
import {
  Card,
  globalStyles,
  IntervalSelect,
  SuggestionsMultiInput,
  Text,
  theme,
  Touchable,
  type FieldMessages,
} from '@/ui'
import { shownChannels, shownPeriod, storedChannels, storedPeriod } from './rules'

type LeaveItemProps = {
  item: TriggerSetting
  /** Its place in the section, from 0. */
  index: number
  /**
   * Besides being handed to the email input, it adds padding below it while it is set.
   */
  emailError?: FieldMessages
  deleteLoading?: boolean
  /**
   * The receiver has to merge `fields` into the trigger with this id; replacing the trigger by
   * them would lose the rest.
   */
  onChange: (id: TriggerSetting['id'], fields: Partial<TriggerSetting>) => void
  /**
   * Gets the whole trigger. In `useLeaveTrigger` the type of its id decides what happens: a string
   * is dropped from the draft, a number is deleted on the server.
   */
  onDelete: (item: TriggerSetting) => unknown
}

/**
 * Runs from 1 to 60. The 0 that a new trigger starts with is not among the options, so it can't be
 * chosen from the list.
 */
const LIMITS = Array.from({ length: 60 }, (_, index) => ({ label: index + 1, value: index + 1 }))

/**
 * Recipients are plain strings, so each one is its own label.
 */
const textOf = (text: string) => text

/** One trigger, said in a sentence whose parts can be chosen. */
export function LeaveItem({ item, index, emailError, deleteLoading = false, onChange, onDelete }: LeaveItemProps) {
  const t = useT()
  const change = (fields: Partial<TriggerSetting>) => onChange(item.id, fields)
  // Only the label is translated. The value must stay as it is, since `storedPeriod` and
  // `storedChannels` compare it with fixed English titles: "1 Year" is stored as "12 Months" in
  // any language.
  const translated = (options: readonly { value: string }[]) => options.map(({ value }) => ({ value, label: t(value) }))
  // Index 0 reads as trigger 1. The title is repeated in the delete button's accessibility label,
  // because several cards would otherwise have buttons that sound alike.
  const title = t('Trigger {number}', { number: index + 1 })
  return (
    <Card.CardWrapper>
      <Card.CardHeader style={globalStyles.rowSpaceBetween}>
        <Text accessibilityRole="header" size="size5" weight="semibold" color="default" text={title} />
        <Touchable
          accessibilityLabel={`${t('brv_label_delete')}, ${title}`}
          disabled={deleteLoading}
          onPress={() => onDelete(item)}
        >
          <MaterialIcons name="delete-outline" size={22} color={theme.colors.palettes.red3} />
        </Touchable>
      </Card.CardHeader>
      <Card.CardItem style={styles.sentence}>
        <Text size="size6" color="default" text={t('brv_label_leaves_reaches_to')} />
        <IntervalSelect
          accessibilityLabel={t('brv_label_leaves_reaches_to')}
          options={LIMITS}
          value={item.limit_number}
          placeholder="0"
          onValueChange={(limit_number) => change({ limit_number: limit_number ?? 0 })}
        />
        <IntervalSelect
          options={[
            { value: 'Days', label: t('brv_label_days') },
            { value: 'Month', label: t('brv_label_month') },
          ]}
          value={item.limit_unit}
          onValueChange={(limit_unit) => limit_unit && change({ limit_unit })}
        />
        <Text size="size6" color="default" text={t('in')} />
        <IntervalSelect
          options={translated(durationOptions)}
          value={shownPeriod(item.duration)}
          onValueChange={(period) => period && change({ duration: storedPeriod(period) })}
        />
      </Card.CardItem>
      <Card.CardItem style={styles.sentence}>
        <Text size="size6" color="default" text={t('brv_label_then_send_via')} />
        <IntervalSelect
          accessibilityLabel={t('brv_label_then_send_via')}
          options={translated(notificationOptions)}
          value={shownChannels(item.notifications_via)}
          placeholder={t('brv_label_select')}
          onValueChange={(channels) => channels && change({ notifications_via: storedChannels(channels) })}
        />
      </Card.CardItem>
      <View style={emailError ? globalStyles.paddingBottom8 : null}>
        <SuggestionsMultiInput
          data={item.recipients}
          label={t('brv_label_emails')}
          headerTitle="brv_label_additional_email"
          sheetInputLabel={t('brv_label_additional_email')}
          placeholder={t('brv_label_email')}
          labelExtractor={textOf}
          type="email"
          name="email"
          stateName="email"
          isRequired
          validationHook={validators.booking.booking_email}
          inputProps={{ inputMode: 'email', autoCapitalize: 'none', autoCorrect: false }}
          showBottomButton
          bottomButtonTitle={t('brv_label_save_changes')}
          onBottomButtonPress={(recipients) => change({ recipients })}
          error={emailError}
        />
      </View>
    </Card.CardWrapper>
  )
}

/**
 * The parts of a sentence wrap onto further lines where the screen is too narrow for them.
 */
const styles = {
  sentence: { ...globalStyles.rowAlignCenter, ...globalStyles.flexWrap, gap: 8 },
} satisfies Record<string, ViewStyle>

/*
 * Turns one asked detail into the input that suits it: a list for phone numbers, plain text for
 * the additional field, and a single value with suggestions for the others. Values, suggestions
 * and errors come from the step's states, and all three kinds write back through `changeFill`,
 * which also clears the field's error.
 */
import { Platform } from 'react-native'
import { useT } from '@/i18n'
import { BringIntoSight, Input, refusal, SuggestionsInput, SuggestionsMultiInput } from '@/ui'
import type { DetailField } from './rules'
import type { ConfirmationStep } from './useBookingFormStep2'

/** With "+", and with the comma that parts two numbers: the iPhone's keyboard for phone numbers has none. */
const NUMBERS = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'phone-pad'

/**
 * Suggestions and values are plain strings here, so each is its own label.
 */
const textOf = (text: string) => text

/** One answer that the department asks for; earlier ones are offered. */
export function ConfirmationField({ item, step }: { item: DetailField; step: ConfirmationStep }) {
  const t = useT()
  const { field, placeholder } = item
  const { bookingForm, suggestions, errors } = step.states
  const { changeFill } = step.eventHandlers
  const fills = bookingForm.confirmation_fills
  const label = t(item.label)

  // The phone is the one answer that is a list. Returning early also narrows `field`, so that
  // below `fills[field]` is a single text.
  if (field === 'phone') {
    return (
      <SuggestionsMultiInput
        label={label}
        headerTitle="brv_label_phone_numbers"
        sheetInputLabel={t('brv_label_phone_numbers')}
        hintText={t('brv_label_use_comma_to_seperate_phone_numbers')}
        placeholder={placeholder}
        itemsToShow={2}
        data={fills.phone}
        labelExtractor={textOf}
        suggestions={suggestions?.phone}
        inputProps={{ keyboardType: NUMBERS }}
        showBottomButton
        bottomButtonTitle={t('brv_label_save_changes')}
        onBottomButtonPress={(numbers) => changeFill('phone', numbers)}
        error={errors.phone}
      />
    )
  }

  const value = fills[field] ?? ''
  // Whatever the validator reported, the user reads this one text; without an error the value
  // stays falsy and nothing is shown.
  const error = errors[field] && t('This field is required')
  if (field === 'additional_field') {
    return (
      <BringIntoSight when={errors[field]}>
        <Input
          {...refusal(error)}
          label={label}
          placeholder={placeholder}
          conditionalPlaceholder
          value={value}
          onChangeText={(text) => changeFill(field, text)}
          containerStyle={styles.field}
        />
      </BringIntoSight>
    )
  }

  // The input works with lists, the form with one text: "Anna" goes in as `['Anna']` and an empty
  // text as `[]`. On the way back the first tag counts, and an empty list becomes an empty text.
  return (
    <BringIntoSight when={errors[field]}>
      <SuggestionsInput
        label={label}
        placeholder={placeholder}
        tags={value ? [value] : []}
        defaultValue={value}
        showSelectedTag={false}
        onChangeTags={([text = '']) => changeFill(field, text)}
        labelExtractor={textOf}
        suggestions={suggestions?.[field]}
        showError={error}
        inputProps={{ autoCorrect: false, autoComplete: 'off' }}
        showChevron={false}
      />
    </BringIntoSight>
  )
}

const styles = { field: { borderWidth: 0 } } as const

/*
 * Draws the table of booking form fields: a header, and for each field a row with two checkboxes
 * and an input for its placeholder. A field is known by a stem, from which a row builds the three
 * form keys it reads and changes. Nothing is kept here; values come from the form and each change
 * goes straight back through handleFieldChange.
 */
import { View, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { Card, Checkbox, GROWTH, Input, Text, theme } from '@/ui'
import type { Confirmation, ConfirmationForm } from './useBookingConfirmation'

/**
 * The start of the form's keys: 'phone' stands for phone_required, phone_enabled and
 * phone_placeholder. A new stem needs all three in the form's type, or the lookups below don't
 * compile.
 */
type Stem = 'booker_name' | 'staff_name' | 'reference_name' | 'additional_field' | 'phone'
type Field = { fieldName: Stem; fieldText: string; placeholderText: string }

/** What the booking form can ask for; texts are keys. */
export const FIELDS: Field[] = [
  { fieldName: 'booker_name', fieldText: 'brv_label_booker_name', placeholderText: 'brv_label_name_of_booker' },
  { fieldName: 'staff_name', fieldText: 'brv_label_user_name', placeholderText: 'brv_label_user_name' },
  {
    fieldName: 'reference_name',
    fieldText: 'brv_label_reference_name',
    placeholderText: 'brv_label_reference_name',
  },
  { fieldName: 'additional_field', fieldText: 'brv_label_additional', placeholderText: 'brv_label_additional_info' },
  { fieldName: 'phone', fieldText: 'brv_label_phone_number', placeholderText: 'brv_label_phone_no' },
]

/**
 * Shares its column styles with the rows, so a change of order or width has to be made in both.
 */
export function FieldTitles() {
  const t = useT()
  const title = (key: string) => (
    <Text
      maxFontSizeMultiplier={GROWTH.none}
      size="size8"
      weight="semibold"
      color="default"
      numberOfLines={1}
      text={t(key)}
    />
  )
  return (
    <Card.CardHeader style={styles.row}>
      <View style={styles.name}>{title('brv_label_field_name')}</View>
      <View style={styles.box}>{title('brv_label_required')}</View>
      <View style={styles.box}>{title('brv_label_show')}</View>
      <View style={styles.placeholder}>{title('brv_label_placeholder')}</View>
    </Card.CardHeader>
  )
}

type FieldItemProps = Field & {
  disabled: boolean
  form: ConfirmationForm
  handleFieldChange: Confirmation['eventHandlers']['handleFieldChange']
}

export function FieldItem({
  fieldName,
  fieldText,
  placeholderText,
  disabled,
  form,
  handleFieldChange,
}: FieldItemProps) {
  const t = useT()
  const name = t(fieldText)
  // The two boxes are independent: ticking one leaves the other as it is. The label for screen
  // readers joins field and column, since the column title is only visible in the header.
  const box = (field: `${Stem}_required` | `${Stem}_enabled`, meaning: string) => (
    <View style={styles.box}>
      <Checkbox
        accessibilityLabel={`${name}: ${t(meaning)}`}
        value={form[field]}
        disabled={disabled}
        onValueChange={(isOn) => handleFieldChange(field, isOn)}
      />
    </View>
  )
  // The last row is found by its name in FIELDS, so a reordered list needs no change here. An
  // empty stored placeholder shows the translated default as a hint, without putting it in the
  // form.
  return (
    <Card.CardItem isLastItem={fieldName === FIELDS.at(-1)?.fieldName} style={styles.row}>
      <Text maxFontSizeMultiplier={GROWTH.narrow} size="size7" color="default" text={name} style={styles.name} />
      {box(`${fieldName}_required`, 'brv_label_required')}
      {box(`${fieldName}_enabled`, 'brv_label_show')}
      <View style={styles.placeholder}>
        <Input
          accessibilityLabel={`${name}: ${t('brv_label_placeholder')}`}
          placeholder={t(placeholderText)}
          value={form[`${fieldName}_placeholder`]}
          disabled={disabled}
          label={null}
          containerStyle={styles.input}
          inputStyle={styles.typed}
          onChangeText={(text) => handleFieldChange(`${fieldName}_placeholder`, text)}
        />
      </View>
    </Card.CardItem>
  )
}

/**
 * Name and placeholder share what the fixed parts leave. In a row of 326 the two boxes take 104
 * and the three gaps 12; the other 210 are split 3 to 4, into 90 and 120.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flex: 3 },
  box: { width: 52, alignItems: 'center' },
  placeholder: { flex: 4 },
  input: { minHeight: 44 },
  typed: { paddingTop: 5, paddingHorizontal: 8, fontSize: theme.typography.size.size6 },
} satisfies Record<string, TextStyle>

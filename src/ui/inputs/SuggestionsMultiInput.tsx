/*
 * Shows a list of texts as a short summary and edits it in a sheet. A press on the field opens the
 * sheet, where `Values` holds the list being edited and `SuggestionsInput` adds and removes its
 * tags. The parent's list stays as it is until the bottom button is pressed: `save` first takes in
 * the text still being typed, then closes the sheet and hands over the result. Errors of the
 * parent show below the field, those found while editing show within the sheet.
 */
import { useRef, useState } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { CardWrapper } from '../controls/Card'
import { Text } from '../controls/Text'
import { PickerField } from '../selects/PickerField'
import { SheetContent } from '../sheets/SheetContent'
import { SheetModal } from '../sheets/SheetModal'
import { useSheet } from '../sheets/useSheet'
import { useTheme } from '../theme/ThemeContext'
import { FieldError, firstMessage, type FieldMessages } from './FieldError'
import { SuggestionsInput, type SuggestionsInputProps, type SuggestionsInputReference } from './SuggestionsInput'

type SuggestionsMultiInputProps = Pick<
  SuggestionsInputProps<string>,
  | 'type'
  | 'name'
  | 'stateName'
  | 'placeholder'
  | 'suggestions'
  | 'labelExtractor'
  | 'inputProps'
  | 'validationHook'
  | 'onValidate'
  | 'showChevron'
> & {
  /**
   * Read for the summary and as the start of the edited list; it is never changed in place.
   */
  data?: readonly string[]
  /** How many values the field names before it counts the others. */
  itemsToShow?: number
  /**
   * Names the field on the form. The input within the sheet has `sheetInputLabel` for that.
   */
  label?: string
  /**
   * Belongs to the field on the form and isn't shown within the sheet.
   */
  error?: FieldMessages
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ViewStyle>
  /** A translation key, or a text. */
  headerTitle?: string
  showBottomButton?: boolean
  bottomButtonTitle?: string
  /** Hears the edited list. Without it, what was changed in the sheet is dropped. */
  onBottomButtonPress?: (values: string[]) => void
  /**
   * Where it is missing, a translated hint takes its place; an empty text is kept and shows no
   * hint.
   */
  hintText?: string
  sheetInputLabel?: string
  isRequired?: boolean
}

/** Names the first values of a list; a press opens a sheet that edits them all. */
export function SuggestionsMultiInput(props: SuggestionsMultiInputProps) {
  // With three values and `itemsToShow` at 1 the field shows the first and counts 2 others. An
  // empty list would give 0 - 1 = -1, which is why the count below is held at 0 or more.
  const { data = [], itemsToShow = 1, label = '', error, disabled = false, style, iconStyle } = props
  const t = useT()
  const { gray1 } = useTheme().colors.palettes
  const sheet = useSheet()
  return (
    <View>
      <PickerField
        label={label}
        text={data.slice(0, itemsToShow).join(', ')}
        othersCount={Math.max(data.length - itemsToShow, 0)}
        error={error}
        disabled={disabled}
        onPress={() => sheet.open()}
        style={[styles.field, style]}
        pressableStyle={disabled && { backgroundColor: gray1 }}
        iconStyle={iconStyle}
      />
      <FieldError error={error} style={styles.error} />
      <SheetModal
        reference={sheet.reference}
        headerTitle={t(props.headerTitle ?? 'brv_label_picker')}
        headerRightIcon={<></>}
        showBottomButton={props.showBottomButton}
        bottomButtonTitle={props.bottomButtonTitle}
        childrenContainerStyle={styles.body}
        childrenContentContainerStyle={styles.content}
        render={(close) => <Values {...props} data={data} close={close} />}
      />
    </View>
  )
}

/**
 * `data` is required here: the field passes it after the spread props, so its default of an empty
 * list replaces an undefined one.
 */
type ValuesProps = SuggestionsMultiInputProps & { data: readonly string[]; close: () => void }

/**
 * `onBottomButtonPress` is taken out of the props because it must only be called by `save`, with
 * the finished list.
 */
function Values({ data, close, onBottomButtonPress, ...props }: ValuesProps) {
  const t = useT()
  // Gives `save` access to text that hasn't become a tag yet and so isn't in `values`.
  const input = useRef<SuggestionsInputReference>(null)
  // Tags changed through the input pass a `Set` on their way here, which drops repeated values and
  // keeps the order of the first ones.
  const [values, setValues] = useFormState(data)
  // The message for the text in the sheet. Validation sets it and the next typing clears it.
  const [refusal, setRefusal] = useState<FieldMessages>(null)

  const save = () => {
    // Three answers are possible: a text that was taken in, an empty one where nothing was typed,
    // and null for a text that isn't valid. A missing input counts as null too.
    const standing = input.current?.commit() ?? null
    // The sheet stays open and the parent hears nothing, so the text can still be corrected.
    if (standing === null) return
    close()
    // `values` is the list of this render and can't show what `commit` has just added, so the text
    // is appended here. With `['a']` in the list and "b" still typed, the parent gets `['a',
    // 'b']`.
    onBottomButtonPress?.(standing ? [...values, standing] : [...values])
  }

  return (
    <SheetContent onBottomButtonPress={save}>
      <CardWrapper>
        <SuggestionsInput
          reference={input}
          tags={values}
          onChangeTags={(tags) => setValues([...new Set(tags)])}
          onAddNewTag={(text) => setValues((current) => [...current, text])}
          labelExtractor={props.labelExtractor}
          suggestions={props.suggestions}
          type={props.type}
          name={props.name}
          stateName={props.stateName}
          isMultiple
          allowCustomTags
          isReuqired={props.isRequired}
          validationHook={props.validationHook}
          onValidate={(errors) => {
            // Keeps this field's entry alone; null, where there is none, takes the message away.
            setRefusal(errors[props.name ?? ''] ?? null)
            // The parent gets the whole set of errors, not just the entry kept here.
            props.onValidate?.(errors)
          }}
          setFieldError={() => setRefusal(null)}
          showError={firstMessage(refusal)}
          label={props.sheetInputLabel}
          placeholder={props.placeholder}
          inputProps={props.inputProps}
          showChevron={props.showChevron}
        />
      </CardWrapper>
      <FieldError error={refusal} style={styles.error} />
      <Text size="size6" color="light2" text={props.hintText ?? t('brv_label_comma_to_seperate')} style={styles.hint} />
    </SheetContent>
  )
}

/**
 * `field` removes the border and the background of the picker, and `error` serves both the message
 * on the form and the one in the sheet.
 */
const styles = {
  field: { height: 60, borderWidth: 0, backgroundColor: 'transparent' },
  error: { marginLeft: 4 },
  body: { paddingHorizontal: 8, backgroundColor: 'rgba(250, 250, 250, 0.93)' },
  content: { width: '100%' },
  hint: { marginTop: 8, marginHorizontal: 4 },
} as const

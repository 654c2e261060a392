/*
 * Shows one screening question and passes on what was typed or pressed. It keeps nothing: the
 * answers come in as props, and the form works out from the question's type whether a pressed
 * option replaces the answer or joins it. Questions of type text, and those without options, get
 * an input; the others get a picker.
 */
import { View } from 'react-native'
import type { Answers, BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { FieldError, globalStyles, Input, SearchablePicker, Text, type FieldMessages } from '@/ui'

type Question = NonNullable<BookingProposal['screening_questions']>[number]

type ScreeningQuestionFieldProps = {
  question: Question
  /**
   * One string, or a list for a question with several choices; null is shown as an empty text.
   */
  answers: Answers | null
  /** It must be answered, and wasn't. */
  error: FieldMessages | undefined
  /** Hears the text, or the option that was pressed. */
  onAnswer: (answer: string) => void
}

/** What marks the options of each type of question. */
const MARKS = {
  dropdown: { checkedIconName: 'check', showUnSelectedIcon: false },
  radio: { checkedIconName: 'radio-button-checked', unCheckedIconName: 'radio-button-off' },
  checkbox: { checkedIconName: 'check-box', showOthersCount: true },
} as const

const ICON_SIZE = { checkedIconSize: 20, unCheckedIconSize: 20 }

/** A question of the customer with its answer. */
export function ScreeningQuestionField(props: ScreeningQuestionFieldProps) {
  const { question, answers, error, onAnswer } = props
  // The check for 'text' below narrows it, so MARKS needs an entry for every type but that one.
  const { type } = question
  const t = useT()
  // Serves as the visible heading and as the label of the group, so a screen reader also hears
  // whether an answer is required.
  const text = `${question.question} (${t(question.required ? 'brv_label_required' : 'brv_label_optional')})`
  return (
    <View role="group" aria-label={text} style={globalStyles.gap8}>
      <Text size="size6" weight="semibold" color={error ? 'error' : 'default'} text={text} />
      {type === 'text' || !question.options?.length ? (
        <Input label={t('Your answer')} value={String(answers ?? '')} onChangeText={onAnswer} />
      ) : (
        <SearchablePicker
          label={t('brv_label_select_answer')}
          headerTitle="brv_label_options"
          options={question.options?.map((option) => ({ value: option, label: option }))}
          multiselect={type === 'checkbox'}
          selected={answers}
          onValueChange={(option) => onAnswer(option)}
          showSelectedIcon
          listItemStyle={globalStyles.justifyFlexStart}
          listItemProps={ICON_SIZE}
          {...MARKS[type]}
        />
      )}
      <FieldError error={error} />
    </View>
  )
}

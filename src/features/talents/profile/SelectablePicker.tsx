/*
 * Lets a talent choose services and answer the questions about each, inside one multiselect
 * picker. The choice and its answers stay with the caller in selectedItems, while
 * useSelectablePicker supplies validation, toggling and what is asked about a service. A ticked
 * row unfolds its questions, each of which is a picker of its own. An answer travels up with its
 * question id and gets the service id in the outer component.
 */
import { View, type ViewStyle } from 'react-native'
import type { ServiceQuestion } from '@/api/serviceQuestions'
import type { Service } from '@/api/services'
import { useT } from '@/i18n'
import { Checkbox, Divider, globalStyles, NotLoaded, SearchablePicker, SmallSpinner } from '@/ui'
import { useSelectablePicker, type SelectablePickerOptions } from './useSelectablePicker'

/**
 * The query feeds the picker's list of options; the remaining props go to the hook.
 */
type SelectablePickerProps = SelectablePickerOptions & {
  query: { data: { list: Service[] } | undefined; isFetching: boolean; error: unknown; refetch: () => unknown }
}

/** The services that a talent offers, each with what is asked about it. */
export function SelectablePicker({ query, ...options }: SelectablePickerProps) {
  const t = useT()
  const { states, eventHandlers } = useSelectablePicker(options)
  const { selectedItems } = options
  // Integer-like keys are listed in ascending order, so with services 12 and 3 chosen this is
  // service 3, whichever was ticked first. With nothing chosen it is undefined and there is no
  // label.
  const [first] = Object.values(selectedItems)
  return (
    <SearchablePicker
      label={t('brv_label_services')}
      multiselect
      showOthersCount
      options={(query.data?.list ?? []).map(({ id, name }) => ({ value: id, label: t(name) }))}
      selected={states.ids}
      selectedItemLabel={first && t(first.name)}
      query={query}
      validateBeforeClose
      validator={eventHandlers.validate}
      onOpen={() => eventHandlers.setIsOpen(true)}
      onClose={() => eventHandlers.setIsOpen(false)}
      renderListItem={({ item }) => (
        <ListItem
          label={item.label}
          checked={item.value in selectedItems}
          asked={eventHandlers.askedAbout(item.value)}
          unanswered={states.unanswered}
          onPress={() => eventHandlers.toggle(item.value, item.label)}
          onAnswer={(question, answer) => eventHandlers.answer(item.value, question, answer)}
        />
      )}
    />
  )
}

/**
 * Undefined questions mean that they are still loading or couldn't be read, while an empty array
 * means that there is nothing to ask. The answers map a question id to the ids of its chosen
 * answers.
 */
type Asked = {
  questions?: ServiceQuestion[]
  answers: Record<number, number[]>
  error: unknown
  refetch: () => unknown
  isFetching: boolean
}

type QuestionsProps = {
  asked: Asked
  /** Ids of the questions that must be answered first. */
  unanswered: readonly number[]
  /**
   * Gets one answer id per call, although a question can hold several.
   */
  onAnswer: (question: number, answer: number) => void
}

type ListItemProps = Omit<QuestionsProps, 'asked'> & {
  label: string
  checked: boolean
  /**
   * Where this is undefined, even a ticked row shows no questions.
   */
  asked?: Asked
  onPress: () => void
}

const ListItem = ({ label, checked, asked, onPress, ...rest }: ListItemProps) => (
  <View style={globalStyles.borderBottom1}>
    <Checkbox label={label} value={checked} onValueChange={onPress} style={styles.row} />
    {checked && asked ? <Questions asked={asked} {...rest} /> : null}
  </View>
)

/**
 * A question is marked as required only while it is in unanswered and has no answer, so the mark
 * goes once one is chosen. With unanswered [21, 22] and answers { 22: [222] }, only 21 is marked.
 */
function Questions({ asked, unanswered, onAnswer }: QuestionsProps) {
  const t = useT()
  const { questions, answers, isFetching, error, refetch } = asked
  // Has to come before the length check, which would throw on undefined.
  if (!questions) return isFetching ? <SmallSpinner /> : <NotLoaded error={error} onReload={refetch} />
  if (!questions.length) return null
  return (
    <View style={styles.questions}>
      <Divider text="Service Questions" />
      {questions.map(({ id, question, answers: known }) => (
        <SearchablePicker
          key={id}
          label={t(question)}
          headerTitle="brv_label_select_answer"
          multiselect
          showOthersCount
          showSelectedIcon
          renderItemSeperator
          listItemStyle={globalStyles.justifyFlexStart}
          options={known?.map((answer) => ({ value: answer.id, label: t(answer.answer) }))}
          selected={answers[id]}
          error={unanswered.includes(id) && !answers[id]?.length && t('brv_label_required')}
          onValueChange={(answer) => onAnswer(id, answer)}
        />
      ))}
    </View>
  )
}

const styles = {
  row: { minHeight: 50 },
  questions: { gap: 12, paddingBottom: 16 },
} satisfies Record<string, ViewStyle>

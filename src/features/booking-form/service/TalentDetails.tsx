/*
 * Loads the questions of the chosen service and draws a picker for each. The answers live in the
 * booking form: a tap goes through `toggleAnswer`, and the new list comes back as the selection.
 */
import { View } from 'react-native'
import type { ServiceQuestion } from '@/api/serviceQuestions'
import { useT } from '@/i18n'
import { Divider, globalStyles, NotLoaded, SearchablePicker, SmallSpinner } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { useBookingServiceQuestions } from '../choices'
import { toggleAnswer } from './rules'

/** What talents for the chosen service should know: one choice of answers for each of its questions. */
export function TalentDetails({ isDisabled }: { isDisabled: boolean }) {
  const t = useT()
  const { service_id } = useBookingFormContext().bookingForm
  const { useServiceQuestions: query } = useBookingServiceQuestions({ service_id })
  const { data, isLoading, error, refetch } = query
  if (isLoading) return <SmallSpinner />
  // An error counts only while there is no data; if a later fetch fails, the questions already
  // loaded stay in use.
  if (error && !data) return <NotLoaded error={error} onReload={refetch} />
  // Without questions not even the heading is shown.
  if (!data?.list.length) return null
  return (
    <View style={[globalStyles.gap12, globalStyles.marginBottom16]}>
      <Divider text={t('brv_label_talent_details')} style={globalStyles.marginVertical8} />
      {data.list.map((question) => (
        <AnswerPicker key={question.id} question={question} isDisabled={isDisabled} />
      ))}
    </View>
  )
}

function AnswerPicker({ question, isDisabled }: { question: ServiceQuestion; isDisabled: boolean }) {
  const t = useT()
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  // Undefined until the question is answered, and again once its last answer is taken back. With 3
  // and 5 given, a tap on 3 leaves 5, and a tap on 5 then removes the entry. Taps are applied to
  // the latest questions, not to this value, so two quick ones both count.
  const given = bookingForm.questions.find(({ service_question_id }) => service_question_id === question.id)
  return (
    <SearchablePicker
      label={t(question.question)}
      headerTitle="brv_label_select_answer"
      options={question.answers?.map(({ id, answer }) => ({ value: id, label: t(answer) }))}
      selected={given?.answers ?? []}
      onValueChange={(answer) =>
        onUpdateBookingFormState(({ questions }) => ({ questions: toggleAnswer(questions, question.id, answer) }))
      }
      multiselect
      showOthersCount
      showSelectedIcon
      listItemStyle={globalStyles.justifyFlexStart}
      disabled={isDisabled}
    />
  )
}

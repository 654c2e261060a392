/*
 * Shows the screening questions of a booking in a scrollable sheet that the caller opens through
 * the reference. Each question is drawn by QuestionItem with its type and, where it has them, its
 * numbered options.
 */
import { View } from 'react-native'
import type { ScreeningQuestion } from '@/api/bookings'
import { sentenceCase, useT } from '@/i18n'
import { DetailValue, globalStyles, SheetModal, Text, type SheetModalProps } from '@/ui'
import { FACT } from '../../looks'

type Question = Omit<ScreeningQuestion, 'id' | 'options' | 'required'> & {
  /** One that is being set up has none. */
  id?: number | string
  /**
   * Bare strings and objects with a value may both occur; QuestionItem tells them apart by typeof.
   */
  options?: readonly (string | { value?: string })[] | null
}

type ScreeningQuestionsPreviewProps = {
  questions?: readonly Question[] | null
  reference: SheetModalProps['reference']
}

export function ScreeningQuestionsPreview({ questions, reference }: ScreeningQuestionsPreviewProps) {
  const t = useT()
  // The index is part of each key because questions without an id would otherwise all share
  // "undefined".
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_screening_questions')}
      headerRightIcon={<></>}
      scrollable
      childrenContentContainerStyle={[globalStyles.gap16, globalStyles.paddingVertical16]}
    >
      {questions?.map((question, index) => (
        <QuestionItem key={`${question.id} ${index}`} item={question} />
      ))}
    </SheetModal>
  )
}

export function QuestionItem({ item }: { item: Question }) {
  const { question, type, options } = item
  // Options are numbered from 1. A question of type text shows none, even if some are present.
  return (
    <View style={globalStyles.gap4}>
      <Text {...FACT} text={question} />
      <DetailValue text={sentenceCase(type)} />
      {type === 'text'
        ? null
        : options?.map((option, index) => (
            <Text key={index} size="size6" color="default">
              {index + 1}. {typeof option === 'string' ? option : option.value}
            </Text>
          ))}
    </View>
  )
}

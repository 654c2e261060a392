/*
 * Edits the list of screening questions in a sheet, one card per question. The draft and its
 * errors live in useQuestions, and the cards get that whole editor, so they change the draft
 * directly. Nothing reaches the caller until the header's save action finds no gaps.
 */
import { useT } from '@/i18n'
import { globalStyles, SheetContent, SheetModal, type SheetModalProps } from '@/ui'
import { AddLink } from '../AddLink'
import type { FormQuestion } from '../form'
import { QuestionCard } from './QuestionCard'
import { useQuestions } from './useQuestions'

type MarketplaceQuestionSheetProps = {
  reference: SheetModalProps['reference']
  items: FormQuestion[]
  onSave: (questions: FormQuestion[]) => void
}

/** What talents and suppliers are asked when they make a proposal. */
export function MarketplaceQuestionSheet({ reference, items, onSave }: MarketplaceQuestionSheetProps) {
  const t = useT()
  // Called once here rather than in each card, since validation has to see all questions together.
  const editor = useQuestions(items)
  const { questions } = editor.states
  const { handleQuestionsValidation, handleAddMoreQuestion } = editor.eventHandlers
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_screening_questions')}
      headerRightTitle={t('brv_label_save')}
      scrollable
      childrenContentContainerStyle={[globalStyles.gap12, globalStyles.paddingVertical8]}
      render={(close) => (
        <SheetContent
          onHeaderRightPress={() => {
            // Validation also stores the gaps it finds, which marks the fields in the cards. With
            // gaps the sheet stays open and onSave isn't called.
            if (!handleQuestionsValidation()) return
            onSave(questions)
            close()
          }}
        >
          {questions.map((question, index) => (
            <QuestionCard key={question.id} item={question} position={index + 1} editor={editor} />
          ))}
          <AddLink text={t('brv_label_add_more_question')} onPress={handleAddMoreQuestion} />
        </SheetContent>
      )}
    />
  )
}

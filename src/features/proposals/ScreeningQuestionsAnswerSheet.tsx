/*
 * Shows screening questions with their answers in a sheet that the owner of `reference` opens. The
 * sheet takes its content from a render function, and the list inside it keeps for itself whether
 * it is cut or whole.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { DetailValue, globalStyles, SheetContent, SheetModal, Text, type SheetReference } from '@/ui'
import { ShowMoreButton } from './ShowMoreButton'

/**
 * A proposal may come without questions, so the caller has to rule that out first.
 */
type Answered = NonNullable<BookingProposal['screening_questions']>

type ScreeningQuestionsAnswerSheetProps = { reference: { current: SheetReference | null }; items: Answered }

/** What the applicant answered to the customer's questions. */
export function ScreeningQuestionsAnswerSheet({ reference, items }: ScreeningQuestionsAnswerSheetProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_screening_questions')}
      headerRightIcon={<></>}
      scrollable
      childrenContentContainerStyle={[globalStyles.gap16, globalStyles.paddingVertical16]}
      render={() => (
        <SheetContent>
          <Questions items={items} />
        </SheetContent>
      )}
    />
  )
}

const FIRST = 5

function Questions({ items }: { items: Answered }) {
  const [isOpen, setIsOpen] = useState(false)
  // `answers` may be one value, a list or missing, and is brought into a flat list before joining:
  // 'Yes' gives "A: Yes", ['Yes', 'No'] gives "A: Yes, No", and null gives "A: " with nothing
  // after it.
  return (
    <>
      {items.slice(0, isOpen ? undefined : FIRST).map(({ id, question, answers }) => (
        <View key={id} style={globalStyles.gap4}>
          <Text size="size6" weight="semibold" color="light" text={`Q: ${question}`} />
          <DetailValue text={`A: ${[answers ?? []].flat().join(', ')}`} />
        </View>
      ))}
      {items.length > FIRST ? <ShowMoreButton isOpen={isOpen} onChange={setIsOpen} /> : null}
    </>
  )
}

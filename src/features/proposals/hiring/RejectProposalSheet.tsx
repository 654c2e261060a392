import { useState } from 'react'
import { useT } from '@/i18n'
import { Card, globalStyles, Input, RadioItem, SheetContent, SheetModal, type SheetReference } from '@/ui'
import { useBookingProposalDetailContext, type Rejection } from '../detail/BookingProposalDetailContext'

const OTHER = 0

/** By the ids that the server knows. */
const REASONS = [
  [1, 'brv_label_already_worked_with_talent'],
  [2, 'brv_label_not_satisfied'],
  [3, 'brv_label_hired_someone_else'],
  [OTHER, 'brv_label_custom'],
] as const

const EMPTY: Rejection = { rejectReasonID: OTHER, customRejectReason: '' }

/** Turns the proposal down. */
export function RejectProposalSheet({ reference }: { reference: { current: SheetReference | null } }) {
  const t = useT()
  const { states, events } = useBookingProposalDetailContext()
  const [rejection, setRejection] = useState(EMPTY)
  const change = (changes: Partial<Rejection>) => setRejection((current) => ({ ...current, ...changes }))

  const reject = async (close: () => void) => {
    if (await events.handleRejectBookingProposal(rejection)) close()
  }
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_reject_talent')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_reject')}
      childrenContentContainerStyle={[globalStyles.gap16, globalStyles.paddingVertical16]}
      render={(close) => (
        <SheetContent loading={states.isRejecting} onBottomButtonPress={() => reject(close)}>
          <Card.CardWrapper role="radiogroup">
            {REASONS.map(([id, label]) => (
              <RadioItem
                key={id}
                label={t(label)}
                selected={id === rejection.rejectReasonID}
                isLastItem={id === OTHER}
                onValueChange={() => change({ rejectReasonID: id })}
              />
            ))}
          </Card.CardWrapper>
          {rejection.rejectReasonID === OTHER ? (
            <Input
              multiline
              autoCapitalize="none"
              label={t('brv_label_other')}
              value={rejection.customRejectReason}
              onChangeText={(customRejectReason) => change({ customRejectReason })}
              containerStyle={styles.text}
            />
          ) : null}
        </SheetContent>
      )}
    />
  )
}

const styles = { text: { minHeight: 120 } }

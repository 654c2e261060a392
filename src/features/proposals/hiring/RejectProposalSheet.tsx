/*
 * Asks why the proposal is turned down and sends the answer through the context's reject handler.
 * The form is one object with the reason's ID and the user's own text, and it is kept outside the
 * sheet's content. The text field appears for OWN_REASON alone. The sheet closes when the handler
 * answers true and otherwise stays as it was filled in.
 */
import { useState } from 'react'
import { FilledIn } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { Card, globalStyles, Input, RadioItem, SheetContent, SheetModal, type SheetReference } from '@/ui'
import { TalentRow } from '../BookingProposalDetails'
import { useBookingProposalDetailContext, type Rejection } from '../detail/BookingProposalDetailContext'
import { OWN_REASON, REJECT_REASONS } from '../proposal'

/**
 * The form opens with the user's own reason selected and nothing written, so the text field is
 * visible at once.
 */
const EMPTY: Rejection = { rejectReasonID: OWN_REASON, customRejectReason: '' }

/** Turns the proposal down. */
export function RejectProposalSheet({ reference }: { reference: { current: SheetReference | null } }) {
  const t = useT()
  const { states, memos, events } = useBookingProposalDetailContext()
  const [rejection, setRejection] = useState(EMPTY)
  // Merges a part into the latest state, so choosing another reason doesn't wipe the text. It is
  // back when the user returns to OWN_REASON; the handler leaves it out of what is sent for a
  // listed reason.
  const change = (changes: Partial<Rejection>) => setRejection((current) => ({ ...current, ...changes }))

  const reject = async (close: () => void) => {
    // The whole form is handed over as it is, without a check that a text was written.
    if (await events.handleRejectBookingProposal(rejection)) close()
  }
  // The item for OWN_REASON is drawn as the last of the group, so REJECT_REASONS has to end with
  // it. The text field then follows directly below its item.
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
          <FilledIn form={rejection} />
          <TalentRow memos={memos} />
          <Card.CardWrapper role="radiogroup">
            {REJECT_REASONS.map(([id, label]) => (
              <RadioItem
                key={id}
                label={t(label)}
                selected={id === rejection.rejectReasonID}
                isLastItem={id === OWN_REASON}
                onValueChange={() => change({ rejectReasonID: id })}
              />
            ))}
          </Card.CardWrapper>
          {rejection.rejectReasonID === OWN_REASON ? (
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

/*
 * Shows a sheet with a text field for the reason and a button that carries out the rejection. The
 * text lives in the review's state and the sheet is reached through its ref, so this component
 * keeps nothing.
 */
import { useT } from '@/i18n'
import { Input, SheetModal } from '@/ui'
import type { useLeavesReview } from './useLeavesReview'

/** Asks why leave is refused. The text stays for the next time. */
export function ReasonSheet({ review }: { review: ReturnType<typeof useLeavesReview> }) {
  const t = useT()
  const label = t('brv_label_reason_of_rejection')
  // The empty fragment fills the right side of the header with nothing visible.
  return (
    <SheetModal
      reference={review.refs.reasonSheet.reference}
      headerTitle={label}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_add_reason')}
      onBottomButtonPress={review.eventHandlers.onRejectBtnPress}
    >
      <Input
        multiline
        autoCapitalize="none"
        label={label}
        value={review.states.reason}
        onChangeText={review.eventHandlers.setReason}
        containerStyle={styles.text}
      />
    </SheetModal>
  )
}

const styles = { text: { minHeight: 120 } }

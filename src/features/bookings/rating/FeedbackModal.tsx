import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  FieldError,
  FloatingTextInput,
  globalStyles,
  Picker,
  Rating,
  SheetModal,
  Text,
  type SheetReference,
} from '@/ui'
import { phrasesFor } from '../rules'
import { useRateBooking } from './useRateBooking'

type FeedbackModalProps = {
  title?: string
  /** The booking that is rated. */
  itemId?: number
  /** The user who gets the rating. */
  receiverInfo?: { id?: number } | null
  feedbackModalRef: { current: SheetReference | null }
  /** Hears `false` whenever the sheet closes. */
  setShowRatingModal?: (isShown: false) => void
  /** Called once the rating is sent, before the sheet closes. */
  refetchBooking?: () => void
}

/** One side of a completed booking rates the other. */
export function FeedbackModal(props: FeedbackModalProps) {
  const { title = 'Give rating', itemId, receiverInfo, feedbackModalRef, setShowRatingModal, refetchBooking } = props
  const t = useT()
  const close = () => feedbackModalRef.current?.close()
  const { state, setters, eventHandlers } = useRateBooking(
    { itemId, receiverInfo },
    {
      onSuccess() {
        refetchBooking?.()
        close()
      },
      onError: close,
    },
  )
  const { rating, option, comment, errors, isLoading } = state
  return (
    <SheetModal
      reference={feedbackModalRef}
      headerTitle={title}
      showSheetHeader={false}
      scrollable
      childrenContentContainerStyle={styles.content}
      showBottomButton
      bottomButtonTitle={t('brv_label_submit')}
      loading={isLoading}
      onBottomButtonPress={eventHandlers.onSubmit}
      onClose={() => setShowRatingModal?.(false)}
    >
      <Text accessibilityRole="header" size="size4" weight="bold" color="default" align="center" text={title} />
      <Rating startingValue={rating} onFinishRating={eventHandlers.onRateChange} />
      <FieldError error={errors.rating} />
      <Picker
        options={phrasesFor(rating).map((phrase) => ({ value: phrase, label: phrase }))}
        selected={option}
        placeholder={t('brv_label_suggestions')}
        handleSelect={setters.setOption}
        style={globalStyles.bgWhite}
      />
      <FloatingTextInput
        multiline
        numberOfLines={15}
        label={t('brv_label_any_other_comment')}
        value={comment}
        error={errors.comment}
        onChangeText={setters.setComment}
        inputContainerStyle={styles.comment}
      />
    </SheetModal>
  )
}

const styles = {
  // Below the fields is room for the keyboard.
  content: { gap: 16, paddingTop: 16, paddingBottom: 150 },
  comment: { height: 150 },
} satisfies Record<string, ViewStyle>

import { useState } from 'react'
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  FieldError,
  FloatingTextInput,
  globalStyles,
  Picker,
  Rating,
  SheetContent,
  SheetModal,
  Text,
  type SheetModalProps,
} from '@/ui'
import { phrasesFor, type Rated } from '../rules'
import { useRateBooking } from './useRateBooking'

type FeedbackModalProps = {
  title?: string
  /** The booking that is rated. */
  itemId?: number
  /** The user who gets the rating. */
  receiverInfo?: Rated | null
  /** Where several talents were there, one of them is chosen: a booking has one rating for each side. */
  receivers?: readonly Rated[]
  /** It isn't known yet who was there. */
  isLoading?: boolean
  feedbackModalRef: SheetModalProps['reference']
  /** Called once the rating is sent, before the sheet closes. */
  refetchBooking?: () => void
}

/** One side of a completed booking rates the other. */
export function FeedbackModal(props: FeedbackModalProps) {
  const { title = 'Give rating', feedbackModalRef } = props
  const t = useT()
  return (
    <SheetModal
      reference={feedbackModalRef}
      headerTitle={title}
      showSheetHeader={false}
      scrollable
      childrenContentContainerStyle={styles.content}
      showBottomButton
      bottomButtonTitle={t('brv_label_submit')}
      render={(close) => <FeedbackForm {...props} title={title} close={close} />}
    />
  )
}

type FeedbackFormProps = FeedbackModalProps & { close: () => void }

function FeedbackForm(props: FeedbackFormProps) {
  const { title, itemId, receiverInfo, receivers: others = [], refetchBooking, close } = props
  const t = useT()
  const [rated, setRated] = useState<Rated | null>(null)
  if (!rated && receiverInfo && !props.isLoading) setRated(receiverInfo)
  // Who has a rating leaves the list, also where its answer was lost: what is written here is for nobody else.
  const receivers = !rated || others.some(({ id }) => id === rated.id) ? others : [rated, ...others]
  const { state, setters, eventHandlers } = useRateBooking(
    { itemId: rated?.booking_id ?? itemId, receiverInfo: rated },
    {
      onSuccess() {
        refetchBooking?.()
        close()
      },
    },
  )
  const { rating, option, comment, errors, isLoading } = state
  return (
    <SheetContent isLoadingChildren={props.isLoading} loading={isLoading} onBottomButtonPress={eventHandlers.onSubmit}>
      <Text accessibilityRole="header" size="size4" weight="bold" color="default" align="center" text={title} />
      {receivers.length > 1 ? (
        <Picker
          label={t('brv_label_talent')}
          options={receivers.flatMap(({ id, name }) => (id ? { value: id, label: name ?? `Talent # ${id}` } : []))}
          selected={rated?.id}
          handleSelect={(chosen) => setRated(receivers.find(({ id }) => id === chosen) ?? null)}
          style={globalStyles.bgWhite}
        />
      ) : null}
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
    </SheetContent>
  )
}

const styles = {
  // Below the fields is room for the keyboard.
  content: { gap: 16, paddingTop: 16, paddingBottom: 150 },
  comment: { height: 150 },
} satisfies Record<string, ViewStyle>

/*
 * Draws a sheet in which a talent gets a rating, one of four fixed reasons and a free comment. The
 * outer component supplies only the frame, whose render function hands its close function to the
 * form inside. The form keeps no state of its own: values, errors and the loading flag come from
 * useRateBooking, and each control writes back through that hook's setters or handlers.
 */
import { useRateBooking, type CalendarEntry } from '@/features/bookings'
import { useT } from '@/i18n'
import {
  FieldError,
  FloatingTextInput,
  globalStyles,
  Rating,
  SheetContent,
  SheetModal,
  type SheetModalProps,
} from '@/ui'
import { ChoiceButtons } from './ChoiceButtons'

/**
 * Each text serves as both id and title below, so the English words themselves reach setOption.
 * They must stay distinct, since ChoiceButtons uses the id as its key and to find the chosen one.
 */
const REASONS = ['Unresponsible', 'Poor Communication', 'Not wearing mask', 'Misbehaviour']

type BookingsGiveRatingProps = { reference: SheetModalProps['reference']; shift?: CalendarEntry }

/** The customer rates the talent who had a shift of a completed booking. */
export function BookingsGiveRating({ reference, shift }: BookingsGiveRatingProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="80%"
      headerTitle={t('brv_label_give_rating_to_talent')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_submit')}
      childrenContentContainerStyle={[globalStyles.gap16, globalStyles.paddingVertical16]}
      render={(close) => <RatingForm shift={shift} close={close} />}
    />
  )
}

function RatingForm({ shift, close }: Pick<BookingsGiveRatingProps, 'shift'> & { close: () => void }) {
  const t = useT()
  // The shift is optional, so both ids are undefined while none is selected.
  const rated = { itemId: shift?.booking.id, receiverInfo: { id: shift?.talent_id } }
  const { state, setters, eventHandlers } = useRateBooking(rated, { onSuccess: close })
  const { rating, option, comment, errors, isLoading } = state
  return (
    <SheetContent loading={isLoading} onBottomButtonPress={eventHandlers.onSubmit}>
      <Rating startingValue={rating} onFinishRating={eventHandlers.onRateChange} style={globalStyles.alignSelfCenter} />
      <FieldError error={errors.rating} />
      <ChoiceButtons
        columns={2}
        options={REASONS.map((reason) => ({ id: reason, title: reason }))}
        selected={option}
        onSelect={setters.setOption}
      />
      <FloatingTextInput
        multiline
        label={t('brv_label_any_other_comment')}
        value={comment}
        error={errors.comment}
        onChangeText={setters.setComment}
        inputContainerStyle={styles.comment}
      />
    </SheetContent>
  )
}

const styles = { comment: { height: 120 } }

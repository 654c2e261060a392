import type { Booking } from '@/api/bookings'
import { useRateBooking } from '@/features/bookings'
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

const REASONS = ['Unresponsible', 'Poor Communication', 'Not wearing mask', 'Misbehaviour']

type BookingsGiveRatingProps = { reference: SheetModalProps['reference']; booking?: Booking }

/** The customer rates the talent of a completed booking. */
export function BookingsGiveRating({ reference, booking }: BookingsGiveRatingProps) {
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
      render={(close) => <RatingForm booking={booking} close={close} />}
    />
  )
}

function RatingForm({ booking, close }: Pick<BookingsGiveRatingProps, 'booking'> & { close: () => void }) {
  const t = useT()
  const receiverInfo = { id: booking?.assigned_booking_talents?.[0]?.talent_id }
  const { state, setters, eventHandlers } = useRateBooking({ itemId: booking?.id, receiverInfo }, { onSuccess: close })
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

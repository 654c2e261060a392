/*
 * Shows the sheet in which a customer lists times for an interview and sends them. The drafts and
 * the actions on them come from useSuggestedSlots; the component numbers the drafts, gives each to
 * an InterviewScheduleItem and wires up the buttons. The sheet's close function is handed to the
 * cancel and send actions, so closing is left to them.
 */
import { View } from 'react-native'
import type { Time } from '@/api/helpers/time'
import type { BookingInterviewRequest, InterviewSlot } from '@/api/interviews'
import { useT } from '@/i18n'
import { BarButton, Footer, globalStyles, Link, SheetContent, SheetModal, Text, type SheetModalProps } from '@/ui'
import { InterviewScheduleItem } from './InterviewScheduleItem'
import { isReversed } from './rules'
import { useSuggestedSlots } from './useSuggestedSlots'

export type ScheduleInterviewProps = {
  reference: SheetModalProps['reference']
  /** The times that are suggested already. */
  interview?: BookingInterviewRequest | null
  /** The latest moment for an interview. */
  minDate: Time
  /** Gets all times as a request takes them, now and before. Answers whether they were sent: the sheet closes then. */
  onAskSupplierBtnPress: (schedules: InterviewSlot[], before: InterviewSlot[]) => Promise<boolean>
}

/** The customer suggests times for an interview. Unless they are cancelled, they are there again when it is next opened. */
export function ScheduleInterviewSheet(props: ScheduleInterviewProps) {
  // The props stay whole because the hook takes them all, including the callback for sending,
  // which isn't used here directly.
  const { reference, interview, minDate } = props
  const t = useT()
  const { states, eventHandlers } = useSuggestedSlots(props)
  // A slot from 09:45 to 07:30 disables the buttons below. One with an empty start or end doesn't,
  // since isReversed is false until both are chosen.
  const { slots } = states
  // Rows are keyed by the draft's own key, not by its index: when the second of three is removed,
  // the third keeps its fields and becomes number 2. The first row gets no onDelete, so the list
  // can't be emptied from here.
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(interview ? 'brv_label_edit_interview' : 'brv_label_create_interview')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      childrenContentContainerStyle={{ gap: 16, paddingBottom: 16 }}
      render={(close) => (
        <SheetContent
          renderBottomButton={
            <SheetBottomButtons
              disabled={slots.some(isReversed)}
              onPressCancel={() => eventHandlers.cancel(close)}
              onPressAskSupplier={() => eventHandlers.askSupplier(close)}
            />
          }
        >
          <Text size="size6" color="default" text={t('brv_label_suggest_date_and_time')} />
          {slots.map((slot, index) => (
            <InterviewScheduleItem
              key={slot.key}
              slot={slot}
              number={index + 1}
              minDate={minDate}
              onChange={eventHandlers.change}
              onDelete={index > 0 ? () => eventHandlers.remove(slot) : undefined}
            />
          ))}
          <View style={globalStyles.alignCenter}>
            <Link
              accessibilityRole="button"
              weight="bold"
              text={`+ ${t('brv_label_suggest_more')}`}
              onPress={eventHandlers.addSlot}
            />
          </View>
        </SheetContent>
      )}
    />
  )
}

type SheetBottomButtonsProps = {
  disabled: boolean
  onPressCancel: () => void
  /**
   * Returning unknown lets an asynchronous handler be passed as it is.
   */
  onPressAskSupplier: () => unknown
}

function SheetBottomButtons({ disabled, onPressCancel, onPressAskSupplier }: SheetBottomButtonsProps) {
  const t = useT()
  return (
    <Footer>
      <BarButton title={t('brv_label_cancel')} disabled={disabled} onPress={onPressCancel} />
      <BarButton isFilled title={t('brv_label_ask_supplier')} disabled={disabled} onPress={onPressAskSupplier} />
    </Footer>
  )
}

import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import type { BookingChangeRequest } from '@/api/shiftsChangeService'
import { useT } from '@/i18n'
import { globalStyles, Page, Text } from '@/ui'
import { shiftOf, SwapTransferIndicator } from '../cards'
import { LoadedRequest } from '../LoadedRequest'
import { isRequestApproved, isRequestAssigned, isRequestRejected } from '../rules'
import { EventComponent } from '../schedule/EventComponent'
import { applyEventsSchema } from '../schedule/events'
import { useShiftsHook } from '../schedule/useShiftsHook'
import { Week } from '../schedule/Week'
import { useBookingChangeRequests, type ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest, type LoadedChangeRequest } from '../useChangeRequest'
import { AnswerBar } from './AnswerBar'
import { TalentsShift } from './TalentsShift'
import { useAnswering } from './useAnswering'

/** Where a colleague offers a shift in return for another one, or doesn't. */
export function ReceiveSwapChangeRequest({ props }: { props: ChangeRequestProps }) {
  const loaded = useChangeRequest(props)
  return (
    <LoadedRequest loaded={loaded}>
      {(request) => <Swap request={request} loaded={loaded} props={props} />}
    </LoadedRequest>
  )
}

type SwapProps = { request: BookingChangeRequest; loaded: LoadedChangeRequest; props: ChangeRequestProps }

function Swap({ request, loaded, props }: SwapProps) {
  const { isTaken, offer, reject } = useAnswering(request, { notification_id: props.notification_id, leaves: true })
  const [selectedID, setSelectedID] = useState<number | null>(null)
  if (props.readonly || isTaken) return <BothShifts request={request} loaded={loaded} />
  const isSettled = [isRequestAssigned, isRequestApproved, isRequestRejected].some((is) => is(request))
  return (
    <Choice
      request={request}
      loaded={loaded}
      isSettled={isSettled}
      selectedID={selectedID}
      onSelect={setSelectedID}
      footer={selectedID && !isSettled ? <AnswerBar onAccept={() => offer(selectedID)} onReject={reject} /> : null}
    />
  )
}

/** To be read alone: the shift, and what the user has offered for it. */
function BothShifts({ request, loaded }: Omit<SwapProps, 'props'>) {
  const t = useT()
  const offered = useBookingChangeRequests().hasMadeCounterOffer(request)
  return (
    <Page>
      <TalentsShift talent={request.requester_user} shift={loaded.shift} />
      {offered ? (
        <>
          <SwapTransferIndicator title={t('brv_label_offered_shift')} />
          <TalentsShift talent={offered.adopter_user} shift={shiftOf(offered.swappable_booking)} />
        </>
      ) : null}
    </Page>
  )
}

type ChoiceProps = Omit<SwapProps, 'props'> & {
  isSettled: boolean
  selectedID: number | null
  onSelect: (id: number) => void
  footer: ReactNode
}

/** The colleague's week: its shifts that may be given for the one that flashes can be chosen. */
function Choice({ request, loaded, isSettled, selectedID, onSelect, footer }: ChoiceProps) {
  const t = useT()
  const { booking, shift } = loaded
  const schedule = useShiftsHook(
    { getMyBookings: false, getShiftSettings: false, date: booking?.start_date },
    { booking_change_request_id: request.id },
  )
  const { swappable_shifts, interviews, holidays } = schedule.apis.parsedData
  const asked = booking ? applyEventsSchema([booking], { highlighted: true }) : []
  return (
    <Page footer={footer} contentContainerStyle={styles.column}>
      <View style={globalStyles.paddingHorizontal16}>
        <TalentsShift talent={request.requester_user} shift={shift} />
        <Text
          size="size7"
          color="default"
          text={`*${t('brv_label_the_flashing_booking_is_being_offered_to_you')}`}
          style={styles.note}
        />
        <SwapTransferIndicator title={t('brv_label_select_booking_you_want_to_offer')} />
      </View>
      <Week
        isInScrollView
        schedule={schedule}
        events={[...swappable_shifts, ...interviews, ...holidays, ...asked]}
        from={booking?.start_date}
        renderEvent={(event, height) => (
          <EventComponent
            event={event}
            height={height}
            isSelectedEvent={event.type === 'booking' && event.id === selectedID}
            disabled={isSettled}
            onAction={() => onSelect(event.id)}
          />
        )}
      />
    </Page>
  )
}

const styles = {
  column: { flexGrow: 1, padding: 0, paddingTop: 16 },
  note: { marginTop: 8, fontStyle: 'italic' },
} as const

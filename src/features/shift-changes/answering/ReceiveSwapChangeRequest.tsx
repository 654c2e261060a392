/*
 * Lets an asked colleague answer a swap by choosing one of their own shifts to give in return.
 * LoadedRequest waits for the request, then Swap picks one of three layouts: the facts alone, the
 * facts with an answer bar, or Choice with the week. The chosen id is state of Swap because both
 * sides need it: a press in the week sets it, and the answer bar in the footer sends it with
 * offer.
 */
import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { globalStyles, Page, Text } from '@/ui'
import { SwapTransferIndicator } from '../cards'
import { LoadedRequest } from '../LoadedRequest'
import { holderOf } from '../rules'
import { EventComponent } from '../schedule/EventComponent'
import { firstStart, withFlashing } from '../schedule/events'
import { useShiftsHook } from '../schedule/useShiftsHook'
import { Week } from '../schedule/Week'
import { useBookingChangeRequests, type ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest, type LoadedChangeRequest } from '../useChangeRequest'
import { useOfferedShift } from '../useOfferedShift'
import { AnswerBar } from './AnswerBar'
import { Standing } from './Standing'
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
  const answering = useAnswering(request, { loaded, notification_id: props.notification_id, leaves: true })
  const { canAccept, canReject, offer, reject, isBusy } = answering
  const [selectedID, setSelectedID] = useState<number | null>(null)
  // The offer that was made before, if there is one. It is shown among the facts and keeps the
  // same shift from being offered again.
  const offered = useBookingChangeRequests().hasMadeCounterOffer(request)
  // With shift 7 already offered, choosing 7 brings no accept button, while choosing 9 does.
  // Without an earlier offer the right side is undefined, which equals no id, so any choice is
  // new.
  const isNew = selectedID !== null && selectedID !== offered?.swappable_booking_id
  // Shared by all three layouts, so the facts look the same whether or not an answer is possible.
  const known = (
    <>
      <TalentsShift talent={request.requester_user} shift={loaded.shift} />
      {offered ? <Offered request={request} offer={offered} /> : null}
      <Standing request={request} answering={answering} />
    </>
  )
  // Comes before the footer, so a read-only page has no answers even where canAccept or canReject
  // is true.
  if (props.readonly) return <Page>{known}</Page>
  const footer = (
    <AnswerBar
      onAccept={canAccept && isNew ? () => offer(selectedID) : undefined}
      onReject={canReject ? reject : undefined}
      loading={isBusy}
    />
  )
  // The week is of use only for choosing, so without canAccept it isn't mounted and its schedule
  // isn't read. Rejecting may still be possible, hence the footer.
  if (!canAccept) return <Page footer={footer}>{known}</Page>
  return (
    <Choice request={request} loaded={loaded} selectedID={selectedID} onSelect={setSelectedID} footer={footer}>
      {known}
    </Choice>
  )
}

function Offered({ request, offer }: { request: BookingChangeRequest; offer: ChangeRequestUser }) {
  const t = useT()
  // This hook needs an offer, and hooks may not be called conditionally. As a component of its
  // own, Offered is mounted only when there is one.
  const { shift } = useOfferedShift(request, offer)
  return (
    <>
      <SwapTransferIndicator title={t('brv_label_offered_shift')} />
      <TalentsShift talent={offer.adopter_user} shift={shift} />
    </>
  )
}

/**
 * The selection stays with Swap; Choice reports a press and gets the id back to mark the shift.
 */
type ChoiceProps = Omit<SwapProps, 'props'> & {
  selectedID: number | null
  onSelect: (id: number) => void
  footer: ReactNode
  children: ReactNode
}

/** The colleague's week: its shifts that may be given for the one that flashes can be chosen. */
function Choice({ request, loaded, selectedID, onSelect, footer, children }: ChoiceProps) {
  const t = useT()
  const { booking } = loaded
  const holderId = holderOf(request)
  // Goes to both the schedule and the Week, so that the days read and the days shown start from
  // the same point.
  const from = firstStart(booking, holderId)
  // The shifts to choose from are swappable_shifts, which depend on the request's id;
  // getMyBookings is therefore off.
  const schedule = useShiftsHook(
    { getMyBookings: false, getShiftSettings: false, date: from },
    { booking_change_request_id: request.id },
  )
  const { swappable_shifts, interviews, holidays } = schedule.apis.parsedData
  // An id alone doesn't tell these kinds apart, so the mark of the selected event below also asks
  // for the type 'booking'.
  const events = [...swappable_shifts, ...interviews, ...holidays]
  return (
    <Page footer={footer} contentContainerStyle={styles.column}>
      <View style={globalStyles.paddingHorizontal16}>
        {children}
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
        events={withFlashing(events, { booking, holderId })}
        from={from}
        renderEvent={(event, cell) => (
          <EventComponent
            event={event}
            cell={cell}
            isSelectedEvent={event.type === 'booking' && event.id === selectedID}
            onAction={() => onSelect(event.id)}
          />
        )}
      />
    </Page>
  )
}

/**
 * No padding at the sides, so the week reaches the edges; the texts above it bring their own.
 */
const styles = {
  column: { flexGrow: 1, padding: 0, paddingTop: 16 },
  note: { marginTop: 8, fontStyle: 'italic' },
} as const

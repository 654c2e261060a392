/*
 * Lets an asked colleague accept or reject a shift that another talent wants to hand over.
 * LoadedRequest waits for the request, then Transfer shows the shift, how the request stands and
 * the answers that useAnswering allows. While an answer is possible, a toggle reveals the
 * colleague's own week, with the shift in question among their events.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { globalStyles, Page, Text } from '@/ui'
import { ToggleScheduleViewButton } from '../cards'
import { LoadedRequest } from '../LoadedRequest'
import { holderOf } from '../rules'
import { EventComponent } from '../schedule/EventComponent'
import { firstStart, withFlashing } from '../schedule/events'
import { useShiftsHook } from '../schedule/useShiftsHook'
import { Week } from '../schedule/Week'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest, type LoadedChangeRequest } from '../useChangeRequest'
import { AnswerBar } from './AnswerBar'
import { Standing } from './Standing'
import { TalentsShift } from './TalentsShift'
import { useAnswering } from './useAnswering'

/** Where a colleague takes over a shift, or doesn't. */
export function ReceiveTransferChangeRequest({ props }: { props: ChangeRequestProps }) {
  const loaded = useChangeRequest(props)
  return (
    <LoadedRequest loaded={loaded}>
      {(request) => <Transfer request={request} loaded={loaded} notification_id={props.notification_id} />}
    </LoadedRequest>
  )
}

type TransferProps = { request: BookingChangeRequest; loaded: LoadedChangeRequest; notification_id?: number }

function Transfer({ request, loaded, notification_id }: TransferProps) {
  const t = useT()
  const answering = useAnswering(request, { loaded, notification_id })
  const { canAccept, canReject, accept, reject, isBusy } = answering
  // Kept here and not in OwnWeek, because the note above the week depends on it too.
  const [isScheduleShown, setIsScheduleShown] = useState(false)
  // Either answer is reason enough to look at the week. Once neither is left, the toggle, the note
  // and the week all go, even if the schedule was being shown.
  const canAnswer = canAccept || canReject
  // A missing handler hides its button, and with both missing AnswerBar draws nothing, so the
  // footer is empty then.
  return (
    <Page
      contentContainerStyle={[globalStyles.flexGrow1, globalStyles.padding0]}
      footer={
        <AnswerBar
          onAccept={canAccept ? accept : undefined}
          onReject={canReject ? reject : undefined}
          loading={isBusy}
        />
      }
    >
      <View style={[globalStyles.padding16, globalStyles.gap12]}>
        <TalentsShift talent={request.requester_user} shift={loaded.shift} />
        <Standing request={request} answering={answering} />
        {canAnswer ? <ToggleScheduleViewButton onToggle={setIsScheduleShown} /> : null}
        {isScheduleShown && canAnswer ? (
          <Text size="size7" color="default" text={`*${t('brv_label_highlighted_shift_suggested_transfer')}`} />
        ) : null}
      </View>
      {canAnswer ? <OwnWeek request={request} loaded={loaded} isShown={isScheduleShown} /> : null}
    </Page>
  )
}

type OwnWeekProps = Omit<TransferProps, 'notification_id'> & { isShown: boolean }

/** The colleague's own week with the shift laid into it. It is read before it is asked for. */
function OwnWeek({ request, loaded: { booking }, isShown }: OwnWeekProps) {
  const holderId = holderOf(request)
  // The schedule is read from this date and the Week starts from it, so the two must stay the
  // same.
  const from = firstStart(booking, holderId)
  // Runs while the week is still hidden, so its data may already be there when the toggle is
  // pressed.
  const schedule = useShiftsHook({ getShiftSettings: false, date: from })
  const { bookings, interviews, holidays } = schedule.apis.parsedData
  // Has to stay below the hooks. Returning above them would put off the reading until the week is
  // shown, and would change the number of hooks between two renders, which React doesn't allow.
  if (!isShown) return null
  // The shift in question isn't the colleague's own, so it isn't expected among these;
  // withFlashing gets it separately, with the id of its holder.
  const events = [...bookings, ...interviews, ...holidays]
  return (
    <Week
      isInScrollView
      schedule={schedule}
      events={withFlashing(events, { booking, holderId })}
      from={from}
      renderEvent={(event, cell) => <EventComponent event={event} cell={cell} />}
    />
  )
}

/*
 * Draws the week of a schedule, gives each event its menu, and keeps the booking details mounted
 * beside the calendar. The hook that the caller passes in holds all the state, so the week, the
 * menus and the details work on the same data.
 */
import { BookingsListItemInfo, shareOfTalent } from '@/features/bookings'
import { EventComponent } from './EventComponent'
import type { EventSchema } from './events'
import type { Schedule } from './useShiftsHook'
import { Week } from './Week'

type ShiftsTabContainerProps = {
  hook: Schedule
  /** In place of those that the schedule holds. */
  events?: EventSchema[]
  showShiftStatus?: boolean
  from?: string
}

/** A talent's week with what may be done there, and the details of its bookings. */
export function ShiftsTabContainer({ hook, events, showShiftStatus, from }: ShiftsTabContainerProps) {
  const { bookings, interviews, holidays } = hook.apis.parsedData
  // shiftActions fills an event's menu and onShiftAction carries out what was picked; an onAction
  // without an id counts as 'details'.
  const { isLeaving, shiftActions, onShiftAction } = hook.events
  // Until a booking is picked there is no `item`, so its id, preview and assignee are all
  // undefined.
  const { details } = hook.refs
  return (
    <>
      <Week
        schedule={hook}
        events={events ?? [...bookings, ...interviews, ...holidays]}
        from={from}
        renderEvent={(event, cell) => (
          <EventComponent
            event={event}
            cell={cell}
            options={shiftActions(event)}
            onAction={(id = 'details') => onShiftAction(id, event)}
            showShiftStatus={showShiftStatus}
            isBusy={isLeaving(event)}
          />
        )}
      />
      <BookingsListItemInfo
        reference={details.reference}
        itemId={details.item?.id}
        preview={details.item?.booking}
        isSubBooking
        shareOf={(booking) => shareOfTalent(booking, details.item?.assignee)}
        statusButtons
        showStatusHeader
        showTalentDetails={false}
      />
    </>
  )
}

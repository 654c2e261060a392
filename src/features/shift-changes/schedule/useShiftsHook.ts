import { startTransition, useImperativeHandle, useRef, useState } from 'react'
import { useUserSettingsContext } from '@/api'
import { BOOKINGS, HOLIDAYS, INTERVIEWS } from '@/api/constants/changeRequests'
import { dayOf, endOf, now, startOf, type Time } from '@/api/helpers/time'
import { together } from '@/api/helpers/together'
import { useT } from '@/i18n'
import { useSheet, type WeekViewHandle } from '@/ui'
import { changeOf, CHANGES, type ChangeType } from '../rules'
import { useBookingChangeRequests, type ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequestActions } from '../useChangeRequestActions'
import { isBookingEvent, type BookingEvent, type EventSchema } from './events'
import { shiftActions, type ShiftAction } from './rules'
import { useBookingSettings } from './useBookingSettings'
import { useBookingWithdraw } from './useBookingWithdraw'
import { useWeek, type ShownTypes } from './useWeek'

export type ScheduleOptions = {
  /** In place of the user's own. */
  talent_id?: number
  getShiftSettings?: boolean
  getMyBookings?: boolean
  getMyInterviews?: boolean
  getMyHolidays?: boolean
  /** In the week that is shown at first; now, without one. */
  date?: Time
}

const ALL_TYPES: ShownTypes = { [BOOKINGS]: 1, [INTERVIEWS]: 2, [HOLIDAYS]: 3 }

/** The place of their tab. */
const OFFERS = 1

const weekOf = (date: Time) => ({ start: dayOf(startOf(date, 'week')), end: dayOf(endOf(date, 'week')) })

/** A talent's week, and what they may do with its shifts. With a request, also the shifts that may be offered for it. */
export function useShiftsHook(options: ScheduleOptions = {}, request: ChangeRequestProps = {}) {
  const { getShiftSettings = true } = options
  const t = useT()
  const { getActiveUserID: userId, getActiveDeptID: departmentId } = useUserSettingsContext()
  const [selectedDate, setSelectedDate] = useState<Time>(() => options.date ?? now())
  const [selectedEventsToShow, setSelectedEventsToShow] = useState(ALL_TYPES)
  const [dateRange, setDateRange] = useState(() => weekOf(selectedDate))
  /** Of a shift's booking. */
  const details = useSheet<BookingEvent>()
  const filters = useSheet()
  const week_view = useRef<WeekViewHandle>(null)

  const settings = useBookingSettings(options)
  const { bookingSettings } = settings
  const week = useWeek(dateRange, selectedEventsToShow, options, request)
  const { withdrawBooking, isWithdrawing } = useBookingWithdraw()
  const { showBookingChangeRequests } = useBookingChangeRequests()
  const { shiftSwapTransferCancellatioWithDialog } = useChangeRequestActions()

  /** It may be gone in a moment. */
  const isLeaving = (event: EventSchema) => isBookingEvent(event) && isWithdrawing(event.id)

  function openChange(event: EventSchema, type: ChangeType, activeTab?: number) {
    if (!settings.checkIfChangeTimeValid(event, type)) return
    const { request_type } = CHANGES[type]
    const booking_change_request_id = changeOf(event.change_requests, type, userId).own?.id
    showBookingChangeRequests({ request_type, booking_id: event.id, booking_change_request_id, activeTab })
  }

  function startChange(event: EventSchema, type: ChangeType) {
    const { own: other } = changeOf(event.change_requests, CHANGES[type].other, userId)
    if (!other) return openChange(event, type)
    if (!settings.checkIfChangeTimeValid(event, type)) return
    return shiftSwapTransferCancellatioWithDialog(other, type, { goOn: () => openChange(event, type) })
  }

  // Read at the press: handed on, they would have the whole week drawn anew whenever one of them is another function.
  const handlers = useRef<Record<ShiftAction, (event: EventSchema) => unknown>>(null)
  useImperativeHandle(handlers, () => ({
    details: (event) => isBookingEvent(event) && details.open(event),
    view_offers: (event) => openChange(event, 'swap', OFFERS),
    swap_booking: (event) => startChange(event, 'swap'),
    transfer_booking: (event) => startChange(event, 'transfer'),
    withdraw_booking: (event) =>
      isBookingEvent(event) && settings.checkIfCancelTimeValid(event) && withdrawBooking(event.booking),
  }))

  return {
    states: {
      selectedDate,
      selectedEventsToShow,
      isNarrowed: Object.keys(selectedEventsToShow).length < Object.keys(ALL_TYPES).length,
    },
    setters: {
      setSelectedDate,
      setSelectedEventsToShow,
      /** The week that is in sight. Its days show at once, what lies in them a moment later. */
      setDateRange: ({ start, end }: { start: Time; end: Time }) =>
        startTransition(() => setDateRange({ start: dayOf(start), end: dayOf(end) })),
    },
    events: {
      isLeaving,
      shiftActions: (event: EventSchema) =>
        shiftActions(t, event, bookingSettings, { userId, departmentId }).filter(
          ({ id }) => id === 'details' || !isLeaving(event),
        ),
      onShiftAction: (id: ShiftAction, event: EventSchema) => handlers.current?.[id](event),
    },
    apis: {
      ...week,
      query: together(...(getShiftSettings ? [settings.query] : []), ...week.lists),
      isLoading: week.isLoading || settings.query.isLoading,
    },
    refs: { details, filters, week_view },
  }
}

export type Schedule = ReturnType<typeof useShiftsHook>

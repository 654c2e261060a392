import { useEffect, useEffectEvent } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { CheckIn } from '@/api/checkIns'
import { minutesWithBreaks } from '@/api/helpers/hours'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { bookingOptions, type BookingOption } from '../bookingOptions'
import { useRecordedShift, useShiftBookings } from '../useShiftBookings'
import { useTimeTrackerContext } from '../useTimeTrackerContext'

export type CheckinForm = Required<Pick<CheckIn, 'description' | 'projects' | 'tags'>> & {
  /** The chosen option. */
  shift: string | null
}

export type CheckInSheetProps = {
  /** The sheet ends a shift; otherwise it begins one. */
  isCheckoutModal: boolean
  formState: CheckinForm
  onUpdateCheckinFormState: <Key extends keyof CheckinForm>(key: Key, value: CheckinForm[Key]) => void
  close: () => void
}

export function useCheckInSheet(props: CheckInSheetProps) {
  const { isCheckoutModal, formState, onUpdateCheckinFormState, close } = props
  const t = useT()
  const clock = helpers.useClock()
  const { getActiveUserID: talent_id, getActiveDeptID: department_id } = useUserSettingsContext()
  const { checkinDetails, timesheetSettings, onCheckOut } = useTimeTrackerContext()
  const offered = useShiftBookings(talent_id, { department_id }, !isCheckoutModal)
  const recorded = useRecordedShift(isCheckoutModal ? checkinDetails : null)
  const bookings = isCheckoutModal ? recorded : offered
  const checkIn = mutations.timetracking.useCheckIn()

  const shiftBookings = bookingOptions(bookings.shifts, t)

  // One that is no longer offered counts as none.
  const isChosen = ({ value }: BookingOption) => shiftBookings.length === 1 || value === formState.shift
  const chosen = shiftBookings.find(isChosen)
  const { projects, tags } = (isCheckoutModal && checkinDetails) || formState

  // The shift may also have begun or ended elsewhere, or by a step whose answer was lost.
  const isOver = isCheckoutModal !== Boolean(checkinDetails)
  const closeNow = useEffectEvent(() => {
    // What was typed about this shift isn't about the next one.
    if (isCheckoutModal) onUpdateCheckinFormState('description', '')
    close()
  })
  useEffect(() => {
    if (isOver) closeNow()
  }, [isOver])

  async function onConfirmCheckIn() {
    if (isCheckoutModal) {
      if (!(await onCheckOut(formState.description))) return
      onUpdateCheckinFormState('description', '')
      close()
    } else if (talent_id) {
      const { shift: _, ...form } = formState
      const booking_id = chosen?.booking_id ?? null
      await helpers.submit(checkIn, { ...form, booking_id, check_in_type: 'work', talent_id }, { onSuccess: close })
    }
  }

  const bookedMinutes = minutesWithBreaks(recorded.shifts)
  const ending = checkinDetails && { ...checkinDetails, check_out_time: clock }
  return {
    states: {
      shiftBookings,
      shift: chosen?.value ?? null,
      project: projects?.[0] ?? null,
      tag: tags?.[0] ?? null,
      checkInTime: format(checkinDetails?.check_in_time, 'HH:mm'),
      checkOutTime: clock,
      hasDifference: Boolean(ending && helpers.handleShortOverTime(bookedMinutes, ending, false, t)),
    },
    memos: {
      projects: helpers.createDropDownOptions(timesheetSettings?.projects),
      tags: helpers.createDropDownOptions(timesheetSettings?.tags),
    },
    eventHandlers: { onConfirmCheckIn },
    apis: { bookings },
  }
}

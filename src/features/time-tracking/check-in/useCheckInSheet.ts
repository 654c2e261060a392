/*
 * Holds the form behind the check-in sheet and sends what it says. The shifts come from the
 * offered bookings at check-in and from the recorded one at check-out; together with the unsent
 * draft they give the chosen shift. Confirming either ends the running shift or submits a new one,
 * and the draft is settled only once that has worked or the tracker shows that the step has
 * already happened.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { CheckIn } from '@/api/checkIns'
import { useUnsent } from '@/api/client/unsent'
import { minutesWithBreaks } from '@/api/helpers/hours'
import { dayOf, format } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import { useT } from '@/i18n'
import { bookingOptions } from '../bookingOptions'
import { isNoBookingMeant } from '../isMeant'
import { nowFirst } from '../shifts'
import { useRecordedShift, useShiftBookings } from '../useShiftBookings'
import { useTimeTrackerContext } from '../useTimeTrackerContext'

type CheckinForm = Required<Pick<CheckIn, 'description' | 'projects' | 'tags'>> & {
  /** The chosen option, null where the talent wants none. */
  shift?: string | null
}

/**
 * Has no shift on purpose: undefined means untouched, so after a reset the likely shift is
 * preselected again, whereas null would mean that none is wanted.
 */
const EMPTY: CheckinForm = { description: '', projects: [], tags: [] }

export type CheckInSheetProps = {
  /** The shift that the sheet ends; without one it begins a shift. */
  ending: Timesheet | undefined
  close: () => void
}

export function useCheckInSheet({ ending, close }: CheckInSheetProps) {
  const t = useT()
  const clock = helpers.useClock()
  const today = helpers.useToday()
  const { getActiveUserID: talent_id, getActiveDeptID: department_id } = useUserSettingsContext()
  const { checkinDetails, timesheetSettings, onCheckOut } = useTimeTrackerContext()
  const offered = useShiftBookings(talent_id, { department_id }, { enabled: !ending })
  const recorded = useRecordedShift(ending)
  const bookings = ending ? recorded : offered
  const checkIn = mutations.timetracking.useCheckIn()
  // What was chosen and typed about one shift isn't about the next.
  const [openedOn] = useState(today)
  // The name decides which draft is picked up. As openedOn keeps the day of the first render, a
  // form opened at 23:58 still has its text after midnight.
  const form = useUnsent(
    ending ? `end of shift ${ending.id}` : `beginning of a shift on ${openedOn} in ${department_id}`,
    {
      ...EMPTY,
      description: ending?.description ?? '',
    },
  )

  const { shifts, only, several } = nowFirst(bookings.shifts, clock)
  const shiftBookings = bookingOptions(shifts, t)
  const likely = only?.key
  const { shift = likely } = form.draft
  // One that is no longer offered counts as none.
  const chosen = ending ? shifts[0] : shifts.find(({ key }) => key === shift)
  const { projects, tags } = ending ?? form.draft

  const finish = () => {
    form.settle(form.draft)
    close()
  }

  // The shift may also have begun or ended elsewhere, or by a step whose answer was lost.
  const isOver = checkinDetails?.id !== ending?.id
  const finishNow = useEffectEvent(finish)
  // At check-in ending is undefined, so a tracker that reports shift 7 makes the ids differ and
  // closes the sheet. At check-out of 7 the same happens once the tracker has no shift or another
  // one. The effect event lets finish see the current draft without running again for each letter
  // typed.
  useEffect(() => {
    if (isOver) finishNow()
  }, [isOver])

  async function onConfirmCheckIn() {
    if (ending) {
      if (await onCheckOut(form.draft.description)) finish()
    } else if (talent_id) {
      const { shift: choice, ...words } = form.draft
      // Asks only where a booking may have been forgotten: several are offered and none was
      // picked, or the picked one has gone from the list. An explicit null is an answer and isn't
      // questioned. Declining leaves the sheet open with nothing sent.
      const isUndecided = !chosen && choice !== null && (several || Boolean(choice))
      if (isUndecided && !(await isNoBookingMeant())) return
      const checked = { ...words, booking_id: chosen?.booking.id ?? null, check_in_type: 'work' as const, talent_id }
      await helpers.submit(checkIn, checked, { onSuccess: finish })
    }
  }

  const hasDays = ending && dayOf(ending.check_in_time) !== today
  const bookedMinutes = minutesWithBreaks(recorded.shifts)
  // A copy that ends now, to compare with the booked minutes before anything is sent.
  const ended = ending && { ...ending, check_out_time: clock }
  return {
    states: {
      shiftBookings,
      shift: chosen?.key ?? null,
      project: projects?.[0] ?? null,
      tag: tags?.[0] ?? null,
      description: form.draft.description,
      /** Where the shift began on another day than today. */
      checkInDay: hasDays && format(ending.check_in_time, 'D MMM'),
      checkOutDay: hasDays && format(today, 'D MMM'),
      checkInTime: format(ending?.check_in_time, 'HH:mm'),
      checkOutTime: clock,
      hasDifference: Boolean(ended && helpers.handleShortOverTime(bookedMinutes, ended, false, t)),
    },
    memos: {
      projects: helpers.createDropDownOptions(timesheetSettings?.projects),
      tags: helpers.createDropDownOptions(timesheetSettings?.tags),
    },
    eventHandlers: {
      onConfirmCheckIn,
      onReset: () => form.change(() => EMPTY),
      onUpdateCheckinFormState: <Key extends keyof CheckinForm>(key: Key, value: CheckinForm[Key]) =>
        form.change((draft) => ({ ...draft, [key]: value })),
    },
    apis: { bookings },
  }
}

/*
 * Starts a shift from a button and first settles which ward it is for. Shifts of today and
 * tomorrow are asked for only when there are other departments. A press looks for a ward among
 * them and offers to switch; after a switch, the ward's rules decide between checking in at once
 * and going to the time tracker page. A spinner stands in for the button while the shifts load.
 */
import type { ComponentProps } from 'react'
import { helpers, useUserSettingsContext } from '@/api'
import { useOtherDepartments } from '@/api/helpers/useOtherDepartments'
import { add, dayOf, now } from '@/api/helpers/time'
import { readTalentTimeTrackerSettings } from '@/api/timesheetSettings'
import { routeName, useT } from '@/i18n'
import { navigate, rememberPage } from '@/platform/navigation'
import { SmallSpinner } from '@/ui'
import { trackerModeOf } from './rules'
import { wardOfNow } from './shifts'
import { TrackerButton } from './TrackerButton'
import { useShiftBookings } from './useShiftBookings'
import { useTimeTrackerContext } from './useTimeTrackerContext'

/** Begins a shift. Who works in several wards may be in another one than the app: that is asked first. */
export function StartButton(looks: Pick<ComponentProps<typeof TrackerButton>, 'size' | 'label'>) {
  const { isLoading, start } = useStart()
  return isLoading ? <SmallSpinner /> : <TrackerButton {...looks} icon="play" onPress={start} />
}

function useStart() {
  const t = useT()
  const { onCheckIn } = useTimeTrackerContext()
  // Handed on as a value here, not called, despite its name.
  const { getActiveUserID } = useUserSettingsContext()
  const others = useOtherDepartments()
  const today = helpers.useToday()
  // The next one may begin at midnight.
  const filter = { between_dates: [today, dayOf(add(today, 1, 'days'))].join() }
  const { shifts, query } = useShiftBookings(getActiveUserID, filter, { enabled: others.length > 0 })

  async function start() {
    const ward = wardOfNow(shifts, others, now())
    if (!ward) return onCheckIn()
    const question = t('Your shift is in {department}. Switch to it?', { department: ward.name })
    // A declined switch does not stop the shift: it begins without changing the ward.
    if (!(await helpers.switchDepartment(ward.id, question))) return onCheckIn()

    // Taken before the wait for the rules, so that someone who has left the page meanwhile is
    // neither checked in nor moved to another one.
    const isStillInFront = rememberPage()
    // Where the ward's rules can't be read, the page says why.
    const rules = await readTalentTimeTrackerSettings(getActiveUserID, ward.id).catch(() => null)
    if (!rules || !isStillInFront()) return
    if (trackerModeOf(rules) === 'mode1') onCheckIn()
    else navigate(routeName('brv_label_time_tracker'))
  }

  return { isLoading: query.isLoading, start }
}

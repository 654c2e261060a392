import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { ASSIGNED, IN_PROGRESS, INTERVIEWING, PENDING } from '@/api/constants/bookings'
import { dayOf } from '@/api/helpers/time'
import { entriesOfTalent } from '@/features/bookings'
import type { LeaveDay } from '../days'

/** A booking may look for somebody else while the talent has a shift of it. */
const AHEAD = [PENDING, ASSIGNED, IN_PROGRESS, INTERVIEWING]

/** The shifts that a talent has around these days. Only managers need to know: they have to replace the talent. */
export function useAssignedShifts(talentId: number | undefined, days: LeaveDay[]) {
  const { isTalent } = useUserSettingsContext()
  const span = [days[0], days.at(-1)].map((day) => dayOf(day?.start_date)).join()
  const query = queries.bookings.useFetchUserBookngs(
    { user_id: talentId ?? 0, filter: { status_id: AHEAD, between_dates: span }, showAll: true },
    { ...READ_OFTEN, enabled: !isTalent && Boolean(talentId) && days.length > 0 },
  )
  return { shifts: (query.data?.list ?? []).flatMap((booking) => entriesOfTalent(booking, talentId)), query }
}

import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { dayOf } from '@/api/helpers/time'
import { entriesOfTalent, isBookingActive } from '@/features/bookings'
import type { LeaveDay } from '../days'

/** The shifts that a talent has around these days. Only managers need to know: they have to replace the talent. */
export function useAssignedShifts(talentId: number | undefined, days: LeaveDay[]) {
  const { isTalent } = useUserSettingsContext()
  const span = [days[0]?.start_date, days.at(-1)?.end_date].map(dayOf).join()
  const query = queries.bookings.useFetchUserBookngs(
    { user_id: talentId ?? 0, filter: { between_dates: span }, showAll: true },
    { ...READ_OFTEN, enabled: !isTalent && Boolean(talentId) && days.length > 0 },
  )
  // One may look for somebody else while the talent has a shift of it.
  const bookings = query.data?.list.filter(isBookingActive) ?? []
  return { shifts: bookings.flatMap((booking) => entriesOfTalent(booking, talentId)), query }
}

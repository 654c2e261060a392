import { helpers, queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { isNoAnswer } from '@/api/client/failures'
import { dayOf } from '@/api/helpers/time'
import { entriesOfTalent, isBookingActive } from '@/features/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { LeaveDay } from '../days'
import { shiftsMet } from './rules'

/** The shifts that a talent has around these days. Only managers need to know: they have to replace the talent. */
export function useAssignedShifts(talentId: number | undefined, days: LeaveDay[]) {
  const t = useT()
  const { isTalent } = useUserSettingsContext()
  const span = [days[0]?.start_date, days.at(-1)?.end_date].map(dayOf).join()
  const query = queries.bookings.useFetchUserBookngs(
    { user_id: talentId ?? 0, filter: { between_dates: span }, showAll: true },
    { ...READ_OFTEN, enabled: !isTalent && Boolean(talentId) && days.length > 0 },
  )
  // One may look for somebody else while the talent has a shift of it.
  const shiftsIn = (bookings: Booking[] = []) =>
    bookings.filter(isBookingActive).flatMap((booking) => entriesOfTalent(booking, talentId))
  const shifts = shiftsIn(query.data?.list)
  const met = shiftsMet(days, shifts, t)

  /** Whoever may not read them decides without. */
  const readAnew = () =>
    query.readAnew().then(
      (latest) => shiftsIn(latest?.list),
      (failure) => {
        if (isNoAnswer(failure)) throw failure
        return shifts
      },
    )

  /** Whether the leave still meets no shift but those that are shown. If it does, or if nobody can tell, the user learns so. */
  const areRead = async () => {
    const latest = await helpers.readAgain({ readAnew })
    if (!latest) return false
    const isRead = shiftsMet(days, latest, t).every((shift) => met.includes(shift))
    if (!isRead) showToast({ type: 'error', text1: t('The talent has a new shift on these days. Nothing was sent.') })
    return isRead
  }

  return { shifts, met, areRead, query }
}

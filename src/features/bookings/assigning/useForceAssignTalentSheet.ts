/*
 * Asks which talents could take a booking that has no id yet, by sending its service, times and
 * questions instead. Absent fields get stand-by values, so the question can be asked from a
 * half-filled form or from no booking.
 */
import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import { format, now } from '@/api/helpers/time'
import type { ForceAssignTalentSheetProps } from './ForceAssignTalentSheet'
import { ASKING_ANEW, talentsOf, type TalentSearch } from './useTalentSearch'

/** The talents for a booking that is still being filled in, as long as the sheet is open. */
export function useForceAssignTalentSheet(
  booking: ForceAssignTalentSheetProps['booking'],
  { keyword, sort }: TalentSearch,
) {
  // The empty object lets a missing booking be read like one without any fields.
  const { service, start_date, end_date, questions } = booking ?? {}
  const { getActiveDeptID, getActiveUserID } = useUserSettingsContext()
  // Kept from the first render. Taken anew on each render, the time would change the payload from
  // one second to the next wherever a date is missing.
  const [openedAt] = useState(now)
  const asWireTime = (time: typeof start_date) => format(time ?? openedAt, 'YYYY-MM-DD HH:mm:ss')

  const payload = {
    department_id: getActiveDeptID,
    service_id: service?.id ?? null,
    start_date: asWireTime(start_date),
    end_date: asWireTime(end_date),
    customer_id: getActiveUserID,
    questions: questions ?? [],
    is_avatars: true as const,
    search: keyword,
  }
  const query = queries.bookings.useGetPossibleMatchingTalentsQuery({ payload, sort, search: keyword }, ASKING_ANEW)
  return { states: { talents: talentsOf(query) }, apis: { query } }
}

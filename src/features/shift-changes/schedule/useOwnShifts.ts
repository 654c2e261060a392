/*
 * Reads the talent's own bookings and those of their other departments with one filter, and merges
 * them into a single list of events. The queries go back as lists beside the events, so a caller
 * can follow their loading and failures.
 */
import { queries, useUserSettingsContext } from '@/api'
import type { READ_OFTEN } from '@/api/client/factory'
import type { QueryParams } from '@/api/client/params'
import { useOtherDepartments } from '@/api/helpers/useOtherDepartments'
import { applyEventsSchema } from './events'

/** The talent's shifts in all their departments: who works in two wards has one week. */
export function useOwnShifts(filter: QueryParams, options: typeof READ_OFTEN & { enabled: boolean }) {
  const { getActiveUserID } = useUserSettingsContext()
  const others = useOtherDepartments()
  const departmentIds = others.map(({ id }) => id)
  const own = queries.bookings.useFetchMyBookings({ filter, showAll: true }, options)
  const elsewhere = queries.bookings.useFetchMyBookingsElsewhere({ departmentIds, filter }, options)

  const known = [own.data?.list ?? [], ...elsewhere.data.map((page) => page?.bookings ?? [])]
  const shifts = known.flatMap((bookings, index) => {
    // A booking may come in more than one answer, and the earliest list keeps it. With ids [1, 2],
    // [2, 3] and [3, 4] the third list adds only 4.
    const before = new Set(known.slice(0, index).flatMap((list) => list.map(({ id }) => id)))
    const isNew = ({ id }: { id: number }) => !before.has(id)
    // List 0 is the talent's own, where others[-1] is undefined and no department is named; list 1
    // belongs to others[0]. So elsewhere.data has to keep the order of departmentIds.
    return applyEventsSchema(bookings.filter(isNew), { elsewhere: others[index - 1]?.name }, getActiveUserID)
  })
  return { lists: [own, ...elsewhere.lists], shifts }
}

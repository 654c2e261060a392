import { queries, useUserSettingsContext } from '@/api'
import type { QueryParams } from '@/api/client/params'
import { applyEventsSchema } from './events'

type Options = Parameters<typeof queries.bookings.useFetchMyBookings>[1]

/** The talent's shifts in all their departments: who works in two wards has one week. */
export function useOwnShifts(filter: QueryParams, options: Options) {
  const { getActiveUserID, getActiveUser, getActiveDeptID } = useUserSettingsContext()
  const others = (getActiveUser?.talent_departments ?? []).filter(({ id }) => id !== getActiveDeptID)
  const departmentIds = [getActiveDeptID, ...others.map(({ id }) => id)]
  const lists = queries.bookings.useFetchMyBookings({ departmentIds, filter }, options)

  const bookings = lists.map(({ data }) => data?.bookings ?? [])
  const shifts = bookings.flatMap((ofDepartment, index) => {
    const known = new Set(bookings.slice(0, index).flatMap((before) => before.map(({ id }) => id)))
    const isNew = ({ id }: { id: number }) => !known.has(id)
    return applyEventsSchema(ofDepartment.filter(isNew), { elsewhere: others[index - 1]?.name }, getActiveUserID)
  })
  return { lists, shifts }
}

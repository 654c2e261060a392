// What the form and the shortcuts choose from: services, what each of them asks, and what is saved for it.
import { queries, useUserSettingsContext } from '@/api'
import type { BookingPrefill } from '@/api/bookingPrefills'
import { getChunkedServices } from './services'

type PrefillsFilter = { department_id?: number | null; is_marketplace?: BookingPrefill['is_marketplace'] }
type PrefillsOptions = Parameters<typeof queries.bookingPrefills.useFetchBookingPrefills>[1]

/** The shortcuts of the active department, or of another one. */
export function useBookingPrefills(
  { department_id, is_marketplace = 0 }: PrefillsFilter = {},
  options?: PrefillsOptions,
) {
  const { getActiveDeptID } = useUserSettingsContext()
  const filter = { department_id: department_id ?? getActiveDeptID, is_marketplace }
  const query = queries.bookingPrefills.useFetchBookingPrefills({ filter }, options)
  return { ...query, fetchAllPrefillSetting: async () => (await query.refetch()).data }
}

type ServicesFilter = { keyword?: string; service_id?: number | null }
type ServicesOptions = { enableInternalPoolServices?: boolean; enableServices?: boolean }

/**
 * The services of the department's pool, or all there are; also in rows of three, with the given one first. A department
 * without talents of its own books those of suppliers: it finds all services in its pool.
 */
export function useBookingServices({ keyword, service_id: id, ...options }: ServicesFilter & ServicesOptions) {
  const { enableInternalPoolServices = false, enableServices = false } = options
  const { getActiveDepartment } = useUserSettingsContext()
  const filter = { keyword, all: true }
  const ofPool = queries.services.useFetchInternalPoolServicesList(filter, { enabled: enableInternalPoolServices })
  const isPoolEmpty = enableInternalPoolServices && !keyword && ofPool.data?.list.length === 0
  const isOpenToAll = Boolean(getActiveDepartment) && isPoolEmpty
  const all = queries.services.useFetchServicesList(filter, { enabled: enableServices || isOpenToAll })
  const offered = isOpenToAll ? all : ofPool
  return {
    chunkedInternalPoolServices: getChunkedServices(offered.data?.list, { id }),
    chunkedServicesList: getChunkedServices(all.data?.list, { id }),
    refreshing: ofPool.isFetching || all.isFetching,
    fetchAllInternalPoolServices: async () => (await ofPool.refetch()).data,
    fetchAllServices: async () => (await all.refetch()).data,
    useInternalPoolServicesList: offered,
    useServicesList: all,
  }
}

/** What a service asks of talents; what it asks of whoever books is read when it is asked for. */
export function useBookingServiceQuestions({ service_id }: { service_id: number | null }) {
  'use memo'
  const ofTalents = queries.serviceQuestions.useFetchServiceQuestionsList(
    { service_id },
    { enabled: Boolean(service_id) },
  )
  const ofBookers = queries.serviceQuestions.useFetchServiceQuestionsList(
    { service_id, is_booking_question: 1 },
    { enabled: false },
  )
  return {
    data: ofTalents.data?.list,
    isLoading: ofTalents.isFetching || ofBookers.isFetching,
    fetchAllServiceQuestions: async () => (await ofTalents.refetch()).data,
    fetchAllBookingQuestions: async () => (await ofBookers.refetch()).data,
    useServiceQuestions: ofTalents,
    useBookingQuestions: ofBookers,
  }
}

// The professions that can be booked.
import { useDepartmentList, type DepartmentListOptions } from './client/departmentList'
import { generateQueries, useInfinite, useItem, type ListQueryOptions } from './client/factory'
import type { ServiceQuestion } from './serviceQuestions'

export type Service = {
  id: number
  /** A key or a plain name: shown through the texts. */
  name: string
  slug: string
  icon_url: string
  is_active: boolean
  questions?: ServiceQuestion[]
}

export const serviceQueries = generateQueries('services')
export const internalPoolServiceQueries = generateQueries('internal-pool-services')

const WITH_QUESTIONS = ['questions', 'questions.answers']

export type ServicesFilter = { keyword?: string; all?: boolean }
type ServiceList = ListQueryOptions<Service>

/** Every service there is, newest first, with its questions. */
export const useFetchServicesList = ({ keyword, all }: ServicesFilter = {}, options?: ServiceList) =>
  useInfinite<Service>(
    'services',
    {
      listKey: 'services',
      saveBy: 'id',
      queryParams: { search: keyword, showAll: all, sortBy: '-created_at', inclusions: WITH_QUESTIONS },
    },
    options,
  )

/** One service with its questions. */
export const useServiceInfo = ({ id, extraKey }: { id?: number | null; extraKey?: unknown }) =>
  useItem<{ service: Service }>(
    'services',
    { id, extraKey, queryParams: { inclusions: WITH_QUESTIONS, includeUserType: false }, needs: 'service' },
    { enabled: Boolean(id) },
  )

/** The services of the talents in the active department's pool. */
export const useFetchInternalPoolServicesList = ({ keyword, all }: ServicesFilter = {}, options?: ServiceList) =>
  useDepartmentList<Service>(
    {
      path: 'internal-pool-services',
      listKey: 'services,department_talents',
      queryParams: { search: keyword, showAll: all, inclusions: ['service'], includeUserType: false },
    },
    {},
    options,
  )

/** The pool's services, filtered by `has_shift_setting` or `has_timesheet_setting`, 0 or 1. */
export const useFetchInternalPoolServicesSettingList = (request: DepartmentListOptions = {}, options?: ServiceList) =>
  useDepartmentList<Service>(
    {
      path: 'internal-pool-services-setting',
      listKey: 'services',
      saveBy: 'id',
      queryParams: { sortBy: '-created_at' },
    },
    request,
    options,
  )

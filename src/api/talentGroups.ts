import type { Person } from './bookings'
import { change, refusedBy } from './client/answers'
import { useDepartmentList, type DepartmentListOptions } from './client/departmentList'
import type { ListQueryOptions } from './client/factory'
import { useChange } from './client/useChange'
import { invalidate, makesStale } from './helpers/cache'

export type TalentGroup = {
  id: number
  name: string
  service_id: number
  department_id: number
  members: { talent: Person }[]
  supervisors: unknown[]
}

const PATH = 'talent-groups'

/** The active department's groups by name, all at once. */
export const useFetchTalentGroups = (request: DepartmentListOptions = {}, options?: ListQueryOptions<TalentGroup>) =>
  useDepartmentList<TalentGroup>(
    {
      path: PATH,
      listKey: 'talent_groups',
      queryParams: { showAll: true, sortBy: 'name', inclusions: ['members', 'members.talent'] },
    },
    request,
    options,
  )

export type NewTalentGroup = {
  name: string
  service_id: number
  /** Talent ids */
  members: number[]
  supervisors: number[]
  /** The one place that the group belongs to. */
  department_id?: number | null
  company_id?: number | null
  municipality_id?: number | null
}

export const useCreateTalentGroup = () =>
  useChange('add group', {
    makesRecord: () => true,
    mutationFn: (payload: NewTalentGroup) =>
      change<{ talent_group: TalentGroup }>('post', PATH, payload, refusedBy.anySign),
    ...makesStale(() => invalidate(PATH)),
  })

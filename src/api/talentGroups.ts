/*
 * Reads a department's talent groups and adds new ones. Both hooks use the same path, so a
 * successful creation makes the lists read here old. Until they are read again, the group from the
 * answer is shown in those cached lists whose filter it fits.
 */
import type { Person } from './bookings'
import { change, refusedBy } from './client/answers'
import { useDepartmentList, type DepartmentListOptions } from './client/departmentList'
import type { ListQueryOptions } from './client/factory'
import { useChange } from './client/useChange'
import { showRecord } from './helpers/cache'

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

/**
 * Members are sent as bare ids but come back as objects under `talent`, so this payload can't
 * stand in for a `TalentGroup` in the cache.
 */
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

type SavedGroup = { talent_group?: TalentGroup }

/**
 * With department 4, a list filtered by `{ department_id: 4, has_shift_setting: 0 }` gets the new
 * group; `{ department_id: 4 }` alone doesn't match. The comparison is strict, so a null
 * department doesn't match a filter that leaves it out.
 */
export const useCreateTalentGroup = () =>
  useChange('add group', {
    mutationFn: (payload: NewTalentGroup) => change<SavedGroup>('post', PATH, payload, refusedBy.anySign),
    makesOld: [PATH],
    // A new one has no settings yet.
    show: ({ department_id }, { data }) =>
      showRecord(
        PATH,
        data?.talent_group,
        ({ filter = {} }) =>
          filter.department_id === department_id &&
          (filter.has_shift_setting === 0 || filter.has_timesheet_setting === 0),
      ),
    makesRecord: () => true,
  })

// Query functions for lists that a screen keeps under a key of its own.
import { useUserSettingsContext } from '@/api'
import { send } from '@/api/client/answers'
import { stringifyParams } from '@/api/client/params'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import type { HolidayRequest } from '@/api/holidays'
import type { Talent } from '@/api/users'
import { stored } from '@/platform/storage'

/** The whole pool of the active department, the oldest member first. */
export function useTalentsListHooks() {
  const { getActiveDeptID } = useUserSettingsContext()
  return {
    async fetchTalentsList() {
      const query = stringifyParams({
        sort: 'created_at',
        all: 'true',
        include: 'talent_rating,services,talent.user_addresses,talent.user_contact_numbers',
        'filter[department_id]': getActiveDeptID,
      })
      return (await send<{ users?: Talent[] }>({ url: `internal-pool?${query}` })).data?.users ?? []
    },
  }
}

/** Requests that have been decided, page by page. */
export const historicLeavesHooks = () => ({
  async fetchHistoricLeaves({ pageParam = 1 }: { pageParam?: number } = {}) {
    const query = stringifyParams({
      'filter[request_status]': [LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED],
      user_type: await stored<string | number>('user_type'),
      include: 'approver, requester, requesterCount, holidayType, holidayAllocation',
      page: pageParam,
    })
    const { data } = await send<{ holiday_requests?: HolidayRequest[] }>({ url: `holiday-requests?${query}` })
    return data?.holiday_requests ?? []
  },
})

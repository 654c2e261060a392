// How much leave of each type a department grants to the talents of one service.
import { change, needed, send } from './client/answers'
import { useRecord, type ItemQueryOptions } from './client/factory'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { layOver } from './helpers/cache'

export type WorkingRuleLeave = {
  id: number
  holiday_type_id: number
  quota: number
  unlimited: boolean
  name?: string
}

export type WorkingRule = { working_rule_leaves: WorkingRuleLeave[] }

const PATH = 'working-rule'

type ForService = { serviceId?: number | null; departmentId?: number | null }

/** Asked for anew each time, once a service is given. A refusal is a failure: who edits the rule saves all of it. */
export function useFetchWorkingRules({ serviceId, departmentId }: ForService, options?: ItemQueryOptions<WorkingRule>) {
  const { getActiveDeptID } = useUserSettingsContext()
  const department = departmentId ?? getActiveDeptID
  return useRecord<WorkingRule | null>({
    staleTime: 0,
    gcTime: 0,
    enabled: Boolean(serviceId),
    ...options,
    queryKey: [PATH, serviceId, department],
    async queryFn() {
      const url = `departments/${department}/${serviceId}/${PATH}?include[]=workingRuleLeaves`
      const { data } = await send<{ working_rule?: WorkingRule }>({ url })
      return needed(data?.working_rule)
    },
  })
}

type RuleForm = { service_id: number; data: (Omit<WorkingRuleLeave, 'id' | 'name'> & { id: number | null })[] }

/** Replaces the rule of a service. */
export const useUpdateWorkingRules = ({ department_id }: { department_id: number | null }) =>
  useChange('save working rule', {
    mutationFn: ({ service_id, data }: RuleForm) =>
      change<{ working_rule?: WorkingRule }>('post', `departments/${department_id}/${service_id}/${PATH}`, {
        working_rule_leaves: data,
      }),
    makesOld: [PATH, 'holiday-allocations'],
    show: ({ service_id, data }, answer) =>
      layOver([PATH, service_id, department_id], () => answer.data?.working_rule ?? { working_rule_leaves: data }),
  })

// The shift policy: may talents withdraw from, swap or transfer their shifts, until when, and who must agree?
import { change, remove, send } from './client/answers'
import { useRecord, type AnswerOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { useChange } from './client/useChange'
import { layOver } from './helpers/cache'

type Unit = 'hours' | 'minutes'

export type ShiftSetting = {
  id: number | null
  department_id: number | null
  /** The level that the policy is stored for. */
  sector_id?: number
  sector_type?: string
  activate_settings: boolean
  can_cancel_shift: boolean
  cancel_shift_type: 'before'
  cancel_shift_value: number
  cancel_shift_unit: Unit
  /** Swaps and transfers must be asked for this long before the shift. */
  can_initiate_change_request_before: boolean
  can_initiate_change_request_before_value: number
  can_initiate_change_request_before_unit: Unit
  activate_swap: boolean
  /** Never on together with the supervisor's approval; so too for transfers. */
  approve_all_swap_requests: boolean
  notify_swap_only: boolean
  supervisor_swap_approval_required: boolean
  approve_swap_silently: boolean
  activate_transfer: boolean
  approve_all_transfer_requests: boolean
  notify_transfer_only: boolean
  supervisor_transfer_approval_required: boolean
}

/** Whose policy it is. The id of a talent or service is followed by "/" and that of the level. */
export type ShiftConfiguration = {
  selected: 'departments' | 'companies' | 'municipalities' | 'users' | 'talent-groups' | 'services'
  id: number | string | null
}

const CACHE_KEY = 'my-shift'
const pathOf = ({ selected, id }: ShiftConfiguration) => `${selected}/${id}/shift-setting`

/** The policy, the lists of who has one, and what applies to talents in the end. */
export const ABOUT_POLICIES = [
  CACHE_KEY,
  'internal-pool',
  'talent-groups',
  'internal-pool-services-setting',
  /\/shift-setting$/,
]

/** Without a policy, `shift_setting` is empty. */
export type Policy = ApiResponse<{ shift_setting?: Partial<ShiftSetting> }>

/** The policy of one place, talent, group or service: read anew each time. A refusal is a failure and no empty policy. */
export const useFetchShiftSettings = (
  { configuration }: { configuration: ShiftConfiguration },
  options?: AnswerOptions<Policy>,
) =>
  useRecord<Policy, Error>({
    queryKey: [CACHE_KEY, configuration],
    queryFn: () => send({ url: pathOf(configuration) }),
    staleTime: 0,
    gcTime: 0,
    ...options,
  })

/** The server knows the level from the path, and takes a policy without id as a new one. */
function bodyOf({ sector_id, sector_type, id, department_id, ...policy }: ShiftSetting) {
  return { ...policy, ...(id && { id }), ...(department_id && { department_id }) }
}

type Change = { payload: ShiftSetting; configuration: ShiftConfiguration }

export const useSaveShiftSettings = () =>
  useChange('save shift policy', {
    mutationFn: ({ payload, configuration }: Change) =>
      change<{ shift_setting?: ShiftSetting }>('post', pathOf(configuration), bodyOf(payload)),
    makesOld: ABOUT_POLICIES,
    show: ({ payload, configuration }, answer) =>
      layOver([CACHE_KEY, configuration], () => ({
        ...answer,
        data: { shift_setting: { ...payload, ...answer.data?.shift_setting } },
      })),
  })

export const useDeleteShiftSettings = () =>
  useChange('delete shift policy', {
    mutationFn: (id: number) => remove(`shift-setting/${id}`),
    makesOld: ABOUT_POLICIES,
    show: (id) =>
      layOver<Policy>([CACHE_KEY], (policy) =>
        policy?.data?.shift_setting?.id === id ? { ...policy, data: {} } : policy,
      ),
  })

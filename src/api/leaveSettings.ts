// Who may report sick, and who is told when a talent is away often.
import { change, refusedBy, remove, send } from './client/answers'
import { READ_OFTEN, useItem, useRecord } from './client/factory'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { layOver } from './helpers/cache'
import { rememberIds, sendList } from './helpers/newIds'

/** Talents and groups that may apply for sick leave; everybody, when both lists are empty. */
export type SickLeaveSetting = { allowed_to_apply_sick_leave?: { talents?: number[]; talent_groups?: number[] } }

/** Without a setting everybody may. */
export function isAllowedToApplySickLeave(
  setting: SickLeaveSetting | null | undefined,
  talent: { id: number; groupIds: number[] },
) {
  const { talents = [], talent_groups = [] } = setting?.allowed_to_apply_sick_leave ?? {}
  const isForAll = talents.length === 0 && talent_groups.length === 0
  return isForAll || talents.includes(talent.id) || talent_groups.some((id) => talent.groupIds.includes(id))
}

/** Of the active department. */
export function useGetSickLeaveSettings() {
  const { getActiveDeptID: department, isTalent } = useUserSettingsContext()
  const path = isTalent ? 'sick-leave-setting' : `departments/${department}/sick-leave-setting`
  return useItem<SickLeaveSetting>(
    path,
    {
      dataKey: 'sick_leave_setting',
      fetchWithQuery: isTalent,
      queryParams: { filter: { department_id: department }, includeUserType: false },
    },
    { enabled: Boolean(department) },
  )
}

/** Tells the recipients when a talent takes more than `limit_number` days of leave within `duration`. */
export type TriggerSetting = {
  /** A text until the server has given it one. */
  id: number | string
  enabled: 0 | 1
  /** The talent. */
  triggerable_id: number
  limit_number: number
  limit_unit: string
  duration: string
  recipients: string[]
  notifications_via: ('push' | 'email')[]
  notification_to: unknown[]
  holiday_type_id: number
  type: number
  /** Nobody has saved it yet. */
  isLocaL?: boolean
}

const TRIGGERS = 'trigger-settings'

/** Read anew at each opening, and a refusal is a failure and no empty list: who edits the settings saves all of them. */
export const useFetchTalentsTriggerLeavesSettings = ({ id }: { id: number }) =>
  useRecord<TriggerSetting[]>({
    ...READ_OFTEN,
    queryKey: [TRIGGERS, id],
    async queryFn() {
      const { data } = await send<{ trigger_settings?: TriggerSetting[] }>({ url: `talents/${id}/${TRIGGERS}` })
      return data?.trigger_settings ?? []
    },
  })

type Triggers = { id: number; payload: TriggerSetting[] }
type SavedTriggers = { trigger_settings?: TriggerSetting[] }

const saveTriggers = ({ id, payload }: Triggers) =>
  sendList(payload, () => change<SavedTriggers>('post', `talents/${id}/${TRIGGERS}`, payload, refusedBy.anySign))

/** Replaces all settings of a talent. */
export const useCreateLeaveSetting = () =>
  useChange('save leave settings', {
    mutationFn: saveTriggers,
    makesOld: [TRIGGERS],
    show({ id, payload }, { data }) {
      const saved = data?.trigger_settings
      if (saved) rememberIds(payload, saved)
      layOver([TRIGGERS, id], () => saved ?? payload)
    },
  })

/** The same for the talent whom the settings name. */
export const useHandleLeaveSettings = () =>
  useChange('save leave settings of talent', {
    mutationFn: (payload: [TriggerSetting, ...TriggerSetting[]]) =>
      saveTriggers({ id: payload[0].triggerable_id, payload }),
    makesOld: [TRIGGERS],
  })

export const useDeleteLeaveSetting = () =>
  useChange('delete leave setting', {
    mutationFn: ({ id }: { id: number }) => remove(`${TRIGGERS}/${id}`),
    makesOld: [TRIGGERS],
    show: ({ id }) => layOver<TriggerSetting[]>([TRIGGERS], (known) => known?.filter((setting) => setting.id !== id)),
  })

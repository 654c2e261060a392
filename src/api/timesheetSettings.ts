// The rules by which talents record their time: of a department, company or municipality, or of some of its talents.
import type { Configuration } from '@/app/routes'
import { change, refusedBy, remove, send } from './client/answers'
import { READ_OFTEN, useRecord } from './client/factory'
import { queryClient } from './client/queryClient'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { useFetchCompanies } from './companies'
import { useFetchDepartmentById } from './departments'
import { changeRecords, layOver } from './helpers/cache'
import { useFetchMunicipalities, type ParentSettings } from './municipalities'
import { ABOUT_POLICIES } from './shiftSettings'

type Weekday = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday'

export type TimesheetSetting = {
  id: number
  department_id: number
  functionality_active: boolean
  can_check_in_from_app: boolean
  can_check_in_from_kiosk: boolean
  can_register_break: boolean
  /** Start and end are entered by hand. */
  can_register_manual_entry: boolean
  /** Only a number of hours is entered; wins over the entry by hand. */
  can_register_working_hours: boolean
  qr_scanning_required: boolean
  can_checkout_automatically: boolean
  automatic_checkout_minutes: number
  should_send_check_in_reminder: boolean
  should_send_check_in_reminder_minutes: number
  should_send_check_out_reminder: boolean
  should_send_check_out_reminder_minutes: number
  send_check_in_reminder_to_customer: boolean
  send_check_in_reminder_to_talent: boolean
  send_check_in_reminder_to_supplier: boolean
  geofencing_enabled: boolean
  geofencing_distance_threshold: number
  should_add_description: boolean
  should_add_projects: boolean
  should_add_tags: boolean
  projects: string[]
  tags: string[]
  reminder_notification_enabled: boolean
  reminder_notification_frequency_enabled: boolean
  reminder_notification_frequency: 'weekly' | 'monthly'
  reminder_notification_send_on: 'first' | 'last' | 'on'
  reminder_notification_via: ('push' | 'email')[]
  reminder_notification_days: Weekday[]
  reminder_notification_time: string
  /** The department's choices, in the settings that a talent reads. */
  customer_tags?: string[]
  customer_projects?: string[]
}

/** A new record has no id. No days are null. */
export type TimesheetSettingForm = Partial<Omit<TimesheetSetting, 'id' | 'reminder_notification_days'>> & {
  id: number | null
  reminder_notification_days: TimesheetSetting['reminder_notification_days'] | null
}

/** Whose settings they are: `rootConfig` itself, or a talent, group or service in it. */
export type SettingsTarget = {
  id?: number | null
  type?: 'departments' | 'talent-groups' | 'users' | 'services' | null
  rootConfig: Configuration
}

const SETTINGS = 'talent-time-sheet-setting'

function pathOf({ id, type, rootConfig }: SettingsTarget) {
  const level = type ?? rootConfig.selected
  if (level === 'talent-groups') return `${level}/${id}/${SETTINGS}`
  if (level === 'users' || level === 'services') return `${level}/${id}/${rootConfig.id}/${SETTINGS}`
  return `${level}/${rootConfig.id}/${SETTINGS}${level === 'departments' ? '' : '/'}`
}

/** A refusal is a failure: who edits settings saves all of them. */
const settingsAt = (url: string) => ({
  queryKey: [SETTINGS, url],
  async queryFn(): Promise<Partial<TimesheetSetting>> {
    const { data } = await send<{ time_sheet_setting?: Partial<TimesheetSetting> }>({ url })
    return data?.time_sheet_setting ?? {}
  },
})

/** Some records come without an id. */
export const hasSettings = (record: Partial<TimesheetSetting>) => Object.keys(record).length > 0

/** An empty list says that a talent can't record time yet; an empty record, that no rule stands against it. */
export const isOffered = (record: Partial<TimesheetSetting>) => !Array.isArray(record)

const useSettings = (
  url: string,
  options: { enabled?: boolean; staleTime?: number; gcTime?: number; refetchOnMount?: 'always' } = {},
) => useRecord({ ...options, ...settingsAt(url) })

/** Read anew at each opening, since a save replaces the whole record. */
export const useGetTimeTrackerSettingsReq = (target: SettingsTarget) =>
  useSettings(pathOf(target), { staleTime: 0, gcTime: 0 })

const DEPARTMENT_CHOICES = 'department.customer_tags,department.customer_projects'

const settingsOfTalent = (talentId?: number | null, departmentId?: number | null) =>
  `users/${talentId}/${departmentId}/${SETTINGS}?include=${DEPARTMENT_CHOICES}`

type OfTalent = { talent_id?: number | null; department_id?: number | null }

/** What applies to a talent in the active department; read once both ids are known. */
export function useTalentTimeTrackerSettings({ talent_id, department_id }: OfTalent) {
  const { getActiveDeptID } = useUserSettingsContext()
  const enabled = Boolean(talent_id && department_id)
  return useSettings(settingsOfTalent(talent_id, getActiveDeptID), { enabled, ...READ_OFTEN })
}

/** The same, for who has just changed over to that department. */
export const readTalentTimeTrackerSettings = (talentId: number | undefined, departmentId: number) =>
  queryClient.fetchQuery(settingsAt(settingsOfTalent(talentId, departmentId)))

/** The active department unless another is named. It says whether it follows its parent's settings. */
export function useGetDepartmentById(id?: number | null) {
  const { getActiveDeptID } = useUserSettingsContext()
  return useFetchDepartmentById({ department_id: id ?? getActiveDeptID })
}

/** The lists that tell targets with settings from those without follow too. */
const ABOUT_SETTINGS = [SETTINGS, 'internal-pool', 'internal-pool-services-setting', 'talent-groups']

type SettingsChange = SettingsTarget & { payload: TimesheetSettingForm }
type SavedSettings = { time_sheet_setting?: TimesheetSetting }

export const usePostTimesheetSettingReq = () =>
  useChange('save time tracking', {
    mutationFn: ({ payload, ...target }: SettingsChange) => change<SavedSettings>('post', pathOf(target), payload),
    makesOld: ABOUT_SETTINGS,
    show: ({ payload, ...target }, { data }) =>
      layOver(settingsAt(pathOf(target)).queryKey, () => ({ ...payload, ...data?.time_sheet_setting })),
  })

export const useDeleteTimesheetSettings = () =>
  useChange('delete time tracking', {
    mutationFn: (id: number) => remove(`${SETTINGS}/${id}`, refusedBy.anySign),
    makesOld: ABOUT_SETTINGS,
    show: (id) => layOver<Partial<TimesheetSetting>>([SETTINGS], (settings) => (settings?.id === id ? {} : settings)),
  })

/** Whether a level follows the settings of the one above it. */
export function useFollowsParent({ selected, id }: Configuration, kind: keyof ParentSettings) {
  const levels = {
    departments: useFetchDepartmentById({ department_id: selected === 'departments' ? id : null }),
    companies: useFetchCompanies({}, { enabled: selected === 'companies' }),
    municipalities: useFetchMunicipalities({}, { enabled: selected === 'municipalities' }),
  }
  const { data, isLoading, error, refetch } = levels[selected]
  const level = data && 'list' in data ? data.list.find((one) => one.id === id) : data
  return { followsParent: level?.[kind] === 'inherit', isLoading, error: level ? null : error, refetch }
}

type Inheritance = { payload: Partial<ParentSettings>; rootConfig?: Partial<Configuration> }

/** A department is read by itself, the levels above it in lists. */
function showInheritance(
  level: Configuration['selected'],
  id: number | null | undefined,
  payload: Partial<ParentSettings>,
) {
  if (level !== 'departments' && id) changeRecords(level, [id], () => payload)
  layOver<object>([level, id], (one) => one && { ...one, ...payload })
}

/** Makes a level follow its parent's settings, or not; without one, the active department. */
export function useEnableParentSettings() {
  const { getActiveDeptID } = useUserSettingsContext()
  return useChange('follow parent', {
    mutationFn: ({ payload, rootConfig: { selected = 'departments', id } = {} }: Inheritance) =>
      change('put', `${selected}/${id ?? getActiveDeptID}`, payload, refusedBy.statusAndErrors),
    makesOld: ['departments', 'companies', 'municipalities', SETTINGS, ...ABOUT_POLICIES],
    show: ({ payload, rootConfig: { selected = 'departments', id } = {} }: Inheritance) =>
      showInheritance(selected, id ?? getActiveDeptID, payload),
  })
}

import { useUserSettingsContext } from '../client/userSettings'
import { departmentChoices } from './departmentChoices'

/** Those that the user can work for besides the active one. */
export function useOtherDepartments() {
  const { getActiveUser, getActiveDeptID } = useUserSettingsContext()
  return departmentChoices(getActiveUser).filter(({ id }) => id !== getActiveDeptID)
}

/*
 * Stands in for an empty list of services, with a text of its own for users without a department.
 */
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { ListEmptyComponent, type RowsQuery } from '@/ui'

/** Why there is no service to choose. */
export function NoServices({ query }: { query: RowsQuery }) {
  const t = useT()
  const { getActiveUser } = useUserSettingsContext()
  // An empty list counts like a missing one: both lengths are falsy at 0.
  const isInDepartment = getActiveUser?.departments?.length || getActiveUser?.talent_departments?.length
  return <ListEmptyComponent query={query} text={isInDepartment ? undefined : t('brv_label_no_department_yet')} />
}

import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { ListEmptyComponent, type RowsQuery } from '@/ui'

/** Why there is no service to choose. */
export function NoServices({ query }: { query: RowsQuery }) {
  const t = useT()
  const { getActiveUserDepartments } = useUserSettingsContext()
  const text = getActiveUserDepartments?.length ? undefined : t('brv_label_no_department_yet')
  return <ListEmptyComponent query={query} text={text} />
}

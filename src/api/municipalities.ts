// The organisation's top: municipalities own companies, companies own departments.
import { useInfinite } from './client/factory'

/** Whether a level follows the settings of the one above it. */
export type ParentSettings = {
  shift_setting: 'inherit' | 'none'
  time_sheet_settings: 'inherit' | 'none'
}

export type Municipality = ParentSettings & { id: number; name: string }

/** All of them, by name. */
export const useFetchMunicipalities = () =>
  useInfinite<Municipality>('municipalities', {
    listKey: 'municipalities',
    queryParams: { showAll: true, sortBy: 'name' },
  })

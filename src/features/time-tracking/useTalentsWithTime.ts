import { keepPreviousData } from '@tanstack/react-query'
import { queries } from '@/api'
import { useSettled } from '@/ui'

/** The server is asked once the user has stopped typing for so many milliseconds. */
const PAUSE = 1000

const RELATIONS = [
  'services',
  'talent_rating',
  'talent.user_addresses',
  'talent.user_contact_numbers',
  'talentTimeSheets',
]

type Wanted = { searchText: string; service_id?: number; showAll?: boolean }

/** The talents of the department, with what became of the time that they logged. */
export function useTalentsWithTime({ searchText, service_id, showAll }: Wanted) {
  const search = useSettled(searchText, PAUSE)
  return queries.users.useFetchInternalPool(
    {
      filter: { service_id },
      queryParams: { search, showAll, inclusions: RELATIONS, extraParams: { includeCount: 'departments' } },
    },
    // Whoever was found stays in sight until the next search has its answer.
    { placeholderData: keepPreviousData },
  )
}

import { createContext, use, type ReactNode } from 'react'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'

/** One talent of the active department's pool, with their documents: the first and only entry of the list. */
const usePoolRecord = (id?: number) =>
  queries.users.useFetchInternalPool(
    {
      filter: { talent_id: id },
      queryParams: {
        showAll: true,
        inclusions: ['talent.files', 'talent_rating', 'services', 'talent.user_addresses'],
      },
    },
    { ...READ_OFTEN, enabled: Boolean(id) },
  )

const TalentItemInfoContext = createContext<ReturnType<typeof usePoolRecord> | null>(null)

/** Reads the talent once for everything that a profile shows of them. */
export const Provider = ({ id, children }: { id?: number; children: ReactNode }) => (
  <TalentItemInfoContext value={usePoolRecord(id)}>{children}</TalentItemInfoContext>
)

export function useTalentInfoContext() {
  const query = use(TalentItemInfoContext)
  if (!query) throw new Error('A profile’s tabs stand inside of its Provider')
  return query
}

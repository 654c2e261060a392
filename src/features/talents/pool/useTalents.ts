import { useRef, useState } from 'react'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { Talent } from '@/api/users'
import { useSettled, type SheetReference } from '@/ui'
import type { SortKey } from './RegularActionButton'

const PAUSE = 1000

const INCLUSIONS = [
  'talent_rating',
  'services',
  'talent.user_addresses',
  'talent.user_contact_numbers',
  'talentTimeSheets',
  'talent.files',
]

/** The pool as it is searched and sorted, and the account being made or edited. */
export function useTalents() {
  const [searchText, setSearchText] = useState('')
  const [sortBy, setSortBy] = useState<SortKey>('-created_at')
  const [edited, setEdited] = useState<Talent>()
  const form = useRef<SheetReference>(null)
  const invitation = useRef<SheetReference>(null)
  const search = useSettled(searchText, PAUSE)
  const query = queries.internalPool.useFetchInternalPool(
    { sortBy, queryParams: { search, showAll: false, inclusions: INCLUSIONS } },
    READ_OFTEN,
  )
  return {
    states: { searchText, sortBy, edited },
    setters: { setSearchText, setSortBy },
    apis: { query },
    eventHandlers: {
      /** Without a talent, for a new account. */
      openForm(talent?: Talent) {
        setEdited(talent)
        form.current?.open()
      },
      refresh: () => query.refetch({ cancelRefetch: false }),
    },
    refs: { form, invitation },
  }
}

import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import { queries } from '@/api'
import type { Talent } from '@/api/users'
import { navigate } from '@/platform/navigation'
import { useSettled, useSheet } from '@/ui'
import type { SortKey } from './RegularActionButton'
import type { TalentAction } from './TalentsItem'
import { useRemoval } from './useRemoval'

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
  const form = useSheet<Talent | undefined>()
  const invitation = useSheet()
  const search = useSettled(searchText, PAUSE)
  const query = queries.users.useFetchInternalPool(
    { sortBy, queryParams: { search, showAll: false, inclusions: INCLUSIONS } },
    // Others change the pool too. Coming back to an open list reads its pages again only once they are old.
    { refetchOnMount: 'always', placeholderData: keepPreviousData },
  )

  const actions = {
    'view-profile': (item: Talent) => navigate('TalentInfo', { item }),
    'edit-profile': form.open,
    'remove-talent': useRemoval(),
  }

  return {
    states: { searchText, sortBy },
    setters: { setSearchText, setSortBy },
    apis: { query },
    eventHandlers: {
      onPressAction: (action: TalentAction, talent: Talent) => actions[action](talent),
      refresh: () => query.refetch({ cancelRefetch: false }),
    },
    refs: { form, invitation },
  }
}

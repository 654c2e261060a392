import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import type { queries } from '@/api'
import { useSettled } from '@/ui'

const PAUSE = 1000

/** How a sheet's talents are searched and sorted: that outlasts the sheet. */
export function useTalentSearch() {
  const [searchText, setSearchText] = useState('')
  const [sort, setSort] = useState('name')
  return { searchText, sort, keyword: useSettled(searchText, PAUSE), setSearchText, setSort }
}

export type TalentSearch = ReturnType<typeof useTalentSearch>

/** Each opening and each search asks anew; what was found stays in sight meanwhile. */
export const ASKING_ANEW = {
  staleTime: 0,
  refetchOnMount: 'always',
  placeholderData: keepPreviousData,
} as const

type TalentsQuery = ReturnType<typeof queries.bookings.useGetMatchingTalentsQuery>

/** None after a failure: the list tells that one. */
export const talentsOf = ({ data, error }: TalentsQuery) => (error ? [] : (data?.data?.users ?? []))

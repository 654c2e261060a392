import { useEffect, useEffectEvent, useState } from 'react'
import type { Talent } from '@/api/users'
import { useSettled } from '@/ui'

const PAUSE = 1000

type Subject = string | number | null | undefined

type TalentSearchOptions = {
  /** What the talents are for. The list belongs to it: another one starts with none. */
  subject: Subject
  isFetching: boolean
  /** Why the last search failed. */
  error: unknown
  /** Asks the server, and calls back with the answer unless it was asked again meanwhile. */
  find: (query: { sort: string; search: string }, onFound: (talents: Talent[]) => void) => void
}

/** The talents of a sheet, read whenever it opens, and as the user sorts and searches. They stay while it is closed. */
export function useTalentSearch({ subject, isFetching, error, find }: TalentSearchOptions) {
  const [isOpen, setIsOpen] = useState(false)
  const [searchText, setSearchText] = useState('')
  // An object, so that choosing the same order again asks again.
  const [order, setOrder] = useState({ key: 'name' })
  const [found, setFound] = useState({ subject, talents: [] as Talent[] })
  const keyword = useSettled(searchText, PAUSE)

  const refetch = () => find({ sort: order.key, search: searchText }, (talents) => setFound({ subject, talents }))

  const search = useEffectEvent(refetch)
  useEffect(() => {
    if (isOpen) search()
  }, [isOpen, subject, order, keyword])

  return {
    states: { talents: found.subject === subject ? found.talents : [], searchText, sort: order.key },
    query: { isFetching, error, refetch },
    eventHandlers: {
      onOpen: () => setIsOpen(true),
      onClose: () => setIsOpen(false),
      onSearchTextChange: setSearchText,
      onSort: (key: string) => setOrder({ key }),
    },
  }
}

export type TalentSearch = ReturnType<typeof useTalentSearch>

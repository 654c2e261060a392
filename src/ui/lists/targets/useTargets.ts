import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import { uniqueById } from '@/api/helpers/uniqueById'
import { useFetchInternalPoolServicesSettingList } from '@/api/services'
import { useFetchTalentGroups } from '@/api/talentGroups'
import { useFetchInternalPool } from '@/api/users'
import type { SortKey } from './SortOptions'

/** The filter that tells who has settings of that kind. */
export type SettingsKind = 'has_timesheet_setting' | 'has_shift_setting'

export type Target = { id: number; name: string }

/** What was changed on the phone alone, until the list is read again. */
type Changes = { since: number; added: Target[]; hidden: number[] }

/** What was found stays in sight until the next search has its answer. */
const AS_FOUND = { placeholderData: keepPreviousData }

const NO_CHANGES: Changes = { since: 0, added: [], hidden: [] }

type ListOf<Item> = { data?: { list: Item[] } }

type UseTargets = {
  departmentId: number
  kind: SettingsKind
  isOpen: boolean
  /** The tab whose candidates are shown. */
  adding: number | null
  search: string
  /** Of the talents who could have settings. */
  sortBy?: SortKey
}

/** Who has settings of their own in a department, and who could have: talents, groups and services, in this order. */
export function useTargets({ departmentId: department_id, kind, isOpen, adding, search, sortBy }: UseTargets) {
  const [changes, setChanges] = useState<Record<number, Changes>>({})
  const owners = { filter: { department_id, [kind]: 1 }, queryParams: { showAll: true } }
  const others = { filter: { department_id, [kind]: 0 }, queryParams: { showAll: false, search } }
  const talents = useFetchInternalPool(owners, { enabled: isOpen })
  const groups = useFetchTalentGroups(owners, { enabled: isOpen })
  const services = useFetchInternalPoolServicesSettingList(owners, { enabled: isOpen })
  const own = [talents, groups, services]
  const candidates = {
    talents: useFetchInternalPool(
      { ...others, sortBy, ...(kind === 'has_timesheet_setting' && { filter: { department_id } }) },
      { enabled: adding === 0, ...AS_FOUND },
    ),
    groups: useFetchTalentGroups(others, { enabled: adding === 1, ...AS_FOUND }),
    services: useFetchInternalPoolServicesSettingList(others, { enabled: adding === 2, ...AS_FOUND }),
  }

  const readAt = (tab: number) => own[tab]?.dataUpdatedAt ?? 0
  const changesOf = (tab: number) => {
    const known = changes[tab]
    return known?.since === readAt(tab) ? known : { ...NO_CHANGES, since: readAt(tab) }
  }
  const targetsOf = (tab: number): Target[] => {
    const { added, hidden } = changesOf(tab)
    const stored: Target[] = own[tab]?.data?.list ?? []
    return [...stored, ...added].filter(({ id }) => !hidden.includes(id))
  }

  /** A candidate who was added isn't one any more; a target that was taken off is one again. */
  const offered = <Item extends Target>(tab: number, stored: ListOf<Item>, others: ListOf<Item>) => {
    const { added, hidden } = changesOf(tab)
    const free = others.data?.list.filter(({ id }) => !added.some((target) => target.id === id)) ?? []
    return uniqueById([...free, ...(stored.data?.list.filter(({ id }) => hidden.includes(id)) ?? [])])
  }

  return {
    candidates,
    offers: {
      talents: offered(0, talents, candidates.talents),
      groups: offered(1, groups, candidates.groups),
      services: offered(2, services, candidates.services),
    },
    queryOf: (tab: number) => own[tab],
    targetsOf,
    add(tab: number, { id, name }: Target) {
      const { hidden, added, since } = changesOf(tab)
      const isThere = targetsOf(tab).some((target) => target.id === id)
      const isStored = own[tab]?.data?.list.some((target) => target.id === id)
      setChanges({
        ...changes,
        [tab]: {
          since,
          hidden: hidden.filter((other) => other !== id),
          added: isThere || isStored ? added : [...added, { id, name }],
        },
      })
    },
    /** What is stored stays. */
    hide(tab: number, { id }: Target) {
      const { hidden, added, since } = changesOf(tab)
      setChanges({
        ...changes,
        [tab]: { since, hidden: [...hidden, id], added: added.filter((target) => target.id !== id) },
      })
    },
  }
}

import { useState } from 'react'
import { useFetchInternalPoolServicesSettingList } from '@/api/services'
import { useFetchTalentGroups } from '@/api/talentGroups'
import { useFetchInternalPool, useFetchInternalPoolSelected } from '@/api/users'

/** The filter that tells who has settings of that kind. */
export type SettingsKind = 'has_timesheet_setting' | 'has_shift_setting'

export type Target = { id: number; name: string }

/** What was changed on the phone alone, until the list is read again. */
type Changes = { since: number; added: Target[]; hidden: number[] }

const NO_CHANGES: Changes = { since: 0, added: [], hidden: [] }

type UseTargets = {
  departmentId: number
  kind: SettingsKind
  isOpen: boolean
  /** The tab whose candidates are shown. */
  adding: number | null
  search: string
}

/** Who has settings of their own in a department, and who could have: talents, groups and services, in this order. */
export function useTargets({ departmentId: department_id, kind, isOpen, adding, search }: UseTargets) {
  const [changes, setChanges] = useState<Record<number, Changes>>({})
  const owners = { filter: { department_id, [kind]: 1 }, queryParams: { showAll: true } }
  const others = { filter: { department_id, [kind]: 0 }, queryParams: { showAll: false, search } }
  const own = [
    useFetchInternalPool(owners, { enabled: isOpen }),
    useFetchTalentGroups(owners, { enabled: isOpen }),
    useFetchInternalPoolServicesSettingList(owners, { enabled: isOpen }),
  ]
  const candidates = {
    talents: useFetchInternalPoolSelected(
      { filter: { department_id }, queryParams: { search } },
      { enabled: adding === 0 },
    ),
    groups: useFetchTalentGroups(others, { enabled: adding === 1 }),
    services: useFetchInternalPoolServicesSettingList(others, { enabled: adding === 2 }),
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

  return {
    candidates,
    isLoading: own.some((query) => query.isLoading),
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

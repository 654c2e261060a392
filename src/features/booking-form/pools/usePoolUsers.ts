import { useState } from 'react'
import { searchIn } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import type { FormPool, Interval } from '../form'
import { arrange, join, moveAmong } from './order'
import type { UserSearch } from './PoolUsersSheet'
import { inSendingOrder, MARKET, NEW_POOL, type PoolRow } from './rules'
import { useCandidateSuppliers, useCandidateTalents } from './useCandidates'

type User = { id: number; name: string; avatar_url?: string | null }

const idsOf = (users: readonly User[]) => users.map(({ id }) => id)

/** Everybody who could be chosen for the pool. */
function useUsers({ id, type, members }: PoolRow, sort?: string) {
  const isOfTalents = type === 'talents'
  const talents = useCandidateTalents({ enabled: isOfTalents, sort })
  const suppliers = useCandidateSuppliers({ enabled: !isOfTalents, isMarket: id === MARKET.id })
  const all: readonly User[] = (isOfTalents ? talents.data?.data?.users : suppliers.data?.list) ?? []
  return {
    users: members ? all.filter((user) => members.includes(user.id)) : all,
    query: isOfTalents ? talents : suppliers,
  }
}

/** One pool while its members are chosen. Sorting and searching only show them in another way. */
export function usePoolUsers(pool: PoolRow, { searchText, sort, setSort }: UserSearch, close: () => void) {
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  const record = ((bookingForm as Record<string, unknown>)[pool.id] as FormPool | undefined) ?? NEW_POOL
  const { users, query } = useUsers(pool, sort)

  const [interval, setInterval] = useState<Interval>(record)
  const [order, setOrder] = useState(record[pool.type] ?? [])
  /** Null: everybody. */
  const [picked, setPicked] = useState(() => record[pool.type] && new Set(record[pool.type]))
  const [isSorted, setIsSorted] = useState(false)

  const chosen = picked ?? new Set(idsOf(users))
  const shown = searchIn(isSorted ? users : arrange(users, order), searchText, ({ name }) => name)
  const isEveryShown = shown.every(({ id }) => chosen.has(id))

  const pick = (ids: number[], isPicked: boolean) => {
    const next = new Set(chosen)
    ids.forEach((id) => (isPicked ? next.add(id) : next.delete(id)))
    setPicked(next)
  }

  return {
    states: { shown, chosen, isEveryShown, interval, query },
    eventHandlers: {
      toggle: ({ id }: User) => pick([id], !chosen.has(id)),
      toggleAll: () => pick(idsOf(shown), !isEveryShown),
      changeInterval: (change: Partial<Interval>) => setInterval((current) => ({ ...current, ...change })),
      sortBy(next: string) {
        setSort(next)
        setIsSorted(true)
      },
      drop(moved: User[]) {
        setOrder(moveAmong(join(order, idsOf(users)), idsOf(moved)))
        setIsSorted(false)
      },
      save() {
        const { sending_interval_minutes, sending_interval_unit } = interval
        const members = picked && { [pool.type]: inSendingOrder(picked, order, idsOf(users)) }
        onUpdateBookingFormState({
          [pool.id]: { ...record, sending_interval_minutes, sending_interval_unit, ...members },
        })
        close()
      },
    },
  }
}

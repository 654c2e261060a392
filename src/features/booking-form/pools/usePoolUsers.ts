/*
 * Holds a draft of one pool: its interval, the order and choice of its members and, for another
 * department's pool, whose it is. The draft starts from the form's record at the first render, so
 * another pool needs a fresh mount. useUsers fetches who can be offered, and the handlers change
 * only the draft or the search. Saving writes the record, adjusts the tick where needed and
 * closes.
 */
import { useState } from 'react'
import { useFilledIn } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { searchIn } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isCustomPool, type Interval, type RecipientPool } from '../form'
import { arrange, join, moveAmong } from './order'
import type { PoolUsersProps } from './PoolUsers'
import { recordOf } from './recipientPools'
import { inSendingOrder, MARKET, NEW_POOL, type PoolRow } from './rules'
import { useCandidateSuppliers, useCandidateTalents } from './useCandidates'

export type User = { id: number; name: string; avatar_url?: string | null }

/** Whose talents another department's pool has. */
export type Home = Pick<RecipientPool, 'company_id' | 'department_id' | 'department_name'>

const idsOf = (users: readonly User[]) => users.map(({ id }) => id)

/** Everybody who could be chosen for the pool. */
function useUsers({ id, type, members, isDelete = false }: PoolRow, home: Home | undefined, sort?: string) {
  const isOfTalents = type === 'talents'
  // Without a known department the query would fall back to the active one and offer the wrong
  // talents, so it waits.
  const isKnown = !isDelete || Boolean(home)
  const talents = useCandidateTalents({ enabled: isOfTalents && isKnown, sort, departmentId: home?.department_id })
  const suppliers = useCandidateSuppliers({ enabled: !isOfTalents, isMarket: id === MARKET.id })
  const all: readonly User[] = (isOfTalents ? talents.data?.data?.users : suppliers.data?.list) ?? []
  return {
    users: members ? all.filter((user) => members.includes(user.id)) : all,
    query: isOfTalents ? talents : suppliers,
  }
}

/** One pool while its members are chosen. Sorting and searching only show them in another way. */
export function usePoolUsers({ pool, search, onTick, close }: PoolUsersProps) {
  const { searchText, sort, setSort } = search
  const t = useT()
  const { bookingForm, onUpdateBookingFormState, saveRecipientPool } = useBookingFormContext()
  const record = { ...NEW_POOL, ...recordOf(bookingForm, pool) }
  const [home, setHome] = useState(record.department_id ? (record as Home) : undefined)
  const { users, query } = useUsers(pool, home, sort)

  const [interval, setInterval] = useState<Interval>(record)
  const saved = record[pool.type]
  // Starts as the saved members; after a drop it names everybody offered, chosen or not.
  const [order, setOrder] = useState(saved ?? [])
  /** Absent: everybody. */
  const [picked, setPicked] = useState(saved && new Set(saved))
  const [isSorted, setIsSorted] = useState(false)

  // Until somebody is picked by hand, the choice follows the query: whoever it returns is chosen.
  const chosen = picked ?? new Set(idsOf(users))
  const before = new Set(saved ?? idsOf(users))
  // Lists those whose tick differs from the saved one, so unticking 7 and ticking it again leaves
  // no trace.
  useFilledIn([home, interval, order, idsOf(users).filter((id) => chosen.has(id) !== before.has(id))])
  const shown = searchIn(isSorted ? users : arrange(users, order), searchText, ({ name }) => name)
  const isEveryShown = shown.every(({ id }) => chosen.has(id))

  const pick = (ids: number[], isPicked: (id: number, chosen: Set<number>) => boolean) =>
    setPicked((current) => {
      // The first pick turns "everybody" into ids: of 5, 7, 9, unticking 7 leaves 5 and 9. It
      // works on a copy, as React compares state by identity.
      const next = new Set(current ?? idsOf(users))
      ids.forEach((id) => (isPicked(id, next) ? next.add(id) : next.delete(id)))
      return next
    })
  const toggle = ({ id }: User) => pick([id], (_, chosen) => !chosen.has(id))

  return {
    states: { shown, chosen, isEveryShown, interval, query, home },
    eventHandlers: {
      toggle,
      // Reaches only those that the search shows; the ticks of hidden ones stay.
      toggleAll: () => pick(idsOf(shown), () => !isEveryShown),
      changeInterval: (change: Partial<Interval>) => setInterval((current) => ({ ...current, ...change })),
      sortBy(next: string) {
        setSort(next)
        setIsSorted(true)
      },
      drop(moved: User[]) {
        // Joining first gives everybody a place, so those hidden by a search stay put: of 1 to 5,
        // dragging 4 before 2 gives 1, 4, 3, 2, 5.
        setOrder(moveAmong(join(order, idsOf(users)), idsOf(moved)))
        setIsSorted(false)
      },
      /** Its talents are others: at first everybody is chosen. */
      changeHome(next: Home) {
        setHome(next)
        setOrder([])
        setPicked(undefined)
      },
      save() {
        const { sending_interval_minutes, sending_interval_unit } = interval
        // Stays undefined if nobody was picked, which saves "everybody" instead of the ids of the
        // moment.
        const members = picked && inSendingOrder(picked, order, idsOf(users))
        const named = isCustomPool(pool.id) && { name: pool.title }
        const next = { ...record, ...named, sending_interval_minutes, sending_interval_unit, [pool.type]: members }
        // A missing department returns here, before the tick and the closing, so the draft
        // remains.
        if (!pool.isDelete) onUpdateBookingFormState(() => ({ [pool.id]: next }))
        else if (!home) return showToast({ type: 'error', text1: t('brv_label_please_select_department') })
        else saveRecipientPool({ ...next, ...home, id: Number(pool.id), key: pool.title })
        const isEmpty = members?.length === 0
        // An emptied pool loses its tick, and one that was saved empty gets it once it has
        // members. In other cases the user's tick is left alone.
        if (isEmpty || saved?.length === 0) onTick(pool, !isEmpty)
        close()
      },
    },
  }
}

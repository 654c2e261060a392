// Who gets a booking: pools, one after the other, and in each of them its talents or suppliers.
import type { BookingPrefill, PrefillPool } from '@/api/bookingPrefills'
import type { CustomResourcePool } from '@/api/pools'
import {
  AT_ONCE,
  isCustomPool,
  type Answer,
  type BookingForm,
  type CustomPoolId,
  type FormPool,
  type PoolId,
} from '../form'
import { arrange, join } from './order'

/** What a pool consists of, and the name of the list with its members. */
export type PoolType = 'talents' | 'suppliers'

export type PoolRow = {
  id: PoolId
  title: string
  type: PoolType
  /** Of a pool that the department has put together: nobody else is offered. */
  members?: number[]
  /** It is another department's, and can be taken out. */
  isDelete?: boolean
}

const TALENTS = { id: 'internal_pool', title: 'brv_label_talents', type: 'talents' } as const
const SUPPLIERS = { id: 'external_pool', title: 'brv_label_suppliers', type: 'suppliers' } as const
export const MARKET = { id: 'marketplace_pool', title: 'brv_label_marketplace', type: 'suppliers' } as const

/** The kinds of pools that a department can make, as the server numbers them. */
const poolType = { talent: 1, supplier: 2, recipient: 3, marketplace: 4 }

export const NEW_POOL: FormPool = { ...AT_ONCE, count_per_group: 1 }

function customRow({ id, name, pool_type_id, pool_data }: CustomResourcePool): PoolRow {
  const type = pool_type_id === poolType.talent ? 'talents' : 'suppliers'
  return { id: `custom_pool_${id}`, title: name, type, members: pool_data?.[type] ?? [] }
}

type Given = { isMarketplace: boolean; customPools?: CustomResourcePool[]; form: BookingForm }

/** Every pool that there is for the booking. */
export const rowsOf = ({ isMarketplace, customPools = [], form }: Given): PoolRow[] => [
  TALENTS,
  SUPPLIERS,
  ...(isMarketplace ? [MARKET] : []),
  ...customPools.map(customRow),
  ...form.recipient_pools.map(({ id, key, department_name }): PoolRow => ({
    id,
    title: department_name || key,
    type: 'talents',
    isDelete: true,
  })),
]

const isSame = (id: PoolId) => (other: PoolId) => String(id) === String(other)

export const isTicked = ({ pools_config }: BookingForm, { id }: PoolRow) => pools_config.order.some(isSame(id))

const withOrder = (form: BookingForm, order: PoolId[]) => ({ pools_config: { ...form.pools_config, order } })

/** The pools that are asked, in the order of their rows. One without a row, since it isn't loaded, keeps its place. */
export function inOrderOfRows(form: BookingForm, places: readonly PoolId[]) {
  const asked = form.pools_config.order.map((id) => ({ id }))
  return withOrder(
    form,
    arrange(asked, places).map(({ id }) => id),
  )
}

/** Ticks a pool or takes its tick away. One of the department's own comes with its name and its members. */
export function toggle(form: BookingForm, { id, type, title, members }: PoolRow, places: readonly PoolId[]) {
  const { order } = form.pools_config
  if (order.some(isSame(id))) {
    return withOrder(
      form,
      order.filter((other) => !isSame(id)(other)),
    )
  }
  return {
    ...inOrderOfRows({ ...form, ...withOrder(form, [...order, id]) }, places),
    ...(isCustomPool(id) && !form[id] && { [id]: { ...NEW_POOL, name: title, [type]: members } }),
  }
}

type Members = Pick<FormPool, PoolType>

/**
 * The members of a pool as they are saved: those chosen, in their order. New ones follow in the order of the list, and
 * last those that the list doesn't show.
 */
export const inSendingOrder = (chosen: ReadonlySet<number>, order: readonly number[], listed: readonly number[]) =>
  join(join(order, listed), [...chosen]).filter((id) => chosen.has(id))

type Wanted = { service_id: number | null; questions: readonly Pick<Answer, 'answers'>[] }

/** What recipients are chosen by, "1:112,113": when it changes, they are chosen anew. */
export const recipientsKey = ({ service_id, questions }: Wanted) =>
  `${service_id}:${questions.flatMap(({ answers }) => answers).sort((one, other) => one - other)}`

/** The department makes its own pools for one service each. */
function orderFor({ pools_config, recipients_for, service_id }: BookingForm) {
  const isOtherService = recipients_for?.every((key) => !key.startsWith(`${service_id}:`))
  return isOtherService ? pools_config.order.filter((id) => !isCustomPool(id)) : pools_config.order
}

export type Candidates = { talents: number[]; suppliers: number[]; market?: number[] }

/** Who of them the shortcut names; all of them where it names nobody. */
const chosenFrom = (candidates: number[], named: number[] = []) =>
  named.length ? candidates.filter((id) => named.includes(id)) : candidates

/** A pool of the department names its members itself; those who can't take the booking are left out. */
function customFrom(pool: PrefillPool, { talents, suppliers, market = [] }: Candidates): Members {
  const only = (candidates: number[], named?: number[]) => named?.filter((id) => candidates.includes(id))
  switch (pool.pool_type_id) {
    case poolType.talent:
      return { talents: only(talents, pool.talents) }
    case poolType.supplier:
      return { suppliers: only(suppliers, pool.suppliers) }
    case poolType.recipient:
      return { suppliers: only(market, pool.suppliers) }
    default:
      return {}
  }
}

/** Who is asked unless the user says otherwise: everybody who could take the booking, or whom the shortcut names. */
export function preselect(form: BookingForm, candidates: Candidates, prefill: BookingPrefill | null) {
  const saved = prefill?.pools_config
  const { talents, suppliers, market } = candidates
  const custom = Object.entries(saved ?? {}).filter(([name]) => isCustomPool(name))
  return {
    internal_pool: { ...NEW_POOL, talents: chosenFrom(talents, saved?.internal_pool?.talents) },
    external_pool: { ...NEW_POOL, suppliers: chosenFrom(suppliers, saved?.external_pool?.suppliers) },
    ...(market && {
      marketplace_pool: { ...NEW_POOL, suppliers: chosenFrom(market, saved?.marketplace_pool?.suppliers) },
    }),
    ...Object.fromEntries(
      custom.map(([name, pool]) => [
        name,
        { ...form[name as CustomPoolId], ...customFrom(pool as PrefillPool, candidates) },
      ]),
    ),
    ...withOrder(form, orderFor(form)),
    recipients_for: [recipientsKey(form)],
  }
}

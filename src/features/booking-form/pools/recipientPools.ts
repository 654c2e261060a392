// Pools of other departments' talents. The form has them in a list.
import { newId } from '@/api/helpers/newIds'
import type { BookingForm, FormPool, PoolId, RecipientPool } from '../form'
import { NEW_POOL, type PoolRow } from './rules'

const isSame = (id: PoolId) => (pool: { id: PoolId }) => String(pool.id) === String(id)

/** A row for one that the form doesn't have yet. */
export const newRecipientPool = (form: BookingForm): PoolRow => ({
  id: newId(),
  title: `Other Department ${form.recipient_pools.length + 1}`,
  type: 'talents',
  isDelete: true,
})

/** A new one is asked after all others. */
export function saveRecipientPool({ recipient_pools, pools_config }: BookingForm, pool: RecipientPool) {
  if (recipient_pools.some(isSame(pool.id))) {
    return { recipient_pools: recipient_pools.map((other) => (isSame(pool.id)(other) ? pool : other)) }
  }
  return {
    recipient_pools: [...recipient_pools, pool],
    pools_config: { ...pools_config, order: [...pools_config.order, pool.id] },
  }
}

export const removeRecipientPool = ({ recipient_pools, pools_config }: BookingForm, id: PoolId) => ({
  recipient_pools: recipient_pools.filter((pool) => !isSame(id)(pool)),
  pools_config: { ...pools_config, order: pools_config.order.filter((other) => String(other) !== String(id)) },
})

/** Nobody is asked any more. */
export const emptyPools = ({ internal_pool, external_pool, marketplace_pool, recipient_pools }: BookingForm) => ({
  internal_pool: { ...NEW_POOL, ...internal_pool, talents: [] },
  external_pool: { ...NEW_POOL, ...external_pool, suppliers: [] },
  marketplace_pool: { ...NEW_POOL, ...marketplace_pool, suppliers: [] },
  recipient_pools: recipient_pools.map((pool) => ({ ...pool, talents: [] })),
})

/** What the form has of a pool, wherever that stands. */
export const recordOf = (form: BookingForm, { id, isDelete }: PoolRow): Partial<RecipientPool> | undefined =>
  isDelete ? form.recipient_pools.find(isSame(id)) : (form as unknown as Record<PoolId, FormPool | undefined>)[id]

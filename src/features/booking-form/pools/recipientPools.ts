// Pools of other departments' talents, as parts of the form.
import type { BookingForm, PoolId } from '../form'

const isSame = (id: PoolId) => (pool: { id?: PoolId }) => String(pool.id) === String(id)

export function removeRecipientPool({ recipient_pools, pools_config }: BookingForm, id: PoolId) {
  const order = pools_config.order.filter((other) => !isSame(id)({ id: other }))
  return {
    recipient_pools: recipient_pools.filter((pool) => !isSame(id)(pool)),
    pools_config: { ...pools_config, order },
  }
}

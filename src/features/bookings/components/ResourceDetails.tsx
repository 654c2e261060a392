/*
 * Lists a booking's talent pools as numbered lines, in the order the configuration gives.
 */
import type { BatchesSettings } from '@/api/bookingRequests'
import { useT } from '@/i18n'
import { getPoolName } from '../rules'
import { Block } from './Block'
import { Item } from './Item'
import { ValueText } from './ValueText'

/** The pools that are asked, one after the other. */
export function ResourceDetails({ batchesSettings }: { batchesSettings?: BatchesSettings | null }) {
  const t = useT()
  const { pools_config: config, custom_pools: customPools } = batchesSettings ?? {}
  // Two pools give "1. …" and "2. …". The number also keeps the lines distinct as React keys when
  // two pools share a name. Without a configuration, `lines` is undefined.
  const lines = config?.order.map((pool, index) => `${index + 1}. ${getPoolName(pool, customPools, t)}`)
  return (
    <Block heading={t('brv_label_resource')}>
      <Item
        label={t('brv_label_talent_pools')}
        renderValue={lines?.map((line) => (
          <ValueText key={line}>{line}</ValueText>
        ))}
      />
    </Block>
  )
}

/*
 * Lists the names of the talent pools on a card, in the order the settings give. Names come from
 * getPoolName, which is handed the whole settings.
 */
import type { BatchesSettings } from '@/api/bookingRequests'
import { useT } from '@/i18n'
import { DetailCard, DetailRow, DetailValue } from '@/ui'
import { getPoolName } from '../../rules'

/** The pools that are asked, one after the other. */
export function ResourceDetails({ batchesSettings }: { batchesSettings?: BatchesSettings | null }) {
  const t = useT()
  const settings = batchesSettings ?? {}
  // Numbered from 1; the number also keeps lines of equal name apart, as each line is its own key.
  // Without an order this stays undefined.
  const lines = settings.pools_config?.order?.map((pool, index) => `${index + 1}. ${getPoolName(pool, settings, t)}`)
  return (
    <DetailCard heading={t('brv_label_resource')}>
      <DetailRow
        label={t('brv_label_talent_pools')}
        renderValue={lines?.map((line) => (
          <DetailValue key={line}>{line}</DetailValue>
        ))}
      />
    </DetailCard>
  )
}

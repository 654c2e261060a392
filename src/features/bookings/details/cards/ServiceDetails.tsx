/*
 * Shows the service of a booking and the answers to its questions, either on a card of its own or
 * as bare rows for the caller's card. The same rows serve both forms; only the way the heading is
 * drawn differs.
 */
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'
import type { GivenBooking } from '../../rules'
import { ServiceAnswers } from './ServiceAnswers'

type ServiceDetailsProps = {
  booking: GivenBooking
  showHeading?: boolean
  /** `false` gives the rows alone, for a card of the caller's. */
  renderContainer?: boolean
}

export function ServiceDetails({ booking, showHeading = true, renderContainer = true }: ServiceDetailsProps) {
  const t = useT()
  const heading = showHeading ? t('brv_label_service_details') : undefined
  const rows = (
    <>
      <DetailRow label={t('brv_label_service')} value={booking?.service?.name} />
      <ServiceAnswers booking={booking} />
    </>
  )
  // Here the card takes the heading; below, it becomes a row of its own and is left out when
  // undefined.
  if (renderContainer) return <DetailCard heading={heading}>{rows}</DetailCard>
  return (
    <>
      {heading ? <DetailRow type="heading" label={heading} /> : null}
      {rows}
    </>
  )
}

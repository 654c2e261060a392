/*
 * Draws a card with four rows that name the municipality, company, department and customer. Each
 * name goes through startCase, and the rows are rendered even where a name is missing.
 */
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'
import { startCase } from '../../rules'

/**
 * Null and an absent prop end alike: optional chaining turns both into an undefined name.
 */
type Named = { name: string } | null

type BookingOnBehalfDetailsProps = { municipality?: Named; company?: Named; department?: Named; customer?: Named }

/** For whom a supplier made the booking. */
export function BookingOnBehalfDetails(props: BookingOnBehalfDetailsProps) {
  const { municipality, company, department, customer } = props
  const t = useT()
  return (
    <DetailCard heading={t('brv_booking_on_behalf')}>
      <DetailRow label={t('brv_label_municipality')} value={startCase(municipality?.name)} />
      <DetailRow label={t('brv_label_company')} value={startCase(company?.name)} />
      <DetailRow label={t('brv_label_department')} value={startCase(department?.name)} />
      <DetailRow label={t('brv_label_customer')} value={startCase(customer?.name)} />
    </DetailCard>
  )
}

/*
 * Shows the names of the municipality, company, department and customer in one card, each put
 * through `startCase` first.
 */
import { useT } from '@/i18n'
import { startCase } from '../rules'
import { Block } from './Block'
import { Item } from './Item'

/**
 * Null is allowed beside undefined, so a relation that came back empty can be passed on as it is;
 * the names are read with `?.` for that reason.
 */
type Named = { name: string } | null

type BookingOnBehalfDetailsProps = { municipality?: Named; company?: Named; department?: Named; customer?: Named }

/** For whom a supplier made the booking. */
export function BookingOnBehalfDetails(props: BookingOnBehalfDetailsProps) {
  const { municipality, company, department, customer } = props
  const t = useT()
  return (
    <Block heading={t('brv_booking_on_behalf')}>
      <Item label={t('brv_label_municipality')} value={startCase(municipality?.name)} />
      <Item label={t('brv_label_company')} value={startCase(company?.name)} />
      <Item label={t('brv_label_department')} value={startCase(department?.name)} />
      <Item label={t('brv_label_customer')} value={startCase(customer?.name)} />
    </Block>
  )
}

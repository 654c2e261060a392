import { useT } from '@/i18n'
import { NotLoaded, Page, SmallSpinner, useHeaderRight } from '@/ui'
import { ShiftItem } from '../cards'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { RequestsTab } from './RequestsTab'
import { useAsking } from './useAsking'
import { WithdrawButton } from './WithdrawButton'

/** Where a talent asks colleagues to take over a shift; to be read alone, it shows the shift. */
export function SendTransferShiftRequests({ props }: { props: ChangeRequestProps }) {
  const t = useT()
  const asking = useAsking(props, 'transfer')
  useHeaderRight(<WithdrawButton asking={asking} />)
  if (!props.readonly) return <RequestsTab asking={asking} title={t('brv_label_transfer_shift_to')} />
  if (!asking.booking && !asking.isLoading) {
    return <NotLoaded error={asking.query.error} onReload={asking.query.refetch} />
  }
  return <Page>{asking.isLoading ? <SmallSpinner /> : <ShiftItem {...asking.shift} />}</Page>
}

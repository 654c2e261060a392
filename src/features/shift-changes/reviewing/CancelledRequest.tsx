/*
 * Shows a cancelled request: the requester's name, the shift, and a red indicator that tells a
 * swap from a transfer. It draws what it is given and doesn't look at the request's status, so the
 * caller has to know that it was cancelled.
 */
import type { ComponentProps } from 'react'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { Page, Text, theme } from '@/ui'
import { ShiftItem, SwapTransferIndicator } from '../cards'
import { isSwapRequest } from '../rules'

type CancelledRequestProps = { request: BookingChangeRequest; shift: ComponentProps<typeof ShiftItem> }

/** A request that was taken back. */
export function CancelledRequest({ request, shift }: CancelledRequestProps) {
  const t = useT()
  return (
    <Page>
      <Text size="size5" weight="bold" color="default" text={request.requester_user?.name} style={styles.name} />
      <ShiftItem {...shift} />
      <SwapTransferIndicator
        isSwapRequest={isSwapRequest(request)}
        title={t('brv_label_cancelled')}
        bgColor={theme.colors.palettes.red2}
      />
    </Page>
  )
}

const styles = { name: { marginBottom: 8 } }

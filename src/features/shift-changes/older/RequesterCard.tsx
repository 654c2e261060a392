/*
 * Shows the requester's picture and the shift in question, then a pill that leads over to whatever
 * the page lists below. It takes everything from the request, with `shiftOf` and `textsOf` turning
 * it into props and translation keys.
 */
import { View } from 'react-native'
import { SWAP_REQUEST } from '@/api/constants/changeRequests'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text } from '@/ui'
import { ShiftItem, SwapTransferIndicator } from '../cards'
import { shiftOf, textsOf } from './rules'

/** The shift that is given away, and what for. */
export function RequesterCard({ request }: { request: ShiftChangeRequest }) {
  const t = useT()
  // Any `request_type` other than `SWAP_REQUEST` gets the transfer icon. The requester may be
  // missing, and the avatar is then drawn without a picture address.
  return (
    <View>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <Avatar shape="square" size={40} avatarUrl={request.requester_user?.avatar_url} />
        <Text size="size5" weight="semibold" color="default" text={t('brv_label_my_requested_shift')} />
      </View>
      <ShiftItem {...shiftOf(request.shift_manager)} style={globalStyles.marginTop8} />
      <SwapTransferIndicator isSwapRequest={request.request_type === SWAP_REQUEST} title={t(textsOf(request).with)} />
    </View>
  )
}

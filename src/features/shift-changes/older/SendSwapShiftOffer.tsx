/*
 * Shows a colleague's shift and, below it, the user's own shifts in a month, one of which can be
 * offered in return. The choice lives in `selected`: `sendOffer` requires it, `reject` does
 * without. Both go through `helpers.submit`, each with its own mutation and messages. The request
 * and the buttons don't wait for the user's shifts, which have their own spinner and error below.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { DECLINED_CHANGE_REQUEST } from '@/api/constants/changeRequests'
import type { ShiftManager } from '@/api/olderShifts'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { Avatar, globalStyles, NotLoaded, Spinner, Text } from '@/ui'
import { ShiftItem, SwapTransferIndicator } from '../cards'
import { AnswerPage } from './AnswerPage'
import { MonthTab } from './MonthTab'
import { shiftOf } from './rules'

/** A colleague wants to swap a shift: the user offers one of their own for it, or declines. */
export function SendSwapShiftOffer({ route }: ScreenProps<'SendSwapShiftOffer'>) {
  const { swap_info: request } = route.params
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const [selected, setSelected] = useState<ShiftManager | null>(null)
  const shifts = queries.shiftManagers.useFetchMyShifts()
  const offering = mutations.olderSwapsAndTransfers.useOfferShift()
  const declining = mutations.olderSwapsAndTransfers.useDeclineShiftRequest()
  // A request without a requester leaves both undefined instead of failing here.
  const { name, avatar_url } = request.requester_user ?? {}

  function sendOffer() {
    const errorTitle = 'brv_label_failed_to_send_offer'
    // A missing user id stops the offer with the same message as a missing choice, since the offer
    // needs both.
    if (!selected || !getActiveUserID) {
      return showToast({ type: 'error', text1: t(errorTitle), text2: t('Please select a shift.') })
    }
    // Two ids that are easily mixed up: for request 5 and the user's own shift 31, `id` is 5 and
    // `swappable_shift_manager_id` is 31.
    const offer = { id: request.id, assigned_user_id: getActiveUserID, swappable_shift_manager_id: selected.id }
    return helpers.submit(offering, offer, { successTitle: 'The offer has been sent', errorTitle })
  }
  // Sends only the request's id and the declined status, so no shift has to be selected first.
  const reject = () =>
    helpers.submit(
      declining,
      { id: request.id, status_id: DECLINED_CHANGE_REQUEST },
      { successTitle: 'brv_label_successfully_reject_offer' },
    )

  // With nothing selected, a press selects a shift; the next press clears it, whichever shift it
  // falls on. Pressing A and then B leaves none, and B again selects B. Shifts once loaded stay
  // visible when a later load fails, because the error is shown only when there is no data.
  return (
    <AnswerPage request={request} title={t('brv_label_send_offer')} onAccept={sendOffer} onReject={reject}>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <Avatar shape="square" size={24} avatarUrl={avatar_url} />
        <Text size="size5" weight="semibold" color="default" text={t("{name}'s shift", { name })} />
      </View>
      <ShiftItem {...shiftOf(request.shift_manager)} />
      <SwapTransferIndicator title={t('brv_label_select_shift_send_offer')} />
      {shifts.isLoading ? <Spinner /> : null}
      {shifts.data ? (
        <MonthTab
          shiftsData={shifts.data.list}
          selected={selected}
          // Another shift can be chosen once the first one isn't any more.
          onSelectShift={(shift) => setSelected(selected ? null : shift)}
        />
      ) : null}
      {shifts.error && !shifts.data ? <NotLoaded error={shifts.error} onReload={shifts.refetch} /> : null}
    </AnswerPage>
  )
}

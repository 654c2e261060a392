/*
 * Draws a delete icon in place of a text button and leaves the withdrawal itself to the asking
 * object. It takes no presses while an action on the request is running.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { useT } from '@/i18n'
import { theme, Touchable } from '@/ui'
import type { Asking } from './useAsking'

/** For the header, while there is a request to take back. */
export function WithdrawButton({ asking }: { asking: Asking }) {
  const t = useT()
  if (!asking.states.live) return null
  return (
    <Touchable
      accessibilityLabel={t('brv_label_withdraw_request')}
      disabled={asking.states.isBusy}
      onPress={asking.events.handleWithdraw}
    >
      <MaterialCommunityIcons name="delete" size={22} color={theme.colors.palettes.gray4} />
    </Touchable>
  )
}

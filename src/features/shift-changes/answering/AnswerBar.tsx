import { useT } from '@/i18n'
import { BottomButtons } from '@/ui'

/** Without a handler an answer isn't there. */
type AnswerBarProps = { onAccept?: () => unknown; onReject?: () => unknown; loading: boolean }

/** Yes or no of a colleague who was asked. */
export function AnswerBar({ onAccept, onReject, loading }: AnswerBarProps) {
  const t = useT()
  if (!onAccept && !onReject) return null
  return (
    <BottomButtons
      loading={loading}
      secondaryButtonProps={{ display: Boolean(onReject), title: t('brv_label_reject'), onPress: onReject }}
      primaryButtonProps={{ display: Boolean(onAccept), title: t('brv_label_accept'), onPress: onAccept }}
      infoText={onAccept && t('brv_label_your_request_will_accept_after_your_manager_approval')}
    />
  )
}
